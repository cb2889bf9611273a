import { ImagePlus } from 'lucide'
import { type DragEvent, useRef, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import styles from './ocrTest.module.css'
import { sendSizeText } from './prepareOcrImage.ts'
import type { BenchImage } from './useBenchImage.tsx'

export function DropZone({ bench, isRunning }: { bench: BenchImage; isRunning: boolean }) {
  const { image } = bench
  const picker = useRef<HTMLInputElement>(null)
  const [isDraggedOver, setDraggedOver] = useState(false)

  function follow(event: DragEvent) {
    event.preventDefault()
    setDraggedOver(event.type === 'dragover')
    if (event.type === 'drop') bench.take(event.dataTransfer.files[0])
  }
  const dropTarget = { onDragOver: follow, onDragLeave: follow, onDrop: follow }

  return (
    <div className={classes(styles.zone, isDraggedOver && styles.draggedOver)} {...dropTarget}>
      <input
        ref={picker}
        hidden
        type="file"
        accept="image/png,image/jpeg,image/webp"
        onChange={({ target }) => {
          bench.take(target.files?.[0])
          // So that the same file can be picked again after a crop.
          target.value = ''
        }}
      />
      {image && <img src={image.dataUrl} alt="待识别图片" />}
      <div className={classes(styles.zoneText, !image && styles.centred)}>
        <button type="button" className={styles.pick} onClick={() => picker.current?.click()}>
          {image ? (
            <>
              <b>{image.name}</b>
              <span>{sendSizeText(image)}</span>
              <span className="small">点击可换图 · 也可直接 Ctrl+V 粘贴截图</span>
            </>
          ) : (
            <>
              <Icon of={ImagePlus} size={28} />
              <span>{bench.isPreparing ? '图片处理中…' : '点击选择图片 / 拖拽到这里 / Ctrl+V 粘贴截图'}</span>
              <span className="small">支持 jpg / png / webp（webp 会先转 JPEG）</span>
            </>
          )}
        </button>
        {image && (
          <div className={classes('row', styles.zoneButtons)}>
            <Button small disabled={isRunning || bench.isCropping} onClick={bench.openCrop}>
              裁剪
            </Button>
            <Button small disabled={isRunning} onClick={bench.clear}>
              清除图片
            </Button>
          </div>
        )}
      </div>
    </div>
  )
}
