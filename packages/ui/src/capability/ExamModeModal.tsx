import type { ExamModeGroup, ExamModeKind, ExamModeRow } from '#domain/examModes.ts'
import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { type Column, Table } from '#kit/controls/Table.tsx'
import { Modal } from '#kit/dialogs/Modal.tsx'
import type { LessonRequirement } from '#service/api/textbookSyncApi.ts'
import styles from './ExamModeModal.module.css'
import { examModeRowText } from './examModeIndex.ts'
import { highlightKeyword } from './highlightKeyword.tsx'

export const EXAM_MODE_KIND_LABELS: Record<ExamModeKind, string> = {
  pt: '考查要素',
  dir: '考查方向',
  item: '学习项',
  topic: '课标主题',
}

const AXIS_NOTES = {
  A: '本组为 A 轴（教学 / 评估依据）：难度不超过本条课标要求的契约上限，因此不铺满 1—10。',
  B: '本组为 B 轴（出题提示词）：难度 1—10 各一次；真实命题仍须按契约 level / gradeCap / notYet 二次裁剪。',
}

const BAND_TONES = { 'is-lo': 'ok', 'is-mid': 'warn', 'is-hi': 'bad' } as const
const TEXT_COLUMNS = ['题型', '任务功能', '情境', '核心素养'] as const

export type ExamModeStat = LessonRequirement['modeStats'][string]

interface ExamModeModalProps {
  group: ExamModeGroup | null
  /** The pupil's answers by mode id; without them the table has no columns for counts. */
  stats?: Record<string, ExamModeStat> | null
  /** Search words, in lower case. */
  kw?: string
  onClose: () => void
}

/** The ways in which one requirement, direction or element can be examined. */
export function ExamModeModal({ group, stats, kw = '', onClose }: ExamModeModalProps) {
  if (!group) return null
  const { kind, reqId, canDoText, elementText, axis, rows } = group
  const subtitle = { pt: elementText, dir: canDoText, item: canDoText || reqId, topic: reqId }[kind]
  const texts = rows.some((row) => row.混合对象) ? [...TEXT_COLUMNS, '混合对象' as const] : TEXT_COLUMNS
  const columns: Column<ExamModeRow>[] = [
    { title: '难度', cell: (row) => <Difficulty value={row.难度} /> },
    ...texts.map((title) => ({ title, cell: (row: ExamModeRow) => highlightKeyword(row[title] ?? '', kw) })),
    ...(stats ? countColumns(stats) : []),
  ]

  return (
    <Modal label="考查方式" width={stats ? 860 : 720} level={1} onMask={onClose}>
      <header>
        <h2>{EXAM_MODE_KIND_LABELS[kind]} · 考查方式</h2>
        <p className={styles.subject}>{highlightKeyword(subtitle ?? '', kw)}</p>
      </header>
      <p className="small">{entryOf(AXIS_NOTES, axis) ?? '轴别未声明 —— 请先到载荷里写明 A / B。'}</p>
      <Table
        className={styles.rows}
        columns={columns}
        rows={rows}
        rowKey={(row) => row.modeId}
        rowClass={(row) => Boolean(kw) && examModeRowText(row).includes(kw) && styles.hit}
      />
      <p className="small">
        共 {rows.length} 条 —— 依课标口径与本学科《知识点考查方式清单》生成，供了解「可以怎么考」，<b>不是真题范围</b>。
        {stats && (
          <>
            <br />
            「做过」＝你在这个考查方式下的<b>作答次数</b>（同一道题答多次计多次）；「完美」＝其中{' '}
            <b>答案正确且思路清晰</b>的次数（绿色即为至少有过一次）。
          </>
        )}
      </p>
      <Button tone="primary" className={styles.done} onClick={onClose}>
        我知道了
      </Button>
    </Modal>
  )
}

function Difficulty({ value }: { value: number }) {
  const band = value <= 3 ? 'is-lo' : value <= 7 ? 'is-mid' : 'is-hi'
  return (
    <Chip tone={BAND_TONES[band]} className={band}>
      {value}
    </Chip>
  )
}

function countColumns(stats: Record<string, ExamModeStat>): Column<ExamModeRow>[] {
  return [
    { title: '做过', right: true, cell: ({ modeId }) => (stats[modeId] ? `${stats[modeId].attempts} 次` : '—') },
    {
      title: '完美',
      right: true,
      cell: ({ modeId }) => {
        const stat = stats[modeId]
        return stat ? <span className={stat.perfect > 0 ? styles.achieved : undefined}>{stat.perfect} 次</span> : '—'
      },
    },
  ]
}
