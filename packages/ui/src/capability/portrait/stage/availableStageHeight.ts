import { mayScroll } from '#kit/scrolling.ts'

/** How much of the window, or of the box that scrolls, the stage has before anybody must scroll. */
export function availableStageHeight(stage: HTMLElement): number {
  const inner = stage.closest('.pt-inner')
  const padding = inner ? Number.parseFloat(getComputedStyle(inner).paddingBottom) || 0 : 0
  const { top } = stage.getBoundingClientRect()
  const scroller = scrollerOf(stage)
  if (!scroller) return window.innerHeight - (top + window.scrollY) - padding
  return scroller.clientHeight - (top - scroller.getBoundingClientRect().top + scroller.scrollTop) - padding
}

function scrollerOf(element: HTMLElement): HTMLElement | null {
  for (let box = element.parentElement; box && box !== document.body; box = box.parentElement) {
    if (mayScroll(box)) return box
  }
  return null
}
