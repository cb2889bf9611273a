import { type ComponentType, createElement, startTransition, useLayoutEffect, useState } from 'react'
import { LoadingState } from '#kit/data/StateBoxes.tsx'
import { PageGuard } from './PageGuard.tsx'
import * as smallPages from './smallPages.ts'

type PageProps = { role?: 'student' | 'parent' }
type Page = ComponentType<PageProps>
type PageModule = Record<string, Page>

/** Every page is the file named after it, loaded when its route is first opened. */
const onDemand = import.meta.glob<PageModule>(['../../*/**/*Page.tsx', '!../login/LoginPage.tsx'])

const nameOf = (path: string): string => path.slice(path.lastIndexOf('/') + 1, -'.tsx'.length)
const loaders = new Map<string, () => Promise<PageModule>>()
for (const [path, load] of Object.entries(onDemand)) {
  if (loaders.has(nameOf(path))) throw new Error(`[routes] two files are called ${nameOf(path)}`)
  loaders.set(nameOf(path), load)
}
for (const name of Object.keys(smallPages)) loaders.set(name, async () => smallPages)

const loadedPages = new Map<string, Page>()

export async function loadPage(name: string): Promise<{ default: Page }> {
  const module = await loaders.get(name)?.()
  const page = module?.[name] ?? module?.default
  if (!page) throw new Error(`[routes] ${name} is missing in its module`)
  loadedPages.set(name, page)
  return { default: page }
}

/** One load a page; a failed one stays failed until the program is loaded again. */
const entries = new Map<string, Promise<unknown>>()

function entryOf(name: string): Promise<unknown> {
  const entry = entries.get(name) ?? loadPage(name)
  entries.set(name, entry)
  return entry
}

/**
 * A page with its loading box while the code is on its way. React's own boundary would leave the page before standing
 * until then, however long that takes, as if the click had been lost.
 */
export function LazyPage({ name, role }: { name: string } & PageProps) {
  const [ended, setEnded] = useState<{ name: string; failure: unknown } | null>(null)
  const page = loadedPages.get(name)
  useLayoutEffect(() => {
    if (page) return
    let left = false
    // As a transition, so that the box also stays while the page loads a part of itself.
    const end = (failure: unknown) => left || startTransition(() => setEnded({ name, failure }))
    entryOf(name).then(() => end(null), end)
    return () => {
      left = true
    }
  }, [name, page])
  if (page) return createElement(PageGuard, null, createElement(page, { role }))
  if (ended?.name === name && ended.failure) throw ended.failure
  return createElement('div', { className: 'page page-coming' }, createElement(LoadingState))
}
