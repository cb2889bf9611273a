import type { FastifyRequest } from 'fastify'
import { badRequest, notFound, ServiceError } from '../errors.ts'
import { passwordFits } from '../people.ts'
import type { Area } from '../service.ts'

export interface Student {
  _id: string
  name: string
  stage: string
  grade: number
  academicSystem: string
  province: string
  petEnabled: boolean
  subjects?: { subject: string; enabled?: boolean; weight?: number }[]
  [more: string]: unknown
}

const subjects = ['语文', '数学', '英语', '物理', '生物', '历史', '地理', '道法']

const seedStudents = (): { students: Student[] } => ({
  students: [
    {
      _id: 's-xiaohe',
      name: '林小禾',
      stage: 'junior',
      grade: 8,
      academicSystem: 'six_three',
      province: 'zhejiang',
      petEnabled: true,
      textbookMode: 'auto',
      subjects: subjects.map((subject) => ({ subject, enabled: true, weight: 1 })),
      weekdayMinutes: 60,
      holidayMinutes: 120,
      weekdayStartTime: '18:30',
      holidayStartTime: '09:00',
      taskBreakMinutes: 5,
    },
    {
      _id: 's-xiaomiao',
      name: '苏小苗',
      stage: 'junior',
      grade: 8,
      academicSystem: 'six_three',
      province: 'zhejiang',
      petEnabled: true,
      textbookMode: 'auto',
      subjects: subjects.map((subject) => ({ subject, enabled: true, weight: 1 })),
    },
    {
      _id: 's-dahe',
      name: '林大禾',
      stage: 'university',
      grade: 1,
      academicSystem: 'six_three',
      province: 'zhejiang',
      petEnabled: true,
    },
  ],
})

/** The last school year of each stage. */
const lastGrades: Record<string, Record<string, number>> = {
  six_three: { primary: 6, junior: 9, senior: 12 },
  five_four: { primary: 5, junior: 9, senior: 12 },
}
const nextStage: Record<string, string> = { primary: 'junior', junior: 'senior', senior: 'university' }

const students: Area = ({ app, store, people, person }) => {
  const slice = store.slice('students', seedStudents)

  /** The profile as the page gets it: a pupil's own account holds the picture and the skin. */
  const shown = (student: Student) => {
    const own = people.all.find(({ studentId }) => studentId === student._id)
    return { ...student, avatar: own?.avatar ?? student.avatar, skin: own?.skin ?? student.skin }
  }

  /** The profile that a path names, for the pupil or a parent. */
  const ofPath = (request: FastifyRequest): Student => {
    const { id } = request.params as { id: string }
    const { studentId, children = [] } = person(request)
    const student = slice.students.find(({ _id }) => _id === id)
    if (!student) throw notFound('学生')
    if (id !== studentId && !children.includes(id)) throw new ServiceError(403, 'FORBIDDEN', '没有权限查看该学生')
    return student
  }

  const addStudent = (request: FastifyRequest, fields: Partial<Student>): Student => {
    const parent = person(request)
    if (!fields.name?.trim() || !fields.stage) throw badRequest('请填写姓名和学段')
    const student: Student = {
      academicSystem: 'six_three',
      province: '',
      petEnabled: true,
      grade: 1,
      ...fields,
      name: fields.name.trim(),
      stage: fields.stage,
      _id: `s-${Date.now().toString(36)}`,
    }
    slice.students.push(student)
    parent.children = [...(parent.children ?? []), student._id]
    store.touch()
    return student
  }

  app.get('/students/me', async (request) => {
    const { studentId } = person(request)
    return slice.students.filter((student) => student._id === studentId).map(shown)
  })

  app.get('/students/bound', async (request) => {
    const { children = [] } = person(request)
    return slice.students.filter((student) => children.includes(student._id)).map(shown)
  })

  app.post('/students', async (request) => shown(addStudent(request, request.body as Partial<Student>)))

  app.post('/students/child-account', async (request) => {
    const { password, guardianAgreement, ...fields } = (request.body ?? {}) as Partial<Student> & { password?: string }
    if (!guardianAgreement) throw badRequest('需要监护人同意')
    if (!password || password.length < 6) throw badRequest('密码至少 6 位')
    if (people.find(fields.name?.trim() ?? '')) throw new ServiceError(409, 'ACCOUNT_EXISTS', '该账号已被注册')
    const { tenantId } = person(request)
    const profile = addStudent(request, fields)
    const { name } = profile
    const account = people.add({
      tenantId,
      roles: ['student'],
      account: name,
      name,
      password,
      studentId: profile._id,
    })
    return { profile: shown(profile), account: { name, roles: account.roles } }
  })

  app.post('/students/:id/password', async (request) => {
    const student = ofPath(request)
    const { password, parentPassword } = (request.body ?? {}) as { password?: string; parentPassword?: string }
    if (!passwordFits(person(request), parentPassword)) throw badRequest('家长密码不正确')
    if (!password || password.length < 6) throw badRequest('密码至少 6 位')
    const own = people.all.find(({ studentId }) => studentId === student._id)
    if (!own) throw notFound('学生账号')
    people.setPassword(own, password)
    return {}
  })

  app.put('/students/:id', async (request) => {
    const student = ofPath(request)
    Object.assign(student, request.body, { _id: student._id })
    store.touch()
    return shown(student)
  })

  app.post('/students/:id/advance-grade', async (request) => {
    const student = ofPath(request)
    const last = lastGrades[student.academicSystem]?.[student.stage] ?? 4
    if (student.stage === 'university' && student.grade >= last) throw badRequest('已经是最高年级')
    student.stage = student.grade < last ? student.stage : nextStage[student.stage]!
    student.grade = student.stage === 'university' && student.grade >= 12 ? 1 : student.grade + 1
    store.touch()
    return shown(student)
  })

  app.delete('/students/:id', async (request) => {
    const student = ofPath(request)
    slice.students.splice(slice.students.indexOf(student), 1)
    for (const entry of people.all) entry.children = entry.children?.filter((id) => id !== student._id)
    const own = people.all.find(({ studentId }) => studentId === student._id)
    if (own) people.remove(own)
    store.touch()
    return {}
  })

  app.post('/students/:id/evaluate-weights', async (request) => {
    const student = ofPath(request)
    const { tier } = (request.body ?? {}) as { tier?: string }
    const minutes = Number(tier === 'holiday' ? student.holidayMinutes : student.weekdayMinutes) || 60
    const chosen = (student.subjects ?? []).filter(({ enabled }) => enabled !== false)
    const whole = chosen.reduce((sum, { weight = 1 }) => sum + weight, 0)
    return chosen.map(({ subject, weight = 1 }) => ({ subject, minutes: Math.round((minutes * weight) / whole) }))
  })
}

export default students
