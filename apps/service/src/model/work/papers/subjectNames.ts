// What teachers and families call the subjects.
import { SUBJECTS } from '#domain/subjects.ts'

const OTHER_NAMES: Partial<Record<string, string>> = {
  道德与法治: '道法',
  思想品德: '道法',
  政治: '道法',
  外语: '英语',
  语: '语文',
  数: '数学',
  英: '英语',
  物: '物理',
  化: '化学',
  生: '生物',
  史: '历史',
  地: '地理',
  政: '道法',
  科: '科学',
}

/** 科学家 (but not 科学家庭作业) and 科学记数法 are no subjects, and in 多数学生, 强化学习, 更好地理解 and 知道法律 none is named. */
const OTHER_WORDS =
  '家(?!庭)|(?<=科学)(?:[记计]数|计算器)|(?<=[多少]数学)[生校]|(?<=化学)习(?!题)|(?<=地理)解(?![答析])|(?<=道法)[律则]|(?<=历史)最[好高]'

/** As part of a pattern. */
export const SUBJECT_NAME = `(?:${[...SUBJECTS, '道德与法治', '思想品德', '政治', '外语'].join('|')})(?!${OTHER_WORDS})`

const NAMES = new RegExp(`${SUBJECT_NAME}|^[语数英物化生史地政科]$`, 'g')

/** The subjects that a text names, in its order. A text may also be the first character of one. */
export const subjectsIn = (text: string): string[] => [
  ...new Set(Array.from(text.matchAll(NAMES), ([name]) => OTHER_NAMES[name] ?? name)),
]
