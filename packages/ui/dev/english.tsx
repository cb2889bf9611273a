// Words that open up, on a reading text with the data of the local service: #english
import { useEffect, useState } from 'react'
import { useCollocationSheet } from '#english/CollocationSheet.tsx'
import { resolveCollocationMarks, useCollocationScanner } from '#english/collocationScanner.ts'
import { MorphemePool, WordMorphemeCards } from '#english/MorphemeCard.tsx'
import {
  listMarkedWords,
  MorphemeBreakdown,
  MorphemeLegend,
  MorphemeWord,
  RootMarkedWord,
  renderMarkedText,
} from '#english/MorphemeText.tsx'
import {
  setMorphemeMarkingEnabled,
  useMorphemeMarking,
  useRootMark,
  useTextMorphemes,
  useWordSegments,
} from '#english/morphemeStore.ts'
import { useRootTreeSheet } from '#english/RootTreeSheet.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Checkbox } from '#kit/controls/Field.tsx'
import { useFlash } from '#kit/data/useFlash.ts'
import { authApi } from '#service/api/authApi.ts'
import { setAccessToken } from '#service/identity.ts'

const PUPIL = 's-xiaohe'
const TEXT =
  'Our teacher was unhappy because nobody wanted to take part in the school activity. Then Li Hua made an important decision: he would look after the library, transport the old books and describe each of them carefully. At the same time his friends were swimming, but they were supportive. "I am looking forward to the new dictionary," said Li Hua. His happiness was visible.'

export default function EnglishPage() {
  const [signedIn, setSignedIn] = useState(false)
  useEffect(() => {
    authApi.login('xiaohe', 'xiaohe123').then(({ accessToken }) => {
      setAccessToken(accessToken)
      setSignedIn(true)
    })
  }, [])
  return (
    signedIn && (
      <main className="page">
        <Reading />
        <SingleWord word="supportive" />
        <Card title="核心词素">
          <MorphemePool studentId={PUPIL} />
        </Card>
        <Card title="一个词的词素">
          <WordMorphemeCards word="invisible" studentId={PUPIL} />
        </Card>
      </main>
    )
  )
}

function Reading() {
  const marking = useMorphemeMarking()
  const marks = useTextMorphemes(marking ? TEXT : null, PUPIL)
  const roots = useRootTreeSheet(PUPIL)
  const { hits, collect, collecting } = useCollocationScanner(TEXT, PUPIL, { limit: 24 })
  const [msg, flash] = useFlash(2600)
  const phrases = useCollocationSheet(hits, {
    collecting,
    msg,
    confirmBeforeView: true,
    onCollect: async (phrase, options) => {
      if (!(await collect(phrase, options))) flash('没能收进本子，稍后再试')
    },
  })
  return (
    <Card title="短文">
      <div className="row">
        <Checkbox checked={marking} onChange={(event) => setMorphemeMarkingEnabled(event.target.checked)}>
          标出词素
        </Checkbox>
        <MorphemeLegend />
      </div>
      <p style={{ fontSize: 'var(--text-lg)', lineHeight: 2 }}>
        {renderMarkedText(TEXT, marks, roots.onHit, resolveCollocationMarks(TEXT, hits), ({ phrase }) =>
          phrases.open(phrase),
        )}
      </p>
      <p className="small">
        {listMarkedWords(TEXT, marks.morphemes)
          .map(({ word }) => word)
          .join(' · ')}
      </p>
      {roots.sheet}
      {phrases.sheet}
    </Card>
  )
}

function SingleWord({ word }: { word: string }) {
  const segments = useWordSegments(word, PUPIL) ?? []
  const root = useRootMark(word, PUPIL)
  const { onHitRoot, sheet } = useRootTreeSheet(PUPIL)
  return (
    <Card title="一个词">
      <p style={{ fontSize: 'var(--text-xl)' }}>
        <MorphemeWord word={word} segments={segments} /> ·{' '}
        <RootMarkedWord word={word} mark={root} onRootClick={onHitRoot} />
      </p>
      <MorphemeBreakdown word={word} segments={segments} />
      {sheet}
    </Card>
  )
}
