import { expect, test } from 'vitest'
import type { ClassicalRecallJudgement, ClassicalWordEntry } from '#api/classicalWordsApi.ts'
import type { CnPhraseEvaluation, CnPhrasesReport } from '#api/cnPhrasesApi.ts'
import type { TheoremPractice } from '#api/theoremPracticeApi.ts'
import type { TheoremProgressEntry } from '#api/theoremProgressApi.ts'
import type { Wallet } from '#api/walletApi.ts'
import { theoremStepsOfLevel } from '#domain/theorems.ts'
import { bookCredits, creditBalanceOf } from '#model/family/credits.ts'
import { judgeReasoning } from '#model/judge/reasoning.ts'
import { addQuestion, findQuestion, withdrawQuestion } from '#model/practice/questions.ts'
import { theoremQuestions } from '#model/practice/theoremQuestions.ts'
import { bookAttempt } from '#model/work/answers/answering.ts'
import { goalPlanOf, goalsOf } from '#model/work/goals/trainingGoals.ts'
import { VERDICTS } from '#page/theorems/catalogue/written.ts'
import { findTheorem, THEOREMS } from '#page/theorems/theoremCatalogue.ts'
import { PHRASES } from '#seed/cnPhrases.ts'
import { serviceForTests } from '#server/testing.ts'

const { newcomer, service } = await serviceForTests()
const { inWorld } = service
const S = '/students/s-xiaomiao'

async function save<Entry>(what: string, entries: Record<string, Partial<Entry>>) {
  await newcomer.send('PUT', `${S}/${what}-progress`, { entries })
  return (await newcomer.get<{ entries: Record<string, Entry> }>(`${S}/${what}-progress`)).entries
}

test('classical words are merged, a word pays once, and a new miss brings its review forward', async () => {
  const balance = async () => (await newcomer.get<Wallet>(`${S}/wallet`)).balance
  const before = await balance()
  const qu = { passed: [0, 1], wrong: 1, at: '2025-03-01', dueOn: '2025-03-16', level: 4 }
  await save<ClassicalWordEntry>('classical-word', { qu, ri: { passed: [0] } })
  const missed = { ...qu, wrong: 2, at: '2025-03-02', dueOn: '2025-03-03', level: 0 }
  expect(await save<ClassicalWordEntry>('classical-word', { qu: missed })).toMatchObject({
    qu: missed,
    ri: { passed: [0] },
  })
  expect((await balance()) - before).toBe(20)
})

test('theorems are merged, and a device that lags takes no step away', async () => {
  const passed = (...steps: string[]) => ({ steps, updatedAt: '2025-03-01', reviews: 0 })
  await save<TheoremProgressEntry>('theorem', { vieta: passed('guess'), ceva: passed('guess', 'conditions') })
  const entries = await save<TheoremProgressEntry>('theorem', { ceva: passed('guess'), heron: passed('statement') })
  expect(entries).toEqual({ vieta: passed('guess'), ceva: passed('guess', 'conditions'), heron: passed('statement') })
})

test.each([
  ['就是离开的意思', { ok: true, passed: true }],
  ['距离', { ok: true, passed: false, verdict: 'other_sense' }],
  ['走开了', { ok: true, passed: true }],
  ['离开，距离', { ok: true, passed: false, verdict: 'other_sense' }],
  ['不离开', { ok: false, reason: 'unclear' }],
  ['跑得没影了', { ok: false, reason: 'unclear' }],
  ['前往', { ok: true, passed: false, verdict: 'wrong' }],
  ['不知道', { ok: true, passed: false, verdict: 'wrong' }],
  ['???', { ok: false }],
])('the recall %s', async (answer, judgement) => {
  const body = { wordId: 'qu', usageIndex: 0, answer }
  expect(await newcomer.post<ClassicalRecallJudgement>(`${S}/classical-words/recall-evaluate`, body)).toMatchObject(
    judgement,
  )
})

test('a recall that is sent again costs nothing, and is answered even in debt', async () => {
  const balance = () => inWorld(() => creditBalanceOf('t-newcomer'))
  const recall = (answer: string) =>
    newcomer.post(`${S}/classical-words/recall-evaluate`, { wordId: 'zou', usageIndex: 0, answer })
  const verdict = await recall('逃跑')
  const debt = -1 - balance()
  inWorld(() => bookCredits({ tenantId: 't-newcomer', type: 'consume', scene: 'answer_analysis', amount: debt }))
  expect([await recall('逃跑'), balance()]).toEqual([verdict, -1])
  await expect(recall('奔跑')).rejects.toThrow('CREDITS_INSUFFICIENT')
  inWorld(() => bookCredits({ tenantId: 't-newcomer', type: 'recharge', scene: 'recharge', amount: 500 }))
})

