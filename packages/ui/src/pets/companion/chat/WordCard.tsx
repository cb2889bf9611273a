/*
 * Shows a word from a pet's reply with its meaning and whatever sound, part of speech and level it
 * has. When the pupil asked about another form, such as 'went' for 'go', a line names the base
 * form.
 */
import { entryOf } from '#domain/lookup.ts'
import { PART_OF_SPEECH_LABELS } from '#domain/words.ts'
import type { WordCardData } from '#service/api/petApi.ts'

/**
 * A level that is not a key here is shown as it came.
 */
export const WORD_LEVEL_LABELS = { primary: '小学', junior: '初中', senior: '高中', beyond: '超纲' } as const

export function WordCard({ card: { word, phonetic, pos, level, asked, meaning } }: { card: WordCardData }) {
  return (
    <div className="petc-wcard" data-pet-wordcard="">
      <div className="petc-wcard-head">
        <b className="petc-wcard-word">{word}</b>
        {phonetic && <span className="petc-wcard-phonetic">{phonetic}</span>}
        {pos && <span className="petc-wcard-pos chip">{entryOf(PART_OF_SPEECH_LABELS, pos) ?? pos}</span>}
        {level && <span className="petc-wcard-level chip on">{entryOf(WORD_LEVEL_LABELS, level) ?? level}</span>}
      </div>
      {asked && asked !== word && (
        <p className="petc-wcard-form small">
          你问的是 <b>{asked}</b>，这是它的原形 <b>{word}</b>。
        </p>
      )}
      <p className="petc-wcard-def">{meaning}</p>
    </div>
  )
}

/**
 * The position is part of the key because the same word may come twice in one reply. Null or
 * missing cards render nothing.
 */
export const WordCardList = ({ cards }: { cards?: readonly WordCardData[] | null }) =>
  cards?.map((card, at) => <WordCard key={`${card.word}-${at}`} card={card} />)
