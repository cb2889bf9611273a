import type { Page } from 'playwright-core'
import { afterAll, afterEach, beforeEach, expect, inject } from 'vitest'
import { findQuestion, questionsOfNode, withdrawQuestion } from '../../apps/service/src/model/practice/questions.ts'
import { pinnedQuestions } from '../../apps/service/src/model/practice/requirementQuestions.ts'
import { skillBook } from '../../apps/service/src/model/practice/skills.ts'
import { POINTS } from '../../apps/service/src/model/school/knowledge.ts'
import { plansOf } from '../../apps/service/src/model/work/goals/planning.ts'
import { today } from '../../apps/service/src/server/days.ts'
import { troubleLine } from '../watch.ts'
import { AT_REST, accounts, openWorld, type World, type WorldOptions } from '../world.ts'

export { settled } from '../watch.ts'
export { accounts, goTo, MOVING, operatorsToken, signIn, submitSignIn } from '../world.ts'

type Scope = Pick<Page, 'getByRole'>

/** The button of exactly this name. */
export const button = (scope: Scope, name: string | RegExp) => scope.getByRole('button', { name, exact: true })

export const press = (scope: Scope, name: string | RegExp) => button(scope, name).click()

interface JourneyWorld extends World {
  /** Lets the running test meet page errors or requests without a route that match; any other fails it. */
  expectTrouble: (...patterns: RegExp[]) => void
}

/**
 * A service and a browser for one test file; both end with it. A window ends with the test that opened it. Neither
 * ornaments nor models are waited for, unless the file is about them. No answer wins a skill by chance
 * (`letSkillsCome`), and practice of a knowledge point always gives its first question (`letQuestionsTakeTurns`).
 */
export async function startWorld(options?: WorldOptions): Promise<JourneyWorld> {
  const world = await openWorld(inject('pageUrl'), { windows: AT_REST, thinking: 0.1, ...options })
  afterAll(world.close)
  letSkillsCome(world, [])
  world.service.inWorld(() => {
    for (const { id, reqId } of POINTS) {
      const first = questionsOfNode(id)[0]?._id ?? ''
      Object.assign(pinnedQuestions(), { [id]: first, [reqId]: first })
    }
  })

  let expected: RegExp[] = []
  let shared = world.browser.contexts()
  beforeEach(() => {
    expected = []
    shared = world.browser.contexts()
  })
  afterEach(async () => {
    const troubles = await world.takeTroubles()
    const own = world.browser.contexts().filter((context) => !shared.includes(context))
    await Promise.all(own.map((context) => context.close()))
    const unexpected = troubles
      .filter(({ kind, text }) => kind !== 'refused' && !expected.some((pattern) => pattern.test(text)))
      .map(troubleLine)
    expect([...new Set(unexpected)], 'went wrong unnoticed').toEqual([])
  })
  return { ...world, expectTrouble: (...patterns) => expected.push(...patterns) }
}

/** For journeys about the choice of questions. */
export const letQuestionsTakeTurns = ({ service }: World): void =>
  service.inWorld(() => {
    for (const nodeId of Object.keys(pinnedQuestions())) delete pinnedQuestions()[nodeId]
  })

/** From now on each right answer in these subjects wins a skill, and none in any other. */
export function letSkillsCome({ service }: World, subjects: string[]): void {
  service.inWorld(() => {
    for (const skill of skillBook()) Object.assign(skill, { subjects, acquisitionProbability: 1 })
  })
}

/** Puts the point「二次函数的最值」alone into today's plan, with the one question whose answer is 15. */
export function planExtremum({ service }: World): void {
  service.inWorld(() => {
    for (const id of ['q-math-extremum-2', 'q-math-extremum-3']) withdrawQuestion(findQuestion(id))
    const [content, knowledgeNodeId] = ['练习「二次函数的最值」', 'node-math-extremum']
    const task = { kind: 'knowledge', subject: '数学', content, durationMinutes: 15, knowledgeNodeId }
    plansOf('s-xiaohe')[today()] = { revision: 1, tasks: [task] }
  })
}

/** A younger child of the seeded family, whose parents have agreed to deductions; nothing of hers is practised yet. */
export async function addSister({ ask }: World, more: object = {}) {
  const sister = { account: '林小穗', password: 'xiaosui123' }
  const login = { method: 'POST', body: JSON.stringify(accounts.parent) }
  const { accessToken } = (await ask('/api/v1/auth/login', login)) as { accessToken: string }
  const child = { name: sister.account, password: sister.password, stage: 'primary', grade: 4, guardianAgreement: true }
  const { profile } = (await ask('/api/v1/students/child-account', {
    method: 'POST',
    headers: { authorization: `Bearer ${accessToken}` },
    body: JSON.stringify({ ...child, ...more }),
  })) as { profile: { _id: string } }
  return { ...sister, id: profile._id }
}
