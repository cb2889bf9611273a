import { answer, control } from '#server/answer.ts'

const startedAt = Date.now()

/** By it `npm start` knows a service of an earlier build, which it has to replace. */
control('GET /process', () => ({ pid: process.pid, file: process.argv[1], startedAt }))

answer.open<{ status: string }>('GET /health', () => ({ status: 'ok' }))
