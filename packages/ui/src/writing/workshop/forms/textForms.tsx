/*
 * Draws the steps that are written as single fields rather than rows: prompt, theme, opening and
 * ending. Values come straight from the step content, with missing text shown as an empty string,
 * and a change sends edit just the field that was touched. The opening and the ending share
 * DraftField for their draft and can point back at nodes of the narrative through nodeOptions.
 * Length limits feed hints and count badges; they do not cut off what is typed.
 */
import { toggled } from '#domain/lists.ts'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { Input, TextArea } from '#kit/controls/Field.tsx'
import { NumberInput } from '#kit/controls/NumberInput.tsx'
import { ENDING_TECHNIQUES, OPENING_TECHNIQUES } from '../../genres.ts'
import { GuideButton } from '../../guides/GuideButton.tsx'
import { FIELD_GUIDES } from '../../guides/stepGuides.ts'
import { WRITING_LIMITS as LIMITS } from '../../limits.ts'
import { AutoSizeTextarea, CharCountBadge, FieldLabelRow, HintNote } from '../../pieces.tsx'
import { promptFieldLine } from '../stepGuideLines.ts'
import { ChoiceButtons, NodeSelect } from './controls.tsx'
import type { PropsOf } from './formProps.ts'
import styles from './forms.module.css'

/**
 * The target word count falls back to the minimum of the genre for the pupil's stage as long as
 * none is stored. With a minimum of 600 the field shows 600 and the hint says 不少于 600 字, but
 * targetWords stays unset until the field is edited. An edit that yields no number is stored as 0,
 * which counts as finite, so the field then shows 0 and not the minimum again.
 */
export function PromptForm({ genre, step, stage, content, edit, locked }: PropsOf<'prompt'>) {
  // Null where the genre sets no minimum for this stage: the hint is then left out and the number
  // field has no value to start with.
  const minChars = genre.minChars[stage] ?? null
  return (
    <>
      <div className={styles.field}>
        <FieldLabelRow
          label="题目 / 要求"
          hint="老师给的题照抄；自拟的题写清楚要写什么"
          extra={<GuideButton guide={FIELD_GUIDES.prompt} />}
          count={<CharCountBadge text={content.promptText} min={LIMITS.promptMinChars} />}
        />
        <AutoSizeTextarea
          aria-label="题目 / 要求"
          placeholder="如：以「那一次，我读懂了他」为题，写一篇 600 字左右的记叙文"
          value={content.promptText ?? ''}
          disabled={locked}
          onChange={({ target }) => edit({ promptText: target.value })}
        />
      </div>
      <div className="grid">
        <div className={styles.field}>
          <FieldLabelRow label="目标字数" hint={minChars ? `不少于 ${minChars} 字` : undefined} />
          <p className="small">{promptFieldLine(step, 'words')}</p>
          <NumberInput
            aria-label="目标字数"
            min={1}
            value={Number.isFinite(content.targetWords) ? content.targetWords! : minChars}
            disabled={locked}
            onChange={(words) => edit({ targetWords: words ?? 0 })}
          />
        </div>
        <div className={styles.field}>
          <FieldLabelRow label="写给谁看" />
          <p className="small">{promptFieldLine(step, 'audience')}</p>
          <Input
            aria-label="写给谁看"
            placeholder="如：阅卷老师 / 班里的同学"
            value={content.audience ?? ''}
            disabled={locked}
            onChange={({ target }) => edit({ audience: target.value })}
          />
        </div>
      </div>
    </>
  )
}

/**
 * The one field here with an upper bound as well as a lower one. Both go to the badge, so a
 * sentence that is too long can still be typed and saved.
 */
export function ThemeForm({ content, edit, locked }: PropsOf<'theme'>) {
  return (
    <div className={styles.field}>
      <FieldLabelRow
        label="主题句"
        hint="一句话说清这篇要写什么变化"
        extra={<GuideButton guide={FIELD_GUIDES.theme} />}
        count={<CharCountBadge text={content.sentence} min={LIMITS.themeMinChars} max={LIMITS.themeMaxChars} />}
      />
      <AutoSizeTextarea
        aria-label="主题句"
        minHeight={66}
        placeholder="如：那次之后我才明白，他的沉默不是不在乎"
        value={content.sentence ?? ''}
        disabled={locked}
        onChange={({ target }) => edit({ sentence: target.value })}
      />
      <HintNote>
        句子里要有一个能看见的东西 —— 人名、物件、地点都行，而且后面的素材里也要写到它。
        只写「要努力」「很感动」这类道理，会被判成空泛。
      </HintNote>
    </div>
  )
}

/**
 * The parts in which the two drafts differ; the field name draft is the same in both steps, which
 * is what lets one component serve them.
 */
