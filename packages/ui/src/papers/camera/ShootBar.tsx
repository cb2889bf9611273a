/*
 * Draws the controls under the camera's picture: the strip of photos taken so far and the bar with
 * cancel, shutter and done. Neither component holds state; the caller passes in the shots and
 * flags and gets each press back through a callback.
 */
import { Button } from '#kit/controls/Button.tsx'
import type { Shot } from './useShots.ts'

interface ShotStripProps {
  shots: Shot[]
  onRemove: (shot: Shot) => void
}

/**
 * A shot's address is both image source and React key, so it must be unique within the list.
 */
export function ShotStrip({ shots, onRemove }: ShotStripProps) {
  return (
    <ul className="cam-shoot-shots">
      {shots.map((shot, index) => (
        <li key={shot.address}>
          <img src={shot.address} alt={`第 ${index + 1} 张`} />
          <button
            type="button"
            className="cam-shoot-remove"
            aria-label={`删除第 ${index + 1} 张`}
            onClick={() => onRemove(shot)}
          >
            ×
          </button>
        </li>
      ))}
    </ul>
  )
}

interface ShootBarProps {
  taken: number
  canFire: boolean
  isFiring: boolean
  onCancel: () => void
  onFire: () => void
  onDone: () => void
}

/**
 * The shutter obeys canFire alone, while isFiring only marks it for the styles and holds back the
 * done button.
 */
export function ShootBar({ taken, canFire, isFiring, onCancel, onFire, onDone }: ShootBarProps) {
  return (
    <div className="cam-shoot-actions">
      <Button className="cam-shoot-on-dark" tone="quiet" onClick={onCancel}>
        取消
      </Button>
      <button
        type="button"
        className="cam-shoot-shutter"
        aria-label="拍这一张"
        data-firing={isFiring ? '1' : undefined}
        disabled={!canFire}
        onClick={onFire}
      />
      {/* The photo that is being saved is to come along. */}
      <Button tone="primary" disabled={taken === 0 || isFiring} onClick={onDone}>
        {taken === 0 ? '完成' : `完成（${taken}）`}
      </Button>
    </div>
  )
}
