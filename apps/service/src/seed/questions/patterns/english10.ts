import { sentencesFor } from '../sentences.ts'

const sentences = sentencesFor('senior')

// 高一上

sentences({
  id: 'en10-a-success',
  topic: '抽象名词具体化',
  cause: '词义混淆',
  notice: '说的是抽象的概念，还是一件具体的事、一个具体的人？',
  rows: `
    很成功 | The party was ____. Everyone enjoyed it. | 聚会很成功，人人都很开心。 | a great success | great success: success 指一件成功的事时能数，前面要有冠词。 / great succeed: succeed 是动词。 | 聚会是“一件成功的事”，用 a success。
    惊喜 | What ____! I didn't know you were coming. | 真是个惊喜！我不知道你要来。 | a surprise | surprise: 一件使人惊喜的事能数，前面要有冠词。 / surprised: 感叹句里 what 后面要有名词。 | 说的是“一件使人惊喜的事”，用 a surprise。
    成功 | ____ comes from hard work. | 成功来自努力。 | Success | A success: a success 是“一个成功的人或一件成功的事”。 / Succeed: succeed 是动词，不能作主语。 | 说的是抽象的“成功”，不能数，不加冠词。
    乐事 | It's ____ to work with you. | 和你一起工作是一件乐事。 | a pleasure | pleasure: 一件使人愉快的事能数，前面要有冠词。 / pleased: pleased 说的是人的感受。 | 说的是“一件使人愉快的事”，用 a pleasure。
    To my | To my ____, he agreed at once. | 令我惊讶的是，他马上就同意了。 | surprise | a surprise: my 和 a 不能一起放在名词前面。 / surprised: my 后面要有名词。 | to one's surprise 里说的是抽象的感受，名词不加冠词。
    荣幸 | It is ____ to speak to you all tonight. | 今晚能对大家讲话是我的荣幸。 | an honour | honour: 一件使人感到荣幸的事能数，前面要有冠词。 / a honour: honour 的 h 不发音，用 an。 | 说的是“一件荣幸的事”；h 不发音，用 an。
    成功的老师 | As a singer he failed, but as a teacher he was ____. | 作为歌手他失败了，但他是一位成功的老师。 | a success | success: 人不能等于抽象的“成功”。 / successfully: was 后面不能用副词说明他是什么人。 | 说的是“一个成功的人”，用 a success。
  `,
  practises: '练习分清抽象的概念和具体的人或事。',
  points: '- a success、a surprise、a pleasure、an honour\n- 易错：见到抽象名词就不加冠词',
  rule: '抽象概念不能数；指一个具体的人或一件具体的事时能数，前面加 a 或 an。',
  deeper: '成功看不见，一场成功的聚会却看得见。看得见，就能数。',
})

sentences({
  id: 'en10-the-tiger',
  topic: '冠词表示类指与特指',
  notice: '说的是一类事物、其中任意一个，还是特定的那个？',
  rows: `
    engineer | She wants to become ____ engineer. | 她想成为一名工程师。 | an | a: engineer 以元音开头。 / 不填: 说“一名”时，单数可数名词前面要有冠词。 | 说的是任意一名工程师，用 an。
    你桌上的 | Could you pass me ____ dictionary on your desk? | 请把你桌上的那本词典递给我，好吗？ | the | an: dictionary 不以元音开头，说的也不是任意一本。 / 不填: 单数可数名词前面要有冠词。 | on your desk 说明了是哪一本，用 the。
    这种动物 | ____ giant panda is a symbol of China. | 大熊猫这种动物是中国的象征。 | The | An: giant 不以元音开头。 / 不填: 单数可数名词前面要有冠词。 | the 加单数名词可以代表整个种类。
    wheel | ____ invention of the wheel changed the world. | 轮子的发明改变了世界。 | The | An: 轮子只被发明了一次，不是“某一项”。 / 不填: 后面有 of the wheel，说的是特定的发明。 | of the wheel 说明了是哪一项发明，用 the。
    他正在演奏的 | I like ____ music, but not ____ music he is playing now. | 我喜欢音乐，但不喜欢他正在演奏的音乐。 | 不填，the | the，不填: 正好反了，后面有从句限定的才用 the。 / a，the: music 不能数，前面不用 a。 | 前一个泛指音乐，不加冠词；后一个有从句限定，用 the。
    富人 | ____ rich should help ____ poor. | 富人应该帮助穷人。 | The，the | A，a: a rich 后面少了名词。 / An，the: rich 不以元音开头，后面也少了名词。 | the 加形容词表示一类人。
  `,
  practises: '练习根据上下文选冠词。',
  points: '- a 任意一个，the 特定的或整个种类，复数和不可数名词泛指时不加\n- 易错：不看后面的限定成分',
  rule: 'the 加单数名词、the 加形容词都可以表示一类；后面有 of 短语或从句限定的，常用 the。',
  deeper: '冠词是说话人给听话人的信号：这一个你知道，还是你不必知道是哪一个。',
})

