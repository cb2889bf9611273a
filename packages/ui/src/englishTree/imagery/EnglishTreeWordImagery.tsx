import { type PointerEvent, useMemo, useState } from 'react'
import { createPortal } from 'react-dom'
import { Button } from '#kit/controls/Button.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { useEscapeFirst } from '../useEscapeFirst.ts'
import { EntrySections } from './EntrySections.tsx'
import IMAGERY_CSS from './imagery.css?inline'
import { imageryOfWord } from './imageryOfWord.ts'

const SAMPLE_WORD = 'watch'
const NO_ENTRY =
  '意象数据尚未接入词典源，当前只有少量人工审校的示例词。词库字段清单里还没有 imagery / scene / prototype， 接真实词典源之前，这里不会拿别的词的内容冒充。'

interface Props {
  word: string
  /** The caller removes the dialog; it never hides itself. */
  onClose: () => void
}

/** A word's imagery page. Unlike the kit's dialogs it leaves the focus alone and closes on a press, not a release. */
export function EnglishTreeWordImagery({ word, onClose }: Props) {
  useEscapeFirst(onClose)
  const closeOnTouch = ({ pointerType, currentTarget }: PointerEvent) => {
    if (pointerType !== 'touch') return
    // A finger's press ends in a click, which would land on whatever lay beneath.
    currentTarget.addEventListener('touchend', (end) => end.preventDefault())
    onClose()
  }
  return createPortal(
    <>
      <style>{IMAGERY_CSS}</style>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the keyboard has Escape */}
      <div className="etwi-scrim" onPointerDown={closeOnTouch} onMouseDown={firstClick(onClose)} />
      <ImageryCard word={word} onClose={onClose} />
    </>,
    document.body,
  )
}

function ImageryCard({ word, onClose }: Props) {
  const [{ asked, shown }, setWords] = useState({ asked: word, shown: word })
  if (asked !== word) setWords({ asked: word, shown: word })
  const entry = useMemo(() => imageryOfWord(shown), [shown])

  // The key starts every newly shown word at its top, with everything folded as on opening.
  return (
    <div
      key={shown}
      className="etwi-card"
      role="dialog"
      aria-modal
      aria-label={`${word} 的意象页`}
      data-etree-word-imagery
    >
      <header className="etwi-head">
        <span className="etwi-word" lang="en">
          {shown}
        </span>
        <h2 className="etwi-title">一个动作贯穿所有用法</h2>
        <Button small aria-label="关闭意象页" onClick={() => onClose()}>
          关闭
        </Button>
      </header>
      <div className="etwi-body">
        {entry ? (
          <EntrySections entry={entry} />
        ) : (
          <div className="etwi-empty">
            <h3>「{shown}」的意象页待接入数据源</h3>
            <p>{NO_ENTRY}</p>
            <Button tone="primary" onClick={() => setWords({ asked, shown: SAMPLE_WORD })}>
              查看示例（watch）
            </Button>
          </div>
        )}
      </div>
      <footer className="etwi-foot">来源 {entry?.source ?? '—'} · 独立导入 / 教学页，零接口、零写库、零 LLM</footer>
    </div>
  )
}
