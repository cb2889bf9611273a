import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Select } from '#kit/controls/Field.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { examPapersApi, type PaperQuestionRow, type PracticeArchive } from '#service/api/examPapersApi.ts'
import { Callout, Message } from '../pieces.tsx'
import styles from './notices.module.css'

interface PracticeArchiveProps {
  studentId: string
  paperId: string
  archive: PracticeArchive | undefined
  targets: Pick<PaperQuestionRow, 'id' | 'questionNo' | 'stem'>[]
  onDone: () => Promise<void>
}

/** Practice records that lost their question when the paper was recognised anew; the user says where each belongs. */
export function PracticeArchiveCallout({ studentId, paperId, archive, targets, onDone }: PracticeArchiveProps) {
  const [isOpen, setOpen] = useState(false)
  const [chosen, setChosen] = useState<Record<string, string>>({})
  const claiming = useAction()
  if (!archive || !(archive.pendingCount > 0) || !archive.rows?.length) return null

  const claim = (rowKey: string) => {
    const targetQuestionId = chosen[rowKey]
    if (!targetQuestionId) return claiming.tell('请先选出这条练习记录对应的是哪一题', 'bad')
    claiming.run(
      () =>
        examPapersApi
          .claimPracticeState(studentId, paperId, archive.archiveId, { rowKey, targetQuestionId })
          .then(onDone),
      { id: rowKey, fallback: '认领失败，请稍后再试' },
    )
  }

  return (
    <Callout>
      <button type="button" className={styles.toggle} aria-expanded={isOpen} onClick={() => setOpen(!isOpen)}>
        {`有 ${archive.pendingCount} 道题的练习记录暂未挂回（重新识别后题目对不上）。 点此${isOpen ? '收起' : '认领'}`}
      </button>
      {isOpen && (
        <>
          <p>
            这些练习记录仍完整保存在档案里，没有丢失。请对照原来的题号与作答，
            逐条选出现在对应的题目；系统不会替你猜，也不会自动挂回去。
          </p>
          <ul className={styles.list}>
            {archive.rows.map(({ rowKey, questionNo, stemPreview, studentAnswer, completedAt }) => (
              <li key={rowKey} className={styles.record}>
                <p>
                  <b>{questionNo || '（无题号）'}</b> · {stemPreview || '（无题干）'}
                </p>
                <p className="small">
                  {`原作答：${studentAnswer || '—'} ｜ 完成时间：${completedAt ? new Date(completedAt).toLocaleString() : '—'}`}
                </p>
                <div className={styles.claim}>
                  <Select
                    aria-label="对应的题"
                    value={chosen[rowKey] ?? ''}
                    onChange={({ target }) => setChosen({ ...chosen, [rowKey]: target.value })}
                  >
                    <option value="">请选择对应的题…</option>
                    {targets.map((target) => (
                      <option key={target.id} value={target.id}>
                        {`${target.questionNo || '（无题号）'} · ${(target.stem ?? '').slice(0, 40)}`}
                      </option>
                    ))}
                  </Select>
                  <Button disabled={claiming.busy(rowKey)} onClick={() => claim(rowKey)}>
                    {claiming.busy(rowKey) ? '认领中…' : '认领'}
                  </Button>
                </div>
              </li>
            ))}
          </ul>
          <Message of={claiming.notice} />
        </>
      )}
    </Callout>
  )
}
