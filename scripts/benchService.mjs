// A year of a family of three in the local service: what is done is stored at once, and the pupils' pages are answered.
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

const SOURCE = '../apps/service/src'
const DAY = 86_400_000
/** The three months of the practised pupil, so often. */
const TERMS = 4
const TERM_DAYS = 92
const CHILDREN = ['s-xiaohe', 's-dahe', 's-xiaomiao']

export async function measureService() {
  const { startService } = await import(`${SOURCE}/service.ts`)
  const { routes } = await import(`${SOURCE}/server/answer.ts`)
  const folder = mkdtempSync(join(tmpdir(), 'vellora-bench-'))
  const options = { stateFile: join(folder, 'world.db'), adminToken: 'bench', port: 0, consolePort: 0 }
  const service = await startService(options)
  const { inWorld } = service
  inWorld(await yearOfThree())

  const saves = []
  for (const [name, act] of Object.entries(await deeds())) {
    for (let turn = 0; turn < 10; turn++) {
      let done = 0
      inWorld(() => {
        act(turn)
        done = performance.now()
      })
      saves.push({ name, ms: performance.now() - done })
    }
  }

  const headers = { 'x-admin-token': options.adminToken }
  const reads = []
  const [pupil] = CHILDREN
  // Grown once after a start, in the same time for everybody.
  await fetch(`${service.pupils}/students/${pupil}/english-tree/progress`, { headers })
  for (const { address } of routes) {
    const path = /^GET (\/students\/:\w+[^:]*)$/.exec(address)?.[1].replace(/:\w+/, pupil)
    if (!path) continue
    // The first one may have to make something, such as the day's plan.
    for (let turn = 0; turn < 3; turn++) {
      const begun = performance.now()
      await (await fetch(service.pupils + path, { headers })).arrayBuffer()
      reads.push({ name: address, ms: performance.now() - begun })
    }
  }
  await service.close()
  rmSync(folder, { recursive: true, force: true })
  return [
    ...rowsOf('storing after a year of three pupils', saves, 50),
    ...rowsOf('a pupil page’s request after that year', reads, 200),
  ]
}

/** All that are over the limit, or else the slowest. */
function rowsOf(what, measured, limit) {
  const slowest = new Map()
  for (const { name, ms } of measured) slowest.set(name, Math.max(ms, slowest.get(name) ?? 0))
  return [...slowest]
    .sort(([, one], [, other]) => other - one)
    .filter(([, ms], place) => place === 0 || ms > limit)
    .map(([name, ms]) => ({
      name: `${what}: ${name}`,
      measured: `${ms.toFixed(1)} ms`,
      budget: `≤ ${limit} ms`,
      ok: ms <= limit,
    }))
}

/** Copies what the practised pupil has done to her sister and brother, and back into the terms before. */
async function yearOfThree() {
  const { allAttempts } = await import(`${SOURCE}/model/practice/attempts.ts`)
  const { allBeanLines } = await import(`${SOURCE}/model/purse/beans.ts`)
  const { allCreditLines } = await import(`${SOURCE}/model/family/credits.ts`)
  const { allStretches, behaviourEvents } = await import(`${SOURCE}/model/family/studyTime.ts`)
  const { dated } = await import(`${SOURCE}/server/days.ts`)
  const earlier = (time, term) => new Date(Date.parse(time) - term * TERM_DAYS * DAY).toISOString()

  return () => {
    for (const list of [allAttempts(), allBeanLines(), allCreditLines(), allStretches()]) {
      const own = list.filter(({ studentId }) => studentId === CHILDREN[0])
      for (let term = 0; term < TERMS; term++) {
        for (const studentId of CHILDREN.slice(term ? 0 : 1)) {
          for (const record of own) {
            const copy = { ...record, ...dated(earlier(record.createdAt, term)), studentId }
            if (record.id) copy.id = `${record.id}-${studentId}-${term}`
            if (record.end) Object.assign(copy, { start: earlier(record.start, term), end: copy.createdAt })
            list.push(copy)
          }
        }
      }
      list.sort((one, other) => one.createdAt.localeCompare(other.createdAt))
    }
    // Every ten seconds of half an hour a day; those of more than thirty days ago are cleared.
    for (let daysAgo = 30; daysAgo >= 0; daysAgo--) {
      for (const studentId of CHILDREN) {
        for (let turn = 0; turn < 180; turn++) {
          const clientClock = new Date(Date.now() - daysAgo * DAY - (180 - turn) * 10_000).toISOString()
          const eventId = `${studentId}-${daysAgo}-${turn}`
          const event = { eventId, eventType: 'heartbeat', clientClock, payload: { page: '/session/s-1' } }
          behaviourEvents().push({ ...event, studentId, ...dated(clientClock) })
        }
      }
    }
  }
}

async function deeds() {
  const { bookAttempt } = await import(`${SOURCE}/model/work/answers/answering.ts`)
  const { purchase } = await import(`${SOURCE}/model/purse/shop.ts`)
  const { behaviourEvents } = await import(`${SOURCE}/model/family/studyTime.ts`)
  const { dated } = await import(`${SOURCE}/server/days.ts`)
  const [studentId] = CHILDREN
  return {
    'an answer': () => bookAttempt({ studentId, questionId: 'q-math-extremum', answer: 'B', durationMs: 60_000 }),
    'a purchase': () => purchase(studentId, 'i_petfood_apple'),
    'an event': (turn) =>
      behaviourEvents().push({ eventId: `now-${turn}`, eventType: 'heartbeat', studentId, ...dated() }),
  }
}
