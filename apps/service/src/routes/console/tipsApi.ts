import type { tipsApi } from '#api/tipsApi.ts'
import { answer } from '#server/answer.ts'

const TIPS = [
  '先圈出题目里的条件，再动笔算，比算完再检查省时间。',
  '卡住的时候，把“要求什么”写在最上面，再倒着想需要哪一步。',
  '做完一题，用一句话说说它考了什么，记得更牢。',
  '写下的思路越具体，老师越能看出你卡在哪一步。',
]

answer<typeof tipsApi.active>('GET /tips', () => TIPS.map((content) => ({ content })))
