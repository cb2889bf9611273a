/** How a read stands, for a part of the page that draws it but doesn't own it. */
export interface Read<T> {
  data: T | null
  loading: boolean
  error: string | null
  onRetry: () => void
}
