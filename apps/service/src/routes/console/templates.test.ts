import { expect, test, vi } from 'vitest'
import type { AttemptResult } from '#api/attemptsApi.ts'
import type { DraftDetail } from '#api/questionDraftsAdminApi.ts'
import type {
  DedupResult,
  GenerationResult,
  ImportCheckResult,
  TemplateDeriveResult,
  TemplateRecord,
} from '#api/templatesAdminApi.ts'
import { stemsInBank } from '#model/practice/questionIntake.ts'
import {
  addQuestion,
  correctAnswer,
  findQuestion,
  questionSupply,
  takenIn,
  withdrawQuestion,
} from '#model/practice/questions.ts'
import { allTemplates } from '#model/practice/templates.ts'
import { Store } from '#server/store.ts'
import { serviceForTests } from '#server/testing.ts'

const { operator, pupil, service } = await serviceForTests()
/** The head of a file of extracted questions. */
const meta = {
  format_version: 'v1',
  review_status: 'perfect',
  subject: '数学',
  stage: '初中',
  knowledge_point: '绝对值',
}
const options = { templateMap: [], blacklistSourceNos: [], dropFields: [] }
const check = async (items: unknown[]) => {
  const file = { meta, items, options }
  return (await operator.post<ImportCheckResult>('/admin/questions/import-extracted/check', file)).verdicts
}
const templatesOf = async (point: string) =>
  (await operator.get<{ items: TemplateRecord[] }>(`/admin/templates?knowledgePointId=${point}`)).items

test('templates with questions only go offline, and an archive is undone exactly', async () => {
  const point = { knowledgePointId: 'node-math-factor' }
  const states = async () => (await templatesOf('node-math-factor')).map((one) => `${one._id} ${one.status}`).sort()
  const before = await states()
  const archive = await operator.post<{ templateIds: string[] }>('/admin/templates/archive-by-kp', point)
  expect((await states()).join()).not.toContain('active')
  await operator.post('/admin/templates/restore', archive)
  expect(await states()).toEqual(before)

  expect(await operator.post<DedupResult>('/admin/templates/dedup', point)).toMatchObject({ duplicates: 1, removed: 1 })
  await operator.send('DELETE', '/admin/templates/knowledge-point/node-math-factor')
  const left = await templatesOf('node-math-factor')
  expect(left.map(({ status, questionCount }) => [status, questionCount?.total])).toEqual(Array(3).fill(['offline', 1]))
})

test('a background job stores its templates, and the same plan then adds none', async () => {
  const request = { knowledgePointId: 'node-math-cubes', plan: [{ type: '应用题(情境化)', difficulties: [2, 3] }] }
  const { jobId } = await operator.post<{ jobId: string }>('/admin/templates/generate', { ...request, async: true })
  const completed = { status: 'completed', result: { created: [{ difficulty: 2 }, { difficulty: 3 }] } }
  await vi.waitFor(
    async () => expect(await operator.get(`/admin/templates/generate/status/${jobId}`)).toMatchObject(completed),
    { timeout: 20_000, interval: 250 },
  )
  const again = await operator.post<GenerationResult>('/admin/templates/generate', request)
  expect([again.created.length, again.skipped.length]).toEqual([0, 2])
}, 30_000)

test('a real exam question counts under its template, and a pupil can answer it', async () => {
  const question = {
    content: '|−7| 等于多少？',
    answer: '7',
    type: 'fill',
    difficulty: 1,
    knowledgePointId: 'node-math-absolute',
  }
  const { questionId, templateId } = await operator.post<Record<string, string>>(
    '/admin/questions/import-exam',
    question,
  )
  const bound = (await templatesOf('node-math-absolute')).find(({ template_id }) => template_id === templateId)
  expect(bound?.questionCount).toEqual({ total: 2, realExam: 1 })
  expect((await operator.send('POST', '/admin/questions/import-exam', question)).status).toBe(400)
  for (const [answer, isCorrect] of [
    ['7', true],
    ['-7', false],
  ])
    expect(await pupil.post('/attempts', { studentId: 's-xiaohe', questionId, answer })).toMatchObject({ isCorrect })
})

