import type { ReactNode } from 'react'
import { splitterOf } from './wordSplitter.ts'
import './highlightKeyword.css'

/** Marks the keyword wherever it occurs, in the text's own letter case. */
export function highlightKeyword(text: string, keyword: string): ReactNode {
  const pieces = keyword ? text.split(splitterOf([keyword], 'i')) : [text]
  if (pieces.length === 1) return text
  return pieces.map((piece, at) =>
    at % 2 ? (
      <mark key={at} className="ts-hit">
        {piece}
      </mark>
    ) : (
      piece
    ),
  )
}
