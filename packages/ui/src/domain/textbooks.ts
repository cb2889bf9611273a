import { entryOf, type Table } from './lookup.ts'
import { PROVINCE_EDITIONS, type ProvinceEditions } from './provinceEditions.ts'
import { SCHOOL_STAGE_LABELS, type SchoolStage, type SchoolSystem } from './school.ts'

export { PROVINCE_EDITIONS, type ProvinceEditions }

/** A school system, stage, province or mode that a profile may lack. */
type Optional = string | null | undefined

interface TextbookEdition {
  code: string
  name: string
  publisher: string
}

export const TEXTBOOK_EDITIONS: readonly TextbookEdition[] = [
  { code: 'tongbian', name: '统编版', publisher: '人民教育出版社(教育部统一编写)' },
  { code: 'renjiao', name: '人教版', publisher: '人民教育出版社' },
  { code: 'beishida', name: '北师大版', publisher: '北京师范大学出版社' },
  { code: 'sujiao', name: '苏教版', publisher: '江苏凤凰教育出版社' },
  { code: 'huke', name: '沪科技', publisher: '上海科学技术出版社' },
  { code: 'waiyan', name: '外研版', publisher: '外语教学与研究出版社' },
  { code: 'yilin', name: '译林版', publisher: '译林出版社' },
  { code: 'zhejiao', name: '浙教版', publisher: '浙江教育出版社' },
  { code: 'qingdao', name: '青岛版', publisher: '青岛出版社' },
  { code: 'xishida', name: '西师大版', publisher: '西南大学出版社' },
  { code: 'jiaoke', name: '教科版', publisher: '教育科学出版社' },
  { code: 'luke', name: '鲁教版', publisher: '山东教育出版社' },
  { code: 'jinan', name: '济南版', publisher: '济南出版社' },
  { code: 'xiangjiao', name: '湘教版', publisher: '湖南教育出版社' },
  { code: 'zhongtu', name: '中图版', publisher: '中国地图出版社' },
  { code: 'renyin', name: '人音版', publisher: '人民音乐出版社' },
  { code: 'renmei', name: '人美版', publisher: '人民美术出版社' },
  { code: 'hujiaoyu', name: '沪教育', publisher: '上海教育出版社' },
  { code: 'huwaijiao', name: '沪外教', publisher: '上海外语教育出版社' },
  { code: 'huyuandong', name: '沪远东', publisher: '上海远东出版社' },
  { code: 'hukejiao', name: '沪科教', publisher: '上海科技教育出版社' },
  { code: 'huyin', name: '沪音乐', publisher: '上海音乐出版社' },
  { code: 'hushuhua', name: '沪书画', publisher: '上海书画出版社' },
  { code: 'zhonghuaditu', name: '中华地图', publisher: '中华地图学社' },
  { code: 'huadongshida', name: '华师大社', publisher: '华东师范大学出版社' },
  { code: 'jijiao', name: '冀教版', publisher: '河北教育出版社' },
  { code: 'jishao', name: '冀少版', publisher: '河北少年儿童出版社' },
  { code: 'jimei', name: '冀美版', publisher: '河北美术出版社' },
  { code: 'jiren', name: '冀人版', publisher: '河北人民出版社' },
  { code: 'beijing', name: '北京版', publisher: '北京出版社' },
  { code: 'suke', name: '苏科版', publisher: '江苏凤凰科学技术出版社' },
  { code: 'ejiao', name: '鄂教版', publisher: '湖北教育出版社' },
  { code: 'chongqing', name: '重庆大学版', publisher: '重庆大学出版社' },
  { code: 'fujian', name: '闽教版', publisher: '福建教育出版社' },
  { code: 'yuejiao', name: '粤教版', publisher: '广东教育出版社' },
  { code: 'xiangshao', name: '湘少版', publisher: '湖南少年儿童出版社' },
  { code: 'jieli', name: '接力版', publisher: '接力出版社' },
  { code: 'kepu', name: '科普版', publisher: '科学普及出版社' },
  { code: 'liaoshida', name: '辽师大版', publisher: '辽宁师范大学出版社' },
  { code: 'qinghua', name: '清华版', publisher: '清华大学出版社' },
  { code: 'shaanxilv', name: '陕西旅游版', publisher: '陕西旅游出版社' },
  { code: 'sichuanjiao', name: '四川教育版', publisher: '四川教育出版社' },
  { code: 'shankeke', name: '鲁科版', publisher: '山东科学技术出版社' },
  { code: 'renai', name: '仁爱版', publisher: '科学普及出版社（仁爱教育研究所）' },
  { code: 'guangmei', name: '桂美版', publisher: '广西美术出版社' },
  { code: 'xiangmei', name: '湘美版', publisher: '湖南美术出版社' },
  { code: 'suxiao', name: '苏少版', publisher: '江苏凤凰少年儿童出版社' },
  { code: 'jiangmei', name: '赣美版', publisher: '江西美术出版社' },
  { code: 'liaohai', name: '辽海版', publisher: '辽海出版社' },
  { code: 'lingnan', name: '岭南美版', publisher: '岭南美术出版社' },
  { code: 'shanmei', name: '鲁美版', publisher: '山东美术出版社' },
  { code: 'xiangwenyi', name: '湘文艺版', publisher: '湖南文艺出版社' },
  { code: 'guijiao', name: '桂教版', publisher: '广西教育出版社' },
  { code: 'daxiang', name: '大象版', publisher: '大象出版社' },
  { code: 'xiangke', name: '湘科版', publisher: '湖南科学技术出版社' },
  { code: 'wuhan', name: '武汉版', publisher: '武汉出版社' },
  { code: 'kexue', name: '科学版', publisher: '科学出版社' },
  { code: 'zheke', name: '浙科版', publisher: '浙江科学技术出版社' },
  { code: 'shanxijiao', name: '山西教育版', publisher: '山西教育出版社' },
  { code: 'shangwu', name: '商务版', publisher: '商务印书馆' },
  { code: 'dizhi', name: '地质版', publisher: '地质出版社' },
  { code: 'huazhongshida', name: '华中师大版', publisher: '华中师范大学出版社' },
  { code: 'guangshida', name: '广西师大版', publisher: '广西师范大学出版社' },
]

