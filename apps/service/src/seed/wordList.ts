import type { VocabLevel } from '#api/vocabularyApi.ts'
import { WORD_FIELDS } from './englishTree/words.ts'

export interface Word {
  vocabId: string
  word: string
  meaning: string
  pos: string
  phonetic?: string
  level: VocabLevel
  /** 1 to 5. */
  difficulty: number
}

/** word:meaning, or word:meaning:sound, by part of speech. */
const GLOSSES = {
  noun: `mother:母亲 father:父亲 baby:婴儿 boy:男孩 girl:女孩 child:孩子 son:儿子 daughter:女儿 sister:姐；妹 brother:兄；弟
    uncle:叔叔；舅舅 aunt:姑母；姨母 cousin:堂（表）兄弟姐妹 friend:朋友 family:家庭 husband:丈夫 wife:妻子 adult:成年人
    neighbour:邻居:ˈneɪbə guest:客人 member:成员 stranger:陌生人 teenager:青少年 marriage:婚姻 wedding:婚礼 relative:亲戚
    generation:一代人 ancestor:祖先 childhood:童年 nephew:侄子；外甥 orphan:孤儿 guardian:监护人 companion:同伴
    acquaintance:熟人 descendant:后代 spouse:配偶
    eye:眼睛 ear:耳朵 nose:鼻子 mouth:嘴 hand:手 foot:脚 head:头 hair:头发 face:脸 arm:手臂 leg:腿 tooth:牙齿 neck:脖子
    finger:手指 knee:膝盖 heart:心脏 blood:血液 brain:大脑 stomach:胃:ˈstʌmək throat:喉咙 shoulder:肩膀 tongue:舌头:tʌŋ
    muscle:肌肉 voice:嗓音 ankle:脚踝 elbow:肘 lung:肺 thumb:拇指 posture:姿势 appetite:食欲 pulse:脉搏 organ:器官 gesture:手势
    teacher:教师 doctor:医生 nurse:护士 driver:司机 farmer:农民 worker:工人 singer:歌手 writer:作家 actor:演员 soldier:士兵
    pilot:飞行员 scientist:科学家:ˈsaɪəntɪst reporter:记者 engineer:工程师 dentist:牙医 lawyer:律师 manager:经理 secretary:秘书
    musician:音乐家 captain:船长；队长 astronaut:宇航员 editor:编辑 architect:建筑师 accountant:会计 surgeon:外科医生
    detective:侦探 diplomat:外交官 ambassador:大使 psychologist:心理学家 entrepreneur:企业家 employee:雇员 colleague:同事
    book:书 pen:钢笔 pencil:铅笔 ruler:直尺 bag:包 desk:书桌 chair:椅子 chalk:粉笔 map:地图 school:学校 eraser:橡皮
    dictionary:词典:ˈdɪkʃənri classmate:同班同学 homework:家庭作业 subject:学科 uniform:校服；制服:ˈjuːnɪfɔːm library:图书馆
    playground:操场 textbook:课本 scholarship:奖学金 certificate:证书 campus:校园 lecture:讲座 discipline:纪律
    curriculum:全部课程 kindergarten:幼儿园 seminar:研讨课
    music:音乐 history:历史 science:科学 geography:地理 physics:物理 chemistry:化学 biology:生物学 language:语言 circle:圆
    triangle:三角形 theory:理论 experiment:实验:ɪkˈsperɪmənt energy:能量 metal:金属 magnet:磁铁 electricity:电 machine:机器
    robot:机器人 software:软件 technology:技术 invention:发明物 microscope:显微镜 telescope:望远镜 atom:原子 gene:基因
    equation:方程 geometry:几何学 hypothesis:假说 evidence:证据 philosophy:哲学 literature:文学 astronomy:天文学
    ball:球 toy:玩具 kite:风筝 song:歌曲 story:故事 basketball:篮球 tennis:网球 piano:钢琴 guitar:吉他 violin:小提琴 camera:照相机
    stamp:邮票 magazine:杂志 newspaper:报纸 novel:长篇小说 poem:诗 concert:音乐会 museum:博物馆 festival:节日 medal:奖牌
    champion:冠军 athlete:运动员 marathon:马拉松 sculpture:雕塑 orchestra:管弦乐队 exhibition:展览 audience:观众 rehearsal:排练
    cat:猫 dog:狗 bird:鸟 fish:鱼 pig:猪 duck:鸭 horse:马 sheep:绵羊 rabbit:兔子 monkey:猴子 tiger:老虎 lion:狮子 panda:熊猫
    elephant:大象 giraffe:长颈鹿 snake:蛇 butterfly:蝴蝶 spider:蜘蛛 whale:鲸 shark:鲨鱼 dolphin:海豚 penguin:企鹅 camel:骆驼
    squirrel:松鼠 insect:昆虫 dinosaur:恐龙 species:物种 mammal:哺乳动物 reptile:爬行动物 predator:捕食者 prey:猎物
    tree:树 flower:花 grass:草 leaf:叶子 root:根 seed:种子 fruit:水果 forest:森林 garden:花园 bamboo:竹子 soil:土壤 wheat:小麦
    cotton:棉花 harvest:收获；收成:ˈhɑːvɪst desert:沙漠 island:岛:ˈaɪlənd ocean:大洋 valley:山谷 waterfall:瀑布 volcano:火山
    glacier:冰川 peninsula:半岛 continent:大陆；洲 vegetation:植被 ecosystem:生态系统 habitat:栖息地
    sun:太阳 rain:雨 snow:雪 wind:风 cloud:云 sky:天空 star:星星 moon:月亮 storm:暴风雨 fog:雾 thunder:雷 rainbow:彩虹
    temperature:温度:ˈtemprətʃə season:季节 climate:气候 flood:洪水 drought:干旱 earthquake:地震 typhoon:台风 disaster:灾难
    pollution:污染 environment:环境:ɪnˈvaɪrənmənt atmosphere:大气；气氛 humidity:湿度 breeze:微风 oxygen:氧气 planet:行星
    galaxy:星系 universe:宇宙 horizon:地平线
    egg:蛋 milk:牛奶 bread:面包 cake:蛋糕 soup:汤 tea:茶 juice:果汁 apple:苹果 banana:香蕉 pear:梨 grape:葡萄 tomato:西红柿
    potato:土豆 carrot:胡萝卜 sandwich:三明治 chocolate:巧克力 cheese:奶酪 butter:黄油 sugar:糖 salt:盐 vinegar:醋 honey:蜂蜜
    dumpling:饺子 mushroom:蘑菇 spinach:菠菜 garlic:大蒜 dessert:甜点 ingredient:配料 recipe:食谱 nutrition:营养
    plate:盘子 bowl:碗 spoon:勺子 fork:叉子 knife:刀 bottle:瓶子 chopsticks:筷子 basket:篮子 menu:菜单 breakfast:早餐 flavour:风味
    fever:发烧 headache:头痛 medicine:药:ˈmedsn hospital:医院 ambulance:救护车 virus:病毒 disease:疾病 vaccine:疫苗 symptom:症状
    allergy:过敏 infection:感染 emergency:紧急情况 patient:病人:ˈpeɪʃnt prescription:处方 protein:蛋白质 hygiene:卫生
    door:门 window:窗户 wall:墙 park:公园 zoo:动物园 bank:银行 bridge:桥 airport:机场 restaurant:餐馆 cinema:电影院 factory:工厂
    village:村庄 kitchen:厨房 balcony:阳台 castle:城堡 palace:宫殿 embassy:大使馆 suburb:郊区 skyscraper:摩天大楼 monument:纪念碑
    harbour:港口 province:省 territory:领土
    bus:公共汽车 train:火车 taxi:出租车 ticket:票 passenger:乘客 traffic:交通 wheel:轮子 helmet:头盔 helicopter:直升机 rocket:火箭
    passport:护照 journey:旅程:ˈdʒɜːni tourist:游客 tunnel:隧道 pedestrian:行人 accident:事故 destination:目的地 compass:指南针
    money:钱 price:价格 shirt:衬衫 shoe:鞋 sweater:毛衣 scarf:围巾 pocket:口袋 umbrella:雨伞 silk:丝绸 leather:皮革 discount:折扣
    receipt:收据 customer:顾客 advertisement:广告 consumer:消费者
    week:星期 month:月份 year:年 morning:早晨 afternoon:下午 hour:小时 minute:分钟 weekend:周末 birthday:生日 midnight:午夜
    century:世纪:ˈsentʃəri decade:十年 anniversary:周年纪念日 calendar:日历 deadline:截止日期 majority:大多数 proportion:比例
    shortage:短缺 length:长度 depth:深度 distance:距离 density:密度 surface:表面:ˈsɜːfɪs diameter:直径 radius:半径
    conversation:交谈 speech:演讲 message:消息 joy:喜悦 pride:自豪 sympathy:同情 enthusiasm:热情 despair:绝望 gratitude:感激之情
    idea:主意 dream:梦 reason:理由 opinion:意见 memory:记忆 knowledge:知识:ˈnɒlɪdʒ wisdom:智慧 attention:注意力 purpose:目的
    decision:决定 attitude:态度 imagination:想象力 inspiration:灵感 conclusion:结论 intuition:直觉 dignity:尊严
    courage:勇气:ˈkʌrɪdʒ personality:个性 virtue:美德 perseverance:毅力`,
  verb: `teach:教 read:阅读 write:写 spell:拼写 dance:跳舞 sing:唱歌 swim:游泳 run:跑 freeze:结冰 melt:融化 boil:煮沸 bake:烘焙
    pour:倾倒 stir:搅拌 chew:咀嚼 digest:消化 recover:康复 buy:买 sell:卖 come:来 walk:步行 sit:坐 stand:站立 open:打开 give:给
    bring:带来 push:推 pull:拉 throw:扔 kick:踢 climb:攀爬 fly:飞 arrive:到达 return:返回；归还 follow:跟随 escape:逃脱 hide:躲藏
    float:漂浮 sink:下沉 hesitate:犹豫 pursue:追求 withdraw:撤回 accelerate:加速 help:帮助 wash:洗 fold:折叠 continue:继续
    repair:修理 create:创造 design:设计 develop:发展 improve:改进；提高:ɪmˈpruːv collect:收集 choose:选择 prepare:准备
    achieve:实现；取得:əˈtʃiːv succeed:成功 provide:提供 replace:替换 reduce:减少 expand:扩大 construct:建造 transform:使转变
    establish:建立；创办 assemble:组装 contribute:贡献 cooperate:合作 innovate:创新 ask:问 shout:呼喊 invite:邀请 repeat:重复
    explain:解释 describe:描述:dɪˈskraɪb discuss:讨论 agree:同意 refuse:拒绝 promise:承诺 warn:警告 complain:抱怨 praise:表扬
    whisper:低语 report:报告；报道 announce:宣布 introduce:介绍 express:表达:ɪkˈspres translate:翻译 communicate:沟通
    persuade:说服 deny:否认 admit:承认 negotiate:谈判 clarify:澄清 pronounce:发音 cry:哭 laugh:大笑 worry:担心 think:想；思考
    know:知道 remember:记得 forget:忘记 understand:理解 believe:相信 guess:猜 imagine:想象 expect:预料；期待 compare:比较
    doubt:怀疑:daʊt prefer:更喜欢 evaluate:评估 predict:预测:prɪˈdɪkt concentrate:集中精力 distinguish:区分 perceive:察觉`,
  adjective: `hot:热的 cold:冷的 warm:温暖的 sunny:晴朗的 sweet:甜的 sour:酸的 bitter:苦的 fresh:新鲜的 delicious:美味的:dɪˈlɪʃəs
    hungry:饿的 thirsty:渴的 healthy:健康的 strong:强壮的 immune:免疫的 cheap:便宜的 expensive:昂贵的 temporary:暂时的
    permanent:永久的 annual:每年的 average:平均的 equal:相等的 approximate:大约的 abundant:丰富的 long:长的 short:短的；矮的
    wide:宽的 narrow:窄的 deep:深的 heavy:重的 sharp:锋利的 smooth:光滑的 empty:空的 shallow:浅的 happy:快乐的 sad:悲伤的
    angry:生气的 lonely:孤独的 nervous:紧张的 proud:自豪的 shy:害羞的 jealous:嫉妒的 confident:自信的 curious:好奇的:ˈkjʊəriəs
    disappointed:失望的 embarrassed:尴尬的 brave:勇敢的 honest:诚实的 lazy:懒惰的 busy:忙碌的 quiet:安静的 polite:有礼貌的
    friendly:友好的 careful:小心的 helpful:有帮助的 active:活跃的 generous:慷慨的 selfish:自私的 modest:谦虚的 strict:严格的
    independent:独立的 responsible:有责任心的 reliable:可靠的 loyal:忠诚的 diligent:勤奋的 optimistic:乐观的 sincere:真诚的
    tolerant:宽容的 mature:成熟的 sensitive:敏感的`,
  adverb:
    'today:今天 tomorrow:明天 yesterday:昨天 soon:不久 again:再一次 recently:最近 meanwhile:与此同时 eventually:最终',
  numeral: 'three:三 five:五 eight:八 hundred:百 thousand:千 million:百万 billion:十亿',
}

