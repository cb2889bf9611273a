/*
 * Loads the global AI model settings and lets an operator edit them as one draft that is saved as
 * a whole. The page reads the record and the photo switch; the editor derives the draft from the
 * record, hands both to the sections that edit them, and puts the saved record back into the
 * page's data. The photo switch is not in the draft: it is written at once by its own action. Both
 * actions share one notice, so a success of either clears a failure of the other.
 */
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { failureMessage, isReplyLost } from '#kit/data/errorText.ts'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { leavingQuestion, useUnsaved } from '#kit/unsaved/unsaved.ts'
import { type AiModelConfig, type AiModelConfigUpdate, aiModelConfigApi } from '#service/api/aiModelConfigApi.ts'
import { homeworkPhotosAdminApi } from '#service/api/homeworkPhotosAdminApi.ts'
import { ConsoleFrame } from '../../shared/ConsoleFrame.tsx'
import { isSentOtherwise, saveEdits } from '../../shared/withEdits.ts'
import shared from '../ai.module.css'
import styles from './config.module.css'
import { DecisionChannelSection, DecisionModelSection, ExtractPolicySection } from './DecisionSections.tsx'
import { GeneralSection, HelpSection, PetSection, PhotoSection } from './ModelSections.tsx'
import { editsOf, updateOf } from './modelConfig.ts'
import { SectionNav } from './SectionNav.tsx'
import { SubjectsSection } from './SubjectsSection.tsx'

/**
 * Failures become Errors with a text fit for display, for the page's load and for the read handed
 * to saveEdits alike.
 */
const readConfig = () =>
  aiModelConfigApi.get().catch((failure) => Promise.reject(new Error(failureMessage(failure, '加载失败'))))

/** A save without an answer may have arrived all the same: then the record reads as it was sent. */
async function saveOrFind(update: AiModelConfigUpdate): Promise<AiModelConfig> {
  try {
    return await aiModelConfigApi.save(update)
  } catch (failure) {
    // Only a lost reply calls for a second read. If that read fails as well, the first failure is
    // the one thrown.
    const record = isReplyLost(failure) ? await aiModelConfigApi.get().catch(() => null) : null
    // The record is turned into an update first, so only what would be sent is compared. JSON text
    // depends on key order too, so the same values in another order count as different.
    if (record && JSON.stringify(updateOf(editsOf(record))) === JSON.stringify(update)) return record
    throw failure
  }
}

export function AiModelConfigAdminPage() {
  const config = useAsyncData(readConfig, [])
  const photos = useAsyncData(() => homeworkPhotosAdminApi.getConfig(), [])
  // Data is tested before the error: as long as there is a record, the editor stays mounted with
  // its draft.
  if (!config.data)
    return config.error ? <LoadErrorState message={config.error} onRetry={config.reload} /> : <LoadingState />
  return (
    <ModelConfigEditor
      record={config.data}
      onSaved={config.setData}
      photosAsRead={photos.data?.featureEnabled ?? true}
    />
  )
}

interface EditorProps {
  record: AiModelConfig
  onSaved: (record: AiModelConfig) => void
  /**
   * True also while the switch hasn't been read or couldn't be.
   */
  photosAsRead: boolean
}

function ModelConfigEditor({ record, onSaved, photosAsRead }: EditorProps) {
  const stored = editsOf(record)
  const form = useDraft(stored)
  const isEdited = form.dirty || isSentOtherwise(form)
  useUnsaved({
    record: 'console.aiConfig',
    dirty: isEdited,
    draft: form.draft,
    stored,
    restore: form.set,
    question: leavingQuestion('设置'),
  })
  const action = useAction()
  const [isSaved, setSaved] = useState(false)
  const [photosAsWritten, setPhotosAsWritten] = useState<boolean | null>(null)
  // An answer from the switch wins over the first read, also when it is false: written false and
  // read true give false. Null means no answer yet.
  const arePhotosOn = photosAsWritten ?? photosAsRead
  const isSaving = action.busy('save')
  // Stays until a save or the switch succeeds.
  const error = action.notice?.text

  const saveModelConfig = () => {
    // Otherwise a reset after a failed save would bring back the chip of an earlier success.
    setSaved(false)
    // Hides the outer stored on purpose of freshness: it reads the server's record again instead
    // of using the one the page was drawn from.
    const stored = async () => editsOf(await readConfig())
    action.run(() => saveEdits(form, stored, (wanted) => saveOrFind(updateOf(wanted))), {
      id: 'save',
      fallback: '保存失败',
      keepsNotice: true,
      onDone: (saved) => {
        form.markSaved(form.draft, editsOf(saved))
        // The sections take their usable flags from the record, so their notices follow a new
        // choice only once this has replaced it.
        onSaved(saved)
        setSaved(true)
        // The run was told to keep the notice, so an earlier failure has to be cleared here by
        // hand.
        action.tell(null)
      },
    })
  }
  // Settles a switch whose reply was lost. If this read fails too, the last known state stays on
  // show.
  const readPhotoSwitch = () =>
    homeworkPhotosAdminApi.getConfig().then(
      ({ featureEnabled }) => setPhotosAsWritten(featureEnabled),
      () => {},
    )
  const togglePhotos = () =>
    action.run(() => homeworkPhotosAdminApi.setConfig(!arePhotosOn), {
      id: 'photos',
      fallback: '开关保存失败',
      keepsNotice: true,
      onDone: ({ featureEnabled }) => {
        setPhotosAsWritten(featureEnabled)
        action.tell(null)
      },
      onLost: readPhotoSwitch,
    })

  // Only a save locks the fields; a running photo switch leaves them free.
  const editing = { record, form, locked: isSaving }
  // Used in the header and in the save bar. The bar also stays up for an error when nothing is
  // edited, and both buttons are then disabled.
  const saveButton = (tone: 'primary' | 'plain') => (
    <Button tone={tone} busy={isSaving} disabled={!isEdited} onClick={saveModelConfig}>
      {isSaving ? '保存中…' : '保存设置'}
    </Button>
  )
  return (
    <div className={styles.page} data-no-remember="">
      <ConsoleFrame
        title={
          <span className="row">
            AI 模型配置
            <Chip tone="on" title="全局配置,设置后所有用户生效">
              🌐 全局
            </Chip>
          </span>
        }
        actions={
          <>
            <span role="status">
              {isEdited && <Chip tone="warn">有未保存的变更</Chip>}
              {!isEdited && isSaved && <Chip tone="ok">✓ 已保存,所有用户立即生效</Chip>}
            </span>
            {saveButton(isEdited ? 'primary' : 'plain')}
          </>
        }
      >
        <SectionNav />
        <GeneralSection {...editing} />
        <DecisionModelSection {...editing} />
        <DecisionChannelSection {...editing} />
        <ExtractPolicySection {...editing} />
        <SubjectsSection {...editing} />
        <PhotoSection
          {...editing}
          photos={{ isOn: arePhotosOn, isBusy: action.busy('photos'), toggle: togglePhotos }}
        />
        <PetSection {...editing} />
        <HelpSection />
        {(isEdited || isSaving || error) && (
          <div className={styles.saveBar}>
            {error ? (
              <p className={shared.bad} role="alert">
                {error}
              </p>
            ) : (
              <p>{isEdited ? '有未保存的变更' : '保存中…'}</p>
            )}
            <Button disabled={isSaving} onClick={form.reset}>
              重置
            </Button>
            {saveButton('primary')}
          </div>
        )}
      </ConsoleFrame>
    </div>
  )
}
