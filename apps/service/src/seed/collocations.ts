/*
 * Turns two hand-written phrase tables into records of one shape, builds a regular expression from
 * each, and finds which of the phrases occur in a text and where. The measured rows come first and
 * the common ones after them, and that order carries through to the exported catalogue and to the
 * hits. Parsing and compiling run once, when the module loads; a search then only reads the
 * finished patterns. Inside a phrase, sth, sb, one's and oneself are placeholders, and so is a
 * "do" or "doing" right before a slot, while an ordinary first word may appear inflected.
 */
import { cellsOf } from '#domain/texts.ts'
import { AUXILIARY_BASES } from '#page/english/phrases.ts'
import { IRREGULAR_VERB_BASES } from '#page/english/verbForms.ts'

/** Phrase | meanings | centre word | levels | times in the corpus | how close the words belong together. */
const MEASURED = `
  look forward to sth | 期待；盼望 | look | 初中 高中 | 18420 | 9.4
  know the way to sth | 认识去……的路 | know | 初中 | 2310 | 6.1
  match sth with sth | 把……与……配对 | match | 初中 | 1875 | 5.2
  how long | 多久；多长 | long | 初中 | 90211 | 7.7
  very well | 很好 | well | 初中 | 77120 | 5.9
  library book | 图书馆的书 | book | 初中 | 1204 | 6.8
  three times | 三次 | time | 初中 | 30122 |
  take part in sth | 参加 | take | 初中 高中 | 25610 | 10.2
  take care of sb | 照顾 | take | 初中 | 31877 | 8.9
  look after | 照顾 | look | 初中 | 14003 | 7.5
  look for | 寻找 | look | 初中 | 40115 | 6.6
  look up | 查阅；向上看 | look | 初中 | 12040 | 5.8
  be good at sth | 擅长 | good | 初中 | 20911 | 7.1
  be interested in sth | 对……感兴趣 | interested | 初中 | 33120 | 9.9
  give up | 放弃 | give | 初中 | 41209 | 8.2
  get up | 起床 | get | 初中 | 38822 | 6.4
  put on | 穿上；上演 | put | 初中 | 26110 | 6.0
  turn off | 关掉 | turn | 初中 | 11873 | 8.8
  wait for | 等候 | wait | 初中 | 44871 | 8.3
  listen to | 听 | listen | 初中 | 51230 | 9.1
  talk about | 谈论 | talk | 初中 | 60214 | 7.6
  make friends with sb | 与……交朋友 | friend | 初中 | 4120 | 9.0
  spend time doing sth | 花时间做 | spend | 初中 高中 | 8033 | 8.4
  in front of sth | 在……前面 | front | 初中 | 50987 | 9.6
  at the same time | 同时 | time | 初中 | 61244 | 9.3
  as soon as possible | 尽快 | soon | 初中 高中 | 17450 | 10.8
  on the way to sth | 在去……的路上 | way | 初中 | 9870 | 7.2
  do homework | 做作业 | homework | 初中 | 5210 | 8.0
  heavy rain | 大雨 | rain | 初中 | 7712 | 8.7
  make a decision |  | decision | 高中 | 9934 | 7.9
`

