import { CLASSICS_BOOKS } from '#domain/books.ts'
import { earnBeans } from '#model/purse/beans.ts'
import { allTranslations, allWrittenSentences } from '#model/work/english/englishDays.ts'
import { PRACTISED_PUPIL as studentId } from '#seed/people.ts'
import { dated, timeAgo, today } from '#server/days.ts'
import { slice } from '#server/store.ts'

const yesterday = (clock: string) => ({ studentId, ...dated(timeAgo(1, clock)) })
const earned = (beans: number, scene: string, note: string, clock: string) =>
  earnBeans(studentId, beans, scene, { note, at: timeAgo(1, clock) })

/** Yesterday evening the practised pupil began a classic, and then tried the sentence machine. */
slice('englishDays', 1, () => {
  const [{ id: bookId, titleZh: bookTitleZh }] = CLASSICS_BOOKS
  const chapter = { bookId, bookTitleZh, chapterIndex: 1, chapterTitleZh: '旋风' }
  allTranslations().push(
    {
      ...yesterday('20:46'),
      ...chapter,
      sentenceIndex: 1,
      kinds: ['translate', 'review'],
      en: "Dorothy lived in the midst of the great Kansas prairies, with Uncle Henry, who was a farmer, and Aunt Em, who was the farmer's wife.",
      zh: '多萝西和亨利叔叔、爱姆婶婶住在堪萨斯大草原的中部，叔叔是个农夫，婶婶是农夫的妻子。',
      mine: '多萝西和当农夫的亨利叔叔，还有他的妻子爱姆婶婶，住在伟大的堪萨斯草原中间。',
      accuracy: 86,
      verdict: 'good',
      awardedToday: earned(1, 'classics', '名著翻译', '20:46'),
      rewarded: true,
      summary: '两个 who 从句都译对了，三个人的关系很清楚。',
      issues: [{ quote: '伟大的', problem: 'great 在这里说的是草原很大。', better: '辽阔的堪萨斯草原' }],
      knowledgeHtml: '<p><b>in the midst of</b>：在……当中，比 in the middle of 更有书面色彩。</p>',
    },
    {
      ...yesterday('20:51'),
      ...chapter,
      sentenceIndex: 2,
      kinds: ['translate'],
      en: 'Their house was small, for the lumber to build it had to be carried by wagon many miles.',
      zh: '他们的房子很小，因为盖房子的木料得用马车从很远的地方运来。',
      mine: '他们的房子很小，因为木头要用马车运很远。',
      accuracy: null,
    },
  )
  allWrittenSentences().push(
    {
      ...yesterday('21:02'),
      runNo: 1,
      stepNo: 1,
      verb: 'buy',
      nominalBeans: 1,
      runDelta: 1,
      bankedAfter: 1,
      text: 'I buy a storybook every month.',
      verdict: 'pass',
      reasons: ['主语是 I，buy 作谓语，句子通顺。'],
    },
    {
      ...yesterday('21:04'),
      runNo: 1,
      stepNo: 2,
      verb: 'buy',
      req: 'past',
      requirements: ['past'],
      runDelta: -1,
      bankedAfter: 0,
      text: 'My mother buys some apples yesterday.',
      verdict: 'fail',
      reasons: ['yesterday 说的是过去的事，buy 要用过去式 bought。'],
      faults: ['req'],
    },
    {
      ...yesterday('21:07'),
      runNo: 2,
      stepNo: 1,
      verb: 'swim',
      nominalBeans: 1,
      runDelta: 1,
      bankedAfter: 1,
      text: 'We swim in the lake in summer.',
      verdict: 'pass',
      reasons: ['主语和谓语都有，地点和时间也放对了位置。'],
      paid: earned(1, 'sentence', '句子补全', '21:08'),
    },
  )
  return { seededOn: today() }
})
