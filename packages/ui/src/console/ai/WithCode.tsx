/** A text in which the given pieces are shown as code. */
export function WithCode({ text, code }: { text: string; code: readonly string[] }) {
  const [piece, ...others] = code
  const at = piece ? text.indexOf(piece) : -1
  if (at < 0) return text
  return (
    <>
      {text.slice(0, at)}
      <code>{piece}</code>
      <WithCode text={text.slice(at + piece.length)} code={others} />
    </>
  )
}