test.each([
  ['B. 3 m', 'B'],
  ['A、C', 'AC'],
  ['AB', 'b a'],
  ['B C', 'B、C'],
  ['B；C', 'BC'],
  ['B和C', 'BC'],
  ['B；A项漏了单位', 'B'],
  ['B、C项', 'BC'],
])('an imported choice whose answer reads %s is answered with %s', async (typed, answer) => {
  const options = ['2 m', '3 m', '4 m']
  const exam = { content: `选出 ${typed}`, type: 'choice', options, difficulty: 1, knowledgePointId: 'node-math-cubes' }
  const { questionId } = await operator.post<{ questionId: string }>('/admin/questions/import-exam', {
    ...exam,
    answer: typed,
  })
  expect(await pupil.post('/attempts', { studentId: 's-xiaohe', questionId, answer })).toMatchObject({
    isCorrect: true,
  })
})

test('several right options are read in the stem, since only one can be ticked', async () => {
  const exam = { content: '哪些是长度单位？', type: 'choice', options: ['A. m<sup>2</sup>', 'B. m', 'C. km'] }
  const pasted = { ...exam, answer: 'BC', difficulty: 1, knowledgePointId: 'node-math-cubes' }
  const { questionId } = await operator.post<{ questionId: string }>('/admin/questions/import-exam', pasted)
  const found = () => service.inWorld(() => findQuestion(questionId))
  const content = '哪些是长度单位？\nA. m²\nB. m\nC. km\n（写出所有正确选项的字母）'
  expect(found()).toMatchObject({ content, options: undefined })
  await expect(operator.post('/admin/questions/import-exam', pasted)).rejects.toThrow('已有这道题')
  expect(() => service.inWorld(() => correctAnswer(found(), 'D'))).toThrow('选项的字母')
  service.inWorld(() => correctAnswer(found(), 'B'))
  expect(found().options).toHaveLength(3)

  const seven = { ...pasted, content: '哪些是元音字母？', options: [...'aebcdfg'], answer: 'AB' }
  const long = await operator.post<{ questionId: string }>('/admin/questions/import-exam', seven)
  expect(service.inWorld(() => findQuestion(long.questionId).content)).toContain('F. f\nG. g\n')
})

