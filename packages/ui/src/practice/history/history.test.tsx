// @vitest-environment jsdom
import { act, screen } from '@testing-library/react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { answer, answerLater, button, flush, refuse, renderPage, SIBLING } from '#kit/testing/renderPage.fixture.tsx'
import { type AttemptDetail, type AttemptHistoryItem, attemptsApi } from '#service/api/attemptsApi.ts'
import { capabilityApi } from '#service/api/capabilityApi.ts'
import { type ClassicsActivity, classicsApi } from '#service/api/classicsApi.ts'
import { defectMiningApi } from '#service/api/defectMiningApi.ts'
import { type SentenceActivity, sentenceApi } from '#service/api/sentenceApi.ts'
import { studentsAdminApi } from '#service/api/studentsAdminApi.ts'
import { AttemptHistoryPage } from '../AttemptHistoryPage.tsx'
import { formatAttemptDuration } from './attemptTexts.ts'
import { daySummary, subjectCounts } from './daySummary.ts'
import { AttemptDetailPanel } from './detail/AttemptDetailPanel.tsx'

const AT = '2025-03-01T10:00:00Z'

const item = (id: string, more: Partial<AttemptHistoryItem> = {}): AttemptHistoryItem => ({
  id,
  createdAt: AT,
  subject: '数学',
  isCorrect: true,
  mode: 'formal',
  reviewCount: 0,
  hasVerification: false,
  question: { content: `题目${id}`, type: 'fill' },
  ...more,
})

const DETAIL: AttemptDetail = {
  questionId: 'q1',
  createdAt: AT,
  isCorrect: false,
  mode: 'formal',
  evidenceStatus: 'applied',
  question: { content: '哪一个最大？', type: 'choice', options: ['一', '二', '<i>三</i>', '四'], answer: 'B' },
  answer: ' a',
  reasoning: '',
  verification: '',
  reviewAttempts: [],
  misconceptionHits: [],
}

const NO_CLASSICS: ClassicsActivity = { items: [], totals: { translated: 0, reviewed: 0, avgAccuracy: null, beans: 0 } }
const NO_SENTENCES: SentenceActivity = {
  items: [],
  totals: { rounds: 0, pass: 0, fail: 0, unjudged: 0, passRate: 0, banked: 0, paid: 0 },
}

function answerDay(attempts: AttemptHistoryItem[]) {
  answer(attemptsApi, 'history', attempts)
  answer(attemptsApi, 'activeDays', [])
  answer(attemptsApi, 'detail', DETAIL)
  answer(classicsApi, 'activity', NO_CLASSICS)
  answer(sentenceApi, 'activity', NO_SENTENCES)
}

const shown = () => document.body.textContent

test('durations, subjects and the sums of a day', () => {
  expect([undefined, 0, -3, 59, 60, 125].map(formatAttemptDuration)).toEqual(['—', '—', '—', '59s', '1m', '2m5s'])
  const day = [
    item('1', { subject: '', isCorrect: null, correctnessScore: 0.9, elapsedSeconds: 50 }),
    item('2', { subject: '', isCorrect: false, correctnessScore: 0.9, durationSeconds: 10, elapsedSeconds: 999 }),
    item('3', { subject: '英语', passageId: 'p', reviewCount: 5 }),
    item('4', { reviewCount: 2 }),
  ]
  expect(subjectCounts(day).join(' ')).toBe('英语,1 数学,1 其他,2')
  expect(daySummary(day)).toEqual({
    total: 4,
    correct: 2,
    partial: 1,
    wrong: 2,
    rate: 50,
    review: 2,
    unreviewed: 2,
    readingCount: 1,
    seconds: 60,
    avg: 15,
  })
})

test('the filter narrows list and summary; a kept subject that the day lacks falls back', async () => {
  localStorage.setItem('vellora:sel:attemptHistory.subject', '"物理"')
  answerDay([
    item('1', { question: { content: '<p class="stem">若 x<0，a<b，c>d<br/></p>', type: 'fill' } }),
    item('2', { subject: '英语', passageId: 'p', sentenceIndex: 3 }),
  ])
  const { user } = await renderPage(<AttemptHistoryPage />)
  expect(localStorage.getItem('vellora:sel:attemptHistory.subject')).toBe('"all"')
  screen.getByText('若 x<0，a<b，c>d')
  await user.click(button('英语 1'))
  button('全部 2')
  screen.getByText('当日无需要审题的题目')
  expect(button(/逐句精读 第 3 句/).textContent).not.toContain('审题')
  expect(screen.queryByText('若 x<0，a<b，c>d')).toBeNull()
})

test('a matching question is named as on its card, in the row and in the working', async () => {
  const question = { content: '连一连', type: 'match' }
  answerDay([item('1', { question }), item('2')])
  answer(attemptsApi, 'detail', { ...DETAIL, question })
  const { user } = await renderPage(<AttemptHistoryPage />)
  await user.click(button(/连一连.*连线题/))
  await screen.findByRole('heading', { name: '连线题' })
  screen.getByText('填空')
})

