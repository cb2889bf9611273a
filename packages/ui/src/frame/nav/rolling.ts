export const countText = (count: number): string => (count > 99 ? '99+' : String(count))

/** Puts the old text under the new one, digit under digit; places that the old text lacks stay empty. */
export function rollingSlots(text: string, old: string | null): { from: string; to: string }[] {
  if (old === null) return [...text].map((to) => ({ from: to, to }))
  const under = old.slice(-text.length).padStart(text.length)
  return [...text].map((to, place) => ({ from: under[place].trim(), to }))
}
