/** A text whose passages between double asterisks stand in bold. */
export function Stressed({ text }: { text: string }) {
  return text.split('**').map((passage, at) => (at % 2 ? <b key={at}>{passage}</b> : passage))
}
export { Stressed as BoldText }
