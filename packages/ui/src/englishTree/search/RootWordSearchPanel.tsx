import { type KeyboardEvent, type RefObject, useLayoutEffect } from 'react'
import { createPortal } from 'react-dom'
import { Button } from '#kit/controls/Button.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { Input } from '#kit/controls/Field.tsx'
import styles from './search.module.css'
import { type RootWordSearchResult, rootWordSearchStatus, type SearchReach } from './searchRootWords.ts'

interface Props extends SearchReach {
  query: string
  result: RootWordSearchResult
  cursor: number
  inputRef: RefObject<HTMLInputElement | null>
  onQuery: (text: string) => void
  onStep: (step: 1 | -1) => void
  onPick: (index: number) => void
  onClose: () => void
}

export function RootWordSearchPanel(props: Props) {
  const { query, result, cursor, inputRef, onQuery, onStep, onPick, onClose } = props
  const { hits, total } = result
  const hasHits = hits.length > 0
  const { tone, text, preview } = rootWordSearchStatus(result, props)

  useLayoutEffect(() => {
    inputRef.current?.focus()
    inputRef.current?.select()
  }, [inputRef])

  function onKeyDown(event: KeyboardEvent) {
    const { key } = event
    // While a Chinese input method is composing, these keys are its own.
    if (event.nativeEvent.isComposing) return
    if (key === 'Escape') {
      event.preventDefault()
      event.stopPropagation()
      onClose()
    } else if (key === 'Enter' || (hasHits && (key === 'ArrowDown' || key === 'ArrowUp'))) {
      event.preventDefault()
      if (hasHits) onStep(key === 'ArrowUp' || (key === 'Enter' && event.shiftKey) ? -1 : 1)
    }
  }

  return createPortal(
    <div role="dialog" aria-label="搜索根部的单词" className={styles.panel}>
      <div className={styles.field}>
        <span aria-hidden>🔍</span>
        <Input
          ref={inputRef}
          aria-label="搜索根部的单词"
          placeholder="输入单词，模糊查根上的词"
          autoComplete="off"
          spellCheck={false}
          value={query}
          onChange={(event) => onQuery(event.target.value)}
          onKeyDown={onKeyDown}
        />
        {hasHits && <span className="small">{`${Math.min(cursor + 1, total)}/${total}`}</span>}
        <Button small tone="quiet" aria-label="关闭搜索" onClick={onClose}>
          ✕
        </Button>
      </div>
      <p aria-live="polite" className={styles.status} data-tone={tone}>
        {text}
        {hasHits && result.truncated && `（命中 ${result.points} 个点，只画前 ${hits.length} 个）`}
      </p>
      {preview.length > 0 && (
        <div className={styles.preview}>
          {preview.map((word, index) => (
            <ChipButton key={word} lang="en" on={index === cursor} onClick={() => onPick(index)}>
              {word}
            </ChipButton>
          ))}
          {total > preview.length && <span className="small">等 {total} 个</span>}
        </div>
      )}
      <p className="small">回车 / ↓ 下一个 · Shift+回车 上一个 · Esc 关闭{hasHits && ' · 命中词在树上金色外发光'}</p>
    </div>,
    document.body,
  )
}