export const EDITION_NAMES: Readonly<Partial<Record<string, string>>> = Object.fromEntries(
  TEXTBOOK_EDITIONS.map(({ code, name }) => [code, name]),
)

export const EDITION_PUBLISHERS: Readonly<Partial<Record<string, string>>> = Object.fromEntries(
  TEXTBOOK_EDITIONS.map(({ code, publisher }) => [code, publisher]),
)

/** The edition that everybody uses in a unified subject. */
const UNIFIED = 'tongbian'

export const SUBJECT_DEFAULT_EDITIONS: Readonly<Partial<Record<string, readonly string[]>>> = {
  语文: [UNIFIED],
  历史: [UNIFIED],
  道法: [UNIFIED],
  数学: ['hujiaoyu'],
  英语: ['hujiaoyu', 'huwaijiao'],
  物理: ['huke'],
  化学: ['huke'],
  生物: ['hujiaoyu'],
  地理: ['zhonghuaditu'],
  科学: ['huke'],
  信息科技: ['huke'],
}

/** What a parent who chooses freely is offered. */
// biome-ignore format: a table
export const SUBJECT_EDITION_CHOICES: Readonly<Partial<Record<string, readonly string[]>>> = {
  数学: ['jijiao', 'renjiao', 'beijing', 'beishida', 'sujiao', 'qingdao', 'xishida', 'xiangjiao', 'huadongshida', 'suke', 'huke', 'zhejiao', 'luke', 'ejiao', 'hujiaoyu'],
  英语: ['jijiao', 'renjiao', 'beijing', 'beishida', 'chongqing', 'fujian', 'yuejiao', 'xiangshao', 'jiaoke', 'jieli', 'kepu', 'liaoshida', 'qinghua', 'xiangjiao', 'shaanxilv', 'hujiaoyu', 'sichuanjiao', 'waiyan', 'yilin', 'shankeke', 'renai', 'huwaijiao', 'luke'],
  科学: ['jiren', 'renjiao', 'daxiang', 'yuejiao', 'xiangke', 'sujiao', 'jiaoke', 'qingdao', 'huadongshida', 'hujiaoyu', 'wuhan', 'zhejiao'],
  物理: ['renjiao', 'beishida', 'suke', 'jiaoke', 'huke', 'shankeke', 'hukejiao', 'yuejiao'],
  化学: ['renjiao', 'beijing', 'kexue', 'renai', 'luke', 'hujiaoyu', 'shankeke', 'sujiao', 'huke'],
  生物: ['jishao', 'renjiao', 'beijing', 'beishida', 'jinan', 'sujiao', 'suke', 'shankeke', 'hukejiao', 'zheke', 'huke'],
  地理: ['renjiao', 'yuejiao', 'xiangjiao', 'renai', 'shanxijiao', 'shangwu', 'zhongtu', 'luke'],
  信息科技: ['renjiao', 'hukejiao', 'yuejiao', 'zhejiao', 'jiaoke', 'huadongshida'],
}

export const STAGE_EDITIONS: Readonly<
  Partial<Record<string, Readonly<Partial<Record<SchoolStage, readonly string[]>>>>>
> = {
  英语: { primary: ['hujiaoyu'], junior: ['hujiaoyu'], senior: ['huwaijiao'] },
}

export const SCHOOL_SYSTEM_DEFAULT_EDITION: Table<SchoolSystem, string> = { six_three: 'renjiao', five_four: 'huke' }

export const EDITION_PICK_HINTS: Table<SchoolSystem, string> = {
  six_three: '默认按学制选（版本以实际可选项为准）',
  five_four: '默认按学制选（版本以实际可选项为准）',
}

export function editionName(code: Optional): string {
  const key = code?.trim()
  if (!key) return ''
  return entryOf(EDITION_NAMES, key) ?? `未知版本（${key}）`
}

