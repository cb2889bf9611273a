/*
 * Lays out the answer to a missed card by filling the three slots of CardStack: the outcome on
 * top, the seam with its button, and the word with its meaning and parts below. Whether it is open
 * is decided by the parent, and one flag drives the stack, the seam and the torn look together.
 */
import { PART_OF_SPEECH_LABELS } from '#domain/words.ts'
import { WordMorphemeCards } from '#english/MorphemeCard.tsx'
import { MorphemeBreakdown } from '#english/MorphemeText.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import type { VocabCard } from '#service/api/vocabularyApi.ts'
import { MarkedWord, type WordMarks } from '../MarkedWord.tsx'
import round from '../round.module.css'
import { CardStack, CardSteek, CardTopFace, type FlashcardOutcome } from './CardStack.tsx'
import styles from './cards.module.css'

/**
 * The inherited marks are collected by the rest parameter and passed to MarkedWord unchanged; a
 * new field in WordMarks therefore needs no change here.
 */
interface VocabWrongFaceProps extends WordMarks {
  card: VocabCard
  wrong: FlashcardOutcome
  tearOpen: boolean
  onToggleTear: () => void
  studentId: string
}

/** The card after a wrong answer: torn open on the word and what it is made of. */
export function VocabWrongFace({ card, wrong, tearOpen, onToggleTear, studentId, ...marks }: VocabWrongFaceProps) {
  // A missing or unlisted part of speech finds no label, and the chip is then left out.
  const partOfSpeech = PART_OF_SPEECH_LABELS[card.pos ?? '']
  // A meaning of blanks alone is treated like a missing one. The breakdown appears only when there
  // are segments.
  return (
    <CardStack
      id="vc-explain"
      open={tearOpen}
      torn={tearOpen}
      top={<CardTopFace card={card} wrong={wrong} />}
      steek={<CardSteek open={tearOpen} torn={tearOpen} onToggle={onToggleTear} />}
      bottom={
        <>
          <dl className={styles.facts}>
            <dt>正确答案</dt>
            <dd className={round.prompt} lang="en">
              <MarkedWord word={card.word} {...marks} />
            </dd>
            <dt>释义</dt>
            <dd className="row">
              {partOfSpeech && <Chip>{partOfSpeech}</Chip>}
              {card.meaning?.trim() || '词库暂无这个词的释义'}
            </dd>
          </dl>
          {marks.segments && <MorphemeBreakdown word={card.word} segments={marks.segments} />}
          <WordMorphemeCards word={card.word} studentId={studentId} />
          <p className="small">间隔已重置 —— 该词会很快再次出现</p>
        </>
      }
    />
  )
}
