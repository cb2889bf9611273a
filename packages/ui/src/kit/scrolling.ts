const SCROLLS = ['auto', 'scroll', 'overlay']

/** Whether the box scrolls once its content is higher than it is. */
export const mayScroll = (box: Element): boolean => SCROLLS.includes(getComputedStyle(box).overflowY)

/** The nearest box around an element that has something to scroll; null when that is the window. */
export function scrollerOf(element: Element | null): HTMLElement | null {
  for (let box = element?.parentElement; box && box !== document.documentElement; box = box.parentElement) {
    if (mayScroll(box) && box.scrollHeight > box.clientHeight + 1) return box
  }
  return null
}