sentences({
  id: 'en10-leaves-at',
  topic: '用现在时表示将来',
  cause: '时态/语态错误',
  notice: '事情还没有发生，却已经定好了。',
  rows: `
    tomorrow morning | The train ____ at 7:15 tomorrow morning. | 火车明天早上 7:15 开。 | leaves | left: 明天早上还没有到。 / leave: the train 是单数，动词要加 s。 | 时刻表上的事用一般现在时。
    tonight | We ____ to Shanghai tonight. Here are the tickets. | 我们今晚飞往上海。票在这里。 | are flying | flew: 今晚还没有到。 / have flown: 还没有飞。 | 票已经买好，是定好的安排，用现在进行时。
    at eight | Hurry up! The film ____ at eight. We have ten minutes. | 快点！电影八点开始，我们还有十分钟。 | starts | started: 还有十分钟，没有开始。 / has started: 还有十分钟，没有开始。 | 排定的时间用一般现在时。
    on Friday | My uncle ____ on Friday. I'm meeting him at the airport. | 我叔叔星期五到，我去机场接他。 | is arriving | arrived: 还要去接，说明没有到。 / has arrived: 还要去接，说明没有到。 | 已经定好的个人安排用现在进行时。
    as soon as: 结果还没有拿到；as soon as 后面用现在时代替将来。 | I'll phone you as soon as I ____ the results. | 我一拿到结果就给你打电话。 | get | will get: as soon as 引导的从句用现在时代替将来。 / got: 结果还没有拿到。 | 时间状语从句里用一般现在时代替将来。
    Make sure: 门还没有锁；make sure 后面的从句用现在时代替将来。 | Make sure you ____ the door before you leave tonight. | 今晚离开之前，务必把门锁好。 | lock | will lock: make sure 后面的从句一般用现在时代替将来。 / locked: 今晚还没有到。 | make sure 后面的从句用一般现在时。
  `,
  practises: '练习用现在的时态说将来的事。',
  points: '- 个人安排用现在进行时，时刻表用一般现在时\n- 易错：时间和条件从句里用 will',
  rule: 'We are leaving tonight.（安排） The train leaves at ten.（时刻表）',
  deeper: '安排好了的将来，在心里已经是现在的一部分。',
})

sentences({
  id: 'en10-whose',
  topic: '关系代词的选用与省略',
  notice: '先看从句里缺什么成分：主语、宾语，还是“……的”？',
  rows: `
    father | I have a friend ____ father is a pilot. | 我有一个朋友，他的父亲是飞行员。 | whose | who: 从句不缺主语，father 前面缺的是“他的”。 / which: 先行词是人。 | father 前面缺“他的”，用 whose。
    you met | The man ____ you met yesterday is my uncle. | 你昨天见到的那个人是我叔叔。 | whom | which: 先行词是人。 / whose: 从句缺的是宾语，不是“……的”。 | met 缺宾语，先行词是人，用 whom。
    is on the desk | The letter ____ is on the desk is for you. | 桌上的那封信是给你的。 | which | 不填: 关系代词作主语时不能省略。 / what: what 不能引导定语从句。 | 从句缺主语，先行词是物，用 which，而且不能省略。
    best | This is the best film ____ I have ever seen. | 这是我看过的最好的电影。 | that | who: 先行词是物。 / what: what 不能引导定语从句。 | 先行词有最高级修饰，用 that。
    sat next to | The girl ____ I sat next to is from Canada. | 坐在我旁边的女孩来自加拿大。 | 不填 | which: 先行词是人。 / whose: 从句缺的是宾语，不是“……的”。 | to 缺宾语，又没有把 to 提前，关系代词可以省略。
    roof | The house ____ roof is red belongs to my grandparents. | 红屋顶的那座房子是我祖父母的。 | whose | which: 从句不缺主语，roof 前面缺的是“它的”。 / that: 从句不缺主语和宾语。 | whose 也可以指物：房子的屋顶。
    Everything | Everything ____ he told us is true. | 他告诉我们的一切都是真的。 | that | what: what 不能引导定语从句。 / who: 先行词指物。 | 先行词是 everything，用 that。
  `,
  practises: '练习从缺少的成分选关系代词。',
  points: '- who、whom、whose、which、that\n- 易错：把 what 当关系代词，省略了作主语的关系代词',
  rule: '缺主语、宾语用 who、whom、which、that；缺“……的”用 whose；作宾语时可以省略。',
  deeper: '把先行词放回从句里读一遍，它站在哪里，关系代词就替它做什么。',
})

