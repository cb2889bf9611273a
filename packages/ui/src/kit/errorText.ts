/** What a failure says for itself, or the fallback when it says nothing. */
export function errorText(failure: unknown, fallback: string): string {
  return (failure instanceof Error && failure.message) || fallback
}
