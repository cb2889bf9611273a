/** A place for one listener, through which a lower module reaches a higher one without importing it. */
export class ListenerSlot<F> {
  current: F | null = null

  /** Returns the function that empties the slot again, unless somebody else has taken it since. */
  fill(listener: F): () => void {
    this.current = listener
    return () => {
      if (this.current === listener) this.current = null
    }
  }
}