interface DraftFieldProps {
  label: string
  min: number
  minHeight: number
  placeholder: string
  /**
   * The whole props of the calling form, so that the draft is read from and written to the step it
   * belongs to.
   */
  form: PropsOf<'opening'> | PropsOf<'ending'>
}

/**
 * After label, min and form are taken out, box holds minHeight and placeholder, which go on to the
 * textarea. It is spread last, so a prop added to DraftFieldProps and not picked out here would
 * reach the textarea and win over an attribute of the same name.
 */
function DraftField({ label, min, form: { content, edit, locked }, ...box }: DraftFieldProps) {
  return (
    <div className={styles.field}>
      <FieldLabelRow
        label={label}
        hint={`不少于 ${min} 字`}
        count={<CharCountBadge text={content.draft} min={min} />}
      />
      <AutoSizeTextarea
        aria-label={label}
        value={content.draft ?? ''}
        disabled={locked}
        onChange={({ target }) => edit({ draft: target.value })}
        {...box}
      />
    </div>
  )
}

/**
 * The props stay together as form because DraftField needs them whole. Taking back the echoed node
 * stores null rather than an empty string, so an unset echo has one form in the saved content.
 */
export function OpeningForm(form: PropsOf<'opening'>) {
  const { content, edit, locked, nodeOptions } = form
  return (
    <>
      <ChoiceButtons
        label="开头类型"
        choices={OPENING_TECHNIQUES}
        value={content.type}
        disabled={locked}
        onChange={(type) => edit({ type })}
      />
      <DraftField
        label="开头草稿"
        min={LIMITS.openingDraftMinChars}
        minHeight={90}
        placeholder="先写出来，不追求好 —— 后面几层会帮你看它入题快不快"
        form={form}
      />
      <div className={styles.field}>
        <FieldLabelRow
          label="这个开头起什么作用"
          count={<CharCountBadge text={content.purpose} min={LIMITS.openingPurposeMinChars} />}
        />
        <TextArea
          className={styles.short}
          aria-label="这个开头起什么作用"
          placeholder="如：先给他一个动作，让读者想知道他为什么蹲在那儿"
          value={content.purpose ?? ''}
          disabled={locked}
          onChange={({ target }) => edit({ purpose: target.value })}
        />
      </div>
      <div className="row">
        <FieldLabelRow label="呼应后面哪一步" />
        <NodeSelect
          label="呼应后面哪一步"
          none="（还没定）"
          options={nodeOptions}
          value={content.echoNodeId}
          disabled={locked}
          onChange={(id) => edit({ echoNodeId: id || null })}
        />
      </div>
    </>
  )
}

/**
 * The chips for setup nodes appear just for the type 主题升华. Choosing another type edits the type
 * alone, so setupNodeIds stays in the content and the earlier choice is back when the pupil
 * returns to that type. Until then those ids still count as references when addNode looks for a
 * free id.
 */
export function EndingForm(form: PropsOf<'ending'>) {
  const { content, edit, locked, nodeOptions } = form
  // A deleted node has no button that could take it out, so it goes with the next choice.
  const setups = (content.setupNodeIds ?? []).filter((id) => nodeOptions.some(({ value }) => value === id))
  // Works from the filtered list, not from the stored one. With n2 and n9 stored and just n1 to n3
  // left as options, setups is n2 alone, so a click on n3 writes a list made from n2 and n3, and
  // n9 is gone.
  const toggle = (id: string) => edit({ setupNodeIds: toggled(setups, id) })
  return (
    <>
      <ChoiceButtons
        label="结尾类型"
        choices={ENDING_TECHNIQUES}
        value={content.type}
        disabled={locked}
        onChange={(type) => edit({ type })}
      />
      <DraftField
        label="结尾草稿"
        min={LIMITS.endingDraftMinChars}
        minHeight={80}
        placeholder="结尾草稿：先写出来，再看它有没有回应开头"
        form={form}
      />
      <div className="row">
        <FieldLabelRow label="呼应哪里" />
        <ChoiceButtons
          label="呼应哪里"
          choices={['开头', '主题', '开头和主题']}
          value={content.echoTarget}
          disabled={locked}
          onChange={(echoTarget) => edit({ echoTarget })}
        />
      </div>
      {content.type === '主题升华' && (
        <div className={styles.field}>
          <HintNote>选了「主题升华」就要指认前文哪几步铺过这个理 —— 没有铺垫的升华就是硬拔。</HintNote>
          <fieldset className={styles.choices} aria-label="铺垫">
            {nodeOptions.map(({ value, label }) => (
              <ChipButton key={value} on={setups.includes(value)} disabled={locked} onClick={() => toggle(value)}>
                {label}
              </ChipButton>
            ))}
          </fieldset>
        </div>
      )}
    </>
  )
}
