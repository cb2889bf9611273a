import type { ClassicsSentence } from '#service/api/classicsApi.ts'
import { createStore } from '#service/store.ts'

export type SaveState = 'idle' | 'saving' | 'saved' | 'error'

const AUTOSAVE_MS = 800

/**
 * The translations of one chapter between keyboard and service. A text is kept under its sentence from the first key
 * on, and outside React, so that typing draws nothing but the editor.
 */
export class DraftKeeper {
  /** What the rest of the page shows: it follows the typing when a text is saved or its sentence is left. */
  readonly drafts = createStore<ReadonlyMap<number, string>>(new Map())
  readonly saveState = createStore<SaveState>('idle')
  /** Counts the changes of what `textOf` answers. */
  readonly changes = createStore(0)

  private readonly typed = new Map<number, string>()
  private readonly saved = new Map<number, string>()
  /** A failed save may have arrived all the same, so nobody knows what the service holds. */
  private readonly failed = new Set<number>()
  private readonly sending = new Map<number, Promise<void>>()
  /** To be saved again when the request under way has ended. */
  private readonly queued = new Set<number>()
  private timer?: ReturnType<typeof setTimeout>

  constructor(private readonly send: (index: number, text: string) => Promise<unknown>) {}

  savedOf = (index: number): string => this.saved.get(index) ?? ''
  textOf = (index: number): string => this.typed.get(index) ?? this.savedOf(index)
  /** Typed into since the service was last asked for it, or still unsaved then. */
  isEdited = (index: number): boolean => this.typed.has(index)

  get isSettled(): boolean {
    return ![...this.typed.keys()].some((index) => this.isUnsaved(index) || this.sending.has(index))
  }

  type(index: number, text: string): void {
    this.typed.set(index, text)
    this.changes.set((count) => count + 1)
    clearTimeout(this.timer)
    this.timer = setTimeout(() => this.save(), AUTOSAVE_MS)
  }

  /** What the service lacks, by sentence. */
  unsaved = (): Record<number, string> =>
    Object.fromEntries(
      [...this.typed.keys()].flatMap((index) => (this.isUnsaved(index) ? [[index, this.textOf(index)]] : [])),
    )

  takeBack = (texts: Record<number, string>): void => {
    for (const [index, text] of Object.entries(texts)) this.type(Number(index), text)
  }

  /** Sends whatever the service lacks, an earlier sentence whose save failed included. */
  async save(): Promise<void> {
    clearTimeout(this.timer)
    for (const index of this.typed.keys()) {
      if (this.sending.has(index)) this.queued.add(index)
      else if (this.isUnsaved(index)) this.sending.set(index, this.sendInTurn(index))
    }
    await Promise.all(this.sending.values())
  }

  /** Saves, and shows the sentence's text on the page without waiting for the service. */
  record(index: number): void {
    this.show(index, this.textOf(index))
    this.save()
  }

  /** The chapter is about to be asked for: its answer will know all that is saved by now, and nothing later. */
  beforeLoad(): void {
    for (const index of this.typed.keys()) {
      if (!this.isUnsaved(index) && !this.sending.has(index)) this.typed.delete(index)
    }
  }

  /** Takes the service's drafts, except where it can't have known what was typed. */
  adopt(sentences: readonly ClassicsSentence[]): void {
    for (const { index, draft } of sentences) if (!this.typed.has(index)) this.saved.set(index, draft ?? '')
    this.drafts.set(new Map(sentences.map(({ index }) => [index, this.textOf(index)])))
    this.changes.set((count) => count + 1)
    this.save()
  }

  private isUnsaved(index: number): boolean {
    return this.failed.has(index) || this.textOf(index) !== this.savedOf(index)
  }

  private show(index: number, text: string): void {
    this.drafts.set((all) => (all.get(index) === text ? all : new Map(all).set(index, text)))
  }

  /** One request at a time for a sentence, so that the last text typed is the one that stays. */
  private async sendInTurn(index: number): Promise<void> {
    do {
      const text = this.textOf(index)
      this.saveState.set('saving')
      try {
        await this.send(index, text)
        this.failed.delete(index)
        this.saved.set(index, text)
        this.show(index, this.textOf(index))
      } catch {
        this.failed.add(index)
      }
    } while (this.queued.delete(index) && this.isUnsaved(index))
    this.sending.delete(index)
    if (this.sending.size === 0) this.saveState.set(this.failed.size > 0 ? 'error' : 'saved')
  }
}
