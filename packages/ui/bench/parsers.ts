// What twice the input costs every parser, sanitiser and stream reader.

import { sixLayerAnalysisHtml } from '#domain/sixLayer.ts'
import { tokenizeEnglishWords } from '#domain/words.ts'
import { MarkdownBlocks } from '#kit/text/markdown.ts'
import { renderMathText } from '#kit/text/renderTex.ts'
import { sanitizeRichHtml } from '#kit/text/sanitizeRichHtml.ts'
import { createFrameReader } from '#service/eventFrames.ts'
import { maskSecrets } from '#service/maskSecrets.ts'

const SMALL = 4000
const LIMIT = 2.3

/** Each gets a text that repeats its piece. */
const tasks: [name: string, piece: string, task: (text: string) => unknown][] = [
  ['formulas in a text', '当 $\\frac{x^2}{2} \\ge 3$ 时，面积是 ', renderMathText],
  ['rich text', '<p onclick="x">一次<b>函数</b> &lt; <i>二次</i></p>', sanitizeRichHtml],
  ['markdown', '- **重点**：先`配方`\n\n再看 __对称轴__\n', (text) => MarkdownBlocks({ text })],
  [
    'question analysis',
    '1. **已知**两边\n- 求 `a*b`\n',
    (text) => sixLayerAnalysisHtml({ sixLayerAnalysis: { status: 'done', intent: text } }),
  ],
  ['English words', "it's a well-known fact ", tokenizeEnglishWords],
  ['one frame of a stream in small chunks', `{"token":"${'字'.repeat(100)}"},`, readInChunks],
  ['traffic log', '{"a":{"token":"x"}},', (text) => maskSecrets(`[${text}]`, text.length)],
]

/**
 * Feeds one single frame: the opening bracket, the text in slices of 1,000 characters, then a 0
 * that follows the last comma and makes the array valid, and the blank line that ends the frame. A
 * reader that scanned its whole buffer anew at each slice would show up as more than linear
 * growth.
 */
function readInChunks(text: string) {
  const read = createFrameReader()
  read('data: [')
  for (let at = 0; at < text.length; at += 1000) read(text.slice(at, at + 1000))
  return read('0]\n\n')
}

/**
 * Returns the total for all repeats, not the mean, so that eight small runs can be set against one
 * large one.
 */
function timeOf(task: () => unknown, times: number): number {
  const start = performance.now()
  for (let time = 0; time < times; time++) task()
  return performance.now() - start
}

export function run() {
  return tasks.map(([name, piece, task]) => {
    // 4,000 pieces against 32,000, so eight small runs handle as much text as one large run.
    const [small, large] = [piece.repeat(SMALL), piece.repeat(8 * SMALL)]
    // Eight small inputs against one of eight times the size; the best of some rounds, whatever else the machine does.
    let [short, long] = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY]
    for (let round = 0; round < 20; round++) {
      short = Math.min(
        short,
        timeOf(() => task(small), 8),
      )
      long = Math.min(
        long,
        timeOf(() => task(large), 1),
      )
    }
    // For a cost of n^k, long / short is 8^(k - 1). Its cube root doubled is 2^k, the cost of
    // twice the input: linear work gives 2, quadratic 4. The limit of 2.3 lets the large run take
    // about 1.5 times as long as the eight small ones.
    const ratio = 2 * (long / short) ** (1 / 3)
    return { name: `twice the input: ${name}`, measured: ratio.toFixed(2), budget: `≤ ${LIMIT}`, ok: ratio <= LIMIT }
  })
}
