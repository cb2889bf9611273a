import { type ComponentType, createElement, lazy, useMemo } from 'react'

type PageProps = { role?: 'student' | 'parent' }
type Page = ComponentType<PageProps>
type PageModule = Record<string, Page>

/** Every page is the file named after it, loaded when its route is first opened. */
const onDemand = import.meta.glob<PageModule>([
  '../../*/**/*Page.tsx',
  '!../../*/**/{LoginPage,CreditsPage,FeedbackIssuePage,FamilyUsageAdminPage,ParentReadingPage,SkinEditorPage}.tsx',
])
/** Small pages that come with the main code, so that they open without a request. */
const atOnce = import.meta.glob<PageModule>(
  '../../*/**/{CreditsPage,FeedbackIssuePage,FamilyUsageAdminPage,ParentReadingPage,SkinEditorPage}.tsx',
  { eager: true },
)

const nameOf = (path: string): string => path.slice(path.lastIndexOf('/') + 1, -'.tsx'.length)
const loaders = new Map<string, () => Promise<PageModule>>()
for (const [path, load] of [
  ...Object.entries(onDemand),
  ...Object.entries(atOnce).map(([path, module]) => [path, async () => module] as const),
]) {
  if (loaders.has(nameOf(path))) throw new Error(`[routes] two files are called ${nameOf(path)}`)
  loaders.set(nameOf(path), load)
}

const loadedPages = new Map<string, Page>()

export async function loadPage(name: string): Promise<{ default: Page }> {
  const module = await loaders.get(name)?.()
  const page = module?.[name] ?? module?.default
  if (!page) throw new Error(`[routes] ${name} is missing in its module`)
  loadedPages.set(name, page)
  return { default: page }
}

const lazyPages = new Map<string, Page>()

function lazyPage(name: string): Page {
  const page = lazyPages.get(name) ?? lazy(() => loadPage(name))
  lazyPages.set(name, page)
  return page
}

/** A page whose code was loaded ahead is drawn at once; React would hold its loading box for a third of a second. */
export function LazyPage({ name, role }: { name: string } & PageProps) {
  const page = useMemo(() => loadedPages.get(name) ?? lazyPage(name), [name])
  return createElement(page, { role })
}
