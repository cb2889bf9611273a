import { answer } from '#server/answer.ts'

answer.open<{ status: string }>('GET /health', () => ({ status: 'ok' }))
