// Science of years 7 to 9 teaches together what physics, chemistry, biology and geography teach apart, and asks what they ask.
import { cellsOf } from '#domain/texts.ts'
import { type CauseFamily, familyOf } from '../causeFamilies.ts'
import { type Asked, addPattern, PATTERNS, type Pattern } from './pattern.ts'

/** A requirement of science in each line, and those of the other subjects that hold its matter. */
const SOURCES = `
密度 | 物理 密度；物理 质量；物理 用托盘天平测质量；物理 测密度
物理性质与化学性质 | 物理 物质的物理属性；化学 物质的性质；化学 物理变化与化学变化
空气与氧气 | 化学 空气的组成；化学 氧气的性质与用途；化学 制取氧气的操作；化学 氧气的制取与性质
水的组成与性质 | 化学 水的组成；化学 水的净化；化学 探究水的组成；化学 电解水实验的操作
金属的性质与防锈 | 化学 金属材料；化学 金属的化学性质；化学 金属的锈蚀与保护；化学 铁的冶炼
酸、碱、盐 | 化学 常见的酸；化学 常见的碱；化学 中和反应与酸碱度；化学 常见的盐与化肥；化学 检验溶液的酸碱性
元素与化学式 | 化学 物质由元素组成；化学 元素与元素符号；化学 元素周期表；化学 化学式与化合价；化学 根据化学式的计算
分子、原子和离子 | 物理 分子与原子；物理 分子热运动；化学 分子的性质；化学 原子的结构；化学 离子
物质的类别 | 化学 纯净物与混合物；化学 化合物的类别
物态变化 | 物理 物质的三态；物理 温度与温度计；物理 物态变化；物理 用温度计测温度；物理 水的沸腾
溶解度与溶液的配制 | 化学 溶液的形成；化学 饱和溶液；化学 溶解度；化学 溶质的质量分数；化学 配制溶液的技能；化学 配制氯化钠溶液
化学反应与燃烧 | 化学 化学变化中的能量；化学 化合反应与分解反应；化学 置换反应；化学 复分解反应；化学 燃烧与灭火；化学 燃料的充分利用
质量守恒与化学方程式 | 化学 质量守恒定律；化学 化学方程式及其计算
运动和力 | 物理 机械运动；物理 速度；物理 力及其作用效果；物理 摩擦的利用与防止；物理 二力平衡与合成；物理 牛顿第一定律；物理 滑动摩擦力
压强与浮力 | 物理 压强；物理 液体压强；物理 液体压强与大气压；物理 浮力；物理 浮力的大小
电路与欧姆定律 | 物理 电压、电流和电阻；物理 串联和并联；物理 欧姆定律；物理 测电流和电压；物理 伏安法测电阻；物理 电流与电压、电阻的关系
电与磁 | 物理 摩擦起电；物理 磁场；物理 电流的磁场与电动机；物理 通电螺线管的磁场；物理 电磁感应；物理 产生感应电流的条件
光的反射、折射与成像 | 物理 光的直线传播；物理 光的反射与平面镜；物理 光的反射定律；物理 平面镜成像；物理 光的折射与透镜；物理 凸透镜成像；物理 光的色散
声音与电磁波 | 物理 声的产生与传播；物理 声音的特性与噪声；物理 电磁波
功与机械能 | 物理 功和功率；物理 动能和势能；物理 做功与能量转化；物理 简单机械；物理 杠杆的平衡条件；物理 机械效率
内能、电能与能量守恒 | 物理 内能、热量与热值；物理 比热容；物理 热机；物理 电功和电功率；物理 焦耳定律；物理 能量的形式与转化；物理 能量守恒定律
能源的利用 | 物理 能源的分类与核能；物理 能源与环境；化学 化学与能源
生物的分类 | 生物 分类的依据；生物 分类的等级
动植物的主要类群 | 生物 植物的类群；生物 无脊椎动物；生物 脊椎动物
细胞的结构 | 生物 显微镜与临时装片；生物 动植物细胞的结构；生物 细胞各结构的功能；生物 单细胞生物
从细胞到个体 | 生物 细胞的分裂和分化；生物 植物体和人体的结构层次
血液循环与呼吸 | 生物 血液；生物 心脏和血管；生物 体循环和肺循环；生物 呼吸道与呼吸运动；生物 肺泡和组织里的气体交换
生态系统的结构与功能 | 生物 生态系统的组成；生物 食物链和食物网；生物 物质和能量沿食物链传递
光合作用与呼吸作用 | 生物 叶片的结构；生物 光合作用；生物 呼吸作用；生物 光合作用和呼吸作用的应用
消化、吸收与排泄 | 生物 营养物质；生物 消化和吸收；生物 泌尿系统与排泄；生物 尿的形成
神经调节与激素调节 | 生物 神经系统的组成；生物 反射与反射弧；生物 眼和耳；生物 激素调节
生态平衡 | 生物 生态系统的自我调节；生物 保护生物多样性；生物 外来物种入侵
传染病与免疫 | 生物 免疫与疫苗；生物 传染病及其预防
有性生殖与无性生殖 | 生物 无性生殖；生物 开花和结果
动物的生殖与发育 | 生物 动物的生殖和发育
人的生殖与胚胎发育 | 生物 人的生殖
微生物的繁殖 | 生物 细菌和真菌；生物 病毒
遗传与变异 | 生物 染色体、DNA和基因；生物 性状的遗传；生物 性别决定与遗传病；生物 变异与育种
自然选择 | 生物 自然选择；生物 生命起源与进化历程
地球的形状与经纬网 | 地理 地球的形状和大小；地理 地球仪与经纬网
适合生命的行星 | 地理 地球在宇宙中
自转与星空的运动 | 地理 地球的自转
公转与昼夜长短 | 地理 地球的公转；地理 五带
银河系与宇宙 | 物理 物质世界的尺度
我国的航天事业 | 地理 太空探索
大气与天气 | 地理 天气与天气预报；地理 气温与降水
气候及其影响因素 | 地理 世界的气候类型；地理 中国的气候
水循环的环节 | 物理 水循环与节约用水
地壳变动的证据 | 地理 陆地与海底地形
板块构造 | 地理 海陆变迁与板块运动
我国的水土资源 | 地理 土地资源；地理 水资源与海洋资源
气象灾害 | 地理 自然灾害
运用原理进行设计 | 物理 设计与制作
科学、技术与工程的关系 | 物理 新材料与新技术
`

