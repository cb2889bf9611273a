import type { CheckLevel } from '#api/writingApi.ts'

/** No model reads a paragraph here: a fault is what one of these patterns finds. */
export interface ProofRule {
  find: RegExp
  problem: string
  direction: string
  /** Three replacements of the match. */
  ways: [string, string, string]
}

const rule = (find: RegExp, problem: string, direction: string, ...ways: ProofRule['ways']): ProofRule => ({
  find,
  problem,
  direction,
  ways,
})

const misspelt = (wrong: string, ...ways: ProofRule['ways']): ProofRule => misspeltIn(new RegExp(wrong), wrong, ...ways)

/** For characters that also meet where two right words touch. */
const misspeltIn = (find: RegExp, wrong: string, ...ways: ProofRule['ways']): ProofRule =>
  rule(find, `「${wrong}」应写作「${ways[0]}」`, '改正这个字，再把词语默写一遍', ...ways)

export const CHECKLIST: { id: string; label: string; level: CheckLevel; rules: ProofRule[] }[] = [
  {
    id: 'characters',
    label: '错别字',
    level: 'major',
    rules: [
      misspeltIn(
        /(?<![可难足所得加予用])以经(?![常过历验营济典费受商由络纬书纪]|理(?![解发]))/,
        '以经',
        '已经',
        '早已',
        '早就',
      ),
      misspelt('迫不急待', '迫不及待', '急切', '急不可耐'),
      misspelt('一如继往', '一如既往', '像从前一样', '照旧'),
      misspelt('再接再励', '再接再厉', '继续努力', '再加把劲'),
      misspeltIn(/既使(?![^。！？]*(?:又|[也更还](?:使|让|令|能|给|为)))/, '既使', '即使', '就算', '哪怕'),
      misspeltIn(/(?<![庆荣有万侥])幸苦(?![日尽难熬])/, '幸苦', '辛苦', '辛劳', '劳累'),
      misspelt('寒喧', '寒暄', '客套', '问候'),
    ],
  },
  {
    id: 'punctuation',
    label: '标点',
    level: 'major',
    rules: [
      rule(/(?<=[\u4e00-\u9fa5]),/, '中文里用了英文逗号', '看这里停顿多长，换成中文标点', '，', '。', '；'),
      rule(/。{2,}|\.{3,}/, '句号连用，不能当省略号', '话没说完用省略号，说完了用一个句末标点', '……', '。', '！'),
      rule(/[！!]{2,}/, '感叹号连着用了好几个', '留一个就够，力气用在词语上', '！', '。', '……'),
    ],
  },
  {
    id: 'words',
    label: '字词（用得是否恰当）',
    level: 'major',
    rules: [
      rule(
        /(?<=[头脸鼻嘴手][上梁]都?)带着(眼镜|帽子|手套|口罩)(?![布盒袋套框])|带着(眼镜|帽子|手套|口罩)(?=的(?:人|老师|阿姨|叔叔|爷爷|奶奶|医生|护士|同学|男孩|女孩))/,
        '穿在身上的东西要用「戴」',
        '换一个准确的动词',
        '戴着$1$2',
        '正戴着$1$2',
        '还戴着$1$2',
      ),
      rule(/心情很(优美|美丽)/, '这个词不能形容心情', '换一个写心情的词', '心情很舒畅', '心里很轻快', '心情好极了'),
    ],
  },
  {
    id: 'grammar',
    label: '病句',
    level: 'major',
    rules: [
      rule(
        /(?<=^|[。！？\n])通过([^，。]{2,12})，(?:使|让)我/,
        '「通过」和「使」连用，句子没有了主语',
        '两个词只留一个',
        '通过$1，我',
        '$1让我',
        '经历了$1，我',
      ),
      rule(
        /大约([^，。]{0,3}[零一二两三四五六七八九十百千万几半\d][^，。站走看]{0,4})左右(?![两边手邻为])/,
        '「大约」和「左右」意思重复',
        '只留一个表示估计的词',
        '大约$1',
        '$1左右',
        '差不多$1',
      ),
    ],
  },
  {
    id: 'particles',
    label: '的地得',
    level: 'minor',
    rules: [
      rule(
        /(慢慢|轻轻|悄悄|飞快)的(走|跑|说|放|推|关)(?=[着了过到进出上下来去向在开回起])(?![^，。！？]*的?(?:声|脚步|身影|样子|动作))/,
        '动作前面要用「地」',
        '「的」后面跟事物，「地」后面跟动作',
        '$1地$2',
        '$1$2',
        '就这样$1地$2',
      ),
    ],
  },
  {
    id: 'padding',
    label: '重复啰唆',
    level: 'minor',
    rules: [
      rule(
        /非常非常|特别特别|真的真的/,
        '同一个词叠用，并没有加重分量',
        '留一个，或者换成更准的词',
        '格外',
        '十分',
        '实在',
      ),
    ],
  },
  {
    id: 'register',
    label: '语体（少用网络语）',
    level: 'minor',
    rules: [
      rule(
        /超级(?!市场|大国|计算机|电脑|英雄|工程|稻|水稻|月亮|细菌|玛丽|飞侠|碗)|(?<![高赶反])超(?=[好棒快])/,
        '这是聊天时的说法，和全文的语气不合',
        '换成书面的词',
        '特别',
        '格外',
        '十分',
      ),
    ],
  },
  {
    id: 'cliches',
    label: '套话',
    level: 'minor',
    rules: [
      rule(
        /时光飞逝|光阴似箭(?:，日月如梭)?/,
        '这句话放进谁的文章都行',
        '直接说时间过去了',
        '一转眼',
        '日子一天天过去',
        '不知不觉间',
      ),
    ],
  },
  {
    id: 'breath',
    label: '句子长短',
    level: 'minor',
    rules: [
      rule(
        /((?:[^，。！？]{3,}，){6}[^，。！？]{3,})，/,
        '一逗到底，读的人喘不过气',
        '一层意思说完就断句',
        '$1。',
        '$1；',
        '$1。这时，',
      ),
    ],
  },
  {
    id: 'joints',
    label: '前后衔接',
    level: 'minor',
    rules: [
      rule(
        /(然后[^。]{2,30}?)然后/,
        '接连用「然后」，像在记流水账',
        '去掉一个，让动作自己接上',
        '$1',
        '$1接着',
        '$1随后',
      ),
    ],
  },
  {
    id: 'actions',
    label: '动作准确',
    level: 'minor',
    rules: [
      rule(
        /(?<![地慢快轻悄忙步着])走了过(来|去)/,
        '「走」看不出当时的样子',
        '想一想是怎样走的',
        '快步迎了过$1',
        '慢慢挪了过$1',
        '大步跨了过$1',
      ),
    ],
  },
  {
    id: 'feelings',
    label: '心情具体',
    level: 'minor',
    rules: [
      rule(
        /我(?:很|非常|十分)感动(?=$|[。！])/,
        '只说出了心情的名字，读者感受不到',
        '写身体的反应',
        '我鼻子一酸',
        '我的喉咙一下子堵住了',
        '我半天说不出话',
      ),
      rule(
        /我(?:很|非常|十分)紧张(?=$|[。！])/,
        '只说出了心情的名字，读者感受不到',
        '写身体的反应',
        '我的手心全是汗',
        '我听得见自己的心跳',
        '我的腿有点发软',
      ),
    ],
  },
  {
    id: 'images',
    label: '比喻贴切',
    level: 'minor',
    rules: [
      rule(/像热锅上的蚂蚁/, '这个比喻用的人太多了', '写当时真实的样子', '坐也不是，站也不是', '来回转圈', '直搓手'),
    ],
  },
  {
    id: 'measure',
    label: '分寸（不夸大）',
    level: 'minor',
    rules: [
      rule(/永远(?:也|都)?不会忘记/, '话说得太满，反而不可信', '有多少说多少', '到现在还记得', '时常想起', '一直记着'),
    ],
  },
]

