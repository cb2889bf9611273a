/*
 * Supplies the explanatory texts around the choice of textbook editions. Most of them turn on the
 * province choice, which has three forms: the custom value, an empty string for none, or a
 * province. The closing notes also depend on the child's enabled subjects and on the catalogue,
 * both reached through the setting. Nothing here keeps state or changes a selection.
 */
import { Info } from 'lucide'
import { EDITION_PICK_HINTS, provinceName } from '#domain/textbooks.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { Stressed } from '#kit/text/Stressed.tsx'
import type { StudentProfile } from '#service/api/studentsApi.ts'
import { absentCountOf, defaultSystemOf, type EditionSetting, subjectEditionsOf } from './editionSelection.ts'
import { CUSTOM_PROVINCE_VALUE } from './provinces.ts'
import styles from './TextbookEditionPanel.module.css'

/**
 * A named province adds no second paragraph; only the custom mode and the empty choice do.
 */
export function EditionLead({ choice }: { choice: string }) {
  return (
    <div className={styles.lead}>
      <Icon of={Info} size={16} />
      <div>
        <p>
          <Stressed text="先选孩子所在省份 —— **教材版本由各省用书目录规定**，选定省份后各科教材**自动按该省目录选中并锁定**，不必逐科挑选（只有省目录未收录的学科才需要自己选）。 不同出版社的教学顺序与例题不同，选对了讲解才对得上课堂。" />
        </p>
        {choice === CUSTOM_PROVINCE_VALUE && (
          <p>
            <Stressed text="🔴 当前为**自定义**模式：除语文 · 历史 · 道法（国家统编，全国唯一）外， 各科**自行勾选**，**每个学段各选一本**（义教与高中分开列出）；**留空 ＝ 该科不配教材**（不会替您填默认）。 候选＝**教育部《国家课程教学用书目录》**里的全部版本（每科 5~23 个）； 虚线框的版本云端**暂无同步目录**，选中后「教材同步视图」会是空的。" />
          </p>
        )}
        {choice === '' && (
          <p>
            <Stressed text="🔴 当前**未设置省份**，各科可按需勾选（**每个学段至多一本**； 义教与高中若用不同版本，会分开列出）。" />
          </p>
        )}
      </div>
    </div>
  )
}

export function provinceNote(choice: string): string {
  // Tested before the general case because the custom value is truthy and has to be kept away from
  // the province lookup.
  if (choice === CUSTOM_PROVINCE_VALUE) {
    return '自定义模式：除国家统编三科外，各科自行勾选（每个学段至多一本，可留空＝该科不配教材）；候选＝国家课程目录全部版本'
  }
  return choice
    ? `已按${provinceName(choice)}用书目录自动选定各科教材（锁定，无需逐科挑选）`
    : '设置省份后，各科将按该省用书目录自动选定并锁定'
}

export function SystemTip({ profile }: { profile: StudentProfile }) {
  // Null stands for university, which has no entry to look up among the hints, so both halves of
  // the line switch on it.
  const system = defaultSystemOf(profile)
  return (
    <p className="small">
      <b>{system ? EDITION_PICK_HINTS[system] : '大学学段'}</b>
      {' · '}
      {system ? (
        <Stressed text="改学制后已选版本**不会自动跟随**,请核对一遍再保存" />
      ) : (
        <Stressed text="大学无统一教材版本,默认**不预设**;如需记录可手工指定" />
      )}
    </p>
  )
}

function otherSubjectsNote(choice: string): string {
  if (choice === CUSTOM_PROVINCE_VALUE) {
    return '自定义模式下其余各科全部由您勾选,留空的科不配教材(成绩与教材同步视图里该科即为空)。'
  }
  if (choice) {
    return `其余各科已按${provinceName(choice)}用书目录自动选定并锁定（标「省定」的行不是让您挑，是该省目录规定的）。`
  }
  // The sentence already says 默认, so the word is cut from each hint; replace with a string removes
  // its first occurrence only.
  const { six_three, five_four } = EDITION_PICK_HINTS
  return `「按学制默认」= ${six_three.replace('默认', '')} / ${five_four.replace('默认', '')}。`
}

export function EditionNotes({ setting }: { setting: EditionSetting }) {
  const subjects = subjectEditionsOf(setting)
  // Subjects without a lock. If there are none, the advice on picking one edition per row is left
  // out.
  const open = subjects.filter(({ lock }) => !lock)
  // Zero outside the custom mode, and also while the catalogue is still null, so the note on
  // dashed editions waits for both.
  const absent = absentCountOf(setting)
  return (
    <ul className={styles.notes}>
      <li>
        <Stressed
          text={`本面板只列这个孩子**已启用**的科目(当前 ${subjects.length} 科)。想加语文、科学等科目,请先到「学科与时间」勾选,再回来配教材。`}
        />
      </li>
      {absent > 0 && (
        <li>
          <Stressed
            text={`本页有 **${absent}** 个版本标注为**虚线框**：它们来自国家课程目录，但云端**暂无同步目录数据** —— 仍可勾选（用于记录孩子实际用书），只是选中后该科的 「教材同步视图」会是空的；目录补齐后会自动生效。`}
          />
        </li>
      )}
      {open.length > 0 && (
        <li>
          {open.some(({ rows }) => rows.length > 1) && (
            <Stressed text="「**高中**」那一行只列**高中专用**的版本；义教与高中通用的版本（如人教版数学） 在**上一行**即可选到，它本身就覆盖高中。" />
          )}
          <Stressed text="每行**只能选一本**（再点一次可取消）。" />
        </li>
      )}
      <li>语文 · 历史 · 道法为国家统编教材(全国统一),无需选择;{otherSubjectsNote(setting.choice)}</li>
    </ul>
  )
}
