/*
 * Explains why the camera didn't start and offers three ways on: the system's camera, the album or
 * another try. Two hidden file inputs do the picking; the visible buttons only click them, and
 * both inputs report through the same handler.
 */
import { type ChangeEvent, useRef } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import type { CameraFailureKind } from './openCamera.ts'
import type { CameraFailure } from './useCamera.ts'

/**
 * The Record type makes the compiler ask for a text whenever a failure kind is added.
 */
export const CAMERA_FAILURE_TEXTS: Record<CameraFailureKind, { title: string; hint: string }> = {
  unsupported: {
    title: '这个环境打不开摄像头',
    hint: '当前页面不是安全连接或浏览器版本过旧，可以用下面的系统相机拍摄。',
  },
  denied: {
    title: '没有拿到摄像头权限',
    hint: '浏览器/系统把摄像头权限挡住了。可在地址栏的权限图标或系统设置里允许后重试。',
  },
  'no-camera': {
    title: '找不到可用的摄像头',
    hint: '这台设备没有摄像头，或者摄像头被其他程序占用。',
  },
  other: { title: '摄像头启动失败', hint: '可以重试一次，或改用系统相机拍摄。' },
}

interface CameraFailurePanelProps {
  failure: CameraFailure
  onRetry: () => void
  onPick: (files: File[]) => void
}

/** The other ways to a photo, when the camera can't be opened. */
export function CameraFailurePanel({ failure, onRetry, onPick }: CameraFailurePanelProps) {
  const systemCamera = useRef<HTMLInputElement>(null)
  const album = useRef<HTMLInputElement>(null)
  const { title, hint } = CAMERA_FAILURE_TEXTS[failure.kind]
  const take = ({ currentTarget: input }: ChangeEvent<HTMLInputElement>) => {
    // Copied to an array first, because clearing the value below also empties the input's own
    // list.
    const files = [...(input.files ?? [])]
    // The same file may be picked again.
    input.value = ''
    // An empty selection isn't reported, so onPick can count on at least one file.
    if (files.length) onPick(files)
  }
  return (
    <div className="cam-shoot-failure card" role="alert">
      <h2>{title}</h2>
      <p className="muted">{hint}</p>
      <div className="cam-shoot-ways">
        <Button tone="primary" onClick={() => systemCamera.current?.click()}>
          用系统相机拍
        </Button>
        <Button onClick={() => album.current?.click()}>从相册选</Button>
        <Button onClick={onRetry}>再试一次</Button>
      </div>
      {failure.detail && <small className="muted">{failure.detail}</small>}
      <input ref={systemCamera} hidden type="file" accept="image/*" capture="environment" onChange={take} />
      <input ref={album} hidden type="file" accept="image/*" multiple onChange={take} />
    </div>
  )
}
