import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { errorText } from '#kit/data/errorText.ts'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { examPapersApi, type PaperPage } from '#service/api/examPapersApi.ts'
import { PhotoLightbox } from '../PhotoLightbox.tsx'
import { rotatePageWithNote, usePageImagePath } from '../pageImages.ts'
import styles from './edit.module.css'
import { reorderedSentence } from './editSentences.ts'
import { PageTile } from './PageTile.tsx'
import { type PageChangeHost, usePageChange } from './usePageChange.ts'

interface PageListEditorProps extends PageChangeHost {
  paperId: string
  /** In page order. */
  pages: readonly PaperPage[]
}

/** The stored pages of a paper, under the service's opinion of their order. */
export function PageListEditor({ paperId, pages, ...host }: PageListEditorProps) {
  const { studentId, disabled, onDone } = host
  const ids = pages.map(({ pageId }) => pageId)
  const suggestion = useAsyncData(
    () =>
      examPapersApi.orderSuggestion(studentId, paperId).catch((failure) => {
        throw new Error(errorText(failure, '暂时判断不了页序'))
      }),
    [studentId, paperId, ids.join()],
  )
  const pathOf = usePageImagePath(studentId)
  const [zoomed, setZoomed] = useState<number | null>(null)
  const { change, action } = usePageChange(host)
  const off = disabled || action.busy()

  const reorder = (order: string[], lead: string) =>
    change('页序没保存成功', async () =>
      reorderedSentence(lead, await examPapersApi.reorderPages(studentId, paperId, order)),
    )
  const swap = (from: number, to: number) => {
    if (to in ids) reorder(ids.with(from, ids[to]).with(to, ids[from]), `已把第 ${from + 1} 页和第 ${to + 1} 页对调。`)
  }

  const { data: advice, error } = suggestion
  return (
    <>
      {error ? (
        <p className="small">页序判断不可用：{error}</p>
      ) : advice?.changed ? (
        <Notice tone="warn">
          <div className="row spread">
            <span>
              {advice.confidence === 'medium' && '可能 '}
              {advice.hint}
            </span>
            <Button
              small
              disabled={off || suggestion.stale}
              onClick={() => reorder(advice.order, '已按建议排好页序。')}
            >
              按这个顺序排
            </Button>
          </div>
        </Notice>
      ) : (
        <p className="small">{advice ? advice.hint : '正在判断页序…'}</p>
      )}
      <ol className={styles.tiles}>
        {pages.map((page, index) => (
          <PageTile
            key={page.pageId}
            {...host}
            page={page}
            disabled={off}
            canLeft={index > 0}
            canRight={index < pages.length - 1}
            onZoom={() => setZoomed(index)}
            onMove={(delta) => swap(index, index + delta)}
          />
        ))}
      </ol>
      <PhotoLightbox
        open={zoomed !== null}
        items={pages.map((page) => ({
          key: page.pageId,
          src: pathOf(page),
          label: `第 ${page.pageIndex + 1} 页`,
          hint: page.hints?.[0],
        }))}
        index={zoomed}
        busy={disabled}
        onIndexChange={setZoomed}
        onClose={() => setZoomed(null)}
        onRotate={async (direction) =>
          onDone(await rotatePageWithNote(studentId, pages[Math.min(zoomed ?? 0, pages.length - 1)], direction))
        }
      />
    </>
  )
}
