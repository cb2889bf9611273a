/*
 * Draws the dialog for a picked word in two stages: a question that shows the sentence and the
 * cost of looking, then the explanation. It keeps no state of its own. The caller holds the pick,
 * the stage and the results, and moves things on when onShow or onClose is called. The explanation
 * is drawn by a second component, which copes with words that have no senses, no word parts or
 * neither.
 */
import { LOOKUP_PENALTY_POINTS } from '#domain/books.ts'
import { todayKey } from '#domain/dateKeys.ts'
import { entryOf } from '#domain/lookup.ts'
import { PART_OF_SPEECH_LABELS } from '#domain/words.ts'
import { MorphemeBreakdown } from '#english/MorphemeText.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import type { ClassicsWordEntry } from '#service/api/classicsApi.ts'
import type { WordDetail } from '#service/api/vocabularyApi.ts'
import { Quote } from '../Quote.tsx'
import { ClassicsClickableText } from './ClassicsClickableText.tsx'
import type { ClassicsWordPick } from './lookup.ts'

export interface WordDialogProps {
  /**
   * Null means that the dialog is closed.
   */
  pick: ClassicsWordPick | null
  /** The word in the pupil's list, if it was looked up before. */
  entry?: ClassicsWordEntry
  /**
   * May still be missing in the detail stage; while busy, a line about the search then takes its
   * place.
   */
  detail?: WordDetail
  stage: 'confirm' | 'detail'
  /**
   * While asking, this blocks both buttons in the footer, but the mask and Escape still close the
   * dialog.
   */
  busy: boolean
  error?: string
  note?: string
  onClose: () => void
  /**
   * Called by the main button of the question. The dialog does not change stage by itself, so the
   * caller has to pass the new one.
   */
  onShow: () => void
}

/** Asks first, since looking a word up counts as not knowing it. */
export function ClassicsWordDialog(props: WordDialogProps) {
  const { pick, entry, detail, stage, busy, error, note, onClose, onShow } = props
  if (!pick) return null
  const asks = stage === 'confirm'
  const title = asks ? '查看这个词的解释？' : '单词解释'
  // An entry without a day is treated as looked up today, so the text promises no further
  // deduction; an entry from an earlier day brings back the full warning. The sentence is drawn
  // dense, which makes its words plain spans and keeps them out of the tab order. The key on the
  // footer rebuilds it when the stage changes, so that autoFocus acts again on the new main
  // button.
  return (
    <Modal label={title} width={480} className={withNoCopy('cl-word')} onMask={onClose} onEscape={onClose}>
      <h2>{title}</h2>
      <p className="cl-word-head">
        <b lang="en">{pick.word}</b>
        {!asks && detail?.phonetic && <span className="muted">{detail.phonetic}</span>}
      </p>
      <div className="modal-body">
        {asks && (
          <>
            <Quote label={`第 ${pick.sentenceIndex} 句`} kind="original">
              <ClassicsClickableText text={pick.en} dense highlightKey={pick.key} />
            </Quote>
            <p className="muted">
              {entry && (entry.day ?? todayKey()) === todayKey()
                ? '这个词之前查过，已记为「不会」并进复习计划；今天再查不会再扣分，到期日也不变。'
                : `查词 = 你告诉系统「我不会」：掌握分在当前分数上减 ${LOOKUP_PENALTY_POINTS} 分 （新词 50 → 40，同一天只扣一次），并排进复习（首次 1 天后到期）。`}
            </p>
          </>
        )}
        {!asks && busy && !detail && <p className="muted">正在查词库…</p>}
        {error && <Notice tone="bad">{error}</Notice>}
        {detail && <ClassicsWordDetailView detail={detail} />}
        {note && <Notice>{note}</Notice>}
      </div>
      <footer className="modal-foot" key={stage}>
        {asks ? (
          <>
            <Button tone="primary" autoFocus busy={busy} onClick={onShow}>
              {busy ? '查询中…' : '查看解释'}
            </Button>
            <Button disabled={busy} onClick={onClose}>
              先不看
            </Button>
          </>
        ) : (
          <Button tone="primary" autoFocus aria-disabled={busy || undefined} onClick={firstClick(onClose)}>
            知道了
          </Button>
        )}
      </footer>
    </Modal>
  )
}

/**
 * A word can lack senses and still have parts, so the two are handled apart: the text for missing
 * senses announces a breakdown only if there are segments.
 */
function ClassicsWordDetailView({ detail }: { detail: WordDetail }) {
  const { word, headword } = detail
  const senses = detail.senses ?? []
  const segments = detail.segments ?? []
  // Takes for each segment, in word order, the first definition with its key that has at least one
  // meaning; the empty array drops a segment without one. If the second of three segments has no
  // meanings, two definitions remain. A repeated key gives the same definition twice, so the list
  // below uses positions as keys.
  const defined = segments.flatMap(
    ({ key }) => detail.defs?.find((def) => def.key === key && def.meanings?.length) ?? [],
  )
  // An unknown part of speech is shown by its raw code. The breakdown uses the headword, and the
  // word itself if that is absent or empty.
  return (
    <>
      {headword && headword !== word && (
        <p className="muted">
          <b>{word}</b> 是 <b>{headword}</b> 的变形，下面是 {headword} 的释义。
        </p>
      )}
      {senses.length > 0 ? (
        <ul className="cl-list cl-word-senses">
          {senses.map(({ pos, meaning }, at) => (
            <li key={at}>
              {pos && <Chip tone="on">{entryOf(PART_OF_SPEECH_LABELS, pos) ?? pos}</Chip>}
              {meaning}
            </li>
          ))}
        </ul>
      ) : (
        <p className="muted">
          {segments.length > 0
            ? '词库里还没有这个词，所以没有记入生词本；不过它还能拆：'
            : '词库里还没有这个词（可能是人名、地名或古旧写法），所以没有记入生词本。'}
        </p>
      )}
      <MorphemeBreakdown word={headword || word} segments={segments} />
      {defined.length > 0 && (
        <ul className="cl-list cl-word-defs">
          {defined.map(({ morpheme, meanings, etymology }, at) => (
            <li key={at}>
              <code>{morpheme}</code>
              {meanings.join('；')}
              {etymology && <span className="small">{etymology}</span>}
            </li>
          ))}
        </ul>
      )}
    </>
  )
}
