/*
 * Shows what is examined at one grammar point: the directions, the elements of each, and the modes
 * in which an element can be asked. The caller owns the loading and passes its state in, so this
 * draws a waiting line, an error with a retry, or the detail. Two sources meet in Directions: the
 * loaded detail gives the directions, elements and mastery, while the modes come from an index
 * that becomes ready on its own. The text can therefore appear before its modes do. The level runs
 * through all of it, and null lifts the filter on difficulty.
 */
import { examModeGroupLookup } from '#capability/examModeIndex.ts'
import { useExamModesReady } from '#capability/examModes.loader.ts'
import type { ExamModeRow } from '#domain/examModes.ts'
import { Chip } from '#kit/controls/Chip.tsx'
import { RetryNotice } from '#kit/data/RetryNotice.tsx'
import type { GrammarPoint, GrammarPointDetail } from '#service/api/specialTrainingApi.ts'
import styles from './grammar.module.css'
import type { DetailState } from './useOpenPoints.ts'

interface PointProps {
  point: GrammarPoint
  /** The pupil's band at the point; null while bands are switched off. */
  level: number | null
}

export function PointDetail({
  point,
  level,
  state,
  onRetry,
}: PointProps & { state: DetailState; onRetry: () => void }) {
  const directions = point.directions ?? []
  return (
    <div className={styles.detail}>
      <div className="small">
        <p>
          考查方向 ＝ 契约 <code>canDo</code> · 考查要素 ＝ 可单独考查、可单独遗忘的最小单元 · 考查方式 ＝ 难度 · 题型 ·
          任务功能 · 情境 · 核心素养
        </p>
        {level !== null && (
          <p>
            每个要素只显示 <b>当前档位</b> 的那一条考查方式（难度 ＝ 该生在该学习项的档位 <b>k</b>）；
            升档后这里换成新档的方式。
          </p>
        )}
      </div>
      {directions.length > 0 && (
        <p className="row small">
          <b>语义索引</b>
          {directions.map(({ name, text }) => (
            <Chip key={name} title={text}>
              {name}
            </Chip>
          ))}
          仅供找点；档位与掌握度记在下方要素上
        </p>
      )}
      {state.status === 'loading' && <p className="muted">正在读取这个语法点的考查方向与要素…</p>}
      {state.status === 'error' && (
        <RetryNotice tone="bad" onRetry={onRetry}>
          判定层没取到（{state.message}）。
        </RetryNotice>
      )}
      {state.status === 'ok' && <Directions point={point} level={level} detail={state.detail} />}
    </div>
  )
}

/**
 * No mastery means never practised, and a null score means practised but not rated; a score of 0
 * is a real score and is printed. A score of 72 with a gate of 1 and 3 at level 6 gives '掌握度 72% ·
 * 档内已完美 1/3 · 当前档 6'. Without a gate or a level, that part drops out.
 */
function summaryOf({ mastery }: GrammarPointDetail, level: number | null): string {
  if (!mastery) return '还没练过（无作答记录）'
  const { score, gate } = mastery
  if (score === null) return '已练过 · 未评估（本档没有可计分的考查方式）'
  return `掌握度 ${score}%${gate ? ` · 档内已完美 ${gate.n}/${gate.N}` : ''}${level === null ? '' : ` · 当前档 ${level}`}`
}

function Directions({ point, level, detail }: PointProps & { detail: GrammarPointDetail }) {
  // Point by point: a shard that is missing for one hides nothing of the others.
  const isReady = useExamModesReady([point.reqId])
  // Looks modes up by the texts of the direction and the element, so both must be worded as in the
  // index. Until the index is ready, or when it has no such group, the list is empty. With rows of
  // difficulty 1 and 6, level 6 leaves the second and null leaves both.
  const modesOf = (direction: string, element: string) => {
    const rows = (isReady && examModeGroupLookup('pt', point.reqId, direction, element)?.rows) || []
    return rows.filter((row) => level === null || row.难度 === level)
  }
  const masteryDetail = detail.mastery?.masteryDetail
  // Scores of directions are used only when their source is 'band'; with any other, the chips are
  // left out and the summary above still shows.
  const scored = (masteryDetail?.source === 'band' && masteryDetail.directions) || []

  return (
    <>
      <p className={styles.summary}>{summaryOf(detail, level)}</p>
      {(detail.canDo ?? []).map((text, at) => {
        // Index and text both have to agree, so a score that was kept for another wording isn't
        // shown beside this one. Elements carry no such check and are found by index alone.
        const mastery = scored.find(({ i, canDoText }) => i === at && canDoText === text)
        const elements = detail.elements?.directions?.find(({ i }) => i === at)?.elements ?? []
        return (
          <section key={text} className={styles.direction}>
            <div className="row">
              <h4>{`${point.name} · 判定方向 ${at + 1}`}</h4>
              {typeof mastery?.score === 'number' && (
                <Chip
                  tone="ok"
                  title={`该方向掌握度 ${mastery.score}/100（档内 ${mastery.numerator}/${mastery.denominator} 条方式完美）`}
                >
                  掌握度 {mastery.score}%
                </Chip>
              )}
              {level !== null && <Chip tone="on">当前档 {level}</Chip>}
            </div>
            <p>{text}</p>
            <ul>
              {elements.map((element) => (
                <li key={element}>
                  {element}
                  {modesOf(text, element).map((row) => (
                    <Mode key={row.modeId} row={row} />
                  ))}
                </li>
              ))}
            </ul>
          </section>
        )
      })}
    </>
  )
}

/**
 * Difficulty up to 3 is drawn as 'ok', from 4 to 7 as 'warn' and from 8 on as 'bad'.
 */
function Mode({ row }: { row: ExamModeRow }) {
  return (
    <p className={styles.mode}>
      <Chip tone={row.难度 <= 3 ? 'ok' : row.难度 <= 7 ? 'warn' : 'bad'}>难度 {row.难度}</Chip>
      {[row.题型, row.任务功能, row.情境, row.核心素养].join(' · ')}
    </p>
  )
}
