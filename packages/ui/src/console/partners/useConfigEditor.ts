/*
 * Runs the form for the partner configuration, from loaded data to draft to saved data. The draft
 * holds form values, and wanted is the same draft converted back to a configuration, used for
 * checking and comparing. Saving checks the values, asks once more about an odd agreement version,
 * then sends the edits and takes the server's answer as the new base.
 */
import { useState } from 'react'
import { PARTNER_AGREEMENT_VERSION } from '#domain/limits.ts'
import type { Action } from '#kit/data/useAction.tsx'
import type { AsyncData } from '#kit/data/useAsyncData.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { leavingQuestion, useUnsavedForm } from '#kit/unsaved/unsaved.ts'
import { type PartnerConfig, partnerAdminApi } from '#service/api/partnerAdminApi.ts'
import { isSentOtherwise, saveEdits } from '../shared/withEdits.ts'
import { configProblem, hasChanges, partnerConfigToForm, partnerFormToConfig } from './partnerConfig.ts'

export type ConfigEditor = ReturnType<typeof useConfigEditor>

/** The configuration's form. The page holds it, so that edits outlast a visit to another tab. */
export function useConfigEditor(config: AsyncData<PartnerConfig>, action: Action, onSaved: () => void) {
  // Until the data is there the form is built from an empty configuration; isEdited stays false
  // meanwhile.
  const form = useDraft(partnerConfigToForm(config.data ?? {}))
  const wanted = partnerFormToConfig(form.draft)
  // "20.0" is no change of 20.
  const isEdited = config.data !== null && (hasChanges(wanted, config.data) || isSentOtherwise(form))
  useUnsavedForm({ dirty: isEdited, draft: form.draft }, leavingQuestion('配置'))
  const [isWarned, setWarned] = useState(false)
  const isMismatch = wanted.agreementVersion !== PARTNER_AGREEMENT_VERSION

  const save = () => {
    const problem = configProblem(wanted)
    if (problem) return action.tell(problem, 'bad')
    // The first press only warns; a second one saves. Invalid values are refused earlier and so
    // don't use up the warning. Changing the version through setVersion, discarding or saving arms
    // it again.
    if (isMismatch && !isWarned) {
      setWarned(true)
      return action.tell(
        `协议版本与客户端内置版本(v${PARTNER_AGREEMENT_VERSION})不一致 — 再点一次「仍要保存」确认`,
        'bad',
      )
    }
    const stored = async () => partnerConfigToForm(await partnerAdminApi.config())
    // Drafts go in and are converted here. The parameter hides the outer wanted, so what is sent
    // is the draft that saveEdits passes.
    const send = (wanted: typeof form.draft) => partnerAdminApi.setConfig(partnerFormToConfig(wanted))
    action.run(() => saveEdits(form, stored, send), {
      done: '配置已保存 · 立即生效(新比例只影响此后产生的佣金,历史佣金按落库快照不变)',
      onDone: (saved) => {
        form.markSaved(form.draft, partnerConfigToForm(saved))
        config.setData(saved)
        setWarned(false)
        onSaved()
      },
      onLost: config.refresh,
    })
  }

  return {
    form,
    wanted,
    isEdited,
    isMismatch,
    isWarned,
    isBusy: action.busy(),
    save,
    setVersion: (agreementVersion: string) => {
      form.patch({ agreementVersion })
      setWarned(false)
    },
    discard: () => {
      form.reset()
      setWarned(false)
    },
  }
}
