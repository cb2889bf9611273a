import { SIX_LAYER_SECTIONS } from '#domain/sixLayer.ts'

const LAYERS = '.vl-sixlayer-body > div > div'

/** From 12 to 38 percent of the window's height: where a reader's eyes mostly are. */
export const READING_BAND = { top: 0.12, bottom: 0.38 }

export interface Layer {
  element: HTMLElement
  /** Its place among the six; a layer without text isn't there. */
  position: number
}

export const layersIn = (parent: ParentNode | null): Layer[] =>
  [...(parent?.querySelectorAll<HTMLElement>(LAYERS) ?? [])].map((element) => ({
    element,
    position: SIX_LAYER_SECTIONS.findIndex(({ label }) => label === element.querySelector('h3')?.textContent),
  }))

/** Which paragraph stands where a reader's eyes are, and how much of it is above them. */
export interface ReadingPlace {
  index: number
  share: number
}

const eyeLine = () => (innerHeight * (READING_BAND.top + READING_BAND.bottom)) / 2
const paragraphs = () => [...document.querySelectorAll('.vl-sixlayer-body :is(h3, p, li)')]

/** Null as long as the page stands at its beginning, and beyond the explanation. */
export function readingPlace(): ReadingPlace | null {
  if (scrollY < innerHeight * READING_BAND.top) return null
  const boxes = paragraphs().map((paragraph) => paragraph.getBoundingClientRect())
  const index = boxes.findIndex(({ bottom }) => bottom > eyeLine())
  const box = boxes[index]
  return box ? { index, share: Math.max(0, eyeLine() - box.top) / box.height } : null
}

/** Brings the paragraph back under the eyes, in a page that has changed around it. */
export function returnToPlace({ index, share }: ReadingPlace): void {
  const box = paragraphs()[index]?.getBoundingClientRect()
  if (box) scrollBy(0, box.top + box.height * share - eyeLine())
}
