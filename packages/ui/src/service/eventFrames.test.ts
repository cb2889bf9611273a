import fc from 'fast-check'
import { expect, test } from 'vitest'
import { createFrameReader } from './eventFrames.ts'

/** Reads a stream cut at the given byte positions, as it would arrive from the network. */
function readCut(text: string, cuts: number[]): unknown[] {
  const bytes = new TextEncoder().encode(text)
  const decoder = new TextDecoder()
  const read = createFrameReader()
  const edges = [0, ...cuts.map((cut) => cut % (bytes.length + 1)).sort((a, b) => a - b), bytes.length]
  return edges.slice(1).flatMap((end, i) => read(decoder.decode(bytes.subarray(edges[i], end), { stream: true })))
}

test.each([
  [
    'two frames, one with an event line and a comment',
    'event: x\ndata: {"a":1}\n\n: hi\ndata:{"a":2}\n\n',
    [{ a: 1 }, { a: 2 }],
  ],
  [
    'data over two lines joins without a separator',
    'data: {"type":"token",\ndata: "content":"a"}\n\n',
    [{ type: 'token', content: 'a' }],
  ],
  ['carriage returns', 'data: {"a":1}\r\n\r\ndata: {"a":2}\r\n\r\n', [{ a: 1 }, { a: 2 }]],
  ['what is no object is skipped', 'data: [DONE]\n\ndata: 7\n\ndata: {"a":1}\n\n', [{ a: 1 }]],
  ['an unfinished frame is dropped', 'data: {"a":1}\n\ndata: {"a":2}\n', [{ a: 1 }]],
])('%s', (_name, text, events) => {
  expect(readCut(text, [])).toEqual(events)
})

test('gives the same events wherever the stream is cut', () => {
  const event = fc.record({ type: fc.string(), text: fc.string({ unit: 'grapheme' }) })
  const lineEnd = fc.constantFrom('\n', '\r\n')
  fc.assert(
    fc.property(fc.array(event), lineEnd, fc.array(fc.nat()), (events, end, cuts) => {
      const text = events.map((entry) => `id: 1${end}data: ${JSON.stringify(entry)}${end}${end}`).join('')
      expect(readCut(text, cuts)).toEqual(events)
      expect(readCut(text, [...new TextEncoder().encode(text).keys()])).toEqual(events)
    }),
  )
})
