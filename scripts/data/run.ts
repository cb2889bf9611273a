// Checks the content in packages/ui/data/source and writes the modules that the pages load.
//   npm run data                 all of it; only files that change are written
//   npm run data -- imagery      one kind
//   npm run data -- --report     with the amounts
import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { parseArgs } from 'node:util'
import { GENERATED_FOLDER, type Generated, SourceError } from './generator.ts'

const GENERATORS: Record<string, string> = {
  examModes: './curriculum/build-mode-index.ts',
  curriculum: './curriculum/buildCurriculum.ts',
  imagery: './imagery/buildImagery.ts',
}

const { values, positionals } = parseArgs({ allowPositionals: true, options: { report: { type: 'boolean' } } })

for (const kind of positionals.length ? positionals : Object.keys(GENERATORS)) {
  const path = GENERATORS[kind]
  if (!path) throw new Error(`No data is called ${kind}; there are ${Object.keys(GENERATORS).join(', ')}`)
  const { generate }: { generate: () => Generated } = await import(path)
  try {
    const { files, report } = generate()
    for (const [name, text] of Object.entries(files)) writeIfChanged(name, text)
    if (values.report) console.log(`\n== ${kind}\n${report.join('\n')}`)
  } catch (error) {
    if (!(error instanceof SourceError)) throw error
    console.error(`${kind}: nothing was written.\n${error.message}`)
    process.exitCode = 1
  }
}

function writeIfChanged(name: string, text: string): void {
  const file = new URL(name, GENERATED_FOLDER)
  if (existsSync(file) && readFileSync(file, 'utf8') === text) return
  mkdirSync(GENERATED_FOLDER, { recursive: true })
  const temporary = new URL(`${name}.${process.pid}.tmp`, GENERATED_FOLDER)
  writeFileSync(temporary, text)
  renameSync(temporary, file)
}