/** The name with the stages that the edition serves, unless it serves them all: 沪教育（小学·初中）. */
export function editionLabelWithStage(code: Optional, subject?: Optional, stage?: Optional): string {
  const name = editionName(code)
  const key = code?.trim() ?? ''
  if (!entryOf(EDITION_NAMES, key)) return name
  const served = Object.entries(entryOf(STAGE_EDITIONS, subject?.trim()) ?? {})
    .filter(([, editions]) => editions.includes(key))
    .map(([servedStage]) => SCHOOL_STAGE_LABELS[servedStage] ?? servedStage)
  if (!served.length || served.length > 2) return name
  const own = entryOf(SCHOOL_STAGE_LABELS, stage)
  return `${name}（${own && served.includes(own) ? own : served.join('·')}）`
}

export function defaultEditionsOfSubject(subject: Optional): readonly string[] {
  return entryOf(SUBJECT_DEFAULT_EDITIONS, subject?.trim()) ?? ['huke']
}

/** Whether everybody uses the one national edition, whatever the province. */
export function isUnifiedEditionSubject(subject: Optional): boolean {
  const editions = defaultEditionsOfSubject(subject)
  return editions.length === 1 && editions[0] === UNIFIED
}

/** The default where no province decides. */
export function defaultEdition(subject: Optional, system?: Optional, stage?: Optional): string | null {
  const editions = defaultEditionsOfSubject(subject)
  if (editions.length === 1) return editions[0]
  const ofStage = entryOf(entryOf(STAGE_EDITIONS, subject?.trim()) ?? {}, stage)?.find((code) =>
    editions.includes(code),
  )
  if (ofStage) return ofStage
  if (!system) return null
  const ofSystem = entryOf(SCHOOL_SYSTEM_DEFAULT_EDITION, system)
  return editions.find((code) => code === ofSystem) ?? editions[0] ?? null
}

export function findProvince(code: Optional): ProvinceEditions | null {
  return PROVINCE_EDITIONS.find((row) => row.province === code) ?? null
}

export function provinceName(code: Optional): string {
  return findProvince(code)?.name ?? code ?? ''
}

export function provinceEditions(subject: Optional, province: Optional): readonly string[] {
  return entryOf(findProvince(province)?.subjects ?? {}, subject?.trim()) ?? []
}

export function provinceDefaultEdition(subject: Optional, province: Optional, stage?: Optional): string | null {
  const ofStages = entryOf(findProvince(province)?.subjectsByStage ?? {}, subject?.trim())
  return entryOf(ofStages ?? {}, stage)?.[0] ?? provinceEditions(subject, province)[0] ?? null
}

/** The editions offered for a subject. */
export function editionChoices(subject: Optional, province?: Optional, mode?: Optional): readonly string[] {
  if (isUnifiedEditionSubject(subject)) return [UNIFIED]
  const ofProvince = provinceEditions(subject, province)
  if (ofProvince.length) return ofProvince
  const defaults = defaultEditionsOfSubject(subject)
  if (mode !== 'custom') return defaults
  return [...new Set([...(entryOf(SUBJECT_EDITION_CHOICES, subject?.trim()) ?? []), ...defaults])]
}

/** The edition preselected for a subject. */
export function resolveDefaultEdition(
  subject: Optional,
  system?: Optional,
  province?: Optional,
  stage?: Optional,
): string | null {
  if (isUnifiedEditionSubject(subject)) return UNIFIED
  return provinceDefaultEdition(subject, province, stage) ?? defaultEdition(subject, system, stage)
}

/** The distinct editions that the rows hold for a subject, those of the province first. */
export function editionOptions(
  rows: readonly { subject?: string | null; version?: string | null }[],
  subject: Optional,
  province?: Optional,
): string[] {
  const wanted = subject?.trim()
  if (!wanted) return []
  const versions = rows.filter((row) => row.subject?.trim() === wanted).map((row) => row.version?.trim() ?? '')
  const options = [...new Set(versions)].filter(Boolean)
  if (!province) return options
  const choices = editionChoices(wanted, province)
  return [...options.filter((code) => choices.includes(code)), ...options.filter((code) => !choices.includes(code))]
}

export interface EditionGroup {
  group: 'senior' | null
  options: string[]
}

/** Senior-only editions stand apart where others serve compulsory school (`yijiao`), so that one of each can be chosen. */
export function groupEditionOptions(
  options: readonly string[],
  stagesOf: (code: string) => readonly string[],
): EditionGroup[] {
  const isSeniorOnly = (code: string) => stagesOf(code).length === 1 && stagesOf(code)[0] === 'senior'
  const senior = options.filter(isSeniorOnly)
  const general = options.filter((code) => !isSeniorOnly(code))
  if (!senior.length || !general.some((code) => stagesOf(code).includes('yijiao'))) {
    return [{ group: null, options: [...options] }]
  }
  return [
    { group: null, options: general },
    { group: 'senior', options: senior },
  ]
}
