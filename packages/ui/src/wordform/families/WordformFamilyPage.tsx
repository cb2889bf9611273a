/*
 * Loads the one family named in the address for the current pupil and shows its derivation tree
 * above a table of its pairs. `WordformFamilyPage` deals with loading and with a family that does
 * not exist, so `Family` can rely on having one. The rules for levels, due pairs and practice
 * texts come from `familyRules.ts`, and the columns read nothing but their own row.
 */
import { useParams } from 'react-router'
import { ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { type Column, Table } from '#kit/controls/Table.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { useCurrentStudentId } from '#kit/data/pupil.ts'
import { LoadErrorState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { type WordformFamilyDetail, type WordformPair, wordformApi } from '#service/api/wordformApi.ts'
import { playPath, WORDFORM_HOME } from '../paths.ts'
import { useMarkedWords } from '../useMarkedWords.ts'
import styles from './families.module.css'
import { isDue, levelsOf, originOf, practiceLine } from './familyRules.ts'

export function WordformFamilyPage() {
  const studentId = useCurrentStudentId()
  // The empty default makes a missing parameter falsy, which keeps the loader below from asking
  // the backend.
  const { familyId = '' } = useParams()
  // Without a pupil or an id this resolves to null and so ends in the same message as an unknown
  // family. Both are listed as dependencies because the answer belongs to that pair.
  const loaded = useAsyncData(
    async () => (studentId && familyId ? wordformApi.family(studentId, familyId) : null),
    [studentId, familyId],
  )
  return (
    <div className="page">
      <Loaded of={loaded} label="正在读这一家...">
        {(family) =>
          family ? (
            <Family family={family} studentId={studentId} />
          ) : (
            <LoadErrorState message="词族不存在" onRetry={loaded.reload} />
          )
        }
      </Loaded>
    </div>
  )
}

const COLUMNS: Column<WordformPair>[] = [
  {
    title: '这一组',
    cell: ({ fromWord, toWord }) => (
      <>
        {fromWord} → <b>{toWord}</b>
      </>
    ),
  },
  { title: '怎么变', cell: ({ derivation }) => derivation || '—' },
  { title: '难度', cell: ({ difficulty }) => `L${difficulty}` },
  {
    title: '状态',
    // `retired` is tested before the repetitions, as such a pair has usually been practised too
    // and would otherwise show its practice line. A pair with 0 repetitions is shown as not yet
    // practised.
    cell: (pair) => {
      if (pair.status === 'retired') return <b className={styles.firm}>已稳住</b>
      return pair.reps > 0 ? practiceLine(pair) : <span className="muted">还没练过</span>
    },
  },
]

function Family({ family, studentId }: { family: WordformFamilyDetail; studentId: string | null }) {
  const forms = family.forms ?? []
  const pairs = family.pairs ?? []
  // `isDue` compares with the clock, so this number holds for the moment of rendering.
  const due = pairs.filter(isDue).length
  const words = forms.map(({ word }) => word)
  // `marked` renders a single word within the tree, while `sheet` belongs to the whole page and is
  // placed once, after both cards.
  const { marked, sheet } = useMarkedWords(words, studentId)
  // Entries may be empty or `false` and are filtered out before joining, so no stray separator
  // appears. Without a translation, 5 forms and 4 pairs with none due give "5 个词形 · 4 组".
  const facts = [family.zh, `${forms.length} 个词形`, `${pairs.length} 组`, due > 0 && `${due} 组到期`]
  // The link to practise the family is offered from two pairs upwards. In the tree, the form at
  // depth 0 gets the style of the base, and each form's tooltip says what it was derived from.
  return (
    <>
      <PageHead title={`${family.base} 这个词族`} note={facts.filter(Boolean).join(' · ')}>
        <ButtonLink to={WORDFORM_HOME}>返回</ButtonLink>
        {pairs.length >= 2 && (
          <ButtonLink tone="primary" to={playPath('family', family.familyId)}>
            练这一族
          </ButtonLink>
        )}
      </PageHead>
      <Card title="派生树">
        {levelsOf(forms).map(({ depth, forms: level }) => (
          <div key={depth} className={styles.level}>
            <span className="small">{`L${depth}`}</span>
            <ul className="row">
              {level.map((form, at) => (
                <li key={at} className={depth === 0 ? styles.base : undefined} title={originOf(form)}>
                  <b>{marked(form.word)}</b>
                  <span className="small">{form.posLabel}</span>
                </li>
              ))}
            </ul>
          </div>
        ))}
        {family.note && <p className="small">{family.note}</p>}
      </Card>
      <Card title={`这一族怎么变（${pairs.length} 组）`}>
        <Table className={styles.pairs} columns={COLUMNS} rows={pairs} rowKey={({ pairId }) => pairId} />
      </Card>
      {sheet}
    </>
  )
}
