import { posix } from 'node:path'

/** Stands for every folder that has no line of its own: a room of pages. */
const PAGES = '*'

/** From the ground up. What lies in no folder belongs to the last. */
export const PAGE_ROOMS = ['domain', 'service', 'kit', PAGES, 'frame']

/** The same for the local service; each room is told of beside it, in a README. */
export const SERVICE_ROOMS = [
  'server',
  'seed',
  'model/judge',
  'model/family',
  'model/school',
  'model/practice',
  'model/purse',
  'model/work',
  'model/history',
  'routes',
  'publisher',
  'start',
]

const IMPORT = /(?:\bfrom|\bimport\(?|\bvi\.mock\()\s*'([#.][^']*)'/g

/** The imports that break the order of the rooms; `sources` holds each file's text by its path below `src`. */
export function roomFaults(sources: Record<string, string>, rooms: string[]): string[] {
  const roomOf = (path: string): string =>
    path.includes('/')
      ? (rooms.find((room) => path.startsWith(`${room}/`)) ?? path.slice(0, path.indexOf('/')))
      : rooms.at(-1)!
  const isPages = (room: string): boolean => rooms.includes(PAGES) && !rooms.includes(room)
  const floorOf = (room: string): number => rooms.indexOf(isPages(room) ? PAGES : room)

  const faults: string[] = []
  const doors = new Map<string, string>()
  for (const [file, text] of Object.entries(sources)) {
    const room = roomOf(file)
    for (const [, target] of text.matchAll(IMPORT)) {
      if (target.startsWith('#generated/')) continue
      const path = target.startsWith('#') ? target.slice(1) : posix.join(posix.dirname(file), target)
      const other = roomOf(path)
      // A test may take its sample from the local service.
      if (other === room || (other === '..' && /\.test\.tsx?$/.test(file))) continue
      const place = `${file} imports ${target}`
      if (!target.startsWith('#')) faults.push(`${place}: a relative import stays in its room`)
      else if (floorOf(other) > floorOf(room)) faults.push(`${place}: ${room} stands below ${other}`)
      else if (isPages(room) && isPages(other)) {
        if (path.split('/').length > 2) faults.push(`${place}: only the files directly in ${other} are for other rooms`)
        doors.set(`${room} ${other}`, place)
      }
    }
  }
  for (const [door, place] of doors) {
    const [room, other] = door.split(' ')
    const back = doors.get(`${other} ${room}`)
    if (back && room < other) faults.push(`${place}, and ${back}: two rooms never import each other`)
  }
  return faults
}
