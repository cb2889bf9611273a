// The two stored results of a recognition. Nothing is asked for without an id.
import { errorText } from '#kit/data/errorText.ts'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { examPapersApi, type QuestionSegment } from '#service/api/examPapersApi.ts'

const failWith = (fallback: string) => (failure: unknown) => {
  throw new Error(errorText(failure, fallback))
}

/** `markdown` is null until it has arrived. */
export function usePageMarkdown(studentId: string, pageId: string | undefined, fallback: string) {
  const { current, error } = useAsyncData(async () => {
    if (!pageId) return null
    const answer = await examPapersApi.pageOcrMarkdown(studentId, pageId).catch(failWith(fallback))
    return answer?.markdown ?? ''
  }, [studentId, pageId, fallback])
  return { markdown: current, error }
}

export function useSegmentArchive(studentId: string, paperId: string | undefined, fallback: string) {
  const { current, error, loading } = useAsyncData(async () => {
    return paperId ? examPapersApi.listQuestionSegments(studentId, paperId).catch(failWith(fallback)) : []
  }, [studentId, paperId, fallback])
  const segments: QuestionSegment[] = Array.isArray(current) ? current : []
  return { segments, error, loading }
}
