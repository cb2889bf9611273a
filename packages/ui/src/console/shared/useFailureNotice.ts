import { useEffect, useEffectEvent, useRef } from 'react'
import { inPlainWords } from '#kit/data/errorText.ts'
import type { Action } from '#kit/data/useAction.tsx'

/**
 * Tells every failure of a load in the page's notice line, for pages that go on showing what they had. The next load
 * takes it back, but no other notice that has come since.
 */
export function useFailureNotice({ error }: { error: string | null }, notices: Action, prefix = '加载失败: '): void {
  const told = useRef<string>(null)
  const follow = useEffectEvent((message: string | null) => {
    const text = message && prefix + inPlainWords(message)
    if (text) notices.tell(text, 'bad')
    else if (told.current === notices.notice?.text) notices.tell(null)
    told.current = text
  })
  useEffect(() => follow(error), [error])
}
