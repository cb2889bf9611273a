import type { ChildAccountForm, StudentProfile, studentsApi } from '#api/studentsApi.ts'
import { stageOfGrade } from '#domain/school.ts'
import { addPerson, hashPassword, type Person, passwordFits, people, requireFreeAccount } from '#model/people.ts'
import { accountOf, addPupil, childrenOf, type Pupil, pupils } from '#model/pupils.ts'
import { sumOf } from '#model/sums.ts'
import { answer } from '#server/answer.ts'
import { badRequest, notFound } from '#server/errors.ts'

const UNIVERSITY_YEARS = 4

/** The profile as the page gets it: a pupil's own account holds the picture and the skin. */
function shown(pupil: Pupil) {
  const own = accountOf(pupil._id)
  return { ...pupil, avatar: own?.avatar ?? pupil.avatar, skin: own?.skin }
}

function addChild({ tenantId }: Person, { name, stage, ...fields }: Partial<StudentProfile>): Pupil {
  if (!name?.trim() || !stage) throw badRequest('请填写姓名和学段')
  const defaults = { academicSystem: 'six_three', province: '', petEnabled: true, grade: 1 } as const
  return addPupil({ ...defaults, ...fields, name: name.trim(), stage, tenantId })
}

function requirePassword(password = ''): string {
  if (password.length < 6) throw badRequest('密码至少 6 位')
  return password
}

answer<typeof studentsApi.me>('GET /students/me', ({ person }) =>
  pupils()
    .filter(({ _id }) => _id === person.studentId)
    .map(shown),
)

answer<typeof studentsApi.bound>('GET /students/bound', ({ person }) => childrenOf(person).map(shown))

answer.parent<typeof studentsApi.create, Partial<StudentProfile>>('POST /students', ({ person, body }) =>
  shown(addChild(person, body)),
)

answer.parent<typeof studentsApi.createChildAccount, ChildAccountForm>(
  'POST /students/child-account',
  ({ person, body: { password, guardianAgreement, ...fields } }) => {
    if (!guardianAgreement) throw badRequest('需要监护人同意')
    requirePassword(password)
    requireFreeAccount(fields.name?.trim())
    const child = addChild(person, fields)
    const { name, tenantId, _id: studentId } = child
    const { roles } = addPerson({ tenantId, roles: ['student'], account: name, name, password, studentId })
    return { profile: shown(child), account: { name, roles } }
  },
)

answer.parent<typeof studentsApi.resetChildPassword, { password?: string; parentPassword?: string }>(
  'POST /students/:id/password',
  ({ person, pupil, body }) => {
    if (!passwordFits(person, body.parentPassword)) throw badRequest('家长密码不正确')
    const own = accountOf(pupil._id)
    if (!own) throw notFound('学生账号')
    own.passwordHash = hashPassword(requirePassword(body.password))
  },
)

answer<typeof studentsApi.update, Partial<StudentProfile>>('PUT /students/:id', ({ pupil, body }) =>
  shown(Object.assign(pupil, body, { _id: pupil._id, tenantId: pupil.tenantId })),
)

answer<typeof studentsApi.advanceGrade>('POST /students/:id/advance-grade', ({ pupil }) => {
  if (pupil.stage === 'university') {
    if (pupil.grade >= UNIVERSITY_YEARS) throw badRequest('已经是最高年级')
    pupil.grade += 1
  } else {
    const stage = stageOfGrade(pupil.academicSystem ?? 'six_three', pupil.grade + 1)
    pupil.stage = stage ?? 'university'
    pupil.grade = stage ? pupil.grade + 1 : 1
  }
  return shown(pupil)
})

answer.parent<typeof studentsApi.remove>('DELETE /students/:id', ({ pupil }) => {
  const own = accountOf(pupil._id)
  if (own) people().splice(people().indexOf(own), 1)
  pupils().splice(pupils().indexOf(pupil), 1)
})

answer<typeof studentsApi.evaluateWeights, { tier?: string }>(
  'POST /students/:id/evaluate-weights',
  ({ pupil, body }) => {
    const minutes = (body.tier === 'holiday' ? pupil.holidayMinutes : pupil.weekdayMinutes) || 60
    const chosen = (pupil.subjects ?? []).filter(({ enabled }) => enabled !== false)
    const whole = sumOf(chosen, ({ weight = 1 }) => weight)
    return chosen.map(({ subject, weight = 1 }) => ({ subject, minutes: Math.round((minutes * weight) / whole) }))
  },
)
