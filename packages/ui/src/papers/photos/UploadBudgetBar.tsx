/*
 * Shows how much of the upload limit the picked photos take up, and how many of them were
 * compressed further to fit.
 */
import { EXAM_UPLOAD_PHOTO_BYTES_MAX } from '#domain/examPapers.ts'
import { Bar } from '#kit/controls/Bar.tsx'
import { classes } from '#kit/controls/classes.ts'
import { formatMegabytes } from '#kit/format.ts'
import { COMPRESS_LADDER, totalPhotoBytes } from '../photoPreparation.ts'
import styles from './photos.module.css'
import { PHOTO_BUDGET_LABEL, type PickedPhoto } from './pickedPhotos.ts'

export function UploadBudgetBar({ picked }: { picked: readonly PickedPhoto[] }) {
  const total = totalPhotoBytes(picked)
  // Warns from above 85 % of the limit, before photos stop fitting.
  const tight = total > 0.85 * EXAM_UPLOAD_PHOTO_BYTES_MAX
  // Photos still at the ladder's first step are left out. Edges of 2000, 1700 and 1200 leave two,
  // and the text names the smaller, 1200.
  const reducedEdges = picked.map(({ maxEdge }) => maxEdge).filter((edge) => edge < COMPRESS_LADDER[0].maxEdge)
  return (
    <div className={classes(styles.budget, tight && 'is-tight')}>
      <p className="row spread small">
        <span>{`${picked.length} 页 · 合计 ${formatMegabytes(total)}MB / 单次上限 ${PHOTO_BUDGET_LABEL}`}</span>
        {reducedEdges.length > 0 && (
          <span>{`${reducedEdges.length} 页已自动压到 ${Math.min(...reducedEdges)} 长边，保证一次传得上去`}</span>
        )}
      </p>
      <Bar
        label="本次上传体积占用"
        value={Math.round((100 * total) / EXAM_UPLOAD_PHOTO_BYTES_MAX)}
        tone={tight ? 'warn' : 'primary'}
      />
    </div>
  )
}
