/** A knowledge point, and the share of its questions that the practised pupil gets right; none if she never tried. */
type Point = [id: string, name: string, aptitude?: number]

/** What the question bank asks about. */
// biome-ignore format: a table
export const MODULES: [subject: string, module: string, points: Point[]][] = [
  ['数学', '函数', [['math-extremum', '二次函数的最值', 0.6], ['math-promotion', '一次函数的图象', 0.92], ['math-logarithm', '对数的运算']]],
  ['数学', '数与式', [['math-books', '和倍问题', 0.9], ['math-factor', '因式分解', 0.58], ['math-absolute', '绝对值', 0.92]]],
  ['数学', '图形', [['math-isosceles', '等腰三角形', 0.7], ['math-cubes', '表面涂色的正方体', 0.8]]],
  ['语文', '语言运用', [['chinese-sentence', '病句辨析', 0.66], ['chinese-poem', '古诗文默写', 0.96], ['chinese-works', '作家与作品', 0.88]]],
  ['语文', '阅读', [['chinese-passage', '体会句子的含义', 0.8]]],
  ['英语', '语法', [['english-borrow', '现在完成时', 0.66], ['english-been', '用 have been to 说经历', 0.88], ['english-look', 'look 的短语', 0.86]]],
  ['物理', '力学', [['physics-bridge', '速度、路程与时间', 0.74], ['physics-units', '物理量的单位', 0.94], ['physics-bottle', '密度的应用']]],
  ['化学', '物质的变化', [['chemistry-reactions', '化学反应的类型'], ['chemistry-tube', '制取氧气'], ['chemistry-balance', '化学方程式的配平']]],
  ['生物', '植物与遗传', [['biology-starch', '光合作用', 0.85], ['biology-earlobe', '基因的显性与隐性', 0.68]]],
  ['历史', '中国近代史', [['history-years', '近代史大事年表', 0.82], ['history-westernization', '洋务运动', 0.76]]],
  ['地理', '地球与地图', [['geography-globe', '经纬网', 0.85], ['geography-scale', '比例尺', 0.9]]],
  ['道法', '社会生活', [['politics-rumour', '网络与信息', 0.96], ['politics-freedom', '规则与自由', 0.86]]],
  ['科学', '物质与生命', [['science-ice', '水结冰时的变化'], ['science-seeds', '对比实验']]],
]