/** Words that hold a sentence together; they stand on the tree's leaves instead of its roots. */
const GRAMMAR_GLOSSES: Partial<Record<VocabLevel, Record<string, string>>> = {
  primary: {
    pronoun: `who:谁 what:什么 which:哪一个 whose:谁的 mine:我的（东西） myself:我自己 someone:某人 something:某事；某物
      nothing:没有什么 everyone:每个人 another:另一个 both:两者都 neither:两者都不`,
    adverb: `where:哪里 when:什么时候 why:为什么 how:怎样 always:总是 usually:通常 sometimes:有时 never:从不 only:只`,
    preposition: `under:在……下面 behind:在……后面 between:在……之间 across:横过 through:穿过 along:沿着 before:在……之前
      after:在……之后`,
    conjunction: 'and:和 but:但是 or:或者 so:所以 because:因为 if:如果',
    verb: 'can:能够 may:可以；也许 must:必须 should:应该 need:需要',
  },
  junior: {
    adverb: 'seldom:很少 hardly:几乎不 however:可是 therefore:因此 besides:而且 otherwise:否则',
    conjunction: 'although:虽然 unless:除非 until:直到',
    verb: 'wish:但愿 suggest:建议 advise:劝告 demand:强烈要求',
  },
}

const glossesIn = (byPos: Record<string, string>) =>
  Object.entries(byPos).flatMap(([pos, list]) =>
    list.split(/\s+/).map((entry) => {
      const [word, meaning, sound] = entry.split(':')
      return [word, { meaning, pos, phonetic: sound && `/${sound}/` }] as const
    }),
  )

