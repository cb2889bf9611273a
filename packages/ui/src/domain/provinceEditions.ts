import type { SchoolStage } from './school.ts'
import { cellsOf } from './texts.ts'

export interface ProvinceEditions {
  province: string
  name: string
  /** The editions in use by subject, the province's default first. Unified subjects need no entry. */
  subjects: Readonly<Partial<Record<string, readonly string[]>>>
  /** Where the default depends on the stage. */
  subjectsByStage?: Readonly<Partial<Record<string, Readonly<Partial<Record<SchoolStage, readonly string[]>>>>>>
}

const SUBJECTS = ['数学', '英语', '物理', '化学', '生物', '地理', '科学', '信息科技']

/** A line a province: its editions of each subject, in the order above. */
const PROVINCES = `
  beijing 北京 | renjiao beijing beishida | renjiao beijing waiyan beishida | renjiao beishida jiaoke | renjiao beijing shankeke | renjiao beijing | zhongtu renjiao | renjiao jiaoke
  tianjin 天津 | renjiao | renjiao waiyan | renjiao | renjiao | renjiao | renjiao zhongtu | jiaoke renjiao
  hebei 河北 | jijiao renjiao | jijiao renjiao | renjiao | renjiao kexue | jishao renjiao | renjiao xiangjiao shangwu | jiren jiaoke
  shanxi 山西 | renjiao beishida sujiao huadongshida | renjiao waiyan | renjiao suke | renjiao | renjiao sujiao | shanxijiao renjiao | jiaoke sujiao
  neimenggu 内蒙古 | renjiao beishida | renjiao waiyan | renjiao | renjiao | renjiao | renjiao | jiaoke sujiao
  liaoning 辽宁 | beishida renjiao | waiyan liaoshida renjiao | renjiao beishida jiaoke | renjiao | renjiao beishida | renjiao xiangjiao | jiaoke
  jilin 吉林 | renjiao beishida huadongshida | waiyan renjiao | renjiao | renjiao | renjiao | renjiao | jiaoke sujiao
  heilongjiang 黑龙江 | renjiao beishida | renjiao waiyan | renjiao jiaoke | renjiao | renjiao | renjiao | jiaoke
  shanghai 上海 | hujiaoyu | hujiaoyu huwaijiao | huke | hujiaoyu huke | hujiaoyu huke | zhonghuaditu | hujiaoyu
  jiangsu 江苏 | sujiao suke | yilin | suke renjiao | hujiaoyu sujiao | suke sujiao renjiao | renjiao xiangjiao | sujiao jiaoke
  zhejiang 浙江 | renjiao beishida zhejiao | renjiao waiyan | renjiao | renjiao sujiao | zheke | xiangjiao renjiao | jiaoke zhejiao huadongshida | zhejiao
  anhui 安徽 | renjiao sujiao beishida huke | renjiao yilin waiyan | huke renjiao | renjiao hujiaoyu shankeke | renjiao sujiao beishida | renjiao xiangjiao shangwu | jiaoke sujiao
  fujian 福建 | renjiao sujiao beishida huadongshida | fujian renjiao waiyan renai | renjiao huke jiaoke shankeke | renjiao hujiaoyu shankeke | renjiao beishida sujiao | xiangjiao renjiao | jiaoke sujiao
  jiangxi 江西 | renjiao beishida | renjiao waiyan beishida yilin | renjiao huke | renjiao | renjiao beishida | renjiao xiangjiao | jiaoke
  shandong 山东 | qingdao renjiao luke beishida | waiyan renjiao luke | renjiao jiaoke shankeke | renjiao luke shankeke | renjiao jinan shankeke | renjiao xiangjiao luke | qingdao
  henan 河南 | renjiao beishida sujiao huadongshida | renjiao kepu waiyan renai | renjiao huke beishida | renjiao kexue | renjiao sujiao beishida jishao | renjiao xiangjiao shangwu | daxiang jiaoke
  hubei 湖北 | renjiao beishida | renjiao waiyan | renjiao beishida | renjiao | renjiao beishida | renjiao xiangjiao | jiaoke wuhan
  hunan 湖南 | renjiao beishida sujiao xiangjiao | xiangshao renjiao waiyan renai yilin | renjiao jiaoke beishida | renjiao kexue renai | renjiao sujiao beishida | xiangjiao renjiao | xiangke jiaoke
  guangdong 广东 | renjiao beishida | renjiao jiaoke hujiaoyu yuejiao waiyan | renjiao yuejiao | renjiao kexue | renjiao beishida | renjiao xiangjiao yuejiao | jiaoke yuejiao | yuejiao
  guangxi 广西 | renjiao sujiao beishida xiangjiao | renjiao waiyan jieli | renjiao jiaoke | renjiao kexue | renjiao beishida | renjiao xiangjiao shangwu | jiaoke
  hainan 海南 | renjiao sujiao huadongshida | renjiao waiyan | renjiao huke | renjiao | renjiao sujiao | renjiao xiangjiao | jiaoke
  chongqing 重庆 | xishida renjiao beishida huadongshida | renjiao chongqing waiyan renai | renjiao huke jiaoke | renjiao | renjiao beishida | renjiao xiangjiao | jiaoke sujiao
  sichuan 四川 | beishida xishida renjiao huadongshida | waiyan renjiao sichuanjiao renai | renjiao jiaoke | renjiao | renjiao beishida jinan | renjiao xiangjiao | jiaoke
  guizhou 贵州 | renjiao beishida sujiao huadongshida | renjiao waiyan | renjiao huke | renjiao | renjiao beishida | renjiao xiangjiao | jiaoke
  yunnan 云南 | renjiao xishida beishida | renjiao waiyan | renjiao jiaoke | renjiao | renjiao beishida | renjiao xiangjiao shangwu | jiaoke sujiao
  xizang 西藏 | renjiao | renjiao | renjiao | renjiao | renjiao | renjiao | jiaoke
  shaanxi 陕西 | beishida renjiao | shaanxilv renjiao waiyan beishida yilin | renjiao beishida suke | renjiao | renjiao sujiao jinan | renjiao xiangjiao zhongtu | jiaoke sujiao
  gansu 甘肃 | renjiao beishida | renjiao waiyan | renjiao beishida | renjiao | renjiao | renjiao xiangjiao | jiaoke
  qinghai 青海 | renjiao beishida | renjiao waiyan | renjiao | renjiao | renjiao | renjiao | jiaoke
  ningxia 宁夏 | beishida renjiao | renjiao waiyan | renjiao | renjiao | renjiao | renjiao xiangjiao | jiaoke
  xinjiang 新疆 | renjiao beishida | renjiao waiyan | renjiao | renjiao | renjiao | renjiao | jiaoke
  xianggang 香港 | renjiao | renjiao | renjiao | renjiao | renjiao | renjiao | jiaoke
  aomen 澳门 | renjiao | renjiao | renjiao | renjiao | renjiao | renjiao | jiaoke
  taiwan 台湾 | renjiao | renjiao | renjiao | renjiao | renjiao | renjiao | jiaoke
`

