import { wordRules } from './rule.ts'

const table = (lines: string): string[][] =>
  lines
    .trim()
    .split('\n')
    .map((line) => line.split(' | '))

/** What is done to these things | what pupils write instead, though it can't be done to them | the things. */
const DONE = table(`
提高 | 增加 增长 扩大 增多 增高 | 水平 成绩 效率
增长 | 提高 改善 | 见识 见闻 知识
开阔 | 提高 增加 增长 加强 | 眼界 视野
养成 | 造成 做成 建立 树立 | 习惯
改正 | 改善 改进 提高 改良 | 错误 缺点 毛病
克服 | 改正 改掉 改善 纠正 | 困难
发扬 | 发挥 发动 发表 | 传统 作风
发挥 | 发扬 发动 | 作用 特长 想象力
迈着 | 怀着 带着 | 脚步 步伐 步子
怀着 | 迈着 | 心情
树立 | 竖立 养成 成立 | 理想 榜样 志向
建立 | 树立 制造 成立 | 友谊
增进 | 增大 提高 扩大 改善 | 友谊
吸取 | 吸收 接收 | 教训
听取 | 收听 接收 | 意见 建议
端正 | 提高 增加 增强 扩大 | 态度
增强 | 增长 扩大 | 体质 信心
增强 | 提高 | 体质
提出 | 发扬 | 意见 建议
观看 | 参观 访问 浏览 | 球赛 比赛 演出 表演 电影 节目 足球赛 篮球赛
参观 | 观看 访问 参加 | 博物馆 科技馆 纪念馆 动物园 植物园 展览馆 美术馆 工厂
露出 | 发出 传出 | 笑容 笑脸 微笑
发出 | 露出 流出 | 笑声 歌声 声音 响声 叫声
呼吸 | 欣赏 观赏 品尝 | 空气
发现 | 发明 | 星球 新星 行星 小行星 化石 规律 新大陆
保护 | 保持 | 环境
鼓起 | 举起 升起 | 勇气
下定 | 建立 养成 发扬 | 决心
交换 | 交流 | 礼物
发出 | 提出 | 号召
扮演 | 担任 | 狐狸 老虎 大灰狼 小红帽 孙悟空 白雪公主
实现 | 完成 达到 | 理想 梦想
弹 | 拉 吹 | 钢琴 古筝 吉他
拉 | 弹 吹 | 小提琴 二胡 手风琴
吹 | 弹 拉 | 笛子 口琴 小号
下 | 打 踢 | 象棋 围棋
讲 | 唱 | 故事 笑话
`)

/** What these things can't be | the things | what they are instead. */
const LIKE = table(`
响亮 | 灯光 阳光 月光 | 明亮
高大 | 声音 嗓门 嗓音 | 响亮
深刻 | 友谊 友情 | 深厚
深厚 | 印象 | 深刻
坚固 | 意志 精神 | 坚强
坚强 | 大桥 房子 城墙 房屋 桥梁 | 坚固
强大 | 身体 身子 胳膊 | 强壮
雄伟 | 身材 老师 | 高大
迅速 飞快 敏捷 | 速度 | 快
冷 寒冷 | 气温 温度 体温 | 低
热 炎热 | 气温 温度 体温 | 高
皎洁 | 太阳 阳光 灯光 | 明亮
明媚 | 月光 月亮 | 皎洁
明媚 | 眼睛 | 明亮
动听 好听 | 风景 画 | 好看
好看 | 歌声 琴声 | 好听
`)

const ATTEMPTS = '{了 着 过}'
const MUCH = '{不少 很多 许多 一些 很大 一点 一大 好多}'
const VERY = '{很 真 非常 十分 特别 格外 更 更加 越来越 太 多么}'

export const PAIR_RULES = [
  ...wordRules(
    '这两个词不能搭配',
    '问一问：这件事真能这样「做」吗',
    DONE.flatMap(([right, wrong, things]): [string, string][] => [
      [`{${wrong}}(?=${ATTEMPTS}?W{0,5}{${things}}E)`, right!],
      [`(?<={${things}}(?:D|{有 得到 了}|{比}W){0,8}){${wrong}}(?={了}?(?:${MUCH}|M|E))`, right!],
    ]),
  ),
  ...wordRules(
    '这个词不能用来形容它',
    '闭上眼睛想一想：它是看见的、听见的，还是心里感到的',
    LIKE.flatMap(([wrong, things, right]): [string, string][] => [
      [`{${wrong}}(?={的}{${things}})`, right!],
      [`(?<={${things}}${VERY}){${wrong}}(?={了}?E)`, right!],
    ]),
  ),
]
