import type { ChildAccountForm, StudentProfile, studentsApi } from '#api/studentsApi.ts'
import { entryOf } from '#domain/lookup.ts'
import { SCHOOL_STAGE_LABELS, stageOfGrade } from '#domain/school.ts'
import { isNumber } from '#domain/values.ts'
import { addPerson, findPerson, hashPassword, type Person, passwordFits } from '#model/family/people.ts'
import { accountOf, addPupil, childrenOf, findPupil, type Pupil, pupils } from '#model/family/pupils.ts'
import { attemptsOf, isWrong } from '#model/practice/attempts.ts'
import { lowerForNewYear } from '#model/practice/dimensions.ts'
import { lowerSkills } from '#model/practice/skills.ts'
import { removePupil } from '#model/work/removal.ts'
import { MAX_CHILDREN_PER_FAMILY, MIN_CHILD_PASSWORD_LENGTH } from '#page/family/childProfile.ts'
import {
  allocateSubjectMinutes,
  MAX_SUBJECT_MINUTES,
  PLAN_TIERS,
  planTotalMinutes,
  subjectMinutesForTier,
  sumOfMinutes,
} from '#page/plans/subjectPlan.ts'
import { schoolSubjects, subjectsAfterYear, textbooksAfter, usualTextbooks } from '#seed/schooling.ts'
import { answer, control } from '#server/answer.ts'
import { today } from '#server/days.ts'
import { badRequest, ServiceError } from '#server/errors.ts'
import { countOf } from '#server/sums.ts'

const UNIVERSITY_YEARS = 4

/** The profile as the page gets it: a pupil's own account holds the picture and the skin. */
function shown(pupil: Pupil) {
  const own = accountOf(pupil._id)
  return { ...pupil, avatar: own?.avatar ?? pupil.avatar, skin: own?.skin }
}

/** The time that the parent has shared out stays the same in all; subjects that begin now get their part of it. */
function shareWithNewSubjects(pupil: Pupil, before: Pupil): void {
  const { subjects = [] } = pupil
  const taught = subjects.flatMap(({ subject, enabled }) => (enabled === false ? [] : subject))
  for (const tier of PLAN_TIERS) {
    const minutes = subjectMinutesForTier(before, tier)
    const isGiven = before.subjects?.some((entry) => isNumber(entry[`${tier}Minutes`]))
    if (!isGiven || taught.every((subject) => subject in minutes)) continue
    const total = sumOfMinutes(minutes)
    const usual = total / Object.keys(minutes).length
    const weights = Object.fromEntries(taught.map((subject) => [subject, minutes[subject] ?? usual]))
    const shares = allocateSubjectMinutes(total, taught, weights, MAX_SUBJECT_MINUTES)
    pupil.subjects = pupil.subjects?.map((entry) => ({ ...entry, [`${tier}Minutes`]: shares[entry.subject] ?? 0 }))
  }
}

/** Subjects and textbooks follow the school year. */
function followSchooling(pupil: Pupil, before: Pupil): void {
  // Another school system leaves the year as it is.
  if (pupil.grade !== before.grade) pupil.gradeSince = today()
  pupil.subjects = subjectsAfterYear(pupil.subjects ?? [], before, pupil)
  shareWithNewSubjects(pupil, before)
  pupil.textbooks = textbooksAfter(before, pupil)
}

/** What parents decide here. Pets and what is bought with beans have ways of their own. */
const IS_PARENTS: Record<keyof StudentProfile, boolean> = {
  _id: false,
  name: false,
  stage: true,
  grade: true,
  academicSystem: true,
  province: true,
  textbookMode: true,
  textbooks: true,
  subjects: true,
  weekdayMinutes: true,
  holidayMinutes: true,
  weekdayStartTime: true,
  holidayStartTime: true,
  dailyStartTime: false,
  taskBreakMinutes: true,
  dailyLimitEnabled: true,
  dailyLimitMinutes: true,
  dailySpendLimitEnabled: true,
  dailySpendLimitCredits: true,
  petEnabled: false,
  avatar: false,
  avatarFrame: false,
  menuEffect: false,
  filterEffect: false,
  loadEffect: false,
  englishTreeUnlocked: false,
}

function parentsFieldsOf(sent: Partial<StudentProfile>): Partial<StudentProfile> {
  if (sent.stage !== undefined && !entryOf(SCHOOL_STAGE_LABELS, sent.stage)) throw badRequest('没有这个学段')
  const isSet = ([field, value]: [string, unknown]) => value !== undefined && entryOf(IS_PARENTS, field)
  return Object.fromEntries(Object.entries(sent).filter(isSet))
}

function addChild(parent: Person, { name, stage, ...fields }: Partial<StudentProfile>): Pupil {
  if (!name?.trim() || !stage) throw badRequest('请填写姓名和学段')
  if (childrenOf(parent).length >= MAX_CHILDREN_PER_FAMILY) throw badRequest('一个家庭最多创建 5 个孩子')
  const defaults = { academicSystem: 'six_three', province: '', petEnabled: true, grade: 1 } as const
  const child = addPupil({
    ...defaults,
    ...parentsFieldsOf({ ...fields, stage }),
    name: name.trim(),
    stage,
    tenantId: parent.tenantId,
  })
  child.subjects ??= schoolSubjects(child)
  child.textbooks ??= usualTextbooks(child)
  return child
}