test.each([
  ['chinese-poem', '____', '答案：was / were', ['was', 'were'], 'is'],
  ['chinese-poem', '____', '太阳（或日）', ['太阳', '日'], '月亮'],
  ['chinese-poem', '____', '高兴（或快乐、愉快）', ['高兴', '快乐', '愉快'], '难过'],
  ['chinese-poem', '____', '孙中山（孙文）', ['孙中山', '孙中山（孙文）'], '袁世凯'],
  ['chinese-poem', '____', '“求索”（屈原《离骚》）', ['求索'], '探索'],
  ['chinese-poem', '____，____', '变大（或增大）；不变', ['变大；不变', '增大；不变'], '变小；不变'],
  ['chinese-poem', '____，____', '1. was 2. were', ['was; were', '1. was 2. were'], 'were; was'],
  ['chinese-poem', '____，____', '1、高兴 2、难过', ['高兴；难过'], '难过；高兴'],
  ['math-absolute', '____，____', '1. 5  2. 7', ['5，7'], '7，5'],
  ['math-absolute', '____，____', '＞；＜', ['> <', '>,<'], '< >'],
  ['math-absolute', '____', '&ge;', ['>='], '<='],
  ['math-absolute', '____', '15（平方厘米）', ['15', '15平方厘米'], '16'],
  ['math-absolute', '____', '25π cm²', ['25π', '25πcm²'], '5π'],
  ['math-absolute', '____', '2π h', ['2πh'], '2π'],
  ['math-absolute', '____', '$1\\frac{1}{2}$（小时）', ['1又1/2', '1.5小时'], '2'],
  ['math-absolute', '____', '2<sup>10</sup>', ['2^10', '2¹⁰'], '20'],
  ['math-absolute', '____', '$\\left\\{\\begin{array}{l}x=1\\\\y=2\\end{array}\\right.$', ['x=1，y=2'], 'x=2，y=1'],
  ['physics-units', '____', '$2.5\\times10^3\\,\\mathrm{J}$', ['2500', '2500J', '2.5x10^3'], '25'],
  ['math-absolute', '____', '3（万元）', ['3', '3万元'], '4'],
  ['math-absolute', '____', '$\\frac{1}{2a}$', ['1/(2a)'], '2a'],
  ['math-absolute', '____', '(a+1)(a-1)（或(a-1)(a+1)）', ['(a+1)(a-1)'], '(a+1)²'],
  ['physics-units', '____', '20（N）', ['20', '20牛'], '21'],
  ['physics-units', '____', '30N', ['30牛', '30N'], '31牛'],
  ['chemistry-balance', '____', 'SO<sub>4</sub><sup>2−</sup>', ['SO₄²⁻', 'SO4^2-', 'SO42-'], 'SO₃²⁻'],
  ['chemistry-balance', '____', '$\\mathrm{Fe^{3+}}$', ['Fe³⁺', 'Fe3+'], 'Fe²⁺'],
  ['biology-earlobe', '的基因型是____', 'Bb', ['Bb', '是Bb', '因为B是显性，所以是Bb', 'Bb，不是bb'], 'bb'],
  ['chinese-poem', '从早到晚依次是____', '唐、宋、元', ['唐宋元'], '元、宋、唐'],
  ['math-absolute', '____', '9&#48;&deg;', ['90°'], '80'],
  ['math-absolute', '____', '解：千米/时', ['千米/时'], '千米'],
  ['math-absolute', '____', 'ac/bd', ['ac/bd'], 'ac'],
  ['math-absolute', '____', '【答案】5', ['5'], '6'],
  ['math-absolute', '____', 'x<sup>2</sup>', ['x²'], 'x³'],
  ['chinese-poem', '____，____', '增大/减小', ['增大/减小'], '增大'],
  ['chinese-poem', '（&nbsp;），<u>&nbsp; </u>', '升高/降低', ['升高/降低'], '升高'],
  ['math-absolute', '____', '(1) 5', ['5', '(1) 5'], '1'],
  ['chinese-poem', '____年，____就任', '1912；孙中山', ['1912，孙中山', '1912年孙中山'], '1912，袁世凯'],
  ['physics-units', '温度是____℃，加热时____', '0；不变', ['0，不变', '①0℃ ②不变'], '0 升高'],
  ['physics-units', '做功____J，功率____W', '500 25', ['500J 25W', '500 J 25 W'], '25 500'],
  ['physics-units', '分度值是____，示数是____', '0.2N　2.6N', ['0.2N，2.6N', '0.2 2.6'], '0.2N，2.3N'],
  ['math-absolute', '顶点是____，对称轴是____', '(1,2)；直线x=1', ['(1,2)，直线x=1', '(1,2) x=1'], '(1,2)，x=2'],
  ['chemistry-balance', '____约占____%', '氮气；78', ['氮气，78%'], '氮气，21%'],
  ['math-absolute', '(1) ____ (2) ____', '(1) 5 (2) 3', ['(1) 5 (2) 3', '5；3'], '3；5'],
])('for %s of %s all is right that the printed key %s accepts, and nothing else', async (...row) => {
  const [node, blanks, key, right, wrong] = row
  const exam = { content: `${key} ${blanks}`, type: 'fill', difficulty: 1, knowledgePointId: `node-${node}` }
  const { questionId } = await operator.post<{ questionId: string }>('/admin/questions/import-exam', {
    ...exam,
    answer: key,
  })
  for (const answer of [...right, wrong])
    expect(await pupil.post('/attempts', { studentId: 's-xiaohe', questionId, answer })).toMatchObject({
      isCorrect: answer !== wrong,
    })
})

test.each([
  ['fill', '5（答案不唯一）', '5', '6'],
  ['essay', '解：一共 8×2=16（元）', '解：一共 8×2=16（元）', '16元'],
  ['fill', '变大（增大）；不变', '变大；不变', '增大；不变'],
  ['fill', '马铃薯或土豆', '马铃薯或土豆', '土豆'],
  ['fill', '$2-\\sqrt{3}$', '2-√3', '2+√3'],
  ['fill', '$[0,+\\infty)$', '[0,+∞)', '(0,+∞)'],
  ['fill', '$AB\\parallel CD$', 'AB//CD', 'AB平行于CD'],
])('what a printed key of the kind %s, %s, leaves open is asked about', async (type, answer, right, open) => {
  const exam = { content: `写出一个大于 3 的数：____${type}${open.length}`, type, answer, difficulty: 1 }
  const { questionId } = await operator.post<{ questionId: string }>('/admin/questions/import-exam', {
    ...exam,
    knowledgePointId: 'node-math-absolute',
  })
  const judge = async (answer: string) =>
    (await pupil.post<AttemptResult>('/attempts', { studentId: 's-xiaohe', questionId, answer })).isCorrect
  expect([await judge(right), await judge(open), await judge('不知道')]).toEqual([true, null, false])
})

