// Fails when an import of the page breaks the order of its rooms.
import { readdirSync, readFileSync } from 'node:fs'
import { roomFaults } from './rooms.ts'

const folder = new URL('../../packages/ui/src/', import.meta.url)
const files = readdirSync(folder, { recursive: true, encoding: 'utf8' })
  .map((file) => file.replaceAll('\\', '/'))
  .filter((file) => /\.tsx?$/.test(file))
const faults = roomFaults(Object.fromEntries(files.map((file) => [file, readFileSync(new URL(file, folder), 'utf8')])))
for (const fault of faults) console.error(fault)
if (faults.length) process.exitCode = 1
