import { stageOfGrade } from '#domain/school.ts'
import { bookCredits, REGISTER_BONUS } from '#model/family/credits.ts'
import { people } from '#model/family/people.ts'
import { pupils, withYear } from '#model/family/pupils.ts'
import { bankRecords } from '#model/practice/bankRecords.ts'
import { recordAttempt } from '#model/work/answers/answering.ts'
import { QUESTIONS } from '#seed/questionBank.ts'
import { timeAgo } from '#server/days.ts'
import { dice } from '#server/random.ts'
import { slice } from '#server/store.ts'
import { history } from './history.ts'

/** One child a family, the newest family first. */
const CHILDREN =
  `王子涵 李一诺 张浩然 刘欣怡 杨宇轩 黄梓萱 赵思远 吴雨桐 徐嘉树 孙若曦 马天佑 朱可馨 胡景行 郭语嫣 何沐阳 高诗琪 罗俊杰 郑清欢
  梁博文 谢安然 宋明哲 唐悦心 许乐天 韩书瑶 冯子墨 邓晓棠 曹睿泽 彭静宜 曾皓轩 肖婉清 田亦辰 董佳宁 袁启航 潘芷晴 于承志 蒋念慈
  蔡星河 余思齐 杜知夏 叶文昊 程雨薇 魏远山 吕梦琪 丁一鸣 任嘉禾 沈听澜 姚立恒 卢心悦 姜致远 崔晨曦 钟灵秀 谭向阳`.split(
    /\s+/,
  )

/** By their place in the list. Only the first few families practise, so that the service still starts at once. */
const PRACTISING = 20
const WITHOUT_ACCOUNT = 7
const PUPIL_DISABLED = 23
const FAMILIES_DISABLED = [26, 41]

/** The ids of the family at this place. */
export const otherFamily = (place: number) => ({
  tenantId: `t-other-${place}`,
  studentId: `s-other-${place}`,
  parentId: `u-other-parent-${place}`,
  pupilId: `u-other-pupil-${place}`,
})

/** The families beside those that one signs in as; their accounts have no password. */
export const otherFamilies = slice('otherFamilies', 1, () => {
  history()
  // The bank's first entries count what was answered and made before.
  bankRecords()
  const roll = dice(52)
  const questions = QUESTIONS.filter(({ slips, stage }) => slips && stage === 'junior')
  for (const [place, name] of CHILDREN.entries()) {
    const { tenantId, studentId, parentId, pupilId } = otherFamily(place)
    const age = 16 + place * 7 + roll.whole(0, 5)
    const createdAt = timeAgo(age, `${roll.whole(10, 21)}:${roll.whole(10, 59)}`)
    const disabled = FAMILIES_DISABLED.includes(place)
    const member = { tenantId, createdAt, passwordHash: '', disabled }
    const phone = `156${roll.whole(1000, 9999)}${7000 + place * 37}`
    const parent = name[0] + (place % 3 ? '妈妈' : '爸爸')
    people().push({ ...member, userId: parentId, roles: ['parent'], account: phone, phone, name: parent })
    if (place !== WITHOUT_ACCOUNT) {
      const own = {
        userId: pupilId,
        account: studentId,
        name,
        studentId,
        disabled: disabled || place === PUPIL_DISABLED,
      }
      people().push({ ...member, ...own, roles: ['student'] })
    }
    const grade = place < PRACTISING ? roll.whole(7, 9) : roll.whole(3, 12)
    pupils().push(withYear({ _id: studentId, tenantId, name, grade, stage: stageOfGrade('six_three', grade)! }))
    bookCredits({ tenantId, type: 'reward', scene: 'register_bonus', amount: REGISTER_BONUS, at: createdAt })
    if (place >= PRACTISING || place === WITHOUT_ACCOUNT) continue

    for (const daysBack of [roll.whole(4, Math.min(age - 1, 60)), place % 4]) {
      const end = Date.parse(timeAgo(daysBack, `${roll.whole(18, 20)}:${roll.whole(10, 59)}`))
      for (let left = roll.whole(1, 4); left >= 0; left--) {
        const { _id: questionId, answer, slips } = roll.pick(questions)
        const given = { answer: roll.chance(0.7) ? answer : slips![0][0], durationMs: roll.whole(90, 230) * 1000 }
        recordAttempt({ studentId, questionId, ...given }, new Date(end - left * 240_000).toISOString())
      }
    }
  }
  return {}
})
