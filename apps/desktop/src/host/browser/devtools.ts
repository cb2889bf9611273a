import { EventEmitter } from 'node:events'
import type { Readable, Writable } from 'node:stream'
import type { CDPSession } from 'playwright-core'

/** A conversation with the browser itself or with one of its pages. */
export type Session = Pick<CDPSession, 'send' | 'on' | 'once' | 'off'>

interface Message {
  id?: number
  sessionId?: string
  method?: string
  params?: unknown
  result?: unknown
  error?: { message: string }
}

/**
 * The browser's DevTools protocol over the pipes of its process. Spoken directly, because the
 * libraries for it are made for tests: they make every page believe that it has focus, keep hidden
 * windows at full speed and override what the system says about motion and colours.
 */
export class DevTools {
  readonly #output: Writable
  readonly #sessions = new Map<string, EventEmitter>()
  readonly #waiting = new Map<number, (message: Message) => void>()
  #lastId = 0
  #closed = false

  constructor(output: Writable, input: Readable) {
    this.#output = output
    let rest = ''
    input.setEncoding('utf8')
    input.on('data', (chunk: string) => {
      const messages = (rest + chunk).split('\0')
      rest = messages.pop() ?? ''
      for (const message of messages) this.#receive(JSON.parse(message))
    })
    // A pipe breaks when the browser ends; its process says so, too.
    for (const pipe of [output, input]) pipe.on('error', () => {})
    input.on('close', () => this.#close())
  }

  /** The session of an attached page, or the browser's own without an id. */
  session(id = ''): Session {
    let events = this.#sessions.get(id)
    if (!events) {
      events = new EventEmitter().setMaxListeners(0)
      this.#sessions.set(id, events)
    }
    return Object.assign(events, {
      send: (method: string, params: object = {}) => this.#send(id, method, params),
    }) as unknown as Session
  }

  #send(sessionId: string, method: string, params: object): Promise<unknown> {
    return new Promise((resolve, reject) => {
      if (this.#closed) return reject(new Error('browser closed'))
      const id = ++this.#lastId
      this.#waiting.set(id, ({ result, error }) =>
        error ? reject(new Error(`${method}: ${error.message}`)) : resolve(result),
      )
      this.#output.write(`${JSON.stringify({ id, method, params, ...(sessionId && { sessionId }) })}\0`)
    })
  }

  #receive(message: Message): void {
    if (message.id !== undefined) {
      this.#waiting.get(message.id)?.(message)
      this.#waiting.delete(message.id)
    } else if (message.method) {
      this.#sessions.get(message.sessionId ?? '')?.emit(message.method, message.params)
    }
  }

  #close(): void {
    this.#closed = true
    for (const settle of this.#waiting.values()) settle({ error: { message: 'browser closed' } })
    this.#waiting.clear()
  }
}