test('a choice has options, or its stem lists them: nobody can choose otherwise', async () => {
  const exam = { answer: 'A', type: 'choice', difficulty: 1, knowledgePointId: 'node-math-absolute' }
  const take = (content: string) => operator.post('/admin/questions/import-exam', { ...exam, content })
  await expect(take('|−4| 等于多少？')).rejects.toThrow('选择题缺少选项')
  await expect(take('A、B 两点之间的距离是多少？')).rejects.toThrow('选择题缺少选项')
  expect(await take('|−4| 等于多少？\nA. 4　B. −4')).toHaveProperty('questionId')

  const options = ['A. $a$', 'B. $a^2$']
  const { questionId } = await operator.post<{ questionId: string }>('/admin/questions/import-exam', {
    ...exam,
    content: 'a × 1 = ？',
    options,
  })
  // Pages draw only what looks like mathematics.
  const optionsOf = (id: string) => service.inWorld(() => findQuestion(id).options)
  expect(optionsOf(questionId)).toEqual(['a', '$a^2$'])

  // As Word sets them.
  const beside = { content: '−8 + 2 = （　　）', options: ['A．-6 B．-8', 'C．6\tD．点 B、C 之间'] }
  const pasted = await operator.post<{ questionId: string }>('/admin/questions/import-exam', { ...exam, ...beside })
  expect(optionsOf(pasted.questionId)).toEqual(['-6', '-8', '6', '点 B、C 之间'])
  const worm = { content: '哪一种是线虫？', options: ['A. 果蝇', 'B. C. elegans'] }
  const named = await operator.post<{ questionId: string }>('/admin/questions/import-exam', { ...exam, ...worm })
  expect(optionsOf(named.questionId)).toEqual(['果蝇', 'C. elegans'])

  const alike = { content: '|−6| 等于多少？', options: ['A. 6', 'B. −6', 'C. <b>6</b>'] }
  await expect(operator.post('/admin/questions/import-exam', { ...exam, ...alike })).rejects.toThrow('两个选项一样')

  for (const more of [{ content: '|−5| 等于多少？' }, alike])
    expect((await check([{ ...exam, ...more }]))[0].errs).toContainEqual({ a: 'P1', v: 'options' })
})

test('a stem with markup reaches the pupil as plain text, and is known as the same question', async () => {
  const markup =
    '<p class=题干>若 $a$<b，$AB$<CD 且 x<sup>2</sup>&gt;0：</p><hr noshade><table><tr nowrap><td>x</td><td>S<sub>△ABC</sub>，90<sup>°</sup>，y<sup>n+1</sup></td></tr></table>'
  const text = '若 a<b，AB<CD 且 x²>0：\nx | S△ABC，90°，y^(n+1)'
  const analysis = '由 $x^{2}<\\frac{1}{2}$ 得解。\n<p>答</p>'
  const exam = {
    content: markup,
    analysis,
    answer: '1',
    type: 'fill',
    difficulty: 1,
    knowledgePointId: 'node-math-absolute',
  }
  const { questionId } = await operator.post<{ questionId: string }>('/admin/questions/import-exam', exam)
  const stored = { content: text, analysis: '由 x²<1/2 得解。\n<p>答</p>' }
  expect(service.inWorld(() => findQuestion(questionId))).toMatchObject(stored)
  for (const content of [markup, text])
    await expect(operator.post('/admin/questions/import-exam', { ...exam, content })).rejects.toThrow('已有这道题')
})

test('a question that an earlier version took in with its markup is shown without it, and known as the same', () => {
  const intake = { source: 'exam_import', at: '2026-01-01T00:00:00.000Z' }
  const old = {
    _id: 'q-intake-1',
    type: 'fill',
    content: '<p>2<sup>3</sup>=____</p>',
    answer: '【答案】8',
    analysis: '',
    intake,
  }
  const asked = { ...old, _id: 'q-intake-1.0a1b', fingerprint: old._id, intake: undefined }
  // Later ones had lost their tags, and "<p>" is text.
  const later = { ...old, _id: 'q-intake-2', content: '<p> 60&deg;', answer: '2sqrt2（或 Fe^(3+)）', answers: ['8'] }
  const stored = new Store(
    null,
    new Map([['madeQuestions', { version: 3, seeded: [], rows: [], value: [old, asked, later] }]]),
  )
  stored.run(() => {
    for (const { _id } of [old, asked]) expect(findQuestion(_id)).toMatchObject({ content: '2³=____', answer: '8' })
    expect(stemsInBank()).toContain('2³=____')
    const mended = { content: '<p> 60°', answer: '2√2', answers: ['Fe³⁺', '8'] }
    expect(findQuestion(later._id)).toMatchObject(mended)
  })
})

