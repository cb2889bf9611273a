/*
 * Loads, edits and saves the three texts that shape how the pet talks. The hook holds the state
 * and the requests, and the card only draws what the hook returns, so the texts can outlive the
 * card when the hook is called by a parent. The first answer fills the draft; after a save or a
 * return to the defaults, the answer is marked as saved and the stored copy is read again.
 */
import { useId, useState } from 'react'
import { clamp } from '#domain/numbers.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { TextArea } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import type { Action } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { leavingQuestion, useUnsaved } from '#kit/unsaved/unsaved.ts'
import { PET_PROMPT_MAX_CHARS, PET_REPLY_TAGS_TEXT } from '#pets/petChatTexts.ts'
import { type PetChatPrompt, userSettingsApi } from '#service/api/userSettingsApi.ts'
import { saveEdits } from '../shared/withEdits.ts'

/**
 * The keys double as field names of the prompt, and as const keeps them literal so that texts[key]
 * passes the type check. A new section also needs its field in NO_TEXTS and textsOf.
 */
const PET_PROMPT_SECTIONS = [
  {
    key: 'role',
    label: '角色定位',
    hint: '它是一只什么样的宠物、怎么称呼主人、目标是什么。不要写具体名字/等级/心情 —— 那些每次提问由服务端注入。',
  },
  {
    key: 'constraints',
    label: '问题回答约束规则',
    hint: '怎么讲、一次给几个动作、哪些话题不接、他在做题时怎么带。这里的措辞会直接影响它是不是又变回讲课腔。',
  },
  {
    key: 'output',
    label: '结果输出规则',
    hint: `语气、长度、格式禁区。气泡会把这些 HTML 标签真的渲染出来：${PET_REPLY_TAGS_TEXT}（只认裸标签，class/style 等属性一律不认；其余标签当文字显示）。Markdown（星号/井号/列表）不会被解析。`,
  },
] as const

/**
 * Used twice: as the draft before the first answer, and as what restoreDefaults sends.
 */
const NO_TEXTS = { role: '', constraints: '', output: '' }
/**
 * Keeps the three texts and drops everything else in the answer, such as updatedAt. Otherwise a
 * new save time would become part of the draft and of comparisons with it.
 */
const textsOf = ({ role, constraints, output }: PetChatPrompt): PetChatPrompt => ({ role, constraints, output })

export function usePetPrompt(action: Action) {
  const stored = useAsyncData(() => userSettingsApi.getPetChatPrompt(), [])
  // Filled from the first answer only.
  const [filling, fill] = useState<PetChatPrompt | null>(null)
  // Set during rendering, so React renders again at once with the texts in place. The test for
  // filling stops a second round and protects typed text from later reloads.
  if (!filling && stored.data) fill(textsOf(stored.data))
  const copy = useDraft(filling ?? NO_TEXTS)
  // No record name is given until the texts have arrived, so the blank draft of the loading time
  // is not registered under it. The stored side goes through textsOf to have the same fields as
  // the draft.
  useUnsaved({
    record: filling && 'console.petPrompt',
    dirty: copy.dirty,
    draft: copy.draft,
    stored: stored.data && textsOf(stored.data),
    restore: copy.set,
    question: leavingQuestion('提示词'),
  })
  // Saving and restoring share this path and the id 'prompt'. That is why isSaving is true for
  // either of them and both buttons react to it.
  const run = (send: () => Promise<PetChatPrompt>, done: string) =>
    action.run(send, {
      id: 'prompt',
      done,
      onDone: (answer) => {
        copy.markSaved(copy.draft, textsOf(answer))
        // Refreshes updatedAt and the stored copy that useUnsaved is given. The text areas do not
        // depend on it, since they show the draft.
        stored.reload()
      },
    })
  const read = async () => textsOf(await userSettingsApi.getPetChatPrompt())
  // texts stays null until the first answer, which is how the card knows to show its loading line
  // in place of the inputs.
  return {
    texts: filling && copy.draft,
    change: copy.patch,
    // Passes a fresh read along with the draft, so the save can take account of what is stored now
    // and not just of what was loaded when the page opened.
    save: () => run(() => saveEdits(copy, read, userSettingsApi.setPetChatPrompt), '已保存，下一次提问就按新规则说话'),
    // Does not go through saveEdits: it sends the same fixed texts whatever has been typed or
    // stored.
    restoreDefaults: () => run(() => userSettingsApi.setPetChatPrompt(NO_TEXTS), '已恢复默认文案'),
    updatedAt: stored.data?.updatedAt,
    isSaving: action.busy('prompt'),
  }
}

/**
 * Each area is one row taller than its text, within 4 to 12 rows: 1 line gives 4, 7 lines give 8,
 * and 20 lines give 12. The counter uses the string's length, which counts UTF-16 units as
 * maxLength does, so an emoji may take two or more.
 */
export function PromptCard(prompt: ReturnType<typeof usePetPrompt>) {
  const { texts, change, save, restoreDefaults, updatedAt, isSaving } = prompt
  // Prefixes the section keys to form element ids, so each label finds its own text area even if
  // the same key is used as an id elsewhere on the page.
  const id = useId()
  return (
    <Card
      title="宠物对话提示词"
      note={
        <>
          学生点右下角宠物就能找它问问题。下面三段会<b>原样</b>
          {'拼进提示词（在「它是谁」之后、上下文之前）。 留空保存 = 该段回落默认。改动'}
          <b>下一次提问</b>生效，正在进行的对话不受影响。
        </>
      }
    >
      <Notice>
        <b>这两条不在此页开放：</b>
        {
          '「不代写作业／不给可直接抄的最终答案」与「不代译整句」由服务端固定追加在本页三段之后， 优先级更高 —— 上面怎么写都改不掉它们。要调整口径请改措辞，不要指望在这里关掉它们。'
        }
      </Notice>
      {texts ? (
        <>
          {PET_PROMPT_SECTIONS.map(({ key, label, hint }) => (
            <div key={key} className="field">
              <div className="row spread">
                <label htmlFor={id + key}>
                  <b>{label}</b>
                </label>
                <span className="small">{`${texts[key].length} / ${PET_PROMPT_MAX_CHARS}`}</span>
              </div>
              <p className="small">{hint}</p>
              <TextArea
                id={id + key}
                maxLength={PET_PROMPT_MAX_CHARS}
                rows={clamp(texts[key].split('\n').length + 1, 4, 12)}
                value={texts[key]}
                onChange={({ target }) => change({ [key]: target.value })}
              />
            </div>
          ))}
          <div className="row">
            <Button tone="soft" busy={isSaving} onClick={save}>
              {isSaving ? '保存中…' : '保存提示词'}
            </Button>
            <Button disabled={isSaving} onClick={restoreDefaults}>
              恢复默认
            </Button>
            <span className="small">
              {updatedAt ? `上次保存：${new Date(updatedAt).toLocaleString()}` : '尚未保存过（当前为默认文案）'}
            </span>
          </div>
        </>
      ) : (
        <p className="muted">规则加载中…</p>
      )}
    </Card>
  )
}
