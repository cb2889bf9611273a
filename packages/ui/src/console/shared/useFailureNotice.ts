import { useEffect, useEffectEvent } from 'react'
import { inPlainWords } from '#kit/data/errorText.ts'
import type { Action } from '#kit/data/useAction.tsx'

/** Tells every failure of a load in the page's notice line, for pages that go on showing what they had. */
export function useFailureNotice({ error }: { error: string | null }, notices: Action, prefix = '加载失败: '): void {
  const tell = useEffectEvent((message: string) => notices.tell(prefix + inPlainWords(message), 'bad'))
  useEffect(() => {
    if (error) tell(error)
  }, [error])
}
