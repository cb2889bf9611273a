import { type Dispatch, memo, type SetStateAction, useCallback, useState } from 'react'
import { toggled } from '#domain/lists.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Checkbox } from '#kit/controls/Field.tsx'
import { type AsyncData, useAsyncData } from '#kit/data/useAsyncData.ts'
import { useDebounced } from '#kit/forms/useDebounced.ts'
import { currencyAdminApi, type GiftStudent } from '#service/api/currencyAdminApi.ts'
import { ReadError } from '../../shared/ConsoleFrame.tsx'
import { FilterBar, FilterInput } from '../../shared/FilterBar.tsx'
import styles from '../currency.module.css'
import { GIFT_STUDENTS_LIMIT, pupilsMatching, stageText } from './prizeRules.ts'

const SEARCH_PAUSE_MS = 300

interface PupilPickerProps {
  pupils: AsyncData<GiftStudent[] | null>
  chosen: string[]
  onChange: Dispatch<SetStateAction<string[]>>
}

export function PupilPicker({ pupils, chosen, onChange }: PupilPickerProps) {
  const [search, setSearch] = useState('')
  const loaded = pupils.data ?? []
  // A full list may not be all of them: then the backend searches too.
  const wanted = loaded.length >= GIFT_STUDENTS_LIMIT ? search.trim() : ''
  const asked = useDebounced(wanted, SEARCH_PAUSE_MS)
  const found = useAsyncData(async () => (asked ? currencyAdminApi.giftStudents(asked) : []), [asked])
  const isSearching = wanted !== '' && (wanted !== asked || found.loading)
  const shown = pupilsMatching(wanted ? [...loaded, ...(found.data ?? [])] : loaded, search)
  const failed = pupils.error ? pupils : wanted && found.error ? found : null
  const toggle = useCallback((id: string) => onChange((ids) => toggled(ids, id)), [onChange])
  return (
    <>
      <FilterBar>
        <FilterInput placeholder="按学生姓名搜索" value={search} onChange={setSearch} />
        <Button disabled={shown.length === 0} onClick={() => onChange(shown.map(({ studentId }) => studentId))}>
          全选当前 {shown.length} 人
        </Button>
        <Button tone="quiet" disabled={chosen.length === 0} onClick={() => onChange([])}>
          清空选择
        </Button>
      </FilterBar>
      <div className={styles.pupils}>
        {failed && <ReadError of={failed} prefix="学生名单加载失败：" />}
        {shown.map((pupil) => (
          <PupilLine key={pupil.studentId} pupil={pupil} isChosen={chosen.includes(pupil.studentId)} toggle={toggle} />
        ))}
        {shown.length === 0 && !failed && (
          <p className={styles.empty}>
            {isSearching ? '加载中...' : loaded.length === 0 ? '暂无已绑定账号的学生' : '无匹配学生'}
          </p>
        )}
      </div>
    </>
  )
}

const PupilLine = memo(function PupilLine(props: { pupil: GiftStudent; isChosen: boolean; toggle(id: string): void }) {
  const { pupil, isChosen, toggle } = props
  return (
    <Checkbox checked={isChosen} onChange={() => toggle(pupil.studentId)}>
      {pupil.name || '(未命名)'} <Chip>{stageText(pupil)}</Chip>
    </Checkbox>
  )
})