sentences({
  id: 'en10-where-which',
  topic: '关系副词',
  notice: '不看先行词是时间还是地点，看从句里缺不缺主语和宾语。',
  rows: `
    I was born | This is the village ____ I was born. | 这就是我出生的村子。 | where | which: 从句不缺主语和宾语，缺的是地点。 / when: 村子是地点。 | was born 后面缺“在哪里”，用 where。
    I visited | This is the village ____ I visited last year. | 这就是我去年参观的村子。 | which | where: visited 缺宾语，不是缺地点状语。 / when: 村子是地点。 | visited 后面缺宾语，用 which。
    we first met | I'll never forget the day ____ we first met. | 我永远不会忘记我们初次见面的那一天。 | when | which: 从句不缺主语和宾语，缺的是时间。 / where: 那一天是时间。 | met 后面缺“在什么时候”，用 when。
    we spent | I'll never forget the days ____ we spent together. | 我永远不会忘记我们一起度过的日子。 | which | when: spent 缺宾语，不是缺时间状语。 / where: 日子是时间。 | spent 后面缺宾语，用 which。
    he was late | The reason ____ he was late was that he missed the bus. | 他迟到的原因是没赶上公共汽车。 | why | which: 从句不缺主语和宾语，缺的是原因。 / what: what 不能引导定语从句。 | he was late 是完整的，缺的是原因，用 why。
    he gave us | The reason ____ he gave us was not true. | 他告诉我们的理由不是真的。 | that | why: gave 缺宾语，不是缺原因状语。 / where: 理由不是地点，gave 缺的也是宾语。 | gave us 后面缺宾语，用 that 或 which；选项里有 that。
    point | We have reached a point ____ a decision must be made. | 我们已经到了必须作出决定的地步。 | where | which: 从句是完整的，不缺主语和宾语。 / why: point 在这里是“地步”，不是原因。 | 从句完整，point 是抽象的“地点”，用 where。
  `,
  practises: '练习选关系副词还是关系代词。',
  points: '- when、where、why\n- 易错：见到地点就用 where，见到时间就用 when',
  rule: '从句缺状语用关系副词，缺主语或宾语用关系代词。',
  deeper: '先行词只说明可以问什么，从句的动词才决定需要什么。',
})

sentences({
  id: 'en10-in-which',
  topic: '介词加关系代词',
  notice: '把先行词放回从句里，看它前面该用哪个介词。',
  rows: `
    wrote | This is the pen ____ which he wrote his first novel. | 这就是他写第一部小说用的钢笔。 | with | at: 用工具写字不说 at a pen。 / on: 用工具写字不说 on a pen。 | write with a pen，把 with 提到前面。
    speed | The speed ____ which he drove surprised us. | 他开车的速度使我们吃惊。 | at | on: “以……的速度”用 at。 / for: “以……的速度”用 at。 | at a speed，把 at 提到前面。
    Lu Xun lived | The house in ____ Lu Xun lived is now a museum. | 鲁迅住过的房子现在是博物馆。 | which | that: 介词后面不能用 that。 / where: 前面已经有 in，不能再用 where。 | 介词后面，先行词是物，用 which。
    I work | The people with ____ I work are very friendly. | 和我一起工作的人很友好。 | whom | that: 介词后面不能用 that。 / which: 先行词是人。 | 介词后面，先行词是人，用 whom。
    three brothers | She has three brothers, two of ____ are doctors. | 她有三个兄弟，其中两个是医生。 | whom | them: 中间只有逗号，没有连词，不能用 them。 / which: 先行词是人。 | 从句用 of whom 和主句连起来。
    fifty books | We bought fifty books, half of ____ are in English. | 我们买了五十本书，其中一半是英文的。 | which | them: 中间只有逗号，没有连词，不能用 them。 / whom: 先行词是物。 | 从句用 of which 和主句连起来。
    depends | The person ____ whom she depends most is her sister. | 她最依靠的人是她姐姐。 | on | with: depend 和 on 搭配。 / in: depend 和 on 搭配。 | depend on，把 on 提到前面。
  `,
  practises: '练习把介词放到关系代词前面。',
  points: '- 介词加 which 或 whom\n- 易错：介词后面用 that，或者逗号后面用 them',
  rule: '介词由先行词或从句里的动词决定；后面指物用 which，指人用 whom。',
  deeper: '介词原来在从句的末尾，提到前面以后，关系代词就不能再躲起来。',
})

sentences({
  id: 'en10-being-built',
  topic: '进行时和完成时的被动语态',
  cause: '时态/语态错误',
  notice: '主语是被做的；是正在被做，还是已经被做？',
  rows: `
    now | A new bridge ____ over the river now. | 河上现在正在建一座新桥。 | is being built | is building: 桥是被建的。 / has been building: 桥是被建的，而且还没有建好。 | 正在被做，用 is being built。
    already | All the tickets ____ already. | 所有的票都已经卖完了。 | have been sold | have sold: 票是被卖的。 / has been sold: tickets 是复数，用 have。 | 已经被做，用 have been sold。
    that room | Don't use that room. It ____. | 别用那个房间，正在粉刷呢。 | is being painted | is painting: 房间是被粉刷的。 / has been painting: 房间是被粉刷的。 | 正在被做，用 is being painted。
    since 2015 | Three new schools ____ here since 2015. | 2015 年以来，这里已经建了三所新学校。 | have been built | have built: 学校是被建的。 / are being built: since 说的是到现在为止。 | since 2015 要用完成时；学校是被建的，用 have been built。
    last Monday | The road ____ when I passed last Monday. | 我上星期一经过时，路正在修。 | was being repaired | was repairing: 路是被修的。 / is being repaired: last Monday 已经过去。 | 过去那一刻正在被做，用 was being repaired。
    by the time | The letter ____ by the time I found the mistake. | 我发现错误时，信已经寄出去了。 | had been posted | had posted: 信是被寄的。 / has been posted: found 是过去，寄信在它之前。 | 在过去的一刻之前已经被做，用 had been posted。
  `,
  practises: '练习说“正在被做”和“已经被做”。',
  points: '- be being done、have been done\n- 易错：漏掉 being 或 been',
  rule: '进行时的被动是 be being done，完成时的被动是 have been done。',
  deeper: '先搭好时态的架子 be doing、have done，再把 be done 装进去：being done、been done。',
})