/** What reading the paragraph as a whole finds. */
export const READING_RULES = [
  rule(
    /这件事(?:告诉我们|让我明白了一个道理)/,
    '故事讲到这里，忽然换成了讲道理的口气',
    '还用讲故事的声音说',
    '我这才明白',
    '后来我常想',
    '那天以后我才知道',
  ),
]

/** The last is what to try in a text that has none of the kind. */
export const STRENGTHS: [find: RegExp, note: string, reaction: string, advice: string][] = [
  [
    /(?:[摸蹲攥捏咬擦递按抵踮拽][^。]*){2}/,
    '动作一个接一个，看得见',
    '眼前有了这个人的样子',
    '挑最要紧的那一刻，把手上的动作一个接一个写出来，让读者看见他在做什么。',
  ],
  [
    /(?<![好不])像(?!热锅)|仿佛/,
    '比喻让感觉有了形状',
    '一下子懂了那是什么感觉',
    '找一处说不清的感觉，用身边的一样东西打个比方。',
  ],
  [
    /「[^」]+」|“[^”]+”/,
    '让人物自己开口',
    '好像听见了说话的语气',
    '让人物开一次口：当时的那句原话，比你替他转述更像他。',
  ],
  [
    /灯|影子|脚步声|香味/,
    '用一处光影或声音带出了现场',
    '跟着站到了那个地方',
    '写到转折的地方，添一样当时看得见、听得见的东西，比如一盏灯、一阵脚步声。',
  ],
]
