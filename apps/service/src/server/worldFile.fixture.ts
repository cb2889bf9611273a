// Opens a world as a service does, adds a note to it, prints what it holds, and is killed.
import { asItWas } from './steps.ts'
import { Store, slice } from './store.ts'
import { openWorldFile } from './worldFile.ts'

const [path, version] = process.argv.slice(2)
const notes = slice('notes', Number(version), () => ['seeded'], { 2: asItWas })
const { file, stored } = await openWorldFile(path)
const store = new Store(file, stored)
store.run(() => notes().push('added'))
let second = ''
try {
  await openWorldFile(path)
} catch (error) {
  second = (error as Error).message
}
console.log(JSON.stringify({ notes: store.run(notes), second }))
process.kill(process.pid, 'SIGKILL')