sentences({
  id: 'en10-sells-well',
  topic: '主动形式表示被动意义',
  cause: '时态/语态错误',
  notice: '意思虽然是“被”，形式却不用被动。',
  rows: `
    畅销 | This book ____ well. | 这本书很畅销。 | sells | is sold: 说书好不好卖，是它自己的特点，不用被动。 / sell: this book 是单数，动词要加 s。 | 说的是书的特点，用主动形式 sells well。
    剪 | Your hair needs ____. | 你的头发该剪了。 | cutting | cut: need 后面不能直接用 cut。 / be cut: need 作普通动词时，be 前面少了 to。 | need doing 就是“需要被做”。
    值得 | The museum is well worth ____. | 这座博物馆很值得参观。 | visiting | to visit: worth 后面用 doing。 / being visited: worth doing 已经有“被”的意思。 | be worth doing 就是“值得被做”。
    摸起来 | This cloth ____ soft. | 这种布摸起来很软。 | feels | is felt: 连系动词没有被动。 / feel: this cloth 是单数，动词要加 s。 | feel 在这里是“摸起来”，是连系动词，不用被动。
    写起来 | This pen ____ smoothly. | 这支钢笔写起来很流畅。 | writes | is written: 说笔好不好写，是它自己的特点，不用被动。 / writing: 前面没有 be，说的也不是这一刻。 | 说的是钢笔的特点，用主动形式 writes。
    难回答 | The question is hard ____. | 这个问题很难回答。 | to answer | to be answered: 形容词后面的不定式用主动形式。 / answered: 形容词后面要用不定式。 | 主语加 be 加形容词加 to do，用主动形式表示被动。
  `,
  practises: '练习认出不用被动形式的表达。',
  points: '- sell well、need doing、be worth doing\n- 易错：意思是“被”就用 be done',
  rule: '说事物自己的特点用主动：sell、write、wash、read；need 和 be worth 后面用 doing。',
  deeper: '书卖得好，像是书自己有本事，所以让它当做事的主语。',
})

// 高一下

sentences({
  id: 'en10-doing-is',
  topic: '动词 -ing 形式作主语和表语',
  notice: '这里要把一项活动当作名词来用。',
  rows: `
    对牙齿 | ____ too much sugar is bad for your teeth. | 吃太多糖对牙齿不好。 | Eating | Eat: 动词原形不能作主语。 / Eaten: 吃糖是主动的。 | 一项活动作主语，用 doing。
    no use | It is no use ____ about it now. | 现在为这件事担心没有用。 | worrying | worry: it is no use 后面用 doing。 / worried: it is no use 后面用 doing。 | it is no use doing 是固定的说法。
    hobby | His hobby is ____ old maps. | 他的爱好是收集旧地图。 | collecting | collects: is 后面不能再跟 collects。 / collected: 地图是被收集的，爱好却是“收集”。 | 说明爱好是什么活动，用 doing。
    Learning: “学两门语言”是一项活动，谓语用单数。 | Learning two languages ____ time. | 学两门语言需要时间。 | takes | take: 主语是“学”这一项活动，不是 languages。 / taking: 句子里不能只有 ing 形式。 | 一项活动作主语，谓语用单数。
    没有被邀请 | ____ to the party made her sad. | 没有被邀请去聚会使她难过。 | Not being invited | Being not invited: not 要放在 being 前面。 / Not inviting: 她是被邀请的人。 | 她是被邀请的，用 being invited；not 放在最前面。
    早起 | ____ up early is a good habit. | 早起是个好习惯。 | Getting | Get: 动词原形不能作主语。 / Got: 过去式不能作主语。 | 一项活动作主语，用 doing。
  `,
  practises: '练习用 doing 当名词。',
  points: '- doing 作主语、表语\n- 易错：用原形作主语，谓语用复数',
  rule: 'doing 短语作主语时谓语用单数；否定时 not 放在 doing 前面。',
  deeper: '动词加上 ing，就把一个动作装进了盒子，可以像名词一样搬来搬去。',
})