test('a mistake at a question without an explanation can be won back only once there is one to compare with', async () => {
  const exam = { content: '|−4| 再加 3 等于多少？', answer: '7', type: 'fill', difficulty: 1 }
  const { questionId } = await operator.post<{ questionId: string }>('/admin/questions/import-exam', {
    ...exam,
    knowledgePointId: 'node-math-absolute',
  })
  const wrong = { studentId: 's-xiaohe', questionId, answer: '1' }
  const { attemptId, errorAnalysis } = await pupil.post<AttemptResult>('/attempts', wrong)
  expect(errorAnalysis?.detail).not.toContain('解析')
  const winBack = () =>
    pupil.post(`/attempts/${attemptId}/recover-score`, { ...wrong, selfAnalysis: '负数没有变成相反数' })
  await expect(winBack()).rejects.toThrow('还没有解析')
  service.inWorld(() => addQuestion({ ...findQuestion(questionId), analysis: '负数的绝对值是它的相反数。' }))
  expect(await winBack()).toMatchObject({ coverage: 1, alreadyRecovered: false })
})

test('what is odd about a question of a file keeps out that question, not the file', async () => {
  const sound = {
    answer: '3',
    type: 'fill',
    difficulty: 1,
    answer_verified: true,
    copyright: { tier: 'R0', originKind: 'own' },
  }
  const odd = [
    { figureImages: null },
    { type: '填空题' },
    { type: 3 },
    { analysis: 5 },
    { answer: '$a\\xlongequal{b}c$' },
    { content: null },
  ]
  const items = [
    ...odd.map((fields, at) => ({ content: `第 ${at} 个数的绝对值是 3，它是几？`, ...sound, ...fields })),
    null,
    7,
  ]
  const verdicts = await check(items)
  expect(verdicts.map(({ ok, errs }) => ok || errs.find(({ a }) => a === 'P1')?.v)).toEqual([
    true,
    'type',
    'type',
    'analysis',
    'answer',
    'content',
    expect.stringContaining('content'),
    expect.stringContaining('content'),
  ])
})

test('imported pictures are shown with their question, and one that cannot be read keeps it out', async () => {
  const PNG = 'iVBORw0KGgoAAAANSUhEUg'
  const item = (content: string, figureImages: unknown[]) => ({
    content,
    answer: '3',
    type: 'fill',
    difficulty: 1,
    answer_verified: true,
    copyright: { tier: 'R0', originKind: 'own' },
    figure_requirement: 'embedded',
    figureImages,
  })
  const items = [
    item('如图，点 A 到原点的距离是多少？', [`data:image/png;base64,${PNG}`, { base64: '/9j/4AAQ' }]),
    item('如图，点 B 到原点的距离是多少？', ['images/b.emf']),
    { ...item('<img src="d.png">点 D 到原点的距离是多少？', []), figure_requirement: 'none' },
  ]
  const commit = (dropFields: string[], some: object[]) =>
    operator.post<{ rows: { imported: boolean; reasons: string[] }[] }>('/admin/questions/import-extracted/commit', {
      meta,
      items: some,
      options: { ...options, dropFields },
    })
  const { rows } = await commit([], items)
  const refused = { imported: false, reasons: [expect.stringMatching(/^P4/)] }
  expect(rows).toMatchObject([{ imported: true }, refused, refused])
  await commit(['figureImages'], [item('如图，点 C 到原点的距离是多少？', [PNG])])
  const [shown, trimmed] = service.inWorld(() => takenIn().slice(-2))
  expect([shown.figure_requirement, trimmed.figureImageId]).toEqual(['required', undefined])
  const picture = await pupil.send('GET', `/teaching-images/${shown.figureImageId}`)
  expect(picture.headers.get('content-type')).toBe('image/png')
})

