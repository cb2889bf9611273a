/*
 * Draws the sections of a skill's edit form as controlled views of one draft that the caller
 * holds. Each section reads its part of the draft and reports an edit through patch, after which
 * the caller passes the new draft down again. Numbers stay text while they are typed, so a
 * half-finished entry survives, and the helpers of skillDraft read that text anew on each render
 * for totals, chart and previews. The ladder's step is the one value kept here, since it isn't
 * part of a skill.
 */
import { Check } from 'lucide'
import { type ReactNode, useState } from 'react'
import { skillBonusText } from '#capability/skillBonus.ts'
import { CAPABILITY_DIMENSIONS } from '#domain/dimensions.ts'
import { toggled } from '#domain/lists.ts'
import {
  hasLevelledProbabilities,
  SKILL_CATEGORIES,
  SKILL_DIFFICULTY_MAX,
  SKILL_DIFFICULTY_MIN,
  SKILL_EFFECT_CODES_MAX,
  SKILL_EFFECT_DEFS,
  SKILL_LEVEL_COUNT,
  SKILL_NAME_MAX_LENGTH,
  SKILL_PROBABILITY_STEP_DEFAULT,
  skillLevelRequirement,
} from '#domain/skills.ts'
import { SUBJECTS } from '#domain/subjects.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip, ChipButton } from '#kit/controls/Chip.tsx'
import { Field, Input } from '#kit/controls/Field.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { formatOneDecimal, formatPercent } from '#kit/format.ts'
import { FormGrid, TextAreaField, TextField } from '../shared/EditForm.tsx'
import { ChanceChart } from './ChanceChart.tsx'
import {
  bonusAt,
  cumulativeChances,
  fractionsOf,
  isLadderStep,
  isWhole,
  ladderFrom,
  percentText,
  type SkillDraft,
  typedNumber,
  weightTotal,
} from './skillDraft.ts'
import styles from './skillForm.module.css'

interface SectionProps {
  draft: SkillDraft
  /**
   * Takes just the fields that changed. A list or record among them comes whole, so merging at the
   * top level is enough: one edited weight arrives together with all the others.
   */
  patch: (fields: Partial<SkillDraft>) => void
}

export function Section({ title, aside, children }: { title: string; aside?: ReactNode; children: ReactNode }) {
  return (
    <section className={styles.section}>
      <header className="row spread">
        <h3>{title}</h3>
        <span className="small">{aside}</span>
      </header>
      {children}
    </section>
  )
}

/**
 * Works on percent text, not on fractions. The bounds steer the browser's arrows and validity
 * marks but don't stop typing, so text outside them still reaches onChange and the callers must
 * cope with it.
 */
function PercentCell(props: { head: ReactNode; min: number; value: string; onChange: (text: string) => void }) {
  // What remains in field, min and value, is spread onto the input. The head belongs to the label,
  // and onChange is wrapped below because callers expect the text and not the event.
  const { head, onChange, ...field } = props
  return (
    <Field label={head} className={styles.cell}>
      <Input type="number" step={1} max={100} {...field} onChange={({ target }) => onChange(target.value)} />
      <span aria-hidden>%</span>
    </Field>
  )
}

/**
 * Name and description go into the draft untrimmed, so the counter includes blanks that
 * skillDraftToBody later cuts off. Clicking the chosen domain picks it again, hence a domain can
 * be changed but not cleared. The children come last, inside the same section.
 */
export function BasicsSection({ draft, patch, children }: SectionProps & { children: ReactNode }) {
  return (
    <Section title="基本信息">
      <FormGrid columns={2}>
        <TextField
          label={`技能名称 ${draft.name.length}/${SKILL_NAME_MAX_LENGTH}`}
          placeholder="如:快速阅读"
          maxLength={SKILL_NAME_MAX_LENGTH}
          value={draft.name}
          onChange={(name) => patch({ name })}
        />
        <TextField
          label={`难度系数 ${SKILL_DIFFICULTY_MIN}–${SKILL_DIFFICULTY_MAX}`}
          type="number"
          step={0.1}
          min={SKILL_DIFFICULTY_MIN}
          max={SKILL_DIFFICULTY_MAX}
          value={draft.difficulty}
          onChange={(difficulty) => patch({ difficulty })}
        />
      </FormGrid>
      <Field label="领域" group>
        <div className="row">
          {SKILL_CATEGORIES.map((domain) => (
            <ChipButton key={domain} on={domain === draft.domain} onClick={() => patch({ domain })}>
              {domain === draft.domain && <Icon of={Check} size={13} />}
              {domain}
            </ChipButton>
          ))}
        </div>
      </Field>
      <TextAreaField
        label="技能描述"
        placeholder="描述该技能的核心能力与典型应用场景"
        value={draft.description}
        onChange={(description) => patch({ description })}
      />
      {children}
    </Section>
  )
}

/**
 * Shows two readings of the same ten cells: each cell holds the chance of its own level, while the
 * chart and the header show the chance of having got that far. Ten cells of 10 give 65% at the
 * end, as 1 − 0.9^10 is about 0.651.
 */
