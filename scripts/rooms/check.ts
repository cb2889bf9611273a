// Fails when an import of the page or of the local service breaks the order of its rooms.
import { readdirSync, readFileSync } from 'node:fs'
import { PAGE_ROOMS, roomFaults, SERVICE_ROOMS } from './rooms.ts'

function faultsIn(place: string, rooms: string[], isChecked: (file: string) => boolean): string[] {
  const folder = new URL(`../../${place}/`, import.meta.url)
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .map((file) => file.replaceAll('\\', '/'))
    .filter((file) => /\.tsx?$/.test(file) && isChecked(file))
  return roomFaults(Object.fromEntries(files.map((file) => [file, readFileSync(new URL(file, folder), 'utf8')])), rooms)
}

/** A test of the service may look anywhere. */
const isTrial = (file: string) => /\.(?:test|test-d|fixture)\.ts$|^server\/testing\.ts$/.test(file)

const faults = [
  ...faultsIn('packages/ui/src', PAGE_ROOMS, () => true),
  ...faultsIn('apps/service/src', SERVICE_ROOMS, (file) => !isTrial(file)),
]
for (const fault of faults) console.error(fault)
if (faults.length) process.exitCode = 1