/** Those that the corpus hasn't counted, by level: the centre word, then its phrases with their meanings. */
const COMMON: Record<string, string> = {
  初中: `
    able: be able to do sth 能够做某事
    absent: be absent from sth 缺席
    afraid: be afraid of sth 害怕 | be afraid to do sth 不敢做某事
    age: at the age of sth 在……岁时
    agree: agree with sb 同意某人的看法 | agree to do sth 同意做某事 | agree on sth 就……达成一致
    all: first of all 首先 | after all 毕竟；终究 | not at all 一点也不；别客气
    angry: be angry with sb 对某人生气
    arrive: arrive at sth 到达（车站、学校等地点） | arrive in sth 到达（城市或国家）
    ask: ask for sth 要；请求得到 | ask sb for help 向某人求助 | ask sb to do sth 请某人做某事
    bad: be bad for sth 对……有害
    bed: go to bed 去睡觉 | make the bed 整理床铺
    begin: begin with sth 以……开始
    belong: belong to sb 属于某人
    big: a big fan of sth ……的忠实爱好者
    birthday: birthday party 生日聚会
    borrow: borrow sth from sb 向某人借某物
    break: break down 出故障 | break into sth 强行闯入 | have a break 休息一会儿 | break the rules 违反规则
    breath: take a deep breath 深吸一口气 | out of breath 上气不接下气
    bring: bring sth back 带回；归还
    brush: brush one's teeth 刷牙
    bus: by bus 乘公共汽车 | bus stop 公共汽车站 | catch the bus 赶上公共汽车 | miss the bus 没赶上公共汽车
    busy: be busy with sth 忙于 | be busy doing sth 忙着做某事
    call: call back 回电话 | call off 取消 | call sb up 给某人打电话
    careful: be careful with sth 小心对待
    catch: catch a cold 感冒 | catch up with sb 赶上某人
    change: change into sth 变成 | change clothes 换衣服
    check: check in 办理入住；登记 | check out 结账离开；查看
    clean: clean up 打扫干净
    come: come back 回来 | come from sth 来自 | come in 进来 | come out 出来；出版 | come true 实现 | come up with sth 想出
    control: out of control 失去控制
    cut: cut down 砍倒；减少 | cut up 切碎
    day: every day 每天 | one day 有一天 | the day after tomorrow 后天 | the day before yesterday 前天 | day and night 日日夜夜
    deal: deal with sth 处理；对付
    decide: decide to do sth 决定做某事 | decide on sth 选定
    depend: depend on sth 取决于；依靠
    die: die of sth 死于（疾病等） | die out 灭绝
    different: be different from sth 与……不同
    difficulty: have difficulty doing sth 做某事有困难
    do: do well in sth 在……方面做得好 | do the dishes 洗碗 | do some shopping 买东西 | do sport 做运动
    dream: dream of sth 梦想；梦见
    dress: dress up 打扮；乔装 | get dressed 穿好衣服
    each: each other 互相
    early: get up early 早起
    eat: eat out 在外面吃饭 | eat up 吃光
    end: in the end 最后；终于 | at the end of sth 在……末尾；在……尽头 | end up doing sth 结果做了某事
    enjoy: enjoy doing sth 喜欢做某事 | enjoy oneself 玩得开心
    enough: old enough 年龄够大
    example: for example 例如 | set an example 树立榜样
    excited: be excited about sth 对……感到兴奋
    exercise: take exercise 锻炼身体 | do morning exercises 做早操
    eye: close one's eyes 闭上眼睛 | keep an eye on sth 留意；照看
    face: face to face 面对面
    fail: fail to do sth 未能做某事 | fail the exam 考试不及格
    fall: fall asleep 睡着 | fall down 跌倒；倒塌 | fall off sth 从……上掉下来 | fall behind 落后 | fall in love with sb 爱上某人
    famous: be famous for sth 因……而出名 | be famous as sth 作为……而出名
    far: far away 遥远 | so far 到目前为止 | as far as I know 据我所知
    feel: feel like doing sth 想要做某事 | feel sorry for sb 同情某人
    fill: fill in sth 填写 | fill sth with sth 用……装满
    find: find out 查明；弄清楚
    finish: finish doing sth 做完某事
    fire: on fire 着火 | make a fire 生火 | put out the fire 灭火
    foot: on foot 步行
    forget: forget to do sth 忘记去做某事 | forget doing sth 忘记做过某事
    free: free time 空闲时间 | for free 免费
    full: be full of sth 充满
    fun: have fun 玩得开心 | make fun of sb 取笑某人
    get: get on with sb 与某人相处 | get on well with sb 与某人相处融洽 | get off 下车 | get on 上车；进展 | get to sth 到达 | get back 回来；取回 | get ready for sth 为……做准备 | get lost 迷路 | get married 结婚 | get rid of sth 摆脱；除掉 | get in touch with sb 与某人取得联系
    glad: be glad to do sth 乐意做某事
    go: go on 继续；发生 | go out 出去；熄灭 | go over sth 复习；仔细检查 | go shopping 去购物 | go swimming 去游泳 | go for a walk 去散步 | go home 回家 | go by 经过；流逝 | go to the doctor 去看医生
    good: be good for sth 对……有好处 | be good with sb 善于与某人相处 | have a good time 玩得开心
    grow: grow up 长大
    hand: hand in sth 上交 | hand out sth 分发 | on the other hand 另一方面 | give sb a hand 帮某人一个忙 | shake hands 握手
    happen: happen to sb 发生在某人身上 | happen to do sth 碰巧做某事
    hard: work hard 努力工作；努力学习
    have: have to do sth 不得不做某事 | have a cold 感冒 | have a fever 发烧 | have a look 看一看 | have breakfast 吃早餐 | have a headache 头痛
    hear: hear of sth 听说 | hear from sb 收到某人的来信
    help: help sb with sth 帮助某人做某事 | help oneself to sth 随便吃 | with the help of sb 在某人的帮助下
    hold: hold on 别挂电话；坚持 | hold a meeting 开会
    home: at home 在家 | on the way home 在回家的路上
    hope: hope to do sth 希望做某事
    hurry: hurry up 赶快 | in a hurry 匆忙地
    idea: have no idea 不知道
    instead: instead of sth 代替；而不是
    invite: invite sb to sth 邀请某人参加
    joke: tell a joke 讲笑话 | play a joke on sb 开某人的玩笑
    keep: keep doing sth 一直做某事 | keep healthy 保持健康 | keep fit 健身；保持体形 | keep in touch with sb 与某人保持联系 | keep a diary 写日记 | keep quiet 保持安静 | keep sb from doing sth 阻止某人做某事
    kind: all kinds of sth 各种各样的 | a kind of sth 一种
    knock: knock at the door 敲门
    know: be known as sth 被称为 | get to know sb 认识某人；逐渐了解某人
    last: at last 终于 | last night 昨晚
    late: be late for sth 迟到 | later on 后来
    laugh: laugh at sb 嘲笑某人
    learn: learn from sb 向某人学习 | learn about sth 了解 | learn by heart 背诵；记住
    least: at least 至少
    leave: leave for sth 动身去 | leave a message 留言 | leave sth behind 留下；忘了带
    lend: lend sth to sb 把某物借给某人
    let: let sb down 使某人失望 | let sb in 让某人进来
    life: all one's life 一辈子 | save lives 挽救生命
    like: would like to do sth 想要做某事 | be like sth 像
    line: wait in line 排队等候
    little: a little 一点；有点 | little by little 渐渐地
    live: live on sth 以……为食；靠……生活
    long: no longer 不再 | for a long time 很长时间 | long ago 很久以前 | as long as 只要
    look: look at sth 看 | look like sth 看起来像 | look around 环顾四周 | look through sth 浏览 | look out 当心
    lot: a lot of sth 许多 | thanks a lot 非常感谢
    luck: good luck to sb 祝某人好运
    mad: be mad at sb 对某人很生气
    make: make sure 确保；查明 | make a mistake 犯错误 | make up sth 编造；组成 | make money 赚钱 | make progress 取得进步 | make a noise 发出噪音 | make a plan 制订计划 | make a living 谋生 | make a difference 有影响；起作用 | be made of sth 由……制成（看得出原料） | be made from sth 由……制成（看不出原料）
    mind: change one's mind 改变主意 | make up one's mind 下定决心 | mind doing sth 介意做某事 | never mind 没关系 | keep sth in mind 记住
    moment: at the moment 此刻 | for a moment 片刻 | wait a moment 稍等
    more: more and more 越来越多 | more or less 或多或少 | once more 再一次 | what is more 而且
    most: at most 至多 | most of sth 大多数
    name: be named after sb 以某人的名字命名
    need: need to do sth 需要做某事 | in need of sth 需要
    next: next to sth 紧挨着 | next time 下次
    number: a number of sth 若干 | the number of sth ……的数量
    once: at once 立刻 | once upon a time 从前
    other: the other day 前几天 | every other day 每隔一天
    own: on one's own 独自 | of one's own 属于自己的
    pay: pay for sth 付款买 | pay attention to sth 注意 | pay back 偿还
    pick: pick up sth 捡起；接（人） | pick out 挑出
    place: take place 发生；举行 | take the place of sth 取代 | in place of sth 代替
    plan: plan to do sth 计划做某事
    play: play the piano 弹钢琴 | play football 踢足球 | play with sth 玩 | play a part in sth 参与；在……中出一份力
    pleased: be pleased with sth 对……满意
    point: point at sth 指着 | point out sth 指出
    polite: be polite to sb 对某人有礼貌
    present: at present 目前
    promise: promise to do sth 答应做某事 | keep a promise 遵守诺言 | make a promise 许下诺言
    proud: be proud of sth 为……自豪
    public: in public 当众
    put: put away 收起来 | put off 推迟 | put up sth 举起；张贴；搭建 | put down 放下 | put out 扑灭
    question: answer the question 回答问题 | ask a question 提问
    quite: quite a few 相当多
    rain: rain cats and dogs 下倾盆大雨
    ready: be ready to do sth 准备好做某事
    refuse: refuse to do sth 拒绝做某事
    remember: remember to do sth 记得去做某事 | remember doing sth 记得做过某事
    rest: have a rest 休息 | the rest of sth 其余的
    right: right away 立刻 | right now 现在；马上 | all right 好；没事
    ring: ring up 打电话
    run: run away 逃跑 | run out of sth 用完 | run after sb 追赶某人
    same: be the same as sth 与……相同
    say: say hello to sb 向某人问好 | say goodbye to sb 向某人告别 | say sorry to sb 向某人道歉
    school: after school 放学后 | at school 在学校 | go to school 去上学
    see: see sb off 为某人送行 | see a doctor 看医生 | see a film 看电影
    send: send for sb 派人去请 | send sth to sb 把某物寄给某人 | send out 发出
    set: set off 动身 | set up sth 建立；设立 | set the table 摆放餐具
    show: show sb around 带某人参观 | show off 炫耀 | show up 出现；露面 | on show 在展出
    side: on the other side of sth 在……的另一边 | side by side 并排
    sit: sit down 坐下
    smile: smile at sb 对某人微笑
    sorry: be sorry for sth 为……感到抱歉
    stand: stand up 站起来 | stand for sth 代表 | stand in line 排队
    start: start doing sth 开始做某事
    stay: stay up late 熬夜 | stay at home 待在家里 | stay away from sth 远离
    step: step by step 一步一步地
    stop: stop doing sth 停止做某事 | stop to do sth 停下来去做某事 | stop sb from doing sth 阻止某人做某事
    strict: be strict with sb 对某人要求严格
    such: such as sth 例如
    sure: be sure of sth 确信
    surprise: to one's surprise 令某人惊讶的是 | in surprise 惊讶地
    surprised: be surprised at sth 对……感到惊讶
    take: take off 脱下；起飞 | take out 取出 | take away 拿走 | take a photo 拍照 | take a bus 乘公共汽车 | take a walk 散步 | take a shower 洗淋浴 | take turns 轮流 | take down 取下；记下 | take up 占用；开始从事 | take one's time 别着急 | take medicine 吃药 | take notes 做笔记 | take after sb 像（父母等长辈）
    talk: talk to sb 与某人谈话 | talk with sb 与某人交谈
    teach: teach oneself 自学
    tell: tell a story 讲故事 | tell the truth 说实话 | tell a lie 说谎 | tell sb about sth 告诉某人某事
    thank: thank sb for sth 因……感谢某人 | thanks to sth 多亏；由于
    think: think about sth 考虑 | think of sth 想起；认为 | think over sth 仔细考虑
    throw: throw away 扔掉
    time: on time 准时 | in time 及时 | all the time 一直 | have time to do sth 有时间做某事 | from time to time 有时；偶尔
    tired: be tired of sth 厌倦
    top: on top of sth 在……顶上
    touch: lose touch with sb 与某人失去联系
    trip: go on a trip 去旅行
    trouble: in trouble 处于困境 | get into trouble 惹上麻烦
    try: try on sth 试穿 | try to do sth 尽力做某事 | try one's best 尽最大努力 | try out sth 试用；试验
    turn: turn on 打开 | turn up 调高（音量）；出现 | turn down 调低（音量）；拒绝 | turn left 向左转 | turn into sth 变成
    use: be used to doing sth 习惯于做某事 | used to do sth 过去常常做某事 | use up 用完
    wake: wake up 醒来；叫醒
    want: want to do sth 想要做某事
    wash: wash up 洗餐具
    watch: watch out for sth 当心 | watch TV 看电视
    way: by the way 顺便说一下 | in this way 用这种方法 | in the way 挡路 | lose one's way 迷路 | all the way 一路上
    weekend: at the weekend 在周末
    whole: the whole day 一整天 | on the whole 总的来说
    work: work out sth 算出；想出 | work on sth 致力于 | at work 在上班
    world: all over the world 全世界 | around the world 世界各地
    worry: worry about sth 担心
    worth: be worth doing sth 值得做
    write: write down 写下 | write to sb 给某人写信
    wrong: what is wrong with sb 某人怎么了 | go wrong 出错`,
  高中: `
    accident: by accident 偶然；意外地
    account: take sth into account 考虑到 | account for sth 解释；占（比例）
    accuse: accuse sb of sth 指责某人；控告某人
    adapt: adapt to sth 适应
    addition: in addition to sth 除……之外还有
    advantage: take advantage of sth 利用
    apply: apply for sth 申请 | apply to sth 适用于
    approve: approve of sth 赞成
    attempt: make an attempt to do sth 尝试做某事
    average: on average 平均
    aware: be aware of sth 意识到
    balance: keep one's balance 保持平衡
    bear: bear in mind 记住
    behalf: on behalf of sb 代表某人
    benefit: benefit from sth 从……中受益
    blame: be to blame for sth 对……负有责任
    bring: bring about sth 引起 | bring up sb 抚养某人
    carry: carry out sth 执行；实施 | carry on with sth 继续做
    case: in case of sth 万一发生 | in any case 无论如何
    charge: in charge of sth 负责；掌管 | free of charge 免费
    comment: comment on sth 评论
    common: have sth in common 有共同之处 | common sense 常识
    compare: compare sth with sth 把……与……相比 | compared with sth 与……相比
    concentrate: concentrate on sth 专心于
    conclusion: come to a conclusion 得出结论 | in conclusion 总之
    consist: consist of sth 由……组成
    contrary: on the contrary 恰恰相反
    contribute: contribute to sth 有助于；促成
    convince: convince sb of sth 使某人相信
    cope: cope with sth 应付
    cut: cut off 切断 | cut in 插嘴
    date: out of date 过时的 | up to date 最新的
    demand: in demand 需求量大 | meet the demands of sb 满足某人的要求
    detail: in detail 详细地
    devote: devote oneself to sth 献身于；专心于
    doubt: without doubt 毫无疑问 | no doubt 无疑
    effect: have an effect on sth 对……有影响 | come into effect 生效
    effort: make an effort to do sth 努力做某事 | spare no effort 不遗余力
    equip: be equipped with sth 配备有
    expense: at the expense of sth 以……为代价
    fact: in fact 事实上 | as a matter of fact 事实上
    familiar: be familiar with sth 熟悉 | be familiar to sb 为某人所熟悉
    favour: in favour of sth 赞成 | do sb a favour 帮某人一个忙
    figure: figure out sth 弄明白；算出
    focus: focus on sth 集中于
    general: in general 总的来说
    get: get over sth 克服；从……中恢复 | get through sth 度过；完成 | get across sth 讲清楚 | get down to sth 开始认真做
    give: give in to sb 向某人让步 | give off sth 散发出 | give away sth 赠送；泄露 | give rise to sth 引起
    go: go through sth 经历；通过 | go against sth 违背 | go ahead 先走；请便
    grant: take sth for granted 认为……理所当然
    honour: in honour of sb 为纪念某人；向某人表示敬意
    impress: be impressed by sth 对……印象深刻
    inform: inform sb of sth 通知某人某事
    insist: insist on doing sth 坚持做某事
    intend: intend to do sth 打算做某事
    issue: at issue 在争论中的
    lack: a lack of sth 缺乏
    lead: lead to sth 导致；通向 | lead a busy life 过着忙碌的生活
    length: at length 详尽地
    major: major in sth 主修
    make: make use of sth 利用 | make up for sth 弥补 | make sense 有意义；讲得通 | make out sth 看清；理解
    mean: by means of sth 通过；借助 | by no means 绝不 | by all means 当然可以
    mention: not to mention sth 更不用说
    mood: in a good mood 心情好
    occur: occur to sb 被某人想到
    order: in order to do sth 为了做某事 | out of order 出故障；次序混乱
    particular: in particular 尤其
    participate: participate in sth 参加
    point: on the point of doing sth 正要做某事 | point of view 观点
    prefer: prefer sth to sth 比起……更喜欢
    pressure: under pressure 在压力下
    prevent: prevent sb from doing sth 阻止某人做某事
    purpose: on purpose 故意地
    put: put forward sth 提出 | put up with sth 忍受
    question: out of the question 不可能的
    reach: within reach 伸手可及 | out of reach 够不着
    reason: for some reason 由于某种原因
    recover: recover from sth 从……中恢复
    refer: refer to sth 提到；查阅；指的是
    regard: regard sth as sth 把……看作 | with regard to sth 关于
    regardless: regardless of sth 不管；不顾
    rely: rely on sb 依靠某人
    remind: remind sb of sth 使某人想起
    resist: cannot resist doing sth 忍不住做某事
    respond: respond to sth 回应
    responsible: be responsible for sth 对……负责
    result: as a result of sth 由于 | result in sth 导致 | result from sth 由……引起
    risk: at risk 处于危险中 | take risks 冒险
    role: play a role in sth 在……中扮演角色
    search: in search of sth 寻找
    settle: settle down 定居；安定下来
    sight: catch sight of sth 看见 | lose sight of sth 看不见；忽略 | at first sight 乍一看；第一眼
    spite: in spite of sth 尽管
    suffer: suffer from sth 患（病）；遭受
    supply: supply sb with sth 向某人供应某物
    switch: switch off 关掉（电器）
    take: take on sth 承担；呈现 | take over sth 接管 | take in sth 吸收；理解 | take measures 采取措施 | take pride in sth 以……为自豪
    term: in terms of sth 就……而言 | in the long term 从长远来看
    terms: be on good terms with sb 与某人关系好
    theory: in theory 理论上
    turn: turn out 结果是；原来是 | turn to sb for help 向某人求助 | in turn 依次；反过来
    vain: in vain 徒劳
    view: in view of sth 鉴于
    warn: warn sb of sth 提醒某人当心
    word: in other words 换句话说 | keep one's word 说话算数 | in a word 总之`,
}

