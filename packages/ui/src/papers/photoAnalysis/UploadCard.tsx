import { Camera, Images } from 'lucide'
import { type Dispatch, type SetStateAction, useRef, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import type { Action } from '#kit/data/useAction.tsx'
import type { CropRect } from '#kit/images/cropImage.ts'
import type { HomeworkPhotoAvailability } from '#service/api/homeworkPhotosApi.ts'
import { CameraShoot } from '../CameraShoot.tsx'
import { CropStep } from '../photos/CropStep.tsx'
import { AddThumbnail, PhotoChooser, Thumbnail, Thumbnails } from '../photos/Thumbnails.tsx'
import styles from './PhotoAnalysis.module.css'
import { cropPendingPhoto, type PendingPhoto, preparePhotos, unclearPhotosTip } from './tray.ts'
import { HW_PHOTOS_MAX } from './vocabulary.ts'

interface TrayProps {
  tray: PendingPhoto[]
  setTray: Dispatch<SetStateAction<PendingPhoto[]>>
  /** The page's: one thing runs at a time, and its failure stands in the page's band. */
  action: Action
  onStart: () => void
}

export function UploadCard({ availability, ...tray }: TrayProps & { availability?: HomeworkPhotoAvailability }) {
  return (
    <Card
      title={
        <>
          <Chip tone="on">步骤 1</Chip> 上传作业照片
        </>
      }
      actions={
        availability && (
          <span className="small">{`今日剩余 ${availability.remaining} / ${availability.dailyQuota} 次`}</span>
        )
      }
    >
      <div>
        <p>
          拍<b>已经做完</b>的纸质作业，画面要带上题干、作答、以及老师的批改痕迹。识别后会请你<b>逐块校对文字</b>
          ，校对通过才开始判定。
        </p>
        <p className="small">
          本功能不提供未作答题目的答案，结果只保存在你家的「错题本」里，不会计入掌握度、能力维度、技能和排行榜。
        </p>
      </div>
      {availability?.enabled && <Tray {...tray} isUsedUp={availability.remaining <= 0} />}
      {availability && !availability.enabled && (
        <div className={styles.unavailable}>
          <b>拍照分析暂未开通</b>
          <p className="muted">
            {availability.featureEnabled
              ? '管理端尚未配置可用的识别模型（需要视觉模型），请联系管理员。'
              : '管理员已关闭该功能。'}
          </p>
        </div>
      )}
    </Card>
  )
}

function Tray({ tray, setTray, action, onStart, isUsedUp }: TrayProps & { isUsedUp: boolean }) {
  const chooser = useRef<HTMLInputElement>(null)
  const [camera, setCamera] = useState<{ replaces?: PendingPhoto } | null>(null)
  const [cropped, setCropped] = useState<PendingPhoto | null>(null)
  const busy = action.busy()
  const isAnalysing = action.busy('upload') || action.busy('analyze')
  const room = HW_PHOTOS_MAX - tray.length
  const tip = unclearPhotosTip(tray)
  const isReady = tray.length > 0 && !tip
  const placeOf = ({ id }: PendingPhoto) => `第 ${tray.findIndex((photo) => photo.id === id) + 1} 张`
  const replace = (old: PendingPhoto, photo: PendingPhoto) =>
    setTray((before) => before.map((one) => (one === old ? photo : one)))

  const take = (files: File[], replaces?: PendingPhoto) => {
    if (files.length === 0) return
    const taken = files.slice(0, replaces ? 1 : room)
    action.run(() => preparePhotos(taken), {
      id: 'pick',
      reads: true,
      fallback: '照片处理失败',
      onDone: (photos) => {
        if (replaces) return replace(replaces, photos[0])
        setTray((before) => [...before, ...photos].slice(0, HW_PHOTOS_MAX))
        if (taken.length < files.length) action.tell(`一次最多上传 4 张，本次只收下前 ${taken.length} 张`, 'bad')
      },
    })
  }
  const crop = async (photo: PendingPhoto, rect: CropRect) => {
    action.tell(null)
    replace(photo, await cropPendingPhoto(photo, rect))
  }

  return (
    <>
      <PhotoChooser ref={chooser} onFiles={take} />
      {tray.length > 0 && (
        <Thumbnails>
          {tray.map((photo) => (
            <Thumbnail
              key={photo.id}
              src={photo.dataUrl}
              alt={placeOf(photo)}
              crop={{ text: '裁剪', title: '裁掉多余的桌面、手指、白边' }}
              removeLabel="移掉这张"
              disabled={busy}
              onCrop={() => setCropped(photo)}
              onRemove={() => setTray(tray.filter((one) => one !== photo))}
            >
              <div className="row spread">
                <span className="small">{placeOf(photo)}</span>
                <Chip tone={photo.ok ? 'ok' : 'warn'}>{photo.ok ? '清晰' : '偏模糊'}</Chip>
              </div>
              {!photo.ok && (
                <Button small disabled={busy} onClick={() => setCamera({ replaces: photo })}>
                  重拍这张
                </Button>
              )}
            </Thumbnail>
          ))}
          {room > 0 && (
            <AddThumbnail sign="＋" disabled={busy} onClick={() => setCamera({})}>
              加一张
            </AddThumbnail>
          )}
        </Thumbnails>
      )}
      {tip && <Notice tone="warn">{tip}</Notice>}
      <div className="row">
        <Button icon={Camera} disabled={busy || room <= 0 || isUsedUp} onClick={() => setCamera({})}>
          拍照
        </Button>
        <Button icon={Images} disabled={busy || isUsedUp} onClick={() => chooser.current?.click()}>
          {action.busy('pick') ? '处理中…' : '从相册选'}
        </Button>
        <Button
          tone="primary"
          busy={isAnalysing}
          disabled={busy || !isReady || isUsedUp}
          title={isReady ? undefined : '先选好照片（有偏模糊的要先重拍）'}
          onClick={onStart}
        >
          {isAnalysing ? '识别中…' : '开始分析'}
        </Button>
        {isUsedUp && <span className="muted">今日次数已用完，请明天再试。</span>}
      </div>
      <p className="small">{'照片最短边不少于 800 像素　|　一次最多 4 张　|　照片保留 30 天后自动清除，结论保留'}</p>
      {camera && (
        <CameraShoot
          remaining={camera.replaces ? 1 : Math.max(1, room)}
          hint={camera.replaces ? `重拍${placeOf(camera.replaces)}` : `拍作业 · 已选 ${tray.length} / 4 张`}
          onClose={() => setCamera(null)}
          onShoot={(files) => {
            setCamera(null)
            take(files, camera.replaces)
          }}
        />
      )}
      {cropped && (
        <CropStep
          src={cropped.dataUrl}
          title={`裁剪${placeOf(cropped)}`}
          hint="拖四个角或四条边，只留下作业那一块 —— 桌面、手指、多余的白边都可以裁掉"
          crop={(rect) => crop(cropped, rect)}
          onFailed={(reason) => action.tell(reason, 'bad')}
          onClose={() => setCropped(null)}
        />
      )}
    </>
  )
}