const STAGES = ['primary', 'junior', 'senior']

/** A line for each subject whose default depends on the stage: the editions of the three stages. */
const STAGES_APART = `
  beijing 英语 | renjiao beijing waiyan | renjiao waiyan beishida | waiyan beishida renjiao
  hebei 数学 | jijiao renjiao | jijiao renjiao | renjiao
  hebei 英语 | jijiao renjiao | jijiao renjiao | renjiao
  hebei 生物 | | jishao renjiao | renjiao
  shanxi 地理 | | shanxijiao renjiao | renjiao
  liaoning 数学 | beishida renjiao | renjiao beishida | renjiao
  liaoning 英语 | waiyan liaoshida renjiao | waiyan renjiao | renjiao waiyan
  jilin 英语 | waiyan renjiao | renjiao waiyan | renjiao waiyan
  shanghai 英语 | hujiaoyu | hujiaoyu | huwaijiao
  shanghai 化学 | | hujiaoyu | huke
  shanghai 生物 | | hujiaoyu | huke
  jiangsu 数学 | sujiao | suke | sujiao
  jiangsu 物理 | | suke | renjiao
  jiangsu 化学 | | hujiaoyu | sujiao
  jiangsu 生物 | | suke sujiao | renjiao sujiao
  zhejiang 数学 | renjiao beishida | zhejiao | renjiao
  zhejiang 科学 | jiaoke | zhejiao huadongshida
  anhui 数学 | renjiao sujiao beishida | huke renjiao | renjiao beishida
  anhui 英语 | renjiao yilin waiyan | renjiao waiyan yilin | waiyan renjiao yilin
  anhui 物理 | | huke renjiao | renjiao
  fujian 英语 | fujian renjiao waiyan | renai renjiao waiyan | waiyan renjiao
  fujian 地理 | | xiangjiao renjiao | renjiao xiangjiao
  shandong 数学 | qingdao renjiao | renjiao luke qingdao beishida | renjiao
  shandong 英语 | waiyan renjiao | renjiao waiyan luke | waiyan renjiao
  shandong 化学 | | renjiao luke | shankeke renjiao
  hunan 英语 | xiangshao renjiao waiyan | renjiao renai waiyan | renjiao yilin
  hainan 英语 | renjiao waiyan | renjiao waiyan | waiyan renjiao
  chongqing 数学 | xishida renjiao beishida | renjiao huadongshida beishida | renjiao
  chongqing 英语 | renjiao chongqing waiyan | renjiao waiyan renai | waiyan renjiao chongqing
  sichuan 数学 | beishida xishida renjiao | beishida huadongshida renjiao | renjiao beishida
  sichuan 英语 | waiyan renjiao sichuanjiao | renjiao waiyan renai | waiyan renjiao
  shaanxi 英语 | shaanxilv renjiao waiyan | renjiao waiyan | beishida waiyan yilin
  gansu 数学 | renjiao beishida | beishida renjiao | renjiao
  ningxia 数学 | beishida renjiao | beishida renjiao | renjiao
  ningxia 英语 | renjiao | renjiao waiyan | waiyan renjiao
`

const editionsBy = (columns: string[], cells: string[]): Record<string, string[]> =>
  Object.fromEntries(cells.flatMap((cell, at) => (cell ? [[columns[at], cell.split(' ')]] : [])))

const APART = cellsOf(STAGES_APART)

/** Which textbook editions the provinces use. Only pages that choose textbooks need this table. */
export const PROVINCE_EDITIONS: readonly ProvinceEditions[] = cellsOf(PROVINCES).map(([key, ...cells]) => {
  const [province, name] = key.split(' ')
  const apart = APART.filter(([place]) => place.startsWith(`${province} `))
  const subjectsByStage = Object.fromEntries(
    apart.map(([place, ...ofStages]) => [place.split(' ')[1], editionsBy(STAGES, ofStages)]),
  )
  return { province, name, subjects: editionsBy(SUBJECTS, cells), subjectsByStage }
})