/**
 * Accepts undefined because the callers look one token past the end of a phrase. "one's" and
 * "oneself" don't count as slots: they are replaced by a closed list of words, and stay in the
 * pattern even at the end of a phrase.
 */
const isSlot = (token: string | undefined) => token === 'sth' || token === 'sb'

/**
 * The common shape of both tables, so that the catalogue can treat a counted and an uncounted
 * phrase alike.
 */
interface Collocation {
  /**
   * Written as in a dictionary, with single spaces, since the catalogue splits it on them to get
   * its tokens.
   */
  phrase: string
  senses: string[]
  /**
   * The word that the phrase is filed under. It needn't be the first word, nor appear in this
   * form: "make friends with sb" has "friend", and "three times" has "time".
   */
  head: string
  /**
   * A measured phrase can have several levels, such as 初中 and 高中 for "give"-type rows with both in
   * the cell; one from COMMON has just the level of its block.
   */
  examLevels: string[]
  /**
   * 0 means that the phrase wasn't counted, not that the corpus lacks it.
   */
  freq: number
  /**
   * null means that there is no score, as for "three times" and for the phrases of COMMON. A 0
   * would read as a measured value.
   */
  pmi: number | null
}

/**
 * The cells are taken by position, so the columns of MEASURED must keep their order. A blank
 * meanings cell, as in "make a decision", becomes an empty list, because splitting an empty string
 * would give one empty sense. A blank last cell becomes null for the same kind of reason: Number
 * would make it 0.
 */
