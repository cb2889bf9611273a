/*
 * Opens one article for the current student: without a student or a workspace id it shows why it
 * can't, otherwise it fetches the card, looks up its genre and hands both to the desk. The fetch
 * is keyed by student and workspace, so a change of either starts a new desk instead of feeding
 * another article into the old one.
 */
import { useParams } from 'react-router'
import { Card } from '#kit/controls/Card.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { useCurrentStudentId } from '#kit/data/pupil.ts'
import { LoadErrorState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { writingApi } from '#service/api/writingApi.ts'
import { findGenre } from '../genres.ts'
import styles from './article.module.css'
import { WritingDesk } from './WritingDesk.tsx'

export function WritingArticlePage() {
  const studentId = useCurrentStudentId()
  const { workspaceId } = useParams()
  return (
    <div className={`page ${styles.page}`}>
      {!studentId ? (
        <Card title="先选择孩子">
          <p className="muted">文章要记到具体的人名下，才能留下来。</p>
        </Card>
      ) : workspaceId ? (
        <LoadedDesk key={`${studentId}/${workspaceId}`} studentId={studentId} workspaceId={workspaceId} />
      ) : (
        <LoadErrorState message="缺少构思卡编号，请从写作首页进入。" />
      )}
    </div>
  )
}

function LoadedDesk({ studentId, workspaceId }: { studentId: string; workspaceId: string }) {
  // `askedAt` is read before the request goes out, so it dates the question and not the answer;
  // the desk gets both in `loaded`.
  const detail = useAsyncData(
    async () => ({ askedAt: performance.now(), card: await writingApi.detail(studentId, workspaceId) }),
    [studentId, workspaceId],
  )
  return (
    <Loaded of={detail} label="正在打开作文纸...">
      {(loaded) => {
        // A missing card can be asked for again, while an unknown genre gets no retry.
        if (!loaded.card) return <LoadErrorState message="构思卡不存在或不属于这个孩子。" onRetry={detail.reload} />
        const genre = findGenre(loaded.card.genreId)
        if (!genre) return <LoadErrorState message={`认不出文体「${loaded.card.genreId}」，这一页打不开。`} />
        return (
          <WritingDesk
            studentId={studentId}
            workspaceId={workspaceId}
            genre={genre}
            loaded={loaded}
            reload={detail.reload}
          />
        )
      }}
    </Loaded>
  )
}
