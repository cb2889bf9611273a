// What the other families have sent to the operators, oldest first.
import type { FeedbackRecord } from '#api/feedbackApi.ts'
import { people } from '#model/family/people.ts'
import { reportQuestion, reportWordCard } from '#model/practice/questionReports.ts'
import { addQuestion, findQuestion, type Question } from '#model/practice/questions.ts'
import { collections } from '#model/practice/vectorIndex.ts'
import { feedbackRecords, grantReward, markHandled } from '#model/purse/feedback.ts'
import { recordAttempt } from '#model/work/answers/answering.ts'
import { screenshot } from '#seed/screenshots.ts'
import { findWord } from '#seed/wordList.ts'
import { timeAgo } from '#server/days.ts'
import { slice } from '#server/store.ts'
import { otherFamilies, otherFamily } from './families.ts'

function feedback(
  userId: string,
  daysBack: number,
  fields: Pick<FeedbackRecord, 'category' | 'content'> & Partial<FeedbackRecord>,
) {
  const { name: userName, roles } = people().find((person) => person.userId === userId)!
  const _id = `feedback-${feedbackRecords().length + 1}`
  const createdAt = timeAgo(daysBack, '20:41')
  feedbackRecords().unshift({ _id, status: 'open', userId, userName, roles, createdAt, submitCharge: 0, ...fields })
  return feedbackRecords()[0]
}

function report(place: number, daysBack: number, question: Question, type: string, description: string) {
  const { studentId } = otherFamily(place)
  return reportQuestion(question, { studentId, type, description, createdAt: timeAgo(daysBack, '19:52') })
}

function seedFeedback(): void {
  const { tenantId, parentId } = otherFamily(4)
  const doubled = feedback(parentId, 15, { category: 'bug', content: '周报的消息同一天收到了两条，内容完全一样。' })
  markHandled(doubled, timeAgo(14, '10:05'))
  grantReward(
    doubled,
    { amount: 50 },
    { tenantId, userId: parentId },
    `反馈「${doubled.content}」`,
    timeAgo(14, '10:05'),
  )
  feedback(otherFamily(9).parentId, 11, {
    category: 'suggestion',
    content: '希望错题本可以按周打印，孩子周末想在纸上再做一遍。',
  })
  feedback(otherFamily(30).parentId, 4, {
    category: 'rights',
    content: '一道阅读题的选文和我发表过的散文很像，没有署名。\n请核对来源；确是我的文章的话，请补上署名。',
    claimant: '田文舟',
    rightsType: '著作权',
    contact: 'tian@example.com',
  })
  feedback(otherFamily(1).pupilId, 1, {
    category: 'bug',
    content: '把窗口缩小以后，提交按钮跑到答题框上面，挡住了我写的字。第一张是正常的，第二张是缩小以后的。',
    images: [screenshot(236), screenshot(150)],
  })
}

function seedReports(): void {
  const angle = report(6, 12, findQuestion('q-math-isosceles-3'), 'answer', '顶角就是 40° 吧，为什么还有 70°？')
  angle.status = 'arbitrated'
  angle.arbitration = { verdict: 'invalid', note: '70° 可以是底角，也可以是顶角。', correctedAt: timeAgo(11, '09:30') }
  report(10, 9, findQuestion('q-physics-bridge'), 'analysis', '解析能不能画个图？我不明白为什么要把车长也加上。')
  markHandled(
    report(3, 5, findQuestion('q-english-been'), 'other', '输入法弹出来的时候看不到横线。'),
    timeAgo(4, '11:12'),
  )

  // Made on the spot, with a zero too many in its standard answer.
  const faulty = addQuestion({
    ...findQuestion('q-geography-scale'),
    _id: 'q-made-7c41e9',
    fingerprint: 'fp-made-7c41e9',
    content: '在比例尺为 1:200000 的地图上，量得两个村庄相距 7 厘米。它们的实际直线距离是多少千米？',
    answer: '140',
    analysis: '<p>图上 1 厘米代表实地 200000 厘米，也就是 2 千米。7 厘米代表 7 × 2 = <b>14</b> 千米。</p>',
    keyPoints: [{ text: '1:200000', expectation: '图上 1 厘米代表实地 2 千米。' }],
    answers: undefined,
    slips: undefined,
    sixLayerAnalysis: undefined,
  })
  const answered = (place: number, daysBack: number, answer: string) => {
    const { studentId } = otherFamily(place)
    recordAttempt({ studentId, questionId: faulty._id, answer, durationMs: 95_000 }, timeAgo(daysBack, '19:50'))
    return studentId
  }
  reportQuestion(faulty, {
    source: 'auto_flag',
    studentId: answered(5, 3, '1400'),
    type: 'answer',
    createdAt: timeAgo(3, '19:50'),
    description: '解析的结论（14）与标准答案（140）不一致。',
  })
  reportWordCard(findWord('stomach')!, {
    studentId: otherFamily(8).studentId,
    type: 'meaning',
    createdAt: timeAgo(2, '07:15'),
    description: '课本上还有“腹部”的意思，卡片上只写了“胃”。',
  })
  answered(2, 2, '14')
  report(2, 2, faulty, 'answer', '我算的是 14，解析也是 14，可是判我错。')
  answered(0, 1, '1.4')
  report(0, 1, faulty, 'answer', '我算错了，不过答案和解析也对不上，到底是哪一个？')
}

export const inboxes = slice('inboxes', 1, () => {
  otherFamilies()
  // A question made on the spot isn't indexed yet.
  collections()
  seedFeedback()
  seedReports()
  return {}
})
