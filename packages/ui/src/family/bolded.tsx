import type { ReactNode } from 'react'

/** A sentence with some of its runs in bold; the runs are given in the order in which they occur. */
export function bolded(text: string, ...runs: (string | number)[]): ReactNode {
  const pieces: ReactNode[] = []
  let done = 0
  for (const run of runs.map(String)) {
    const at = text.indexOf(run, done)
    if (at < 0) continue
    pieces.push(text.slice(done, at), <b key={at}>{run}</b>)
    done = at + run.length
  }
  return [...pieces, text.slice(done)]
}
