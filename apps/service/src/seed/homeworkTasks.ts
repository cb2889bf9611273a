/*
 * Expands a compact table of rows into homework tasks whose dates count back from today, so the
 * list looks current whenever it is seeded.
 */
import type { HomeworkTask } from '#api/homeworkTasksApi.ts'
import { dayAgo } from '#server/days.ts'

/**
 * An empty subject is allowed, as for the ruler and protractor to bring, which belong to no
 * lesson.
 */
type Line = [daysAgo: number, isDone: boolean, subject: string, content: string, detail?: string]

/**
 * A row's position becomes its id, so a row put in the middle renumbers those after it; add new
 * ones at the end if ids must stay.
 */
const LINES: Line[] = [
  [0, true, '语文', '背诵《三峡》全文', '家长签字'],
  [0, false, '语文', '预习《答谢中书书》，给生字注音'],
  [0, false, '数学', '练习册 P32-33 第 1-8 题', '明天交'],
  [0, true, '英语', '听读 Unit 3 课文两遍'],
  [0, false, '物理', '完成「测量平均速度」实验报告'],
  [0, false, '历史', '整理鸦片战争的时间线'],
  [0, false, '', '带一把直尺和一个量角器'],
  [1, true, '数学', '订正单元卷的错题', '写出错因'],
  [1, true, '英语', '抄写 Unit 3 单词，每个两遍'],
  [1, false, '地理', '在空白地图上标出长江流经的省区'],
  [2, true, '数学', '课本 P28 习题第 3、5、6 题'],
  [2, true, '语文', '读《昆虫记》两章，摘抄三句'],
  [9, false, '语文', '完成《记承天寺夜游》阅读练习'],
  [9, true, '生物', '画出鸟类的呼吸过程示意图'],
]

/**
 * `doneBy` is filled only for finished tasks, so the two never disagree. Dates are worked out on
 * each call: 9 becomes the day nine days before it.
 */
export const seedHomeworkTasks = (): HomeworkTask[] =>
  LINES.map(([daysAgo, done, subject, content, detail], at) => ({
    id: `homework-task-${at + 1}`,
    dateKey: dayAgo(daysAgo),
    subject,
    content,
    detail,
    done,
    doneBy: done ? 'manual' : undefined,
  }))
