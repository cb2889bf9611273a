import { useLayoutEffect, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import type { PainterSpecies } from '../../data/species.ts'
import { PetSvg } from '../../PetSvg.tsx'
import { buildActionKeyframes, type PetAction, petActionAnimationStyle } from '../../petActions.ts'
import styles from '../kit/designer.module.css'
import { HostPicker } from '../kit/HostPicker.tsx'

export const PET_ACTION_DRAFT_STYLE_ID = 'vellora-pet-action-draft'

/** Under a key of its own, so that it doesn't replace the keyframes of the published action. */
const previewCopy = (action: PetAction): PetAction => ({
  ...action,
  actionKey: `pv-${action.actionKey.replace(/[^\w-]/g, '').slice(0, 20)}`,
})

export function PetActionPreview({ action, size = 168 }: { action: PetAction | null; size?: number }) {
  const [host, setHost] = useState<PainterSpecies>('xuezi')
  const [plays, setPlays] = useState(0)
  const copy = action && previewCopy(action)
  const keyframes = copy && buildActionKeyframes(copy)

  useLayoutEffect(() => {
    if (!keyframes) return
    const sheet = document.createElement('style')
    sheet.id = PET_ACTION_DRAFT_STYLE_ID
    sheet.setAttribute('data-designer-draft', '1')
    sheet.textContent = keyframes
    document.head.append(sheet)
    return () => sheet.remove()
  }, [keyframes])

  return (
    <div className={styles.preview}>
      <HostPicker ariaLabel="预览宿主品种" value={host} onChange={setHost}>
        <Button tone="soft" disabled={!action} onClick={() => setPlays(plays + 1)}>
          ▶ 播放一次
        </Button>
      </HostPicker>
      <div key={plays} style={{ width: size, height: size, ...(copy && petActionAnimationStyle(copy)) }}>
        <PetSvg speciesId={host} size={size} title="动作预览" />
      </div>
    </div>
  )
}
