/*
 * Lists the record's subjects as folding rows, each with a model and a reasoning depth for every
 * scene. A row builds new subjects from the draft for each change and patches them in, so the
 * other subjects and scenes are carried over and nothing is altered in place. The section's chip
 * counts the subjects in which a scene is set.
 */
import { useState } from 'react'
import { REASONING_EFFORT_DEFAULT } from '#domain/limits.ts'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import styles from './config.module.css'
import { inParentheses, SUBJECT_SCENES, type SubjectSceneModels, scenesSetIn, textModelOptions } from './modelConfig.ts'
import { DepthSelect, type Editing, ModelSelect, Section, SettingRow } from './pieces.tsx'

export function SubjectsSection(editing: Editing) {
  const { record, form } = editing
  // A record without subjects gives no rows, and the chip reads 0/0.
  const subjects = record.subjectsKeys ?? []
  const count = subjects.filter((subject) => scenesSetIn(form.draft.subjects[subject]) > 0).length
  return (
    <Section
      anchor="aim-subjects"
      title="学科 / 场景模型选择"
      chip={`${count}/${subjects.length} 学科已配置`}
      isSet={count > 0}
    >
      <p className={styles.lead}>
        {`为每个学科分别指定出题、答题分析、审题评判、会话内 AI 辅导四个场景的大模型,各场景独立推理深度。 未设置(默认)的场景按「家庭通用模型 → 通用链路 → 系统默认模型${inParentheses(record.defaultModel)}」兜底。`}
      </p>
      <div>
        {subjects.map((subject) => (
          <SubjectModelRow key={subject} subject={subject} {...editing} />
        ))}
      </div>
    </Section>
  )
}

function SubjectModelRow({ subject, record, form, locked }: Editing & { subject: string }) {
  // An unset scene names the draft's general model, or the record's default when that is empty, so
  // its label changes before a save.
  const { subjects, generalModel } = form.draft
  const entry: SubjectSceneModels = subjects[subject] ?? {}
  // Read only when the row mounts: a subject with any field in its entry starts open, even with
  // depths alone. Later edits or a reset don't fold it.
  const [isOpen, setOpen] = useState(Object.keys(entry).length > 0)
  // The 4 in the row's label is fixed text, while the dots follow SUBJECT_SCENES.
  const count = scenesSetIn(entry)
  // Fields that aren't given are kept: { depths: { model: 'max' } } changed by { model: null }
  // keeps its depth. Choosing no model stores null instead of removing the key, so the save sends
  // the clearing along.
  const change = (fields: SubjectSceneModels) =>
    form.patch({ subjects: { ...subjects, [subject]: { ...entry, ...fields } } })

  return (
    <div className={styles.subject}>
      <button
        type="button"
        className={styles.opener}
        aria-expanded={isOpen}
        onClick={firstClick(() => setOpen(!isOpen))}
      >
        <b>{subject}</b>
        <span className={styles.dots} aria-hidden>
          {SUBJECT_SCENES.map(({ key }) => (
            <span key={key} className={classes(entry[key] && styles.lit)} />
          ))}
        </span>
        <span className="small">{count > 0 ? `${count}/4 场景已设置` : '未设置'}</span>
        <i aria-hidden>›</i>
      </button>
      {isOpen && (
        <div className={styles.scenes}>
          {SUBJECT_SCENES.map(({ key, title, subtitle }) => (
            <SettingRow key={key} title={title} subtitle={subtitle} locked={locked}>
              <ModelSelect
                label={`${subject} · ${title}`}
                unset={entry[key] ? '' : `默认${inParentheses(generalModel || record.defaultModel)}`}
                options={textModelOptions(record)}
                value={entry[key] ?? ''}
                onChange={(model) => change({ [key]: model || null })}
              />
              <DepthSelect
                model={entry[key] ?? ''}
                title="本场景推理深度"
                value={entry.depths?.[key] ?? REASONING_EFFORT_DEFAULT}
                onChange={(depth) => change({ depths: { ...entry.depths, [key]: depth } })}
              />
            </SettingRow>
          ))}
        </div>
      )}
    </div>
  )
}