const glosses = new Map(glossesIn(GLOSSES))

export const VOCAB_LEVELS: VocabLevel[] = ['primary', 'junior', 'senior']

/** A root word is as hard as its place on the root says. */
const ROOT_WORDS: Word[] = WORD_FIELDS.flatMap(({ themes }) => themes).flatMap(({ words }) =>
  words.flatMap((word, at) => {
    const gloss = glosses.get(word)
    const step = Math.floor((5 * at) / words.length)
    return gloss ? [{ vocabId: `v-${word}`, word, ...gloss, level: VOCAB_LEVELS[step >> 1], difficulty: step + 1 }] : []
  }),
)

const GRAMMAR_WORDS = VOCAB_LEVELS.flatMap((level, step) =>
  glossesIn(GRAMMAR_GLOSSES[level] ?? {}).map(
    ([word, gloss]): Word => ({ vocabId: `v-${word}`, word, ...gloss, level, difficulty: 2 * step + 1 }),
  ),
)

/** The words of the tree that have a gloss. */
export const WORD_LIST: Word[] = [...ROOT_WORDS, ...GRAMMAR_WORDS]

const byName = new Map(WORD_LIST.flatMap((entry) => [entry.word, entry.vocabId].map((name) => [name, entry])))

/** By its spelling or its id. */
export const findWord = (name: string): Word | undefined => byName.get(name.trim().toLowerCase())