/** Science has causes of its own for mistakes. */
const CAUSES: Record<CauseFamily, string> = {
  knowledge: '概念混淆',
  comprehension: '观察遗漏',
  reasoning: '推理链条断裂',
  execution: '测量/读数错误',
  strategy: '推理链条断裂',
}

/** Who writes a formula wrongly has measured and read nothing. */
const causeFor = (cause: string) => CAUSES[/符号|配平/.test(cause) ? 'knowledge' : familyOf(cause)]

const withCauses = ({ slips, ...asked }: Asked): Asked => ({
  ...asked,
  slips: slips.map((slip) => slip && [slip[0], causeFor(slip[1]), slip[2]]),
})

/** With this begin the ids of patterns that are made from others. */
export const SHARED = 'shared-'

/** To be called when all patterns are there. */
export function shareWithScience(): void {
  const lines = cellsOf(SOURCES)
  const topics = new Map(lines.flatMap(([topic, names]) => names.split('；').map((name) => [name, topic])))
  for (const pattern of PATTERNS.filter(({ stage }) => stage === 'junior')) {
    const topic = topics.get(`${pattern.subject} ${pattern.topic}`)
    const ask: Pattern['ask'] = (...figures) => withCauses(pattern.ask(...figures))
    // Its steps needn't wait for the term in which the other subject teaches them, whose knowledge points are its own.
    const others = { since: undefined, point: undefined }
    if (topic) addPattern({ ...pattern, ...others, id: SHARED + pattern.id, subject: '科学', topic, ask })
  }
}
