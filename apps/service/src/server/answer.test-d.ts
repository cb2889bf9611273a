// Checked by the compiler and never run: each marked line must fail to compile.
import type { attemptsApi } from '#api/attemptsApi.ts'
import type { behaviorApi } from '#api/behaviorApi.ts'
import { answer } from './answer.ts'
import { streamed } from './eventStream.ts'

type Unfinished = typeof behaviorApi.unfinished

answer<Unfinished>('GET /right', () => ({ hasUnfinished: true, seconds: 1 }))
// @ts-expect-error A field is missing.
answer<Unfinished>('GET /missing', () => ({ hasUnfinished: true }))
// @ts-expect-error A field is of another type.
answer<Unfinished>('GET /wrong', async () => ({ hasUnfinished: true, seconds: '1' }))
// @ts-expect-error A stream's result is held to the operation too.
answer<typeof attemptsApi.submitStream>('POST /stream', () => streamed([], { attemptId: '' }))
// @ts-expect-error No operation is named.
answer('GET /untyped', () => ({}))
// @ts-expect-error A field is checked for another type than it has.
answer<Unfinished, { amount: number }>('POST /field', { amount: 'text' }, () => ({ hasUnfinished: true, seconds: 1 }))