test('another day closes the open row and keeps the list meanwhile; another child keeps nothing', async () => {
  answerDay([item('1')])
  const { user, chooseChild } = await renderPage(<AttemptHistoryPage />, { as: 'parent' })
  await user.click(button(/题目1/))
  await screen.findByText('学生答案')
  const history = answerLater(attemptsApi, 'history')
  await user.click(button('昨日'))
  screen.getByText('加载答题记录...')
  expect(button(/题目1/).ariaExpanded).toBe('false')
  await chooseChild(SIBLING)
  await flush()
  expect(shown()).not.toContain('题目1')
  await history.call(1).refuse('稍后再来')
  screen.getByText('稍后再来')
})

test('operators read through their own operations, without report and English records', async () => {
  answer(studentsAdminApi, 'attempts', [item('1')])
  answer(studentsAdminApi, 'attemptActiveDays', [])
  const detail = answer(studentsAdminApi, 'attemptDetail', DETAIL)
  const pupil = { _id: 's9', name: '周一', familyName: '周家', grade: 7 }
  const { user } = await renderPage(<AttemptHistoryPage mode="admin" adminStudent={pupil} embedded />, {
    as: 'operator',
  })
  expect(shown()).toContain('管理端查看 · 周一 · 周家 · 7 年级')
  await user.click(button(/题目1/))
  await screen.findByText('学生答案')
  expect(detail.calls).toEqual([['s9', '1']])
  expect(shown()).not.toContain('报错')
})

test('the English records fail and are read again by themselves', async () => {
  answerDay([])
  answer(classicsApi, 'activity', () => refuse('忙'))
  answer(sentenceApi, 'activity', {
    items: [
      {
        runNo: 1,
        stepNo: 2,
        at: AT,
        verdict: 'unjudged',
        text: 'I run.',
        req: 'odd',
        requirements: ['past'],
        faults: ['verb', 'x'],
      },
    ],
    totals: { ...NO_SENTENCES.totals, rounds: 1, unjudged: 1 },
  })
  const { user } = await renderPage(<AttemptHistoryPage />)
  await user.click(button(/I run/))
  for (const text of [
    '翻译记录没读出来：忙',
    '但有句子补全记录',
    '通过率 —',
    '＋odd',
    '一般过去时',
    '归因：谓语没用上、x',
  ]) {
    expect(shown()).toContain(text)
  }
  const sentence = { bookId: 'b', bookTitleZh: '书', chapterIndex: 1, sentenceIndex: 2, lastAt: AT, en: 'Hi.' }
  answer(classicsApi, 'activity', {
    ...NO_CLASSICS,
    items: [{ ...sentence, kinds: [], accuracy: 0, mine: null, rewarded: true }],
  })
  await user.click(button('重试'))
  expect((await screen.findByRole('button', { name: /未写译文/ })).textContent).toContain(
    '0 分本句已领过书 · 第 1 章 · 第 2 句',
  )
  expect(shown()).toContain('但有名著翻译与句子补全的记录')
})

const showDetail = (more: Partial<AttemptDetail>) =>
  renderPage(
    <AttemptDetailPanel
      data={{ ...DETAIL, ...more }}
      loading={false}
      error={null}
      onRetry={() => {}}
      reportStudentId="s1"
    />,
  )

const disputed = (correctAnswer: string) => ({
  answerDispute: {
    conflict: true,
    studentCorrect: false,
    questionAnswerWrong: true,
    evidenceSkipped: true,
    correctAnswer,
  },
})

test.each([
  [{}, 'A.一✗ 你的选择|B.二✓ 正确答案'],
  [{ answer: 'B' }, 'B.二✓ 正确答案'],
  [{ answer: '二', ...disputed('<b>C</b>') }, 'C.三✓ 正确答案'],
  [disputed('<div>A</div>'), 'A.一✓ 正确答案'],
  [disputed('<b>都不对</b>'), 'A.一✗ 你的选择'],
])('marked options of %j', async (more, marked) => {
  await showDetail(more)
  const lines = screen.getAllByRole('listitem').map(({ textContent }) => textContent)
  expect(lines.filter((line) => /[✓✗]/.test(line)).join('|')).toBe(marked)
})

const before = (ms: number) => Date.parse(AT) - ms
const dims = { recognition: 50, conditionCheck: 50, application: 50, coherence: 50 }

