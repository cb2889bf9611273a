import { act } from '@testing-library/react'
import { onTestFinished, vi } from 'vitest'
import { type ApiErrorBody, throwApiError } from '#service/apiError.ts'

type Operation = (...args: never[]) => Promise<unknown>
/** The names of the operations of a namespace (`plansApi`), or of a module taken with `import * as`. */
type NameIn<Api> = { [Name in keyof Api]: Api[Name] extends Operation ? Name : never }[keyof Api]
type ArgsOf<Call> = Call extends (...args: infer Args) => unknown ? Args : never
type AnswerOf<Call> = Call extends (...args: never[]) => Promise<infer Answer> ? Answer : never

export interface Refusal extends ApiErrorBody {
  status?: number
}

/** Fails as an operation does when the backend refuses it: `answer(api, 'save', () => refuse('名字已被占用'))`. */
export function refuse(message: string, { status = 400, code = 'BAD_REQUEST', ...more }: Refusal = {}): never {
  return throwApiError(status, { code, message, request_id: 'test', ...more })
}

/** Fails as an operation does when no reply arrives. */
export function loseReply(): never {
  throw new TypeError('Failed to fetch')
}

/** Lets the page take in everything that has been answered, and ask what follows from it. */
export const flush = (): Promise<void> => act(async () => {})

export interface Asked<Call> {
  /** The arguments of every call so far. */
  calls: ArgsOf<Call>[]
}

/** Answers an operation for the rest of the test, or until it is given another answer. */
export function answer<Api extends object, Name extends NameIn<Api>>(
  api: Api,
  name: Name,
  given: AnswerOf<Api[Name]> | ((...args: ArgsOf<Api[Name]>) => AnswerOf<Api[Name]> | Promise<AnswerOf<Api[Name]>>),
): Asked<Api[Name]> {
  const calls: ArgsOf<Api[Name]>[] = []
  const spy = vi.spyOn(api as Record<string, Operation>, name as string).mockImplementation(async (...args) => {
    calls.push(args as unknown as ArgsOf<Api[Name]>)
    // A copy, as from the wire: the page never gets the same object twice.
    return structuredClone(typeof given === 'function' ? await (given as Operation)(...args) : given)
  })
  onTestFinished(() => spy.mockRestore())
  return { calls }
}

/** A call that waits. Each of the three ends it, and itself ends when the page has taken the outcome in. */
export interface Waiting<Call> {
  reply: (value: AnswerOf<Call>) => Promise<void>
  refuse: (message: string, refusal?: Refusal) => Promise<void>
  lose: () => Promise<void>
}

/**
 * Lets every call of an operation wait until the test ends it. `reply`, `refuse` and `lose` take the oldest call that
 * waits; `call(1)` is the second of all, for answers that overtake each other.
 */
export function answerLater<Api extends object, Name extends NameIn<Api>>(
  api: Api,
  name: Name,
): Asked<Api[Name]> & Waiting<Api[Name]> & { call: (index: number) => Waiting<Api[Name]> } {
  type Outcome = () => AnswerOf<Api[Name]>
  const waiting: (((outcome: Outcome) => void) | null)[] = []
  const { calls } = answer(api, name, async () => (await new Promise<Outcome>((end) => waiting.push(end)))())

  const ends = (find: () => number): Waiting<Api[Name]> => {
    const endWith = (outcome: Outcome) => {
      const index = find()
      const end = waiting[index]
      if (!end) throw new Error(`No such call of ${String(name)} waits; it was called ${calls.length} times.`)
      waiting[index] = null
      return act(async () => end(outcome))
    }
    return {
      reply: (value) => endWith(() => value),
      refuse: (message, refusal) => endWith(() => refuse(message, refusal)),
      lose: () => endWith(loseReply),
    }
  }
  return { calls, ...ends(() => waiting.findIndex(Boolean)), call: (index) => ends(() => index) }
}