test('a thought that came as a text stays whole when its template is corrected, and is known again', async () => {
  const knowledgePointId = 'node-physics-bottle'
  const pasted = { type: '实验题', difficulty: 2, thought: '先看液面再读数', capability_impact: [], knowledgePointId }
  const { _id } = await operator.post<TemplateRecord>('/admin/templates', pasted)
  await expect(operator.post('/admin/templates', pasted)).rejects.toThrow('重复')
  await operator.post(`/admin/templates/${_id}/review`, { action: 'optimize', apply: true })
  const [corrected] = await templatesOf(knowledgePointId)
  expect(corrected.thought).toEqual({ relation_chain: ['先看液面再读数', '回到题目的条件检验结果'] })
})

test('a world that holds thoughts as texts, or taken apart into characters, opens with them whole', () => {
  const text = '先看液面再读数'
  const chain = ['设未知数', '列方程']
  const thoughts = [text, { ...[...text], relation_chain: ['检验'] }, { relation_chain: chain, given: ['和'] }]
  const value = { templates: thoughts.map((thought) => ({ thought })), serial: 3, dedupMarked: [] }
  const stored = new Store(null, new Map([['templates', { version: 1, seeded: [], rows: [], value }]]))
  expect(stored.run(() => allTemplates().map(({ thought }) => thought))).toEqual([
    { relation_chain: [text] },
    { relation_chain: [text, '检验'] },
    { relation_chain: chain, given: ['和'] },
  ])
})

test('moved templates take the marks of both points away; what is offline is no longer named to pupils', async () => {
  const [from, to] = ['node-math-factor', 'node-math-cubes']
  await operator.put('/admin/templates/dedup-marked', { ids: [from, to, 'node-math-absolute'] })
  await operator.post('/admin/templates/relocate', { fromKnowledgePointId: from, toKnowledgePointId: to })
  expect(await operator.get('/admin/templates/dedup-marked')).toEqual({ ids: ['node-math-absolute'] })

  const serve = () => service.inWorld(() => questionSupply('s-xiaohe').serve(findQuestion('q-math-cubes')).templateInfo)
  expect(serve()).toBeDefined()
  await operator.post('/admin/templates/archive-by-kp', { knowledgePointId: to })
  expect(serve()).toBeUndefined()
})

test('a question that is imported after a withdrawal replaces no other', async () => {
  const exam = { answer: '1', type: 'fill', difficulty: 1, knowledgePointId: 'node-math-absolute' }
  const take = async (content: string) =>
    (await operator.post<{ questionId: string }>('/admin/questions/import-exam', { ...exam, content })).questionId
  const first = await take('|−1| 等于多少？')
  service.inWorld(() => withdrawQuestion(findQuestion('q-physics-bottle')))
  await take('|1| 等于多少？')
  expect(service.inWorld(() => findQuestion(first).content)).toBe('|−1| 等于多少？')
})

test('a question that names no point is given one, under which its template can be stored', async () => {
  const question = '25×12 简便计算,并写出过程。\n答案: 25×12=25×4×3=100×3=300'
  const { candidate, duplicate } = await operator.post<TemplateDeriveResult>('/admin/templates/derive', { question })
  const knowledgePointId = duplicate.similar?.knowledge_point_id
  expect(knowledgePointId).toMatch(/^node-math/)
  await operator.post('/admin/templates', { ...candidate, knowledgePointId, source: 'derived' })
  expect(await operator.post('/admin/templates/derive', { question })).toMatchObject({
    duplicate: { isDuplicate: true },
  })
})

test('promotion is refused while the gate is closed, and a changed answer closes it again', async () => {
  const blocked = async (id: string) => (await operator.get<DraftDetail>(`/admin/question-drafts/${id}`)).gate.blocked
  expect([await blocked('draft-3'), await blocked('draft-4')]).toEqual(['kp_unconfirmed', 'copyright_undeclared'])
  await operator.put('/admin/question-drafts/draft-3', { knowledgePointId: 'node-math-factor', answerVerified: true })
  expect(await blocked('draft-3')).toBeUndefined()
  await operator.put('/admin/question-drafts/draft-3', { answer: 'C' })
  const promote = () => operator.post('/admin/question-drafts/draft-3/promote', {})
  await expect(promote()).rejects.toThrow('400')
  await operator.put('/admin/question-drafts/draft-3', { options: [], answerVerified: true })
  await expect(promote()).rejects.toThrow('选择题缺少选项')
  await operator.put('/admin/question-drafts/draft-3', { type: 'fill', answer: '', answerVerified: true })
  await expect(promote()).rejects.toThrow('还没有标准答案')
})