test.each([
  ['zou', 0, '“走”在这里是跑的意思。', 'right'],
  ['nai', 3, '是', 'right'],
  ['wei-for', 0, '给，替', 'right'],
  ['zhi-know', 0, '知道', 'right'],
  ['fu-carry', 0, '背', 'right'],
  ['xiang-mutual', 0, '互相', 'right'],
  ['shi-let', 0, '使用', 'wrong'],
  ['qizi', 0, '妻子和孩子', 'right'],
  ['qizi', 0, '妻子', 'wrong'],
  ['bi-all', 0, '全部', 'right'],
  ['jue', 0, '停止', 'right'],
  ['yi-already', 0, '放弃', 'right'],
  ['qiong', 1, '穷尽', 'right'],
  ['zhi-of', 0, '助词，的', 'right'],
  ['zhi-of', 4, '助词，的', 'other_sense'],
  ['le', 1, '以……为快乐', 'right'],
  ['shuo', 0, '同“悦”', 'right'],
])('the word %s (%d) recalled as “%s” is %s', async (wordId, usageIndex, stated, verdict) => {
  const body = { wordId, usageIndex, answer: stated }
  expect(await newcomer.post<ClassicalRecallJudgement>(`${S}/classical-words/recall-evaluate`, body)).toMatchObject({
    verdict,
  })
})

test('the phrases of a question join the schedule when it is answered, and are no evidence yet', async () => {
  expect(await newcomer.get(`${S}/cn-phrases/report`)).toBeNull()
  const content = '“他的字别具一格。”这句话是什么意思？'
  const { _id } = inWorld(() => addQuestion({ ...findQuestion('q-chinese-sentence'), _id: 'q-style', content }))
  await newcomer.post('/attempts', { studentId: 's-xiaomiao', questionId: _id, answer: 'A' })
  const { overall, atRiskPhrases } = await newcomer.get<CnPhrasesReport>(`${S}/cn-phrases/report`)
  expect(overall?.measuredCount).toBe(0)
  expect(atRiskPhrases?.map(({ text }) => text)).toEqual(['别具一格'])
})

test.each([
  ['恍然大悟', '一下子就明白了', true],
  ['恍然大悟', '我不明白', false],
  ['恍然大悟', '突然很生气', false],
  ['犹豫', '就是没有主意，拿不定该怎么办', true],
  ['犹豫', '很有主意', false],
  ['专心致志', '做事不分心', true],
  ['专心致志', '不会分心', true],
  ['可靠', '不能相信', false],
  ['守株待兔', '等着天上掉馅饼', true],
  ['专心致志', '上课容易分心', false],
  ['敏捷', '很快乐', false],
  ['不刊之论', '不能刊登的言论', false],
  ['不刊之论', '不可更改、非常正确的话', true],
  ['惭愧', '恨不得找个地缝钻进去', true],
  ['专心致志', '注意力不集中', false],
  ['专心致志', '专心做事不想别的', true],
  ['井底之蛙', '见识很广', false],
  ['井底之蛙', '见识不多', true],
  ['亡羊补牢', '来不及补救了', false],
  ['胸有成竹', '心里一点把握也没有', false],
  ['胸有成竹', '画竹子以前，心里已经有了竹子的样子', true],
  ['胸有成竹', '胸口上画着竹子', null],
  ['无事生非', '本来好好的没有事情，偏要弄出点事情来', true],
  ['恍然大悟', '原来不明白的事情，突然想明白了', true],
  ['恍然大悟', '先是明白了，后来又糊涂了', null],
  ['自相矛盾', '自己说的话互相打架', true],
  ['自相矛盾', '两个人打架', false],
  ['自相矛盾', '和朋友闹矛盾', false],
])('%s explained as “%s” passes: %s', async (text, explanation, passed) => {
  const phraseId = PHRASES.find((phrase) => phrase.text === text)!.phraseId
  const body = { phraseId, answer: explanation }
  expect(await newcomer.post<CnPhraseEvaluation>(`${S}/cn-phrases/review-evaluate`, body)).toMatchObject(
    passed === null ? { ok: false } : { passed },
  )
})

test('who knows nothing gets no points', async () => {
  const { phraseId } = PHRASES.find(({ text }) => text === '敏捷')!
  const body = { phraseId, answer: '我不知道' }
  expect(await newcomer.post<CnPhraseEvaluation>(`${S}/cn-phrases/review-evaluate`, body)).toMatchObject({ score: 0 })
})

test('every step and review of every theorem has questions with distinct options and an answer among them', () => {
  for (const theorem of THEOREMS) {
    for (const key of ['', ...theoremStepsOfLevel(theorem.level).map((step) => step.key)]) {
      const { own, others } = theoremQuestions(theorem, key)
      expect(own.length, `${theorem.id} ${key}`).toBeGreaterThan(0)
      expect(new Set([...own, ...others].map(({ _id }) => _id)).size, theorem.id).toBe(own.length + others.length)
      for (const { _id, options = [], answer } of [...own, ...others]) {
        expect(new Set(options.filter(Boolean)).size, _id).toBe(Math.max(2, options.length))
        expect(options['ABCD'.indexOf(answer)], _id).toBeTruthy()
      }
    }
  }
})