const measured = cellsOf(MEASURED).map(
  ([phrase = '', senses, head = '', levels = '', freq, pmi]): Collocation => ({
    phrase,
    head,
    senses: senses ? senses.split('；') : [],
    examLevels: levels.split(' '),
    freq: Number(freq),
    pmi: pmi ? Number(pmi) : null,
  }),
)

/**
 * Walks from level to line to phrase and flattens the result into one list. The block is trimmed
 * before it is split, because its template starts with a line break, and the empty first line
 * would otherwise become an entry with an empty phrase.
 */
const common = Object.entries(COMMON).flatMap(([level, lines]) =>
  lines
    .trim()
    .split('\n')
    .flatMap((line) => {
      // The head ends at the first colon that a space follows. Only the first two parts are kept,
      // so that pair of characters must not occur again later in the line.
      const [head = '', phrases = ''] = line.trim().split(': ')
      return phrases.split(' | ').map((entry): Collocation => {
        // The first group takes ASCII letters, digits, underscores, apostrophes and spaces for as
        // long as it can, then gives back one space; the meaning starts at the first other
        // character. "watch TV 看电视" splits into "watch TV" and "看电视". A phrase with a hyphen, or a
        // meaning that begins with a Latin letter, would be cut in the wrong place. An entry that
        // doesn't match gets empty strings instead of throwing.
        const [, phrase = '', senses = ''] = /^([\w' ]+) (.+)$/.exec(entry) ?? []
        // The separator is the full-width semicolon, as in the meanings of MEASURED, so one inside
        // brackets would also split the meaning.
        return { phrase, head, senses: senses.split('；'), examLevels: [level], freq: 0, pmi: null }
      })
    }),
)

/**
 * Both sources are read as pairs of form and base, in that order. They are joined so that formsOf
 * can search for the forms of "take" and of "be" in the same way.
 */
const VERB_FORMS = [...IRREGULAR_VERB_BASES, ...AUXILIARY_BASES]

/** The first word in all its forms: "take" is also "took" and "taking". */
function formsOf(word: string): string {
  // A word that is no base in these pairs gets nothing here and relies on the regular endings
  // below.
  const irregular = VERB_FORMS.filter(([, base]) => base === word).map(([form]) => form)
  // The first pattern covers the bare word and plain endings, the second the doubled last letter:
  // "stop" gives "stops" and also "stopped" and "stopping". Spelling isn't checked, so forms that
  // nobody writes, such as "stoped", are in the pattern too.
  const regular = [`${word}(?:s|es|d|ed|ing)?`, `${word}${word.at(-1)}(?:ed|ing)`]
  // The plain endings would only give "takeing"; dropping the e gives "taking".
  if (word.endsWith('e')) regular.push(`${word.slice(0, -1)}ing`)
  if (word === 'be') regular.push("['’](?:m|re|s)")
  // "hurry" gives "hurries" and "hurried". A verb like "stay", with a vowel before the y, is
  // already covered by the plain endings.
  if (word.endsWith('y')) regular.push(`${word.slice(0, -1)}ie[sd]`)
  // The group doesn't capture and its alternatives can stand in any order: white space or a word
  // boundary has to follow, so the search moves on to another alternative if one stops in the
  // middle of a word. The word goes in unescaped and so must hold no character that is special in
  // a regular expression.
  return `(?:${[...irregular, ...regular].join('|')})`
}

/**
 * Takes "keep sb from doing sth" through these steps: the forms of "keep", then up to three words,
 * then "from", then a word in -ing, while the last slot is cut off. The result matches "keeps the
 * small dog from barking", but not with four words in the place of "sb".
 */
const catalogue = [...measured, ...common].map((entry) => {
  const tokens = entry.phrase.split(' ')
  // The tests run from special to general and the first that fits decides. The slot must come
  // before the others, and the plain word last, or "sth" and "one's" would be searched for
  // literally.
  const written = tokens.map((token, index) => {
    // A slot in the middle stands for up to three words.
    if (isSlot(token)) return '\\S+(?: \\S+){0,2}'
    // Whoever it is about: "tried my best", "enjoyed herself".
    if (token === "one's") return '(?:my|your|his|her|its|our|their)'
    // Stems and endings combine freely, which covers "yourself" as well as "yourselves" without
    // listing each word.
    if (token === 'oneself') return '(?:my|your|him|her|it|our|them)sel(?:f|ves)'
    // Before a slot, "do" stands for whatever verb is used: "decide to do sth" matches "decided to
    // leave", and the verb is part of what is marked. Without a slot after it the word keeps its
    // own meaning, as in "do homework".
    if (isSlot(tokens[index + 1]) && token === 'do') return '\\w+'
    // The same for the -ing form, so "finish doing sth" matches "finished reading" but not
    // "finished the book".
    if (isSlot(tokens[index + 1]) && token === 'doing') return '\\w+ing'
    // Only the first word is inflected; later ones must appear as they are written. "heavy rain"
    // therefore doesn't match "heavy rains", because the closing \b wants the word to end there.
    return index === 0 ? formsOf(token) : token
  })
  // One at the end is no part of what is marked.
  const fixed = written.slice(0, isSlot(tokens.at(-1)) ? -1 : undefined)
  // White space of any length may part the words, so a phrase is also found across a line break,
  // and the i flag lets it start a sentence. There is no g flag: with it, exec would remember its
  // last position and the shared pattern could miss a match in the next text. n counts the slots
  // too, so "look forward to sth" has 4 although only three words are marked.
  return {
    pattern: new RegExp(`\\b${fixed.join('\\s+')}\\b`, 'i'),
    hit: { ...entry, tokens, n: tokens.length },
  }
})

/**
 * The same records without their patterns, in the same order. They are the very objects that
 * collocationsIn copies from, so a change to one would show up in later hits.
 */
export const COLLOCATION_CATALOG = catalogue.map(({ hit }) => hit)

/** The collocations that a text holds, with their places. */
export function collocationsIn(text: string) {
  // Tries each phrase on the whole text, so the hits come in the order of the catalogue, not in
  // that of the text. Phrases that don't occur add an empty list, which flatMap drops.
  const all = catalogue.flatMap(({ pattern, hit }) => {
    // Finds the first occurrence only, so a phrase gives at most one hit however often the text
    // repeats it.
    const found = pattern.exec(text)
    // The end is exclusive, ready for slice: in "She looks after him", "look after" has start 4
    // and end 15. The spread makes a new object, so the places of one text don't end up in the
    // catalogue.
    return found ? [{ ...hit, start: found.index, end: found.index + found[0].length }] : []
  })
  // "put up with the noise" has nothing to do with "put up sth".
  const isWithin = (part: (typeof all)[number], whole: (typeof all)[number]) =>
    whole.start <= part.start && whole.end >= part.end && whole.end - whole.start > part.end - part.start
  // In "put up with the noise", "put up sth" covers 0 to 6 and "put up with sth" 0 to 11, so the
  // shorter one goes. The longer one must be strictly longer: this keeps a hit from removing
  // itself, and two phrases with the same place from removing each other. Hits that merely overlap
  // both stay.
  return all.filter((each) => !all.some((other) => isWithin(each, other)))
}
