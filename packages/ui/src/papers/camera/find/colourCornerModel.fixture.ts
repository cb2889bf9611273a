// A corner model of a few hundred bytes with the shape of the real one, for the tests: it takes a red mark for the top-left
// corner, a green one for the top-right, a blue one for the bottom-right and a yellow one for the bottom-left.

type Field = [number: number, value: number | string | Uint8Array | Field[]]

/** Writes a protocol buffer message. */
function message(fields: Field[]): Uint8Array {
  return joined(
    fields.flatMap(([number, value]) => {
      if (typeof value === 'number') return [varint(number << 3), varint(value)]
      const bytes =
        typeof value === 'string'
          ? new TextEncoder().encode(value)
          : value instanceof Uint8Array
            ? value
            : message(value)
      return [varint((number << 3) | 2), varint(bytes.length), bytes]
    }),
  )
}

function varint(value: number): Uint8Array {
  const bytes: number[] = []
  let rest = value
  for (; rest > 127; rest >>>= 7) bytes.push((rest & 127) | 128)
  return Uint8Array.from([...bytes, rest])
}

function joined(parts: Uint8Array[]): Uint8Array<ArrayBuffer> {
  const whole = new Uint8Array(parts.reduce((sum, part) => sum + part.length, 0))
  let at = 0
  for (const part of parts) {
    whole.set(part, at)
    at += part.length
  }
  return whole
}

const FLOAT = 1
const tensor = (name: string, dims: number[], values: number[]): Field[] => [
  ...dims.map((dim): Field => [1, dim]),
  [2, FLOAT],
  [8, name],
  [9, new Uint8Array(new Float32Array(values).buffer)],
]
const port = (name: string, dims: number[]): Field[] => [
  [1, name],
  [
    2,
    [
      [
        1,
        [
          [1, FLOAT],
          [2, dims.map((dim): Field => [1, [[1, dim]]])],
        ],
      ],
    ],
  ],
]
const numbers = (name: string, values: number[]): Field => [
  5,
  [[1, name], ...values.map((value): Field => [8, value]), [20, 7]],
]

// One row a corner, in the order of a quad: the weights of blue, green and red, and what is added.
const CORNERS = [
  [-1, -1, 1, 0],
  [-1, 1, -1, 0],
  [1, -1, -1, 0],
  [-1, 1, 1, -1],
]
const CELL = 4
const SIDE = 256

/** With fewer corners the model has the wrong shape. */
export function colourCornerModel(corners = 4): Uint8Array<ArrayBuffer> {
  const rows = CORNERS.slice(0, corners)
  const weights = rows.flatMap((row) =>
    row.slice(0, 3).flatMap((weight) => new Array<number>(CELL * CELL).fill(weight / (CELL * CELL))),
  )
  const graph: Field[] = [
    [1, [[1, 'img'], [1, 'weights'], [1, 'bias'], [2, 'heatmap'], [4, 'Conv'], numbers('strides', [CELL, CELL])]],
    [2, 'corners'],
    [5, tensor('weights', [corners, 3, CELL, CELL], weights)],
    [
      5,
      tensor(
        'bias',
        [corners],
        rows.map((row) => row[3]),
      ),
    ],
    [11, port('img', [1, 3, SIDE, SIDE])],
    [12, port('heatmap', [1, corners, SIDE / CELL, SIDE / CELL])],
  ]
  return message([
    [1, 8],
    [7, graph],
    [8, [[2, 13]]],
  ]) as Uint8Array<ArrayBuffer>
}