test.each([
  ['A', 'conditions'],
  ['A', 'apply'],
  ['A', ''],
  ['B', 'recognize'],
  ['B', ''],
])('whoever answers the claims of level %s (%s) without reading them is right half of the time', (level, key) => {
  const claims = THEOREMS.filter((theorem) => theorem.level === level).map((each) => theoremQuestions(each, key).own[0])
  const share = claims.filter(({ options, answer }) => options?.['AB'.indexOf(answer)] === VERDICTS.sound).length
  expect(share / claims.length).toBeGreaterThan(0.4)
  expect(share / claims.length).toBeLessThan(0.6)
})

test('a question takes a reason of its own: neither an option nor the hint is one', () => {
  for (const theorem of THEOREMS) {
    const { own, others } = theoremQuestions(theorem)
    for (const question of [...own, ...others]) {
      const { content, options = [], answer, keyPoints } = question
      const right = options['ABCD'.indexOf(answer)]
      const levelOf = (text: string) => judgeReasoning(question, text).level
      const empty = [
        '我觉得这个说法是错的。',
        '因为有一个地方不符合定理的条件',
        '只有这个看起来合理',
        '我用排除法，其他选项都不对',
        '由题意可知',
        '数学公式就是这样规定的',
        '把数代进去算一下就知道了',
        '昨天妈妈给我买了草莓冰淇淋，真好吃',
      ]
      const [{ expectation: hint }] = keyPoints
      const copied = [hint, `提示：${hint.replace('？', '')}`, content, right, `因为${theorem.name}就是${right}`]
      expect(
        [...empty, ...copied].filter((text) => levelOf(text) === 'clear'),
        content,
      ).toEqual([])
      expect(levelOf(question.reason!), content).toBe('clear')
      expect(levelOf('我觉得这个说法是错的。'), content).toBe('unclear')
    }
  }
})

test.each([
  ['power-of-point', 1, '25-9=16'],
  ['ptolemy', 1, 'PA=PB+PC=5'],
  ['vieta', 0, 'Δ<0'],
  ['sine-rule', 0, '也可能是135°'],
  ['lagrange-interpolation', 0, '三个点可能在一条直线上'],
  ['factor-theorem', 'proof', 'x-a变成0，乘商式也是0，只剩下余数r'],
  ['rearrangement', 'proof', '大减小是正的，两个正的乘起来还是正的'],
  ['pigeonhole', 'guess', '抽屉原理就是东西比抽屉多，总有一个抽屉里至少有两个'],
  ['factor-theorem', 'example', '代入x=1，A等于1-7+6=0，B等于1-6+7=2不是0'],
])('a short reason of a pupil’s own is enough: %s, %s, %s', (id, place, reason) => {
  const [step, drill] = typeof place === 'string' ? [place] : ['', place]
  expect(judgeReasoning(theoremQuestions(findTheorem(id)!, step, drill).own[0], reason).level).toBe('clear')
})

test('a theorem’s step asks another question after a solution was read, a report or a withdrawal', async () => {
  const next = async () => {
    const practice = newcomer.post<TheoremPractice>(`${S}/theorem-practice/ceva`, { stepKey: 'apply' })
    return (await practice).question
  }
  const wrong = await next()
  expect((await next())._id).toBe(wrong._id)
  const { result } = inWorld(() => {
    const answer = findQuestion(wrong._id).answer === 'A' ? 'B' : 'A'
    return bookAttempt({ studentId: 's-xiaomiao', questionId: wrong._id, answer })
  })
  expect(result.errorAnalysis?.primaryErrorType).toBe('公式误用')
  const reported = await next()
  await newcomer.post(`/questions/${reported._id}/report`, { studentId: 's-xiaomiao' })
  const withdrawn = await next()
  inWorld(() => withdrawQuestion(findQuestion(withdrawn._id)))
  const last = await next()
  expect(new Set([wrong, reported, withdrawn, last].map(({ _id }) => _id)).size).toBe(4)
  const { own } = theoremQuestions(findTheorem('ceva')!, 'apply')
  expect([wrong, reported].map(({ _id }) => _id)).toEqual(own.map(({ _id }) => _id))
})

test('answers about theorems and about points of grammar count towards the goals of their trainings', async () => {
  const entries = ['grammar-en', 'theorems-math'].map((key) => ({ key, metric: 'minutes' as const, value: 30 }))
  inWorld(() => goalsOf('s-xiaomiao').day.push(...entries))
  const { question } = await newcomer.post<TheoremPractice>(`${S}/theorem-practice/heron`, {})
  const answer = (questionId: string, minutes: number) =>
    inWorld(() => bookAttempt({ studentId: 's-xiaomiao', questionId, answer: 'A', durationMs: minutes * 60_000 }))
  answer(question._id, 2)
  answer('q-grammar-is-spoken', 3)
  expect(inWorld(() => goalPlanOf('s-xiaomiao', 'day').rows.map(({ done }) => done))).toEqual([3, 2])
})