sentences({
  id: 'en10-broken-cup',
  topic: '分词作定语',
  notice: '名词是做这个动作的，还是被做的？是正在做，还是已经做完？',
  rows: `
    打破的 | Be careful with that ____ cup. | 小心那个打破的杯子。 | broken | breaking: 杯子是被打破的。 / broke: 名词前面用过去分词。 | 杯子是被打破的，用过去分词。
    坐在窗边 | The girl ____ by the window is Amy. | 坐在窗边的女孩是艾米。 | sitting | sit: 句子已经有了谓语 is。 / sits: 句子已经有了谓语 is。 | 女孩是坐着的人，用现在分词。
    Lu Xun | The stories ____ by Lu Xun are still popular. | 鲁迅写的故事至今仍受欢迎。 | written | writing: 故事是被写的。 / wrote: 句子已经有了谓语 are。 | 故事是被写的，用过去分词。
    正在升起 | We watched the ____ sun. | 我们看着正在升起的太阳。 | rising | risen: risen 是“已经升起的”。 / rose: 名词前面用分词。 | 太阳正在升起，用现在分词。
    落叶 | The path was covered with ____ leaves. | 小路上铺满了落叶。 | fallen | falling: falling 是“正在落的”，地上的已经落下。 / fell: 名词前面用分词。 | 叶子已经落在地上，用过去分词表示完成。
    正在建 | The library ____ now will open in May. | 现在正在建的图书馆将在五月开放。 | being built | building: 图书馆是被建的。 / to build: 现在已经在建，图书馆又是被建的。 | 有 now，又是被建的，用 being built。
  `,
  practises: '练习用分词修饰名词。',
  points: '- 现在分词表示主动、进行，过去分词表示被动、完成\n- 易错：只看时间，不看主动还是被动',
  rule: 'a sleeping baby 正在睡的宝宝；a broken cup 被打破的杯子；fallen leaves 已经落下的叶子。',
  deeper: '把名词当主语造一个小句：The cup is broken. 小句里用什么，名词旁边就用什么。',
})

sentences({
  id: 'en10-keep-waiting',
  topic: '分词作宾语补足语',
  notice: '宾语和这个动作是什么关系：自己在做，还是被做？',
  rows: `
    等 | I'm sorry to have kept you ____. | 对不起，让你久等了。 | waiting | waited: 你是等的人，用现在分词。 / waits: 宾语后面不用 waits。 | 你一直在等，用 doing。
    理了发 | I had my hair ____ yesterday. | 我昨天理了发。 | cut | cutting: 头发是被剪的。 / to cut: have 的宾语后面不用 to。 | 头发是被剪的，用过去分词 cut。
    叫 | I heard my name ____. | 我听见有人叫我的名字。 | called | calling: 名字是被叫的。 / calls: 宾语后面不用 calls。 | 名字是被叫的，用过去分词。
    正在过 | I looked out and saw him ____ the street. | 我往外看，看见他正在过马路。 | crossing | crossed: 他是过马路的人，用现在分词。 / to cross: see 的宾语后面不用 to。 | 他正在过马路，用 doing。
    一直流 | Don't leave the water ____. | 别让水一直流着。 | running | ran: 宾语后面不用过去式。 / to run: leave 在这里是“任由”，后面用 doing。 | 水自己在流，用 doing。
    听懂 | Can you make yourself ____ in English? | 你能用英语让别人听懂你的话吗？ | understood | understanding: 你的话是被别人听懂的。 / to understand: make 的宾语后面不用 to。 | 你自己是被别人理解的，用过去分词。
  `,
  practises: '练习在宾语后面用 doing 或 done。',
  points: '- see、hear、keep、have、leave 加宾语加 doing 或 done\n- 易错：不看宾语是主动还是被动',
  rule: '宾语自己在做用 doing，宾语被做用 done。',
  deeper: '把宾语和后面的动词连成一句：My hair was cut. 能用“被”，就用 done。',
})

sentences({
  id: 'en10-seen-from',
  topic: '分词作状语',
  notice: '分词的主语就是后面句子的主语；它是做这件事的，还是被做的？',
  rows: `
    the city | ____ from the hill, the city looks beautiful. | 从山上看，这座城市很美。 | Seen | Seeing: 城市是被看的。 / See: 两个句子中间没有连词。 | 主语 the city 是被看的，用过去分词。
    we | ____ down from the hill, we could see the whole city. | 从山上往下看，我们能看见整座城市。 | Looking | Looked: 我们是看的人。 / Look: 两个句子中间没有连词。 | 主语 we 是看的人，用现在分词。
    a newspaper | He sat in the corner, ____ a newspaper. | 他坐在角落里看报纸。 | reading | to reading: 表示伴随不用 to。 / was reading: 两个谓语中间没有连词。 | 坐着的同时在看报，表示伴随，用现在分词。
    the baby | ____ by the noise, the baby began to cry. | 宝宝被吵醒，哭了起来。 | Woken | Waking: 宝宝是被吵醒的。 / Wake: 两个句子中间没有连词。 | 后面有 by the noise，宝宝是被吵醒的，用过去分词。
    不知道 | ____ what to do, he asked his father for help. | 他不知道该怎么办，就向父亲求助。 | Not knowing | Knowing not: not 要放在分词前面。 / Not known: 他是知道或不知道的人，是主动的。 | 主动用 knowing，否定时 not 放在前面。
    在公园里散步时 | Walking in the park, ____. | 在公园里散步时，我看见一只松鼠。 | I saw a squirrel | a squirrel was seen: 这样散步的就成了松鼠。 / there was a squirrel: 这样就没有了散步的人。 | 散步的是我，所以后面的主语必须是 I。
  `,
  practises: '练习用分词说时间、原因和伴随。',
  points: '- 分词的逻辑主语和句子的主语一致\n- 易错：散步的人不是句子的主语',
  rule: '句子的主语做这件事，用 doing；被做，用 done；否定时 not 放在前面。',
  deeper: '分词自己没有主语，只好借用后面句子的。借错了，松鼠就散起步来。',
})

