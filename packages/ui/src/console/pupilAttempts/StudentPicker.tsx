/*
 * Searches pupils as the operator types and reports the one clicked through `onChoose`. Each
 * change of the text starts a new load, which first waits for the typing to pause and then asks
 * the service for up to 30 entries. The choice itself belongs to the parent and comes back as
 * `chosenId`, so it may name a pupil who isn't in the present list.
 */
import { useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { inPlainWords } from '#kit/data/errorText.ts'
import { useLatest } from '#kit/data/latest.ts'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { pause } from '#kit/pause.ts'
import { type AdminStudentEntry, studentsAdminApi } from '#service/api/studentsAdminApi.ts'
import { FilterBar, FilterInput } from '../shared/FilterBar.tsx'
import { useUnlessFailed } from '../shared/useUnlessFailed.ts'
import styles from './picker.module.css'
import { backgroundText, schoolingText } from './pupilTexts.ts'

const TYPING_PAUSE_MS = 300
/**
 * Keyed by account status. A status not listed here gets no warning chip.
 */
const ACCOUNT_WARNINGS = { disabled: '账号已停用', missing: '无关联账号' }
const NOTE =
  '未输入关键字时列出最近创建的 30 个学生档案。数据来自页头「接口目标」选定的那套库(本地 / 云端是两套 独立数据库);手机号仅显示脱敏值。'

interface StudentPickerProps {
  chosenId?: string
  onChoose: (pupil: AdminStudentEntry) => void
}

export function StudentPicker({ chosenId, onChoose }: StudentPickerProps) {
  const [text, setText] = useState('')
  const latest = useLatest()
  // The pause is part of the load, so that a search is out of date from the next key on.
  const search = useAsyncData(async () => {
    // Must be taken before the pause: the load started by the next key calls `latest()` again,
    // which makes this one out of date while it waits.
    const isLatest = latest()
    await pause(TYPING_PAUSE_MS)
    // A load overtaken during the pause ends without a request. Spaces around the keyword are
    // dropped, so "林小 " is sent as "林小", and a blank text sends no keyword, which lists the newest
    // pupils.
    return isLatest() ? studentsAdminApi.search({ keyword: text.trim() || undefined, limit: 30 }) : null
  }, [text, latest])
  const found = useUnlessFailed(search)
  const pupils = found?.items ?? []
  const total = search.data?.total ?? 0
  // The total counts all matches, the list only those returned: with 45 matches and 1 entry it
  // reads 命中 45 人 · 显示前 1 人.
  const status = `命中 ${total} 人${pupils.length < total ? ` · 显示前 ${pupils.length} 人` : ''}`

  return (
    <Card title="选择学生">
      <FilterBar>
        <FilterInput
          placeholder="搜索 学生姓名 / 家长姓名 / 手机号 / 家庭名,或粘贴学生 id"
          width={420}
          value={text}
          onChange={setText}
        />
        <span className="small" aria-live="polite" aria-busy={search.loading}>
          {search.loading ? '搜索中…' : status}
        </span>
      </FilterBar>
      {search.error && <Notice tone="bad">加载失败:{inPlainWords(search.error)}</Notice>}
      {pupils.length > 0 && (
        <div className={styles.pupils}>
          {pupils.map((pupil) => {
            const warning = entryOf(ACCOUNT_WARNINGS, pupil.accountStatus)
            const isChosen = pupil._id === chosenId
            return (
              <button key={pupil._id} type="button" aria-pressed={isChosen} onClick={() => onChoose(pupil)}>
                <span className="row">
                  <b>{pupil.name}</b>
                  <span className="small">{schoolingText(pupil)}</span>
                  {warning && <Chip tone="warn">{warning}</Chip>}
                  {isChosen && <Chip tone="on">正在查看</Chip>}
                </span>
                <span className="small">{backgroundText(pupil)}</span>
              </button>
            )
          })}
        </div>
      )}
      {!search.loading && !search.error && pupils.length === 0 && <p className="muted">没有匹配的学生</p>}
      <p className="small">{NOTE}</p>
    </Card>
  )
}