/** Other words that pupils know and that say the same in Chinese, as "maybe" does for "perhaps". */
export const RIVALLED_WORDS: ReadonlyMap<string, string[]> = new Map(
  `child:kid adult:grown-up guest:visitor companion:partner writer:author reporter:journalist eraser:rubber rabbit:hare
    ocean:sea plate:dish delicious:tasty disease:illness cinema:theatre harbour:port journey:trip recently:lately
    annual:yearly eventually:finally abundant:plentiful wide:broad arrive:reach repair:fix,mend collect:gather
    choose:pick,select provide:supply,offer construct:build establish:found shout:cry,yell conversation:talk,chat
    message:news happy:glad sad:unhappy angry:mad joy:delight,happiness opinion:view purpose:aim,goal concentrate:focus
    perceive:notice,sense quiet:silent,calm modest:humble diligent:hard-working courage:bravery personality:character
    someone:somebody everyone:everybody under:below,beneath must:should seldom:rarely however:but therefore:so,thus
    besides:moreover although:though until:till suggest:advise,propose act:perform action:act,deed helper:assistant
    luckily:fortunately answer:reply begin:start close:shut speak:talk afraid:scared,frightened big:large small:little
    freedom:liberty mistake:error,fault disappear:vanish hurt:harm reach:arrive ordinary:common,normal strange:odd,weird
    terrible:awful,horrible nearly:almost perhaps:maybe brook:stream pail:bucket wicked:evil anxiously:nervously
    gently:softly,lightly unhappy:sad lift:raise wish:hope keep:stay,remain stay:remain healthy:fit,well reduce:decrease
    taxi:cab power:strength,force brave:courageous happen:occur only:just otherwise:or noise:sound cry:weep sniff:smell
    because:since,as,for majority:most wonderful:amazing woman:lady good:fine,nice safety:security home:family
    family:home rich:wealthy careful:cautious hope:wish help:aid hat:cap lucky:fortunate advertisement:ad,advert
    spend:pass mistaken:wrong powerful:strong midst:middle wonder:surprise surprise:amazement so:therefore
    newspaper:paper worried:anxious refuse:reject story:tale sunny:fine,clear storm:rainstorm,thunderstorm last:final
    tourist:visitor speech:talk,lecture tooth:teeth thin:slim believe:trust true:real beautiful:pretty,lovely
    festival:holiday show:suggest feel:think lecture:talk evidence:proof persuade:convince road:way,street
    athlete:player,sportsman near:close usually:normally,generally sunshine:sunlight need:require very:really
    flavour:taste,flavor tall:high soon:shortly entrepreneur:businessman stretch:extend whisper:murmur champion:winner
    ready:prepared hardly:barely danger:risk shine:glow colleague:workmate sympathy:pity descendant:offspring
    round:circular soil:earth cellar:basement hard:solid prairie:grassland posture:pose,position jealous:envious
    announce:declare width:breadth rug:mat carefully:cautiously scream:yell,shriek embarrassed:awkward exhibition:show,display
    factory:plant calmly:quietly,peacefully kindergarten:nursery wake:awaken lawyer:attorney loyal:faithful
    happily:merrily,cheerfully throw:toss expand:enlarge,extend technology:technique,skill catch:seize,hold pull:drag
    stir:mix change:alter cyclone:whirlwind,tornado moment:time expensive:dear insect:bug lumber:wood proportion:ratio
    sweater:jumper permanent:eternal active:lively stove:oven,cooker enthusiasm:passion crawl:creep same:identical,alike
    asleep:sleeping shortage:lack nervous:tense crack:split audience:viewer sight:view,vision evaluate:assess jump:leap
    turn:spin,rotate luck:fortune far:distant pursue:seek,chase spouse:partner sculpture:statue fog:mist
    teenager:teen,youth customer:shopper,client wizard:magician escape:flee table:desk universe:space baby:infant
    look:watch,see forest:woods`
    .split(/\s+/)
    .map((entry) => {
      const [word = '', rivals = ''] = entry.split(':')
      return [word, rivals.split(',')]
    }),
)

/**
 * Only one word counts as right on a card. Where its sound isn't there to say which, its beginning is: as many letters as it takes
 * to tell it from the others of its length.
 */
export function beginningOf(word: string): string | undefined {
  const rivals = RIVALLED_WORDS.get(word)?.filter(({ length }) => length === word.length)
  let beginning = word.slice(0, 1)
  while (rivals?.some((rival) => rival.startsWith(beginning))) beginning = word.slice(0, beginning.length + 1)
  return rivals && `${beginning} 开头，${word.length} 个字母`
}

/** They look English and aren't. */
export const PSEUDO_WORDS = 'plaudate morlish fendible crandor brastic tolvent quarnish dresting harpent stolify'.split(
  ' ',
)
