/*
 * Lets a parent choose a province and the textbook editions of a child, and saves both in one
 * update. The province is a draft and the edition picks hold only touched rows; the visible
 * selection is rebuilt on every render by laying those picks over a seed made from profile,
 * province and catalogue. A catalogue that arrives late can therefore regroup the rows without
 * losing a pick. Saving reports success through onSaved and then onClose.
 */
import { useState } from 'react'
import { provinceName } from '#domain/textbooks.ts'
import { Button } from '#kit/controls/Button.tsx'
import { ChoiceSelect } from '#kit/controls/ChoiceSelect.tsx'
import { Field } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { settleUnsaved, useUnsaved } from '#kit/unsaved/unsaved.ts'
import { type StudentProfile, studentsApi } from '#service/api/studentsApi.ts'
import { textbookSyncApi } from '#service/api/textbookSyncApi.ts'
import { EditionLead, EditionNotes, provinceNote, SystemTip } from './EditionNotes.tsx'
import { SubjectRows } from './EditionRows.tsx'
import {
  catalogueOf,
  clearedPicks,
  differsFromSeed,
  placedPicks,
  type Selection,
  selectionOf,
  subjectEditionsOf,
  textbooksOf,
} from './editionSelection.ts'
import { CUSTOM_PROVINCE_VALUE, PROVINCE_CHOICES, provinceChoiceOf, provinceFieldsOf } from './provinces.ts'
import styles from './TextbookEditionPanel.module.css'

interface TextbookEditionPanelProps {
  profile: StudentProfile
  onSaved?: () => void
  /**
   * Without it there is no close button.
   */
  onClose?: () => void
}

/** Which edition a child uses in each subject. */
export function TextbookEditionPanel({ profile, onSaved, onClose }: TextbookEditionPanelProps) {
  const versions = useAsyncData(() => textbookSyncApi.catalogVersions(), [])
  const province = useDraft(provinceChoiceOf(profile))
  // Only the touched rows are kept; the others follow the seed, which the catalogue may still change.
  const [picks, setPicks] = useState<Selection>({})
  const action = useAction()

  const choice = province.draft
  // The catalogue is null until the versions have loaded, which leaves the editions ungrouped by
  // stage and none marked as absent.
  const setting = { profile, choice, catalogue: catalogueOf(versions.data) }
  const subjects = subjectEditionsOf(setting)
  const selection = selectionOf(setting, picks)
  // Compares values, not clicks: picking the edition that the seed already has leaves the panel
  // unchanged.
  const isDirty = province.dirty || differsFromSeed(setting, picks)
  const saving = action.busy()
  const settled = useUnsaved({
    record: null,
    dirty: isDirty,
    draft: [choice, picks],
    question: '有未保存的教材改动,确定关闭吗?',
  })

  // Dropping the last notice matters for the unsaved hint, which is hidden as long as a notice
  // stands.
  const change = (next: Selection) => {
    setPicks(next)
    action.tell(null)
  }
  // Earlier picks are moved to their proper rows first. A senior edition picked before the
  // catalogue came sits under the general key, and a new general pick would otherwise overwrite
  // it.
  const pick = (rowKey: string, edition: string) => change({ ...placedPicks(setting, picks), [rowKey]: edition })
  const chooseProvince = (next: string) => {
    province.set(next)
    // Picks made under the former province are discarded, so the rows start from the seed of the
    // new one.
    change({})
  }
  const close = async () => {
    // A falsy answer keeps the panel open with its changes.
    if (await settleUnsaved()) onClose?.()
  }
  // Province, mode and textbooks go out together, so the stored editions match the province they
  // were chosen under.
  const save = () =>
    action.run(
      () => studentsApi.update(profile._id, { ...provinceFieldsOf(choice), textbooks: textbooksOf(setting, picks) }),
      {
        done: '教材版本已保存',
        failed: '保存失败:',
        // The draft is settled before the callbacks run, since either of them may take the panel
        // away.
        onDone: () => {
          settled()
          onSaved?.()
          onClose?.()
        },
      },
    )

  // Disabling the fieldset blocks every form control inside it during a save. In the footer,
  // clearing needs explicit empty picks, because an empty object would bring the saved editions
  // back from the seed.
  return (
    <fieldset className={styles.panel} disabled={saving}>
      <EditionLead choice={choice} />
      <Field label="所在省份" hint={provinceNote(choice)}>
        <ChoiceSelect className={styles.province} options={PROVINCE_CHOICES} value={choice} onChange={chooseProvince} />
      </Field>
      <SystemTip profile={profile} />

      {subjects.length === 0 ? (
        <Notice tone="warn">这个孩子还没有启用任何科目。请先在「学科与时间」里勾选科目,再回来选教材。</Notice>
      ) : (
        <ul className={styles.rows}>
          {subjects.map((entry) => (
            <SubjectRows key={entry.subject} setting={setting} entry={entry} selection={selection} onPick={pick} />
          ))}
        </ul>
      )}

      <ActionNotice of={action} />
      {isDirty && !action.notice && <p className={styles.unsaved}>有未保存的改动,离开前请先保存</p>}
      <EditionNotes setting={setting} />

      <footer className="row spread">
        {choice === CUSTOM_PROVINCE_VALUE ? (
          <Button
            title="把除国家统编三科以外的各科全部清空（＝这些科不配教材）"
            onClick={() => change(clearedPicks(profile))}
          >
            清空自选
          </Button>
        ) : (
          <DefaultsButton province={provinceName(choice)} onClick={() => change({})} />
        )}
        <span className="row">
          {onClose && <Button onClick={close}>关闭</Button>}
          <Button tone="primary" busy={saving} onClick={save}>
            {saving ? '保存中…' : '保存'}
          </Button>
        </span>
      </footer>
    </fieldset>
  )
}

/**
 * An empty province name switches both the label and the tooltip to the defaults of the school
 * system.
 */
function DefaultsButton({ province, onClick }: { province: string; onClick: () => void }) {
  const title = province
    ? `各科已按${province}目录自动选定；此按钮只用于把「${province}目录未收录的学科」恢复为默认`
    : '恢复为按学制播种的默认版本'
  return (
    <Button title={title} onClick={onClick}>
      {province ? `按${province}默认` : '按学制默认'}
    </Button>
  )
}
