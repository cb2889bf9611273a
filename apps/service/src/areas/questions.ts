/*
 * Answers requests about single questions: their key points, a judgement of a marked passage,
 * teaching figures and the reading of a photo. For a judgement, judgeMark compares the mark with
 * the question's key points, and judgeEvents turns the verdict into stream events that run ahead
 * of the full result. Figures are SVG strings built once when the module loads, and a count of
 * status requests decides when one is called ready. Photo reading and figure requests wait a fixed
 * time and then give prepared answers.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { badRequest, notFound } from '../errors.ts'
import { type StreamEvent, sendEvents, tokensOf } from '../eventStream.ts'
import { findQuestion } from '../knowledge.ts'
import type { Question } from '../questionBank.ts'
import type { Area } from '../service.ts'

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
  'fig-globe': drawing(
    220,
    220,
    `<circle cx="110" cy="110" r="90"/><path d="M20 110H200" /><path d="M32 65H188M32 155H188" stroke-dasharray="5 4" stroke-width="1"/><ellipse cx="110" cy="110" rx="45" ry="90" stroke-width="1"/><circle cx="146" cy="56" r="4" fill="#d6336c" stroke="none"/>${letter('P', 152, 50)}${letter('赤道', 92, 104, 13)}${letter('北回归线', 84, 60, 11)}`,
  ),
}

/**
 * Has to stay a function declaration, as does letter: FIGURES calls both while the module loads,
 * above this point, and only hoisted functions exist by then. Coordinates follow the viewBox while
 * the shown size is doubled, so a 320 by 190 drawing appears at 640 by 380.
 */
function drawing(width: number, height: number, lines: string): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width * 2}" height="${height * 2}"><g fill="none" stroke="#1f2733" stroke-width="2" stroke-linejoin="round">${lines}</g></svg>`
}

/**
 * Sets its own fill and turns the stroke off, because the surrounding group has no fill and a
 * stroke of 2, which would leave letters as mere outlines.
 */
function letter(text: string, x: number, y: number, size = 16): string {
  return `<text x="${x}" y="${y}" font-size="${size}" font-family="serif" fill="#1f2733" stroke="none">${text}</text>`
}

/**
 * The offsets count characters of the question's content, with the end exclusive, as slice takes
 * them.
 */
interface Mark {
  selectionText: string
  startOffset: number
  endOffset: number
  text: string
}

/** A mark counts when it lies on key information, and counts fully when the note says something about why. */
function judgeMark({ content, keyPoints }: Question, { startOffset, endOffset, text }: Mark) {
  // Keeps the key points that the mark overlaps. A point at 10 to 15 and a mark from 12 to 20
  // share 12 to 15; a mark from 15 to 20 only touches the point, so start equals end and it is no
  // hit.
  const hits = keyPoints.flatMap((point, index) => {
    // Gives -1 when the key text does not stand word for word in the content; the test of at below
    // then drops the point.
    const at = content.indexOf(point.text)
    const start = Math.max(at, startOffset)
    const end = Math.min(at + point.text.length, endOffset)
    return at >= 0 && end > start
      ? [{ index, point, whole: { start: at, end: at + point.text.length }, start, end }]
      : []
  })
  // One explained hit is enough to raise the whole mark to full.
  const explains = hits.some(({ point }) => sharedRun(text, point.expectation))
  const coverage = hits.length === 0 ? 'none' : explains ? 'full' : 'partial'
  // An explained mark is widened to the complete key texts; otherwise only the parts really marked
  // are returned.
  const ranges = hits.map(({ whole, start, end }) => (explains ? whole : { start, end }))
  // Each pair holds the reason first and the guidance second; full coverage has no guidance.
  const words = {
    full: ['找得准，也说清了它为什么重要。', ''],
    partial: [
      '你找对了地方，不过只说了它是什么，还没有说清它为什么重要。',
      '接着往下想：有了这个条件，下一步可以求出什么？少了它，这道题还能做吗？',
    ],
    none: [
      '这一句交代的是背景或提问的方式，去掉它并不影响解题，所以不算关键信息。',
      '再读一遍题目：哪一个数、哪一个条件一改，答案就跟着变？',
    ],
  }[coverage]
  return {
    coverage,
    coverageScore: { full: 1, partial: 0.5, none: 0 }[coverage],
    coveredKeyIndices: hits.map((hit) => hit.index),
    markedRanges: ranges,
    markedTexts: ranges.map(({ start, end }) => content.slice(start, end)),
    reason: words[0]!,
    guidance: words[1]!,
  }
}