sentences({
  id: 'en10-only-to',
  topic: '不定式作定语和结果状语',
  notice: '说的是要做的事，还是没想到的结果？',
  rows: `
    要做 | I have a lot of work ____ today. | 我今天有很多工作要做。 | to do | having done: 工作还没有做。 / do: 名词后面不能直接跟原形。 | 还没有做的事，用 to do 修饰名词。
    结果发现 | He ran to the station, only ____ that the train had left. | 他跑到车站，结果发现火车已经开走了。 | to find | having found: only 后面用 to do 表示没想到的结果。 / find: only 后面少了 to。 | only to do 表示出乎意料的结果。
    first: first、last、only 修饰的名词后面用什么形式？ | She was the first student ____ this morning. | 她是今天早上第一个到的学生。 | to arrive | arrive: 名词后面不能直接跟原形。 / was arriving: 句子已经有了谓语 was。 | first、last、only 修饰的名词后面用 to do。
    坐 | There isn't a chair ____. | 没有可以坐的椅子。 | to sit on | to sit: 坐在椅子上是 sit on，on 不能丢。 / sit on: 前面少了 to。 | sit on a chair，椅子提到前面，on 要留下。
    活到 | My great-grandmother lived ____ a hundred. | 我的曾祖母活到了一百岁。 | to be | be: lived 后面少了 to。 / he was: 两个谓语中间没有连词。 | live to be 是“活到”，to be 说的是结果。
    决定 | His decision ____ the team surprised everyone. | 他离开球队的决定使大家吃惊。 | to leave | leave: 名词后面不能直接跟原形。 / had left: 句子已经有了谓语 surprised。 | decision 后面用 to do 说明是什么决定。
  `,
  practises: '练习用不定式修饰名词和说结果。',
  points: '- something to do、only to do、the first to do\n- 易错：丢掉后面的介词',
  rule: '名词后面的 to do 多指还没做的事；only to do 是没想到的结果。',
  deeper: 'only to find 像故事里的转折：一路跑过去，迎接他的却是空空的站台。',
})

sentences({
  id: 'en10-he-said',
  topic: '直接引语与间接引语',
  notice: '转述时，人称、时态和语序都要站在转述的人这边来变。',
  rows: `
    I've lost | Tom said, “I've lost my key.” → Tom said that he ____ his key. | 汤姆说他把钥匙弄丢了。 | had lost | have lost: he 后面不用 have，时态也要往过去推。 / loses: 钥匙已经丢了。 | 主句是 said，现在完成时变成过去完成时。
    Do you like tea | “Do you like tea?” she asked me. → She asked me ____ tea. | 她问我是否喜欢喝茶。 | if I liked | that I liked: 原来是问句，不用 that。 / did I like: 从句里用陈述语序。 | 原来用 Yes 或 No 回答，用 if 引出；you 变成 I。
    Where do you live | “Where do you live?” he asked her. → He asked her where ____. | 他问她住在哪里。 | she lived | did she live: 从句里用陈述语序。 / you lived: 转述时 you 变成 she。 | 从句里先说主语，再说动词，时态往过去推。
    Don't move | “Don't move,” the doctor said to him. → The doctor told him ____. | 医生叫他不要动。 | not to move | don't move: 转述命令用不定式。 / that not move: 转述命令用不定式。 | 转述“不要做”，用 tell sb. not to do。
    yesterday | On Friday Amy said, “I saw him yesterday.” → Amy said that she had seen him ____. | 艾米说她前一天见过他。 | the day before | the next day: the next day 是“第二天”。 / the day after: the day after 是“后一天”。 | 星期五说的“昨天”，转述时变成“前一天”。
    Please sit down | “Please sit down,” she said to us. → She ____ us to sit down. | 她请我们坐下。 | asked | said: said 后面不能直接跟 us to do。 / spoke: spoke 后面不能直接跟 us to do。 | 转述有礼貌的请求，用 ask sb. to do。
  `,
  practises: '练习转述别人的话。',
  points: '- 人称、时态、语序、时间状语\n- 易错：保留问句的语序',
  rule: '陈述用 that，一般疑问句用 if，特殊疑问句留下疑问词，命令和请求用 tell 或 ask sb. to do。',
  deeper: '直接引语像录音，间接引语像自己讲：话是他的，站的位置却是我的。',
})

