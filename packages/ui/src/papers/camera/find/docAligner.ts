import type * as Ort from 'onnxruntime-web/wasm'
import { fillModelInput, MODEL_INPUT_SIDE, readHeatmaps } from './heatmaps.ts'
import type { Quad } from './quad.ts'

type OnnxRuntime = Pick<typeof Ort, 'env' | 'InferenceSession' | 'Tensor'>

/** Finds a sheet's corners with a neural model. */
export interface DocAligner {
  /** How long the last finished call took. */
  readonly lastMs: number
  /** Null when a corner isn't to be seen, when anything fails, and at once while an earlier call runs. */
  detect(rgba: Uint8ClampedArray, w: number, h: number): Promise<{ quad: Quad; conf: number } | null>
  dispose(): Promise<void>
}

interface DocAlignerOptions {
  url?: string
  runtime?: OnnxRuntime
  /** The folder of the runtime's WebAssembly files. */
  wasmPath?: string
  signal?: AbortSignal
}

/** Null when the model can't be had here; the camera finds the paper without it, only less well. */
export async function createDocAligner({
  url = '/models/docaligner-lcnet100-v1.onnx',
  runtime,
  wasmPath = '/ort/',
  signal,
}: DocAlignerOptions = {}): Promise<DocAligner | null> {
  try {
    const ort = runtime ?? (await import('onnxruntime-web/wasm'))
    configure(ort, wasmPath)
    const answer = await fetch(url, { signal })
    if (!answer.ok) return null
    const session = await ort.InferenceSession.create(new Uint8Array(await answer.arrayBuffer()), {
      executionProviders: ['wasm'],
      graphOptimizationLevel: 'all',
    })
    return alignerOf(ort, session)
  } catch {
    return null
  }
}

function configure({ env }: OnnxRuntime, wasmPath: string): void {
  try {
    env.wasm.wasmPaths = wasmPath
    env.wasm.numThreads = 1
    env.logLevel = 'error'
  } catch {
    // A runtime that is already at work keeps its settings.
  }
}

function alignerOf(ort: OnnxRuntime, session: Ort.InferenceSession): DocAligner {
  const inputName = session.inputNames[0] ?? 'img'
  const outputName = session.outputNames[0] ?? 'heatmap'
  const input = new Float32Array(3 * MODEL_INPUT_SIDE * MODEL_INPUT_SIDE)
  let running = false
  let lastMs = 0
  return {
    get lastMs() {
      return lastMs
    },
    async detect(rgba, w, h) {
      if (running) return null
      running = true
      const start = performance.now()
      try {
        fillModelInput(input, rgba, w, h)
        const tensor = new ort.Tensor('float32', input, [1, 3, MODEL_INPUT_SIDE, MODEL_INPUT_SIDE])
        const outputs = await session.run({ [inputName]: tensor })
        const output = outputs[outputName] ?? Object.values(outputs)[0]
        return output ? readHeatmaps(output.data as Float32Array, output.dims, { w, h }) : null
      } catch {
        return null
      } finally {
        lastMs = performance.now() - start
        running = false
      }
    },
    dispose: () => session.release(),
  }
}

let shared: Promise<DocAligner | null> | null = null

/** The page's one aligner. A load that failed is tried again by the next caller. */
export function loadSharedDocAligner(): Promise<DocAligner | null> {
  shared ??= createDocAligner().then((aligner) => {
    if (!aligner) shared = null
    return aligner
  })
  return shared
}
