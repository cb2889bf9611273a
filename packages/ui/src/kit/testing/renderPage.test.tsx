// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { Link, useLocation, useParams } from 'react-router'
import { expect, test } from 'vitest'
import { plansApi } from '#service/api/plansApi.ts'
import * as smsCodeApi from '#service/api/smsCodeApi.ts'
import { sendSmsCode } from '#service/api/smsCodeApi.ts'
import { useAuth } from '#service/session.tsx'
import { useAsyncData } from '../data/useAsyncData.ts'
import { answer, answerLater, loseReply, refuse, renderPage, SIBLING } from './renderPage.fixture.tsx'

function Brief() {
  const { studentId, studentProfile } = useAuth()
  const { day = 'today' } = useParams()
  const plan = useAsyncData(() => plansApi.get(studentId!, day), [studentId, day])
  return (
    <>
      <h1>{`${studentProfile?.name} ${useLocation().state ?? ''}`}</h1>
      <output>{plan.error ?? plan.data?.aiBrief}</output>
      <Link to="/shop?tab=pets">on</Link>
    </>
  )
}

const planOf = (aiBrief: string) => ({ tasks: [], revision: 1, aiBrief })
const shown = () => screen.getByRole('status').textContent

test('the page opens with its pupil, parameters and state, and is left by a link', async () => {
  const plan = answer(plansApi, 'get', (_id, day) => planOf(`plan of ${day}`))
  const { user, address } = await renderPage(<Brief />, { at: '/plans/monday?x=1', route: '/plans/:day', state: 'hi' })
  expect(screen.getByRole('heading').textContent).toBe('林小禾 hi')
  expect(shown()).toBe('plan of monday')
  expect(plan.calls).toEqual([['s1', 'monday']])

  await user.click(screen.getByRole('link'))
  expect(address()).toBe('/shop?tab=pets')
  expect(screen.queryByRole('heading')).toBeNull()
})

test('answers come when and in the order in which the test gives them', async () => {
  const plan = answerLater(plansApi, 'get')
  const { chooseChild } = await renderPage(<Brief />, { as: 'parent' })
  await chooseChild(SIBLING)
  expect(plan.calls.map(([id]) => id)).toEqual(['s1', 's2'])
  await plan.call(1).refuse('not today')
  expect(shown()).toBe('not today')
  await plan.reply(planOf('of the first child'))
  expect(shown()).toBe('not today')
  expect(() => plan.lose()).toThrow('No such call')
})

test('operations that stand alone in their file are answered too, and can fail', async () => {
  answer(smsCodeApi, 'sendSmsCode', () => refuse('too often', { status: 429 }))
  await expect(sendSmsCode('1', 'register', 't')).rejects.toMatchObject({ status: 429, message: 'too often' })
  answer(smsCodeApi, 'sendSmsCode', loseReply)
  await expect(sendSmsCode('1', 'register', 't')).rejects.toThrow('Failed to fetch')
  // @ts-expect-error An answer of another shape is refused.
  answer(plansApi, 'get', { tasks: 'none' })
})

test.fails('a request that nobody answers fails the test', async () => {
  await renderPage(<Brief />)
})