function requirePassword(password = ''): string {
  if (password.length < MIN_CHILD_PASSWORD_LENGTH) throw badRequest('密码至少 8 位')
  return password
}

const addAccount = ({ _id: studentId, tenantId, name }: Pupil, password?: string): Person =>
  addPerson({ tenantId, roles: ['student'], account: name, name, password, studentId })

answer<typeof studentsApi.me>('GET /students/me', ({ person }) =>
  pupils()
    .filter(({ _id }) => _id === person.studentId)
    .map(shown),
)

answer<typeof studentsApi.bound>('GET /students/bound', ({ person }) => childrenOf(person).map(shown))

const FIELDS = {
  name: 'text',
  stage: 'text',
  grade: 'number',
  academicSystem: 'text',
  province: 'text',
  subjects: [{ weight: 'number', weekdayMinutes: 'number', holidayMinutes: 'number' }],
  weekdayMinutes: 'number',
  holidayMinutes: 'number',
  taskBreakMinutes: 'number',
  dailyLimitMinutes: 'number',
  dailySpendLimitCredits: 'number',
} as const

answer.parent<typeof studentsApi.create, Partial<StudentProfile>>('POST /students', FIELDS, ({ person, body }) =>
  shown(addChild(person, body)),
)

answer.parent<typeof studentsApi.createChildAccount, ChildAccountForm>(
  'POST /students/child-account',
  { name: 'text', password: 'text', grade: 'number', province: 'text' },
  ({ person, body: { password, guardianAgreement, ...fields } }) => {
    if (!guardianAgreement) throw badRequest('需要监护人同意')
    requirePassword(password)
    if (childrenOf(person).some(({ name }) => name === fields.name?.trim())) {
      throw new ServiceError(409, 'CHILD_NAME_TAKEN', '家里已经有一个同名的孩子，请换一个姓名')
    }
    if (findPerson(fields.name?.trim())) {
      throw new ServiceError(409, 'ACCOUNT_EXISTS', '已经有别家的孩子用这个姓名登录，请在后面加上小名或数字')
    }
    const child = addChild(person, fields)
    const { name, roles } = addAccount(child, password)
    return { profile: shown(child), account: { name, roles } }
  },
)

answer.parent<typeof studentsApi.resetChildPassword, { password?: string; parentPassword?: string }>(
  'POST /students/:id/password',
  ({ person, pupil, body }) => {
    if (!passwordFits(person, body.parentPassword)) throw badRequest('家长密码不正确')
    const password = requirePassword(body.password)
    const own = accountOf(pupil._id)
    if (own) own.passwordHash = hashPassword(password)
    // A profile alone has no sign-in yet.
    else addAccount(pupil, password)
  },
)

answer.parent<typeof studentsApi.update, Partial<StudentProfile>>('PUT /students/:id', FIELDS, ({ pupil, body }) => {
  const before = { ...pupil }
  Object.assign(pupil, parentsFieldsOf(body))
  const isMoved = (['stage', 'grade', 'academicSystem'] as const).some((field) => pupil[field] !== before[field])
  if (isMoved) followSchooling(pupil, before)
  return shown(pupil)
})

control<Partial<StudentProfile>>('PUT /pupils/:pupilId', ({ params, body }) =>
  Object.assign(findPupil(params.pupilId), body),
)

answer.parent<typeof studentsApi.advanceGrade>('POST /students/:id/advance-grade', ({ pupil }) => {
  const before = { ...pupil }
  if (pupil.stage === 'university') {
    if (pupil.grade >= UNIVERSITY_YEARS) throw badRequest('已经是最高年级')
    pupil.grade += 1
  } else {
    const stage = stageOfGrade(pupil.academicSystem ?? 'six_three', pupil.grade + 1)
    pupil.stage = stage ?? 'university'
    pupil.grade = stage ? pupil.grade + 1 : 1
  }
  followSchooling(pupil, before)
  lowerForNewYear(pupil._id)
  lowerSkills(pupil._id)
  return shown(pupil)
})

answer.parent<typeof studentsApi.remove>('DELETE /students/:id', ({ pupil }) => removePupil(pupil))

answer<typeof studentsApi.evaluateWeights, { tier?: string }>(
  'POST /students/:id/evaluate-weights',
  ({ pupil, body }) => {
    const total = planTotalMinutes(pupil, body.tier === 'holiday' ? 'holiday' : 'weekday')
    const subjects = (pupil.subjects ?? []).filter(({ enabled }) => enabled !== false).map(({ subject }) => subject)
    // One share for every subject, and up to one more for its wrong answers.
    const weights = subjects.map((subject) => {
      const attempts = attemptsOf(pupil._id, {}, subject)
      return [subject, 1 + countOf(attempts, isWrong) / (attempts.length || 1)]
    })
    const minutes = allocateSubjectMinutes(total, subjects, Object.fromEntries(weights), MAX_SUBJECT_MINUTES)
    return subjects.map((subject) => ({ subject, minutes: minutes[subject] }))
  },
)
