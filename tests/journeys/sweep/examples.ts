import type { Page } from 'playwright-core'
import { goTo, type World } from '../../world.ts'

/** Gives the address of something that has to be made first, in the signed-in window or at the service. */
type Prepare = (page: Page, world: World) => Promise<string>

/** The papers page reads its query only when it opens. Unfolds the paper's pictures and its last wrong question. */
const paperAt =
  (address: string): Prepare =>
  async (page) => {
    await goTo(page, '#/settings')
    await goTo(page, `#${address}`)
    await page.getByRole('button', { name: '看原图' }).click()
    await page.getByRole('button', { name: '展开这道题' }).last().click()
    return address
  }

/**
 * Where the sweep opens a route, by the route's path. One with parameters needs a line here, with ids that the seeded
 * pupil or parent has; any other may get one, for more views than its bare path shows.
 */
export const EXAMPLES: Record<string, (string | Prepare)[]> = {
  '/capability-tree': ['教材同步视图', '学科知识视图', '能力维度视图', '知识图谱'].map((name) => async (page: Page) => {
    await page.evaluate(() => location.assign('#/capability-tree'))
    await page.getByRole('tab', { name }).click()
    return '/capability-tree'
  }),
  '/exam-papers': ['/exam-papers', paperAt('/exam-papers?paper=paper-mixed')],
  '/parent/exam-papers': ['/parent/exam-papers', paperAt('/parent/exam-papers?paper=paper-english')],
  '/training/writing': ['/training/writing', '/training/writing?genre=narrative'],
  '/training/writing/:workspaceId': [
    '/training/writing/w-planned?step=narrative',
    '/training/writing/w-planned?step=evaluate',
    '/training/writing/w-begun?step=materials',
  ],
  '/training/writing/:workspaceId/result': ['/training/writing/w-planned/result'],
  '/reading': ['/reading', '/reading?genre=文言文'].map(encodeURI),
  '/reading/session/:sessionId': ['/reading/session/chun_1', '/reading/session/giant-turnip_1'],
  '/training/classics/:bookId': ['/training/classics/oz-1-wonderful-wizard'],
  '/training/classics/:bookId/:chapterIndex': ['translate', 'original'].map(
    (mode) => `/training/classics/oz-1-wonderful-wizard/1?mode=${mode}`,
  ),
  '/training/wordform/family/:familyId': ['/training/wordform/family/wf-care'],
  '/session': ['/session', '/session?node=node-math-books'],
  '/training/writing/:workspaceId/write': ['/training/writing/w-graded/write', '/training/writing/w-begun/write'],
  '/training/writing/:workspaceId/grade': ['/training/writing/w-graded/grade', '/training/writing/w-begun/grade'],
}

/** Pairs of text and ground that belong to the product's fixed palette, though their contrast is below 4.5:1. */
export const FIXED_COLOURS: string[] = [
  // The skin editor's sample label, in the skin's own two colours.
  '#4c6ef5 on #e7f0ff',
  // The colour of the causes of the family "execution".
  '#c05a50 on #ffffff',
  // The root of a word.
  '#9a6210 on #f5e9c8',
]