sentences({
  id: 'en10-would',
  topic: '过去将来时',
  cause: '时态/语态错误',
  notice: '站在过去的某一刻，看那时还没有发生的事。',
  rows: `
    last week | He told me last week that he ____ the next day. | 他上星期告诉我，他第二天会来。 | would come | will come: 从上星期看的第二天已经过去。 / comes: 从上星期看，那是将来。 | 从过去看将来，用 would do。
    but it rained | We ____ going to have a picnic, but it rained. | 我们本来打算去野餐，可是下雨了。 | were | are: 野餐的打算已经过去。 / will be: 野餐的打算已经过去。 | 过去的打算用 was 或 were going to。
    when | I was about to ____ when the phone rang. | 我正要离开，电话响了。 | leave | leaving: be about to 后面用原形。 / left: be about to 后面用原形。 | was about to do 是“那时正要做”。
    knew | Nobody knew what ____ next. | 没有人知道接下来会发生什么。 | would happen | will happen: knew 是过去，will 要变成 would。 / would be happened: happen 没有被动语态。 | 主句是 knew，从那时看将来，用 would。
    promised | She promised that she ____ tell anyone. | 她答应不告诉任何人。 | wouldn't | isn't: 后面是原形 tell。 / hadn't: 后面是原形 tell。 | 许诺的事在那时还没有发生，用 wouldn't。
    1950 | He left home in 1950. He ____ not see it again for forty years. | 他 1950 年离开了家，四十年以后才再次见到它。 | would | will: 那四十年已经过去。 / is: 后面是原形 see。 | 从 1950 年看后来的事，用 would。
  `,
  practises: '练习从过去看将来。',
  points: '- would do、was going to do、was about to do\n- 易错：主句是过去时，从句还用 will',
  rule: '把 will 变成 would，把 is going to 变成 was going to。',
  deeper: '故事里的人不知道后来，讲故事的人知道。would 就站在这两个人中间。',
})

sentences({
  id: 'en10-had-done',
  topic: '过去完成时',
  cause: '时态/语态错误',
  notice: '两件事都在过去，更早的那一件用 had done。',
  rows: `
    When we got | When we got to the station, the train ____. We had to wait for the next one. | 我们到车站时，火车已经开走了，只好等下一班。 | had left | has left: 和过去的 got 比，要用 had。 / leaves: 事情已经过去。 | 火车先开走，我们后到，用 had left。
    By the end of last year | By the end of last year, we ____ 2,000 words. | 到去年年底，我们已经学了 2000 个单词。 | had learned | have learned: 去年年底已经过去。 / learn: 去年年底已经过去。 | 到过去的一刻为止，用过去完成时。
    realised | He realised that he ____ his key at home. | 他意识到把钥匙忘在家里了。 | had left | has left: realised 是过去，忘钥匙在它之前。 / leaves: 钥匙早就忘在家里了。 | 先忘钥匙，后意识到，用 had left。
    before | She ____ never seen the sea before she went to Qingdao. | 她去青岛以前从来没有见过大海。 | had | has: went 是过去，“没见过”在它之前。 / was: 后面有 seen，她是看的人。 | 去青岛以前的事，用 had never seen。
    Hardly: “刚……就……”的后一半是固定的。 | Hardly had I sat down ____ the phone rang. | 我刚坐下，电话就响了。 | when | then: then 不能连接两个句子。 / after: 先坐下，后响铃。 | hardly had … when … 是“刚……就……”。
    three years | They ____ married for three years when their son was born. | 儿子出生时，他们结婚三年了。 | had been | have been: 儿子出生在过去，用 had。 / had got: get married 是一下子的事，不能延续三年。 | 到过去的一刻为止持续了三年，用 had been。
  `,
  practises: '练习说清楚过去的事谁先谁后。',
  points: '- had done\n- 易错：和 have done 混用',
  rule: '以过去的某一刻为准，在它之前已经发生的用 had done。',
  deeper: '过去完成时是“过去的过去”：先站到昨天，再回头看前天。',
})

