const IDLE_MS = 5000

let worker: Worker | null = null
let queue: Promise<unknown> = Promise.resolve()

function ask(address: string): Promise<string | null> {
  return new Promise((resolve, reject) => {
    worker ??= new Worker(new URL('./shrink.worker.ts', import.meta.url), { type: 'module' })
    worker.onmessage = ({ data }: MessageEvent<string | null>) => resolve(data)
    worker.onerror = reject
    worker.postMessage(address)
  })
}

function dismissWorker(): void {
  worker?.terminate()
  worker = null
}

/**
 * The address of a small copy, made off the main thread, or the picture's own when none can be made. Pictures take
 * turns, since each is copied on its way; one that is no longer wanted at its turn gives null.
 */
export function shrink(address: string, isWanted: () => boolean): Promise<string | null> {
  const turn = queue.then(async () => (isWanted() ? ((await ask(address).catch(dismissWorker)) ?? address) : null))
  queue = turn
  turn.then(() => setTimeout(() => queue === turn && dismissWorker(), IDLE_MS))
  return turn
}
