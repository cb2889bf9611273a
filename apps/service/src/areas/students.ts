import type { Area } from '../service.ts'

export interface Student {
  _id: string
  name: string
  stage: string
  grade?: number
  academicSystem: string
  province: string
  petEnabled: boolean
}

const seedStudents = (): { students: Student[] } => ({
  students: [
    {
      _id: 's-xiaohe',
      name: '林小禾',
      stage: 'junior',
      grade: 8,
      academicSystem: 'six_three',
      province: '浙江',
      petEnabled: true,
    },
    {
      _id: 's-dahe',
      name: '林大禾',
      stage: 'university',
      academicSystem: 'six_three',
      province: '浙江',
      petEnabled: true,
    },
  ],
})

const students: Area = ({ app, store, person }) => {
  const { students } = store.slice('students', seedStudents)

  app.get('/students/me', async (request) => {
    const { studentId } = person(request)
    return students.filter((student) => student._id === studentId)
  })

  app.get('/students/bound', async (request) => {
    const { children = [] } = person(request)
    return students.filter((student) => children.includes(student._id))
  })
}

export default students
