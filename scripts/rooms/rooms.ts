import { posix } from 'node:path'

/** From the ground up. Every other folder is a room of pages, and stands between `kit` and `frame`. */
const GROUND = ['domain', 'service', 'kit']
const TOP = 'frame'

const IMPORT = /(?:\bfrom|\bimport\(?|\bvi\.mock\()\s*'([#.][^']*)'/g

const roomOf = (path: string): string => (path.includes('/') ? path.slice(0, path.indexOf('/')) : TOP)
const floorOf = (room: string): number =>
  GROUND.includes(room) ? GROUND.indexOf(room) : GROUND.length + Number(room === TOP)
const isPages = (room: string): boolean => floorOf(room) === GROUND.length

/** The imports that break the order of the rooms; `sources` holds each file's text by its path below `src`. */
export function roomFaults(sources: Record<string, string>): string[] {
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
