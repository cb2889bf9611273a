import type { teachingImagesApi } from '#api/teachingImagesApi.ts'
import { entryOf } from '#domain/lookup.ts'
import { makeImage, wantsImages } from '#model/family/teachingImages.ts'
import { importedFigure } from '#model/practice/importedFigures.ts'
import { findQuestion } from '#model/practice/questions.ts'
import { afterAttempt } from '#model/work/answers/answering.ts'
import { answer, type Bytes, bytes } from '#server/answer.ts'
import { notFound } from '#server/errors.ts'
import { memory } from '#server/store.ts'
import { rounded } from '#server/sums.ts'

/** Drawings that stand for generated figures. */
const FIGURES: Record<string, string> = {
  'fig-isosceles': drawing(
    320,
    190,
    `<path d="M20 160H300L160 58Z"/><path d="M126.5 160L160 58"/>${letter('A', 154, 48)}${letter('B', 4, 178)}${letter('C', 302, 178)}${letter('D', 120, 180)}`,
  ),
  'fig-cuboid': drawing(
    300,
    190,
    `<path d="M30 60H230V170H30ZM30 60L70 20H270L230 60M270 20V130L230 170"/><path d="M63 60V170M97 60V170M130 60V170M163 60V170M197 60V170M30 97H230M30 133H230" stroke-width="1"/>`,
  ),
  'fig-cuboid-corners': drawing(
    300,
    215,
    `<path fill="#ffc2d1" stroke-width="1" d="M30 60H63V97H30ZM197 60H230V97H197ZM30 133H63V170H30ZM197 133H230V170H197ZM30 60L40 50H73L63 60ZM197 60L207 50H240L230 60ZM60 30L70 20H103L93 30ZM227 30L237 20H270L260 30ZM230 60L240 50V87L230 97ZM230 133L240 123V160L230 170ZM260 30L270 20V57L260 67ZM260 103L270 93V130L260 140Z"/><path d="M30 60H230V170H30ZM30 60L70 20H270L230 60M270 20V130L230 170"/>${letter('看得见 7 个角，背面还有 1 个', 40, 202, 14)}`,
  ),
  'fig-globe': drawing(
    220,
    220,
    `<circle cx="110" cy="110" r="90"/><path d="M20 110H200" /><path d="M32 65H188M32 155H188" stroke-dasharray="5 4" stroke-width="1"/><ellipse cx="110" cy="110" rx="45" ry="90" stroke-width="1"/><circle cx="146" cy="56" r="4" fill="#d6336c" stroke="none"/>${letter('P', 152, 50)}${letter('赤道', 92, 104, 13)}${letter('北回归线', 84, 60, 11)}`,
  ),
}

function drawing(width: number, height: number, lines: string): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width * 2}" height="${height * 2}"><g fill="none" stroke="#1f2733" stroke-width="2" stroke-linejoin="round">${lines}</g></svg>`
}

function letter(text: string, x: number, y: number, size = 16): string {
  return `<text x="${x}" y="${y}" font-size="${size}" font-family="serif" fill="#1f2733" stroke="none">${text}</text>`
}

const timesAsked = memory(() => new Map<string, number>())

/** A picture is ready when it is asked about for the third time. */
answer<typeof teachingImagesApi.status>('GET /teaching-images/:imageId/status', ({ params: { imageId } }) => {
  if (importedFigure(imageId)) return { status: 'ready' }
  if (!entryOf(FIGURES, imageId)) return { status: 'failed' }
  const times = (timesAsked().get(imageId) ?? 0) + 1
  timesAsked().set(imageId, times)
  return { status: times > 2 ? 'ready' : 'pending' }
})

answer<Bytes>('GET /teaching-images/:imageId', ({ params: { imageId } }) => {
  const imported = importedFigure(imageId)
  if (imported) return imported
  const figure = entryOf(FIGURES, imageId)
  if (!figure) throw notFound('图片')
  return bytes('image/svg+xml', figure)
})

/** With pictures switched on, the analysis of what needs a figure comes with a drawing. */
afterAttempt(({ studentId, questionId, result }) => {
  const question = findQuestion(questionId)
  if (question.figure_requirement !== 'required' || !wantsImages(studentId)) return
  const drawn = makeImage(studentId, question, 'analysis')
  if (!drawn) return
  result.teachingImageId = drawn.image
  result.creditCost = rounded((result.creditCost ?? 0) + drawn.cost, 2)
})