sentences({
  id: 'en10-must-have',
  topic: '情态动词加 have done',
  cause: '词义混淆',
  notice: '说的是过去的事：是推测，还是后悔和责备？',
  rows: `
    一定 | The ground is wet. It ____ last night. | 地是湿的，昨晚一定下过雨。 | must have rained | must rain: 昨晚的事要用 have done。 / should have rained: 这是“本该下雨却没有下”。 | 有证据推测过去的事，用 must have done。
    本该 | You ____ earlier. The film has started. | 你本该早点来的，电影已经开始了。 | should have come | should come: 事情已经过去，要用 have come。 / must have come: 这是“一定早就来了”。 | 本该做却没有做，用 should have done。
    不可能 | He ____ this letter. He was only two years old then. | 这封信不可能是他写的，那时他才两岁。 | can't have written | mustn't have written: “不可能做过”用 can't。 / shouldn't have written: 这是“本不该写却写了”。 | 推测过去不可能，用 can't have done。
    本不该 | I feel sick. I ____ so much ice cream. | 我觉得恶心。我本不该吃那么多冰淇淋。 | shouldn't have eaten | can't have eaten: 这是“不可能吃过”。 / shouldn't eat: 冰淇淋已经吃了。 | 做了不该做的事，用 shouldn't have done。
    也许 | She isn't here yet. She ____ the bus. I'm not sure. | 她还没有来。也许没赶上车，我拿不准。 | may have missed | must have missed: 说的人拿不准，不能用 must。 / may miss: 误车已经是过去的事。 | 没有把握地推测过去，用 may have done。
    本不必 | You ____ any bread. We have plenty. | 你本不必买面包，我们有很多。 | needn't have bought | can't have bought: 这是“不可能买过”。 / mustn't buy: 这是“不准买”，而且面包已经买了。 | 做了没有必要做的事，用 needn't have done。
  `,
  practises: '练习推测往事和表示遗憾。',
  points: "- must、may、can't、should、needn't have done\n- 易错：说过去的事漏掉 have",
  rule: "must have done 一定做过，can't have done 不可能做过，should have done 本该做，needn't have done 本不必做。",
  deeper: '情态动词没有办法自己走回过去，have done 就是送它回去的车。',
})

sentences({
  id: 'en10-if-necessary',
  topic: '省略',
  notice: '想一想这里省去了什么，补出来再看。',
  rows: `
    如果有必要 | I'll come earlier if ____. | 如果有必要，我会早点来。 | necessary | is necessary: 要省就把 it is 一起省去。 / necessarily: 省去的是 it is，后面要用形容词。 | 补出来是 if it is necessary。
    希望不会 | — Will it rain? — I hope ____. | 会下雨吗？希望不会。 | not | not so: “希望不会”只说 I hope not。 / don't: don't 不能代替“不会下雨”。 | not 代替了 it will not rain。
    很乐意 | — Would you like to join us? — I'd love ____. | 你愿意加入我们吗？我很乐意。 | to | join: 少了 to。 / to joining: to 后面用原形，而且可以省去。 | to 后面省去了 join you，to 要留下。
    被问到 | When ____ about his age, he only smiled. | 被问到年龄时，他只是笑了笑。 | asked | asking: 他是被问的人。 / was asked: 要省就把 he was 一起省去。 | 补出来是 when he was asked。
    在街上走 | While ____ along the street, I met an old friend. | 我在街上走的时候，遇到了一位老朋友。 | walking | walked: 我是走路的人。 / was walking: 要省就把 I was 一起省去。 | 补出来是 while I was walking。
    虽然很累 | Though ____, she went on working. | 虽然很累，她还是继续工作。 | tired | was tired: 要省就把 she was 一起省去。 / tiredly: 省去的是 she was，后面要用形容词。 | 补出来是 though she was tired。
  `,
  practises: '练习补出省去的部分。',
  points: '- when asked、if necessary、I hope not\n- 易错：只省主语，留下了 be',
  rule: '从句的主语和主句一样，又有 be 动词，就可以把主语和 be 一起省去。',
  deeper: '能省的，都是听的人自己补得出来的。',
})

sentences({
  id: 'en10-three-times',
  topic: '倍数的表达',
  notice: '倍数放在最前面，后面用哪一种比较的说法？',
  rows: `
    三倍 | This room is three times ____ that one. | 这个房间的大小是那个的三倍。 | as big as | as bigger as: 两个 as 中间用原级。 / big as: 前面少了一个 as。 | 倍数加 as 加原级加 as。
    两倍 | This bridge is twice the ____ of the old one. | 这座桥的长度是旧桥的两倍。 | length | long: the 后面要用名词。 / longer: the 和 of 中间要用名词。 | 倍数加 the 加名词加 of。
    一半 | Our school is half ____ size of yours. | 我们学校的大小是你们学校的一半。 | the | a: 固定说 half the size of。 / as: 后面是名词 size 和 of，不用 as。 | half the size of 是“……的一半大”。
    两倍 | She has ____ books as I do. | 她的书是我的两倍。 | twice as many | twice many as: 倍数后面是 as many。 / as twice many: 倍数要放在第一个 as 前面。 | 倍数放在 as many 前面。
    去年 | The price is three times ____ it was last year. | 价格是去年的三倍。 | what | that: was 后面缺表语，that 不能充当。 / which: 前面没有先行词。 | what it was last year 就是“去年的价格”。
    四分之一 | The model is a quarter ____ the real car. | 这个模型的长度是真车的四分之一。 | as long as | so long than: 前面用 as，后面也用 as。 / longer as: 两个 as 中间用原级。 | 分数和倍数一样，放在 as … as 前面。
  `,
  practises: '练习准确地比较两个量。',
  points: '- 三种倍数的说法\n- 易错：把倍数放错地方',
  rule: '倍数 + as … as；倍数 + the size of；倍数 + what 从句。',
  deeper: '先说几倍，再说比什么，就像先报数，再报单位。',
})