/**
 * Slides a window of two characters over the note and looks for one run that the expectation
 * contains too: "求边长" gives "求边" and "边长". Runs with a space or one of the listed marks do not
 * count, and a note shorter than two characters shares nothing.
 */
const sharedRun = (note: string, expectation: string): boolean =>
  Array.from({ length: Math.max(0, note.length - 1) }, (_, at) => note.slice(at, at + 2)).some(
    (run) => /^[^\s，。、；：]{2}$/.test(run) && expectation.includes(run),
  )

function judgeEvents({ reason, coverage }: ReturnType<typeof judgeMark>): StreamEvent[] {
  // The explanation ends with the verdict for machines, as the real one does.
  const text = `${reason}\n{"coverage":"${coverage}"}`
  // Only the last status has done set, and it follows the tokens.
  return [
    { type: 'status', stage: 'read', text: '正在读题…', done: false },
    { type: 'status', stage: 'compare', text: '正在逐条对照关键信息…', done: false },
    ...tokensOf(text, 6).map((token) => ({ type: 'token', text: token })),
    { type: 'status', stage: 'done', text: '', done: true },
  ]
}

/** Photos with next to nothing on them are smaller than this once they are compressed. */
const BLANK_PHOTO_CHARS = 12_000

const RECOGNISED = `<|ref|>text<|/ref|><|box|>[[80, 140, 900, 420]]<|/box|>
1. 先圈出题目里的条件，再看要求的是什么。
2. 把条件写成式子：设要求的量为 x，列出方程。
3. 卡在最后一步，不确定单位要不要换算。

<|ref|>image<|/ref|><|box|>[[120, 480, 620, 880]]<|/box|>`

const questions: Area = ({ app, person }) => {
  // Counts status requests per figure, for all callers together.
  const asked = new Map<string, number>()

  app.get<{ Params: { id: string } }>('/questions/:id/key-points', async (request) => {
    person(request)
    return { keyPoints: findQuestion(request.params.id).keyPoints }
  })

  app.post<{ Params: { id: string }; Body: Mark }>('/questions/:id/review/judge-stream', async (request, reply) => {
    person(request)
    const question = findQuestion(request.params.id)
    // The optional chaining sends a missing body to the same refusal as a blank note, before
    // judgeMark takes the body apart.
    if (!request.body?.text?.trim()) throw badRequest('请先写下你的说明')
    const data = judgeMark(question, request.body)
    return sendEvents(request, reply, judgeEvents(data), { type: 'result', data })
  })

  app.get<{ Params: { id: string } }>('/teaching-images/:id/status', async (request) => {
    const { id } = request.params
    if (!FIGURES[id]) return { status: 'failed' }
    const times = (asked.get(id) ?? 0) + 1
    asked.set(id, times)
    // The first two requests get pending, and from the third on the figure is ready.
    return { status: times > 2 ? 'ready' : 'pending' }
  })

  app.get<{ Params: { id: string } }>('/teaching-images/:id', async (request, reply) => {
    person(request)
    const figure = FIGURES[request.params.id]
    if (!figure) throw notFound('图片')
    return reply.type('image/svg+xml').send(figure)
  })

  app.post<{ Params: { questionId: string } }>('/students/:studentId/practice/:questionId/figure', async (request) => {
    person(request)
    const { _id } = findQuestion(request.params.questionId)
    await wait(600)
    return _id === 'q-math-cubes' ? { ok: true, figureImageId: 'fig-cuboid' } : { ok: false }
  })

  app.post<{ Body: { image?: string } }>('/students/:studentId/reasoning-ocr', async (request) => {
    person(request)
    const image = request.body?.image ?? ''
    if (!image.startsWith('data:image/')) throw badRequest('请上传一张图片')
    await wait(1500)
    // Measures the characters of the whole data URL, prefix included, not the bytes of the
    // picture: 11,999 is empty, 12,000 is not.
    const empty = image.length < BLANK_PHOTO_CHARS
    return { empty, markdown: empty ? '' : RECOGNISED, truncated: false }
  })
}

export default questions
