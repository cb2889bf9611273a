// Recitation with 5,000 records on the device.
import { textToKeep } from '#kit/forms/persistentState.ts'
import { RECITE_UNITS } from '#recite/content/reciteUnits.ts'
import { passKeyOf } from '#recite/model/recite.ts'
import { reviewQueueOf, settleCard, tallyOf } from '#recite/model/reciteSchedule.ts'

function row(name: string, limit: number, work: () => unknown) {
  const times = Array.from({ length: 61 }, () => {
    const start = performance.now()
    work()
    return performance.now() - start
  })
  const median = times.sort((one, other) => one - other)[30]
  return { name, measured: `${median.toFixed(1)} ms`, budget: `≤ ${limit} ms`, ok: median <= limit }
}

export function run() {
  const now = Date.now()
  const keys = RECITE_UNITS.flatMap(({ id, sets }) => sets.flatMap(({ items }) => items.map((it) => passKeyOf(id, it))))
  const padded = [...new Set([...keys, ...keys.map((key) => `${key}+`)])].slice(0, 5000)
  const records = Object.fromEntries(padded.map((key) => [key, settleCard(null, true, now - 1e9)]))
  const megabytes = (JSON.stringify(records).length * 2) / 1e6
  const [unit] = RECITE_UNITS
  return [
    row('Recitation: tally and queue of a unit', 2, () => [
      tallyOf(unit, records, now),
      reviewQueueOf(unit, records, now),
    ]),
    row('Recitation: 5,000 records rewritten', 5, () => textToKeep({ ...records })),
    {
      name: 'Recitation: 5,000 records stored',
      measured: `${megabytes.toFixed(1)} MB`,
      budget: '≤ 2 MB',
      ok: megabytes <= 2,
    },
  ]
}