export function ChancesSection({ draft: { probabilities, difficulty }, patch }: SectionProps) {
  // Kept as text and apart from the draft: a skill stores the filled probabilities, not the step
  // that led to them, so editing the step alone changes nothing that is saved.
  const [step, setStep] = useState(percentText(SKILL_PROBABILITY_STEP_DEFAULT))
  // An empty cell counts 0 here, so the chart can still be drawn while a figure is being retyped.
  const fractions = fractionsOf(probabilities)
  const chances = cumulativeChances(fractions)
  // Taken from the typed text, so the chip repeats the user's own figures. The fallback to 0 keeps
  // NaN out of it when a cell is empty or unreadable.
  const [first, last] = [probabilities[0], probabilities.at(-1)].map((text) => Number(text) || 0)
  // Filling starts from the cell of L1 and overwrites the rest: 60 with a step of 10 gives 60, 70,
  // 80, 90 and then 100 up to L10. A single cell is replaced through with, which copies the array
  // and leaves the current draft unchanged. An empty difficulty is handed on as NaN, not as 0.
  return (
    <Section title="等级获得概率" aside={`末级累计 ${formatPercent(chances.at(-1))}`}>
      <p className="small">
        学生每次结算按 L1 → L10 依次判定，命中即停。下方每格填的是本级概率，曲线画的是累计获得率（已含前几级叠加）。
      </p>
      <div className={`row ${styles.ladder}`}>
        <span className="small">每级递增</span>
        <Input
          type="number"
          aria-label="每级填充步长(%)"
          value={step}
          onChange={({ target }) => setStep(target.value)}
        />
        <span className="small">%</span>
        <Button
          small
          disabled={!isLadderStep(step)}
          title={isLadderStep(step) ? undefined : '步长须在 0.5-100 之间'}
          onClick={() => patch({ probabilities: ladderFrom(probabilities, step) })}
        >
          填充至 L1–L{SKILL_LEVEL_COUNT}
        </Button>
        <Chip tone="on">{hasLevelledProbabilities(fractions) ? `${first}% → ${last}%` : '10 级同一概率'}</Chip>
      </div>
      <ChanceChart chances={chances} />
      <div className={styles.levelCells}>
        {probabilities.map((text, place) => (
          <PercentCell
            key={place}
            head={
              <>
                <b>L{place + 1}</b> 需 {formatOneDecimal(skillLevelRequirement(place + 1, typedNumber(difficulty)))}
              </>
            }
            min={1}
            value={text}
            onChange={(typed) => patch({ probabilities: probabilities.with(place, typed) })}
          />
        ))}
      </div>
    </Section>
  )
}

/**
 * An empty choice passes skillDraftProblem, which doesn't look at subjects, so the hint is what
 * tells the user its meaning.
 */
export function SubjectsSection({ draft: { subjects }, patch }: SectionProps) {
  return (
    <Section title="关联学科" aside={`已选 ${subjects.length}/${SUBJECTS.length}`}>
      <p className="small">只在勾选学科的题目里可触发；一个都不选＝任何学科都拿不到。</p>
      <div className="row">
        {SUBJECTS.map((subject) => (
          <ChipButton
            key={subject}
            on={subjects.includes(subject)}
            onClick={() => patch({ subjects: toggled(subjects, subject) })}
          >
            {subject}
          </ChipButton>
        ))}
      </div>
    </Section>
  )
}

/**
 * The legacy codes are there for the notice alone. skillToDraft has already left them out of
 * draft.codes, so they take no place under the maximum and are gone from the next saved body. At
 * the maximum just the chips that are off get disabled, so a chosen effect can still be dropped to
 * make room.
 */
export function EffectsSection({ draft, patch, legacy }: SectionProps & { legacy: string[] }) {
  const { codes } = draft
  // The preview compares the first level with the last and follows the probabilities too, because
  // bonusAt reads them from the draft: cells running from 10 to 55 preview a doubling chance of
  // 10% and 55%.
  return (
    <Section title="属性" aside={`已选 ${codes.length}/${SKILL_EFFECT_CODES_MAX}`}>
      <p className="small">装备后立即生效，强度跟等级走，不单独填数值。</p>
      {codes.length > 0 && (
        <p className={styles.box}>
          {`L1：${skillBonusText(bonusAt(draft, 1))} → L${SKILL_LEVEL_COUNT}：${skillBonusText(bonusAt(draft, SKILL_LEVEL_COUNT))}`}
        </p>
      )}
      <div className="row">
        {SKILL_EFFECT_DEFS.map(({ code, label, description }) => (
          <ChipButton
            key={code}
            title={description}
            on={codes.includes(code)}
            disabled={!codes.includes(code) && codes.length >= SKILL_EFFECT_CODES_MAX}
            onClick={() => patch({ codes: toggled(codes, code) })}
          >
            {label}
          </ChipButton>
        ))}
      </div>
      {legacy.length > 0 && (
        <p className={styles.wrong}>
          {`另有 ${legacy.length} 条旧档位(${legacy.join('、')})已不在字典，读入时忽略，保存后清除。`}
        </p>
      )}
    </Section>
  )
}

/**
 * The mark in the header uses the same weightTotal and isWhole as skillDraftProblem, so it agrees
 * with what a save accepts: 99.6 gets its tick, 99.4 doesn't. A negative cell counts 0, so 120 and
 * −20 show as 120.
 */
export function WeightsSection({ draft: { weights }, patch }: SectionProps) {
  const total = weightTotal(weights)
  return (
    <Section
      title="能力构成"
      aside={
        <b className={isWhole(total) ? styles.right : styles.wrong}>
          {`合计 ${total}%${isWhole(total) ? ' ✓' : ' · 需调整'}`}
        </b>
      }
    >
      <div className={styles.weightCells}>
        {CAPABILITY_DIMENSIONS.map((name) => (
          <PercentCell
            key={name}
            head={name}
            min={0}
            value={weights[name]}
            onChange={(typed) => patch({ weights: { ...weights, [name]: typed } })}
          />
        ))}
      </div>
      <p className="small">
        {
          '保存后按模板自动生成 1–10 级等级描述；需求分 = min(R, 5+(L−1)×(R−5)/9)（R = 100−金线），可在列表「等级描述」中预览与重新生成。'
        }
      </p>
    </Section>
  )
}
