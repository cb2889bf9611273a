import { useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { Chip } from '#kit/controls/Chip.tsx'
import { difficultyDots, type ExamRow, QUESTION_TYPE_STEPS, type StudyMode } from './wordStudy.ts'

/** The exam points of a word, of which one at a time shows how it is asked at each step up to `top`. */
export function ExamPoints({ rows, top }: { rows: ExamRow[]; top: number }) {
  const [openKey, setOpenKey] = useState('')
  return rows.map(({ key, text, stat, isPerfect, modes }) => {
    const isOpen = key === openKey
    const head = (
      <>
        <i className="etree-ws-dot" data-perfect={isPerfect} />
        <span className="etree-ws-el-text">{text}</span>
        <span className="etree-ws-el-stat">{stat}</span>
      </>
    )
    return (
      <div key={key} className="etree-ws-el">
        {modes.length === 0 ? (
          <div className="etree-ws-el-head">{head}</div>
        ) : (
          <button
            type="button"
            className="etree-ws-el-head"
            aria-expanded={isOpen}
            onClick={() => setOpenKey(isOpen ? '' : key)}
          >
            {head}
            <Chip>
              {modes.length} 档难度 <span aria-hidden>{isOpen ? '▴' : '▾'}</span>
            </Chip>
          </button>
        )}
        {isOpen && modes.map((mode) => <Mode key={mode.modeId} mode={mode} steps={top || modes.length} />)}
      </div>
    )
  })
}

function Mode({ mode, steps }: { mode: StudyMode; steps: number }) {
  const { 难度: level, 题型: type, 情境: setting, did = 0, perfect = 0 } = mode
  const known = entryOf(QUESTION_TYPE_STEPS, type)
  const purpose = [mode.任务功能, mode.核心素养].filter(Boolean).join(' · ')
  return (
    <div className="etree-ws-mode">
      <div className="row">
        <span>第 {level} 档</span>
        <span className="etree-ws-mode-dots">
          {difficultyDots(level, steps).map((isLit, step) => (
            <i key={step} data-lit={isLit} />
          ))}
        </span>
        <b>{known?.step ?? type}</b>
        {known && <Chip>{type}</Chip>}
      </div>
      {known && <p>{known.explanation}</p>}
      {purpose && <p className="small">{purpose}</p>}
      <p className="small">
        {did > 0 ? `做过 ${did} 次 · 完美 ${perfect} 次` : '没做过'}
        {setting && ` · 题目背景：${setting}`}
      </p>
    </div>
  )
}
