import type { Context } from './frame.ts'

export interface Call {
  op: string
  args: number[]
  text: string
  fillStyle?: unknown
  strokeStyle?: unknown
  lineWidth?: number
  globalAlpha?: number
}

/** A context that writes down what is drawn on it, with the style of the moment. */
export function recorder() {
  const calls: Call[] = []
  const style: Record<string, unknown> = {}
  const answers: Record<string, (text: string) => unknown> = {
    measureText: (text) => ({ width: 6 * text.length }),
    createLinearGradient: () => ({ addColorStop: () => {} }),
  }
  const ctx = new Proxy(style, {
    get: (_, op: string) =>
      op in style
        ? style[op]
        : (...args: unknown[]) => {
            calls.push({ op, args: args as number[], text: String(args[0]), ...style })
            return answers[op]?.(String(args[0]))
          },
  }) as unknown as Context
  const of = (op: string, match: Partial<Call> = {}) =>
    calls.filter(
      (call) => call.op === op && Object.entries(match).every(([key, value]) => call[key as keyof Call] === value),
    )
  return { ctx, calls, of }
}
