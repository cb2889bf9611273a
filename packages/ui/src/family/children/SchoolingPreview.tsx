/*
 * Tells a parent what a new child will get from the chosen system, grade and province before
 * anything is created. Everything is worked out from the three props on each render, with no state
 * and no requests. The placement comes from system and grade, the textbook sentence from all
 * three, and a notice for young children appears only in the low primary grades.
 */
import { ChevronRight, Info } from 'lucide'
import type { ReactNode } from 'react'
import { groupBy } from '#domain/lists.ts'
import { SCHOOL_SYSTEM_LABELS, type SchoolStage } from '#domain/school.ts'
import { SUBJECTS } from '#domain/subjects.ts'
import { editionName, isUnifiedEditionSubject, provinceName, resolveDefaultEdition } from '#domain/textbooks.ts'
import { Chip } from '#kit/controls/Chip.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { Stressed } from '#kit/text/Stressed.tsx'
import { placementText, type SystemChoice, stageOfChoice } from '../childProfile.ts'
import { CUSTOM_PROVINCE_VALUE } from '../editions/provinces.ts'
import styles from './children.module.css'

/**
 * Inclusive: grade 1 gets the advice of constant company, grades 2 and 3 the advice of a daily
 * limit, grade 4 no notice.
 */
const LAST_YOUNG_GRADE = 3

/**
 * Primary school admits just the three listed subjects; every other stage admits all but 科学.
 */
const isTaught = (subject: string, stage: SchoolStage) =>
  stage === 'primary' ? ['数学', '英语', '科学'].includes(subject) : subject !== '科学'

/** 沪教育(数学·英语)、沪科技(科学): what a child gets whose province is not given. */
function editionsWithoutProvince(system: SystemChoice, stage: SchoolStage): string {
  // Unified subjects are left out because the sentence around this list names them separately.
  const subjects = SUBJECTS.filter((subject) => !isUnifiedEditionSubject(subject) && isTaught(subject, stage))
  // Grouping by the edition's name prints a publisher once, with all its subjects in brackets
  // behind it.
  const byEdition = groupBy(subjects, (subject) => editionName(resolveDefaultEdition(subject, system, '', stage)))
  return [...byEdition].map(([edition, own]) => `**${edition}**(${own.join('·')})`).join('、')
}

/**
 * The order of the cases matters: university ignores the province altogether, and an empty
 * province is what remains at the end.
 */
function defaultTextbooks(system: SystemChoice, grade: number, province: string): ReactNode {
  if (system === 'university')
    return <Stressed text="**不预设**(大学无统一教材版本),创建后可在「学科教材」中手工指定" />
  // Must precede the plain test for a province, since the custom value is a non-empty string and
  // would be looked up as a province name.
  if (province === CUSTOM_PROVINCE_VALUE) {
    return (
      <Stressed text="**自定义** —— 创建时**不预设**各科版本(语文·历史·道法仍为国家统编), 稍后在「学科教材」中逐科勾选(候选＝**国家课程目录全部版本**;**每个学段各一本**,义教与高中分开列出),**留空即该科不配教材**" />
    )
  }
  if (province) {
    const name = provinceName(province)
    return (
      <Stressed
        text={`**${name}**用书目录 —— 创建时即按该省目录**自动选定并锁定**各科版本(语文·历史·道法为国家统编); 该省目录未收录的学科才需到「学科教材」里自选`}
      />
    )
  }
  return (
    <Stressed
      text={`${editionsWithoutProvince(system, stageOfChoice(system, grade))};语文·历史·道法为国家统编教材, 创建后可在「学科教材」中逐科调整`}
    />
  )
}

/** What the chosen system, grade and province will make of a new child. */
export function SchoolingPreview({
  system,
  grade,
  province,
}: {
  system: SystemChoice
  grade: number
  /**
   * Empty for none, the custom value, or the key of a province.
   */
  province: string
}) {
  // The notice tests the stage as well as the grade, because university years 1 to 3 are also
  // within the limit for young grades.
  return (
    <>
      <div className={styles.preview}>
        <p className="row">
          将创建为<Chip tone="on">{placementText(system, grade)}</Chip>
          <span className="small">
            {system === 'university'
              ? '大学独立于学制 · 大一~大四'
              : `${SCHOOL_SYSTEM_LABELS[system]} · 学段由「学制 + 年级」自动匹配`}
          </span>
        </p>
        <p className="small">
          学科将按学段自动预选,默认启用本学年开设的科目、每天总时长均分给各科;创建后可在本页「学科与时间」中调整
        </p>
        <p className="small">教材默认:{defaultTextbooks(system, grade, province)}</p>
      </div>
      {stageOfChoice(system, grade) === 'primary' && grade <= LAST_YOUNG_GRADE && (
        <Notice tone="warn">
          <Icon of={Info} size={15} />{' '}
          {grade <= 1
            ? '该学龄阶段属低龄儿童,建议由监护人全程陪伴使用,并保持适度线下活动与休息。'
            : '该学龄阶段属低龄儿童,建议监护人在「使用限制」中为其设置每日时长上限,并适度陪伴使用。'}
        </Notice>
      )}
      <details className={styles.systems}>
        <summary>
          <Icon of={ChevronRight} size={14} />
          学制与年级对照(六三制 小学1-6 / 初中7-9 / 高中10-12)
        </summary>
        <p className="small">
          {
            '六三制:小学 1-6 / 初中 7-9 / 高中 10-12。五四制:小学 1-5 / 初中 6-9 / 高中 10-12。 大学独立于学制:大一~大四。学制间切换时年级保持同一全局学年号,学段随之自动重算。'
          }
        </p>
      </details>
    </>
  )
}