test.each<[string, Partial<AttemptDetail>, string[], string[]?]>([
  [
    'a bare record',
    {},
    ['已计分', '用时 — · 学习项 未关联', '答题思路 (0 字)(未填写)'],
    ['答题过程', '审题记录', '验算思路'],
  ],
  [
    'no snapshot',
    { question: undefined, ...disputed('C') },
    ['题目有误不计分', '本题答案已复核', '题目快照缺失'],
    ['学生答案', '报错'],
  ],
  [
    'pairs as the standard answer',
    { question: { content: '连一连', type: 'match', answer: [{ left: '1', right: 'b' }] as never } },
    ['正确答案: 1 → b'],
  ],
  [
    'both forms of changes',
    { answerChanges: ['甲', { v: '', t: before(12_000) }, { v: '乙', t: before(400) }] },
    ['答案变化轨迹(距提交):甲→(空)12s前→乙1s前'],
  ],
  [
    'drafts and waiting',
    {
      reasoningChanges: [
        { v: '字'.repeat(41), t: before(3000) },
        { v: '', t: before(0) },
      ],
      waitSeconds: 4,
      reasoningPromptShown: true,
    },
    [`#1 (3s前) ${'字'.repeat(40)}…#2 (1s前) (清空)`, '出题等待 4s · 提交前弹出过「思路为空」引导'],
  ],
  [
    'marks without key points',
    {
      reviewAttempts: [{ selectionText: '最大', text: '要比较' }],
      reviewEval: { reviewLevel: 'weak', sReview: 0.25, hPositive: 0.9, hNegative: 1.125 },
    },
    ['审题薄弱 · s_review 25% · 证据调节 h 0.9/1.13', '#1未评判选区: 「最大」要比较', '清单(0 条)'],
  ],
  [
    'a chat and a restricted analysis',
    {
      question: { content: '题', type: 'fill', analysis: '<p>开头</p>', copyright: { analysisTruncated: true } },
      chatMessages: [
        { role: 'student', content: '怎么做', at: AT },
        { role: 'pet', content: '先读题', at: AT },
      ],
    },
    ['题目解析(受限内容节选)开头该题来源为受限分级内容', '共 2 条(截至本题提交)孩子怎么做', 'AI先读题'],
  ],
  [
    'a corrected cause',
    {
      aiAnalysis: {
        errorAnalysis: {
          hasError: true,
          primaryErrorType: '甲',
          errorTypes: ['乙', '丙', '丁', '戊'],
          confidence: 0.5,
          arbitrated: { from: '甲', to: '丙' },
        },
      },
    },
    ['正确性 0%', '错误分析: 丙 (置信 0.50)乙丁✓ 已更正(原判:甲)'],
  ],
  ['a repeated question', { evidenceStatus: 'skipped' }, ['练习不计分'], ['追问后未计分']],
  [
    'an answer whose follow-up confirmed nothing',
    { evidenceStatus: 'skipped', aiAnalysis: { evidenceStatus: 'pending' } },
    ['追问后未计分'],
  ],
  [
    'score changes',
    {
      scoreImpact: { oldMasteryScore: 60, newMasteryScore: 60, masteryDelta: 0 },
      relatedDeltas: [{ knowledgeNodeId: 'node-12345678', name: '', delta: -2.5, oldScore: 10, newScore: 7.5 }],
      theoremDeltas: [
        {
          theoremId: 't',
          theoremName: '勾股定理',
          overallOld: 50,
          overallNew: 51,
          dimsOld: dims,
          dimsNew: { ...dims, application: 54.2 },
        },
      ],
    },
    ['60% → 60%+0', '关联知识点:12345678 -2.5', '勾股定理识别0条件判断0应用+4.2连贯推理0'],
    ['能力维度'],
  ],
])('the detail of %s', async (_, more, present, absent = []) => {
  await showDetail(more)
  for (const text of present) expect(shown()).toContain(text)
  for (const text of absent) expect(shown()).not.toContain(text)
})

test('a talk that was cut off is taken up again', async () => {
  answerDay([item('1')])
  answer(attemptsApi, 'detail', { ...DETAIL, evidenceStatus: 'pending' })
  const probe = answerLater(defectMiningApi, 'probe')
  answer(capabilityApi, 'tree', { dimensions: [] })
  const { user } = await renderPage(<AttemptHistoryPage />)
  await user.click(button(/题目1/))
  await user.click(button('去回答追问'))
  answer(attemptsApi, 'detail', DETAIL)
  await probe.reply({ round: 3, done: true, verdict: 'mastered', feedback: '这道题算数。' })
  await flush()
  screen.getByText('这道题算数。')
  screen.getByText('已计分')
})

test('whoever did a question wrong can practise its matter again from the record', async () => {
  answerDay([item('1')])
  answer(attemptsApi, 'detail', { ...DETAIL, curriculum: { reqId: 'r1', shortName: '有理数' } })
  const { user } = await renderPage(<AttemptHistoryPage />)
  await user.click(button(/题目1/))
  const { hash } = new URL(screen.getByRole<HTMLAnchorElement>('link', { name: '再练这一项' }).href)
  expect(decodeURIComponent(hash)).toBe('#/session?rscope={"scopeType":"req","reqId":"r1"}&name=有理数')
})

test('a window left open overnight shows the new day, unless another was picked', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-03-01T20:00:00+08:00') })
  onTestFinished(() => void vi.useRealTimers())
  answerDay([])
  const { user } = await renderPage(<AttemptHistoryPage />)
  const returnOn = async (day: string) => {
    vi.setSystemTime(new Date(`${day}T08:00:00+08:00`))
    await act(async () => void window.dispatchEvent(new Event('focus')))
  }
  await returnOn('2026-03-02')
  screen.getByText('2026-03-02 暂无作答记录')
  await user.click(button('昨日'))
  await returnOn('2026-03-03')
  screen.getByText('2026-03-01 暂无作答记录')
})
