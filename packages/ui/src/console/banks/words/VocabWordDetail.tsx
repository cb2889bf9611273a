import { useState } from 'react'
import { labelIn } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { optionsOf } from '#kit/controls/ChoiceSelect.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { reveal } from '#kit/controls/reveal.ts'
import { Loaded } from '#kit/data/Loaded.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { leavingQuestion, useUnsavedForm } from '#kit/unsaved/unsaved.ts'
import { type VocabBankDetail, type VocabBankPatch, vocabularyAdminApi } from '#service/api/vocabularyAdminApi.ts'
import { bind, EditForm, NumberField, SelectField, TextAreaField, TextField } from '../../shared/EditForm.tsx'
import { beforeSending, isSentOtherwise, saveEdits, withEditedFields } from '../../shared/withEdits.ts'
import styles from '../banks.module.css'
import { WordSections } from './WordSections.tsx'
import {
  formOf,
  patchOf,
  STAGE_LABELS,
  stageLabel,
  transcriptionsOf,
  VOCAB_POS_LABELS,
  VOCAB_SOURCE_LABELS,
} from './wordBank.ts'

const FOOTNOTE =
  '单词本身不可改（它是词素逐字偏移、学生画像快照、考点映射三处的锚点）。要换词请停用本条并新增一条。 修改释义不会重算已发生的学生掌握分——掌握分是作答证据的累积，与释义文本无关。'

export function WordPanel({ id, onChanged }: { id: string; onChanged: () => void }) {
  const detail = useAsyncData(() => vocabularyAdminApi.detail(id), [id])
  function take(saved: VocabBankDetail) {
    detail.setData(saved)
    onChanged()
  }
  const readAnew = () => {
    detail.refresh()
    onChanged()
  }
  return (
    <Card ref={reveal} className={styles.panel} aria-label="单词详情">
      <Loaded of={detail}>{(data) => <VocabWordDetail detail={data} onSaved={take} onLost={readAnew} />}</Loaded>
    </Card>
  )
}

interface WordDetailProps {
  detail: VocabBankDetail
  onSaved: (saved: VocabBankDetail) => void
  onLost: () => void
}

function VocabWordDetail({ detail, onSaved, onLost }: WordDetailProps) {
  const { item } = detail
  const action = useAction()
  const [isEditing, setEditing] = useState(false)
  // Neither a save nor a cancel refills the form: it keeps what was typed for as long as the word is open.
  const [base, setBase] = useState(() => formOf(item))
  const [draft, set] = useState(base)
  const form = { draft, set }
  const isEdited = JSON.stringify(draft) !== JSON.stringify(base) || isSentOtherwise({ base, draft })
  useUnsavedForm({ dirty: isEditing && isEdited, draft }, leavingQuestion('单词'))
  const isActive = item.status === 'active'
  const transcriptions = transcriptionsOf(item)

  function edit(isOn: boolean) {
    setEditing(isOn)
    action.tell(null)
  }
  // The list shows the change also when another word was opened meanwhile.
  const update = (patch: VocabBankPatch) => vocabularyAdminApi.update(item.id, patch).then(onSaved)
  async function save() {
    const send = async () => {
      const { item: stored } = await beforeSending(() => vocabularyAdminApi.detail(item.id))
      const patch = (wanted: typeof draft) => update(patchOf(wanted, stored))
      await saveEdits({ base, draft }, async () => formOf(stored), patch, withEditedFields)
      setBase(draft)
    }
    if (!isEdited || (await action.run(send, { onLost }))) edit(false)
  }

  return (
    <>
      {/* Above the list the panel grows with its answer, and the page would stay with the rows below. */}
      <header ref={reveal} className={`row spread ${styles.wordHead}`}>
        <div className="row">
          <h2 className={styles.word}>{item.word}</h2>
          {item.phonetic && (
            <span className="muted" title={transcriptions.length > 1 ? transcriptions.join(' · ') : undefined}>
              {/^[/[]/.test(item.phonetic) ? item.phonetic : `/${item.phonetic}/`}
              {transcriptions.length > 1 && ` ${transcriptions.length} 种读音`}
            </span>
          )}
          <Chip>{labelIn(VOCAB_POS_LABELS, item.pos)}</Chip>
          <Chip>{stageLabel(item.level)}</Chip>
          <Chip tone={isActive ? 'ok' : 'bad'}>{isActive ? '启用' : '停用'}</Chip>
        </div>
        <div className="row">
          {!isEditing && (
            <Button small tone="soft" onClick={() => edit(true)}>
              修正
            </Button>
          )}
          <Button
            small
            disabled={action.busy()}
            onClick={firstClick(() =>
              action.run(() => update({ status: isActive ? 'disabled' : 'active' }), { onLost }),
            )}
          >
            {isActive ? '停用' : '启用'}
          </Button>
        </div>
      </header>
      <p className="small">
        来源 {labelIn(VOCAB_SOURCE_LABELS, item.source)} · 词频 {item.frequency} · 难度 {item.difficulty}
        {item.lemma && ` · 词元 ${item.lemma}`} · ID <code>{item.id}</code>
      </p>
      <ActionNotice of={action} />
      {!isEditing && <WordSections detail={detail} />}
      {isEditing && (
        <EditForm
          saving={action.busy()}
          savingText="保存中…"
          onSave={save}
          beside={
            <Button disabled={action.busy()} onClick={() => edit(false)}>
              取消
            </Button>
          }
        >
          <TextAreaField label="释义（多义项用「；」分隔）" rows={3} {...bind(form, 'meaning')} />
          <div className={styles.pairs}>
            <TextField label="音标" {...bind(form, 'phonetic')} />
            <SelectField label="词性" options={optionsOf(VOCAB_POS_LABELS)} {...bind(form, 'pos')} />
            {transcriptions.length > 1 && <KeptSounds count={transcriptions.length} />}
            <SelectField
              label="学段（同词跨学段请另建条目）"
              options={optionsOf(STAGE_LABELS)}
              {...bind(form, 'level')}
            />
            <NumberField label="词频 1–8（1 最常见）" min={1} max={8} {...bind(form, 'frequency')} />
            <NumberField label="难度 1–5" min={1} max={5} {...bind(form, 'difficulty')} />
          </div>
          <TextField label="词书（顿号/逗号分隔，最多 20）" {...bind(form, 'wordbooks')} />
          <TextField label="变形（顿号/逗号分隔，最多 40；影响题干命中）" {...bind(form, 'forms')} />
        </EditForm>
      )}
      {isEditing && <p className="small">{FOOTNOTE}</p>}
    </>
  )
}

const KeptSounds = ({ count }: { count: number }) => (
  <p className="small">
    原词条存了 {count} 条音标，这里只显示主音标。<b>不改这一行就不会动原值</b>；一旦改了，保存后会只剩你填的这一条。
  </p>
)
