import { sentencesFor } from '../sentences.ts'

const sentences = sentencesFor('senior')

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
  id: 'en10-join-who',
  topic: '关系代词的选用与省略',
  notice: '把后一句变成定语从句，和前一句重复的那个词就要去掉。',
  rows: `
    him | The man is a doctor. You met him yesterday. → The man ____ is a doctor. | 你昨天见到的那个人是医生。 | you met yesterday | you met him yesterday: him 和 the man 重复了。 / which you met yesterday: which 指物，the man 是人。 | him 变成关系代词，又因为作宾语而省去。
    It | I bought a watch. It was made in Shanghai. → I bought a watch ____. | 我买了一块上海制造的手表。 | that was made in Shanghai | was made in Shanghai: 关系代词作主语时不能省略。 / that it was made in Shanghai: it 和 that 重复了。 | it 是后一句的主语，变成 that，不能省略。
    Her | The girl is crying. Her bike was stolen. → The girl ____ is crying. | 自行车被偷的那个女孩在哭。 | whose bike was stolen | who bike was stolen: bike 前面缺的是“她的”。 / her bike was stolen: her 不能连接两个句子。 | her bike 变成 whose bike。
    them | The songs are old. My grandma sings them. → The songs ____ are old. | 我奶奶唱的那些歌很老。 | my grandma sings | my grandma sings them: them 和 the songs 重复了。 / who my grandma sings: 歌是物，不用 who。 | them 变成关系代词，又因为作宾语而省去。
    Its | We stayed in a hotel. Its windows faced the sea. → We stayed in a hotel ____ faced the sea. | 我们住在一家窗户朝着大海的旅馆。 | whose windows | which windows: windows 前面缺的是“它的”。 / its windows: its 不能连接两个句子。 | its windows 变成 whose windows，whose 也可以指物。
    He | He is the only student. He can answer the question. → He is the only student ____. | 他是唯一能回答这个问题的学生。 | that can answer the question | can answer the question: 关系代词作主语时不能省略。 / that he can answer the question: he 和 that 重复了。 | 后一句的主语 he 变成 that，不能省略。
  `,
  practises: '练习把两句话合成一句。',
  points: '- 定语从句\n- 易错：关系代词和 it、him 一起用',
  rule: '关系代词代替了从句里的名词或代词，那个词就不再出现；作宾语的可以省略，作主语的不可以。',
  deeper: '两句话说的是同一个人，合在一起时，这个人只需要一个座位。',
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
  id: 'en10-join-where',
  topic: '关系副词',
  notice: '看后一句里重复的部分是状语，还是主语或宾语。',
  rows: `
    there | This is the school. I studied there. → This is the school ____. | 这是我上过学的学校。 | where I studied | which I studied: there 是状语，不是宾语。 / where I studied there: there 和 where 重复了。 | there 是状语，变成 where。
    it | This is the school. My father built it. → This is the school ____. | 这是我父亲建的学校。 | that my father built | where my father built: it 是宾语，不是状语。 / that my father built it: it 和 that 重复了。 | it 是宾语，变成 that。
    on that day | I remember the day. I learned to swim on that day. → I remember the day ____. | 我记得学会游泳的那一天。 | when I learned to swim | which I learned to swim: on that day 是状语，只用 which 少了 on。 / where I learned to swim: 那一天是时间。 | on that day 是时间状语，变成 when。
    for this reason | Tell me the reason. You were angry for this reason. → Tell me the reason ____. | 告诉我你生气的原因。 | why you were angry | which you were angry: for this reason 是状语，只用 which 少了 for。 / where you were angry: 原因不是地点。 | for this reason 是原因状语，变成 why。
    it | I remember the summer. We enjoyed it so much. → I remember the summer ____ so much. | 我记得我们过得那么愉快的那个夏天。 | that we enjoyed | when we enjoyed: it 是宾语，不是状语。 / that we enjoyed it: it 和 that 重复了。 | it 是 enjoyed 的宾语，变成 that。
    in these cases | There are cases. The rule doesn't work in these cases. → There are cases ____. | 有些情况下这条规则不适用。 | where the rule doesn't work | which the rule doesn't work: in these cases 是状语，只用 which 少了 in。 / why the rule doesn't work: cases 是“情况”，不是原因。 | in these cases 是状语，case 是抽象的“地点”，变成 where。
  `,
  practises: '练习把两句话合成一句，并选对连接的词。',
  points: '- when、where、why 代替状语\n- 易错：见到地点和时间就用 where 和 when',
  rule: '重复的是状语，用关系副词；重复的是主语或宾语，用关系代词。',
  deeper: 'where 就是 in which，when 就是 on which：关系副词里已经装着一个介词。',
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
  id: 'en10-join-to-whom',
  topic: '介词加关系代词',
  notice: '后一句里的介词要一起提到前面。',
  rows: `
    to her | The woman is our headmaster. I spoke to her. → The woman ____ is our headmaster. | 和我说话的那位女士是我们的校长。 | to whom I spoke | to who I spoke: 介词后面用 whom。 / whom I spoke: 少了介词 to。 | to her 变成 to whom。
    with it | The knife is sharp. He cut the rope with it. → The knife ____ is sharp. | 他割绳子用的刀很锋利。 | with which he cut the rope | with that he cut the rope: 介词后面不能用 that。 / which he cut the rope: 少了介词 with。 | with it 变成 with which。
    in it | The village has changed a lot. I grew up in it. → The village ____ has changed a lot. | 我长大的那个村子变化很大。 | in which I grew up | in where I grew up: where 里已经有 in 的意思。 / which I grew up: 少了介词 in。 | in it 变成 in which，也可以用 where。
    for it | This is the job. She has waited for it all year. → This is the job ____ all year. | 这就是她等了一整年的工作。 | for which she has waited | for that she has waited: 介词后面不能用 that。 / for which she has waited for: for 说了两遍。 | for it 变成 for which，后面就不再有 for。
    Most of them | He wrote ten books. Most of them are for children. → He wrote ten books, ____ are for children. | 他写了十本书，大部分是给孩子看的。 | most of which | most of them: 中间只有逗号，没有连词。 / most of whom: 书是物，不用 whom。 | most of them 变成 most of which。
  `,
  practises: '练习合并句子时不丢掉介词。',
  points: '- to whom、with which\n- 易错：丢掉介词，或者把它说两遍',
  rule: '介词加 her、him、them 变成介词加 whom；介词加 it、them（物）变成介词加 which。',
  deeper: '介词和它后面的词是一对，搬家要一起搬。',
})

sentences({
  id: 'en11-comma-which',
  topic: '非限制性定语从句',
  notice: '前面有逗号，从句只是补充；看它说的是前面的名词，还是整个主句。',
  rows: `
    这使他父母很高兴 | He passed the exam, ____ made his parents happy. | 他通过了考试，这使他父母很高兴。 | which | that: 逗号后面不用 that 引导。 / what: what 不能引导定语从句。 | 使父母高兴的是“通过考试”这件事，用 which。
    Beijing | Beijing, ____ is the capital of China, has a long history. | 北京是中国的首都，历史悠久。 | which | that: 逗号后面不用 that 引导。 / where: 从句缺的是主语，不是地点。 | is 前面缺主语，用 which。
    My brother | My brother, ____ lives in London, is a doctor. | 我哥哥住在伦敦，他是医生。 | who | that: 逗号后面不用 that 引导。 / which: 先行词是人。 | 先行词是人，lives 前面缺主语，用 who。
    正如 | ____ we all know, smoking is bad for our health. | 正如我们都知道的，吸烟有害健康。 | As | Which: which 引导的从句不能放在句首。 / That: that 不能引导这样的从句。 | 放在句首，意思是“正如”，用 as。
    Qingdao | We went to Qingdao, ____ we stayed for a week. | 我们去了青岛，在那里住了一个星期。 | where | which: 从句不缺主语和宾语，缺的是地点。 / that: 逗号后面不用 that 引导。 | stayed 缺的是地点，用 where。
    汤姆的母亲 | Tom, ____ mother is a teacher, speaks good Chinese. | 汤姆的母亲是老师，他中文说得很好。 | whose | who: mother 前面缺的是“他的”。 / his: his 不能连接两个句子。 | mother 前面缺“他的”，用 whose。
  `,
  practises: '练习用逗号后面的从句补充信息。',
  points: '- which、who、as、where、whose\n- 易错：逗号后面用 that',
  rule: 'which 可以指整个主句，只能在后面；as 是“正如”，可以在句首。',
  deeper: '两个逗号像一对括号，把里面的话拿走，句子的意思还在。',
})

sentences({
  id: 'en11-what-he-said',
  topic: '主语从句',
  notice: '整个从句当主语；看从句里缺不缺成分，意思定不定。',
  rows: `
    he said | ____ he said made everyone laugh. | 他说的话使大家都笑了。 | What | That: said 缺宾语，that 不能充当。 / Whether: 他说了话，不是“是否”。 | said 后面缺宾语，用 what。
    很清楚 | ____ is clear that she is right. | 很清楚，她是对的。 | It | That: 先占住主语位置的词是 it。 / What: 后面已经有完整的从句。 | 较长的从句放到句末，用 it 占住主语的位置。
    是否 | ____ we will go depends on the weather. | 我们是否去要看天气。 | Whether | If: 放在句首的主语从句不用 if。 / That: 去不去还没有定。 | 去不去还没有定，又在句首，用 whether。
    地球是圆的 | ____ the earth is round is known to all. | 众所周知，地球是圆的。 | That | What: 从句是完整的，不缺主语和宾语。 / Whether: 地球是圆的，没有疑问。 | 从句完整，说的是事实，用 that，而且不能省略。
    谁 | ____ will win the match is still unknown. | 谁会赢得比赛还不知道。 | Who | That: 从句缺主语，that 不能充当。 / Whether: 从句缺的是“谁”。 | will win 前面缺“谁”，用 who。
    我们最需要的: what 从句作主语，说的是 time，谓语用单数还是复数？ | What we need most ____ time. | 我们最需要的是时间。 | is | are: 后面说的是 time，不能数。 / being: 句子里不能只有 ing 形式。 | what 从句作主语，说的是 time，谓语用单数。
  `,
  practises: '练习用一个从句作主语。',
  points: '- what、that、whether 引导的主语从句\n- 易错：从句缺成分时用 that',
  rule: '从句缺主语或宾语用 what 等，完整的事实用 that，“是否”用 whether。',
  deeper: '英语怕头重脚轻，所以常让小小的 it 站在前面，把长长的从句放到最后。',
})

sentences({
  id: 'en11-that-is-why',
  topic: '表语从句',
  notice: '后面的从句说的是原因、结果，还是内容？',
  rows: `
    所以 | He was ill. That is ____ he didn't come. | 他病了，所以没有来。 | why | because: 没有来是结果，because 后面要说原因。 / what: 从句是完整的。 | that is why 后面说结果。
    因为 | He didn't come. That is ____ he was ill. | 他没有来，那是因为他病了。 | because | why: 病了是原因，why 后面要说结果。 / what: 从句是完整的。 | that is because 后面说原因。
    问题 | The problem is ____ we don't have enough money. | 问题是我们没有足够的钱。 | that | what: 从句是完整的，不缺主语和宾语。 / whether: 没有钱是说定的事。 | 从句完整，说明问题的内容，用 that。
    想要 | This is ____ I want. | 这就是我想要的。 | what | that: want 缺宾语，that 在这里不能充当。 / why: want 缺的是宾语，不是原因。 | want 后面缺宾语，用 what。
    听起来 | It sounds ____ someone is singing. | 听起来好像有人在唱歌。 | as if | what: 从句是完整的。 / whether: sound 后面说“好像”，不是“是否”。 | sound 后面用 as if 说“好像”。
    地方 | This is ____ I lost my phone. | 这就是我丢手机的地方。 | where | what: lost 已经有宾语 my phone。 / which: 前面没有先行词，lost 也不缺宾语。 | 从句缺的是地点，用 where。
  `,
  practises: '练习用一个从句作表语。',
  points: '- that is why 说结果，that is because 说原因\n- 易错：原因和结果颠倒',
  rule: '完整的内容用 that，缺宾语用 what，缺地点用 where。',
  deeper: 'why 的后面是“所以怎样”，because 的后面是“因为什么”，方向正好相反。',
})

sentences({
  id: 'en11-the-news-that',
  topic: '同位语从句',
  notice: '从句说的就是这个名词的内容，还是只说明它是哪一个？',
  rows: `
    we won | The news ____ we won the match spread quickly. | 我们赢得比赛的消息很快传开了。 | that | which: 从句是完整的，不缺主语和宾语。 / what: 从句是完整的，不缺主语和宾语。 | 从句说出了消息的内容，又是完整的，用 that。
    some doubt | There is some doubt ____ he can finish it in time. | 他能否按时完成，还有些疑问。 | whether | what: 从句是完整的。 / which: 从句是完整的。 | doubt 在肯定句里说“是否”，用 whether。
    no doubt | There is no doubt ____ he will help us. | 毫无疑问，他会帮助我们。 | that | whether: 没有疑问，就不是“是否”。 / what: 从句是完整的。 | no doubt 后面是说定的内容，用 that。
    the earth | We all know the fact ____ the earth moves around the sun. | 我们都知道地球绕着太阳转这一事实。 | that | what: 从句是完整的。 / which: 从句是完整的。 | 从句说出了事实的内容，又是完整的，用 that。
    不知道 | I have no idea ____ he has gone. | 我不知道他去哪里了。 | where | that: 我不知道的是地方，不是说定的内容。 / what: gone 后面缺的是地点。 | no idea 后面问的是“去哪里”，用 where。
    建议: suggestion 的内容是建议，从句的动词用什么形式？ | His suggestion that the meeting ____ put off was accepted. | 他提出的推迟会议的建议被采纳了。 | be | being: 从句里不能只有 ing 形式。 / to be: 从句的主语后面不能跟 to be。 | suggestion 后面的从句用 (should) be。
  `,
  practises: '练习用从句说出名词的内容。',
  points: '- the news that、no doubt that、no idea where\n- 易错：和定语从句混在一起',
  rule: '同位语从句里 that 不充当成分；定语从句里 that 充当主语或宾语。',
  deeper: '在名词和从句中间放一个“就是”：消息就是我们赢了。说得通，就是同位语从句。',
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
  id: 'en11-no-matter',
  topic: '让步状语从句的多种形式',
  cause: '词义混淆',
  notice: '不管哪种情况，主句都不变。',
  rows: `
    无论多难 | ____ hard it is, I won't give up. | 无论多难，我都不会放弃。 | No matter how | No matter what: hard 是形容词，前面用 how。 / How: 少了“无论”。 | hard 是形容词，用 no matter how。
    无论你说什么 | ____ you say, he won't believe you. | 无论你说什么，他都不会相信。 | Whatever | However: say 缺宾语，用 whatever。 / What: 少了“无论”。 | say 缺宾语，用 whatever。
    即使 | I'll go ____ it rains. | 即使下雨，我也要去。 | even if | because: 下雨不是去的原因。 / unless: unless 是“除非”。 | “即使”是 even if。
    无论谁 | No matter ____ comes, don't open the door. | 无论谁来，都别开门。 | who | what: 来的是人。 / whoever: no matter 和 whoever 只用一个。 | comes 缺主语，说的是人，用 who。
    孩子 | Child ____ he is, he knows a lot. | 虽然他是个孩子，却懂得很多。 | as | although: 名词提到句首时，不用 although。 / but: but 不能这样连接。 | 名词提到句首，后面用 as，名词前面不加 a。
    无论你去哪里 | I'll follow you ____ you go. | 无论你去哪里，我都跟着你。 | wherever | whatever: go 缺的是地点。 / whoever: go 缺的是地点。 | go 缺地点，用 wherever。
  `,
  practises: '练习说“无论”和“即使”。',
  points: '- no matter how、whatever、even if、as\n- 易错：no matter 和 whoever 一起用',
  rule: 'no matter what 就是 whatever，no matter how 就是 however，其他也一样。',
  deeper: 'ever 是“任何时候”：加在疑问词后面，就把所有的可能都包括进来。',
})

sentences({
  id: 'en11-never-have-i',
  topic: '部分倒装',
  notice: '否定的词或 only 加状语到了句首，助动词要提到主语前面。',
  rows: `
    Never | Never ____ such a beautiful place. | 我从来没有见过这么美的地方。 | have I seen | I have seen: never 在句首，have 要提前。 / I saw: never 在句首，要有助动词提前。 | never 在句首，把 have 提到 I 前面。
    Only then | Only then ____ my mistake. | 直到那时我才明白自己错了。 | did I realise | I realised: only then 在句首，要用 did 提前。 / did I realised: 有了 did，动词用原形。 | only 加状语在句首，请 did 来提前。
    Not until | Not until he left ____ how much I liked him. | 直到他离开，我才知道我多么喜欢他。 | did I know | I knew: not until 在句首，主句要用 did 提前。 / did I knew: 有了 did，动词用原形。 | not until 从句在句首，主句用 did I know。
    Only Tom: only 后面是主语，不是状语，语序不变。 | Only Tom ____ the answer. | 只有汤姆知道答案。 | knows | does know he: only 修饰的是主语，不倒装。 / know: 主语是汤姆一个人，动词要加 s。 | only 后面是主语，不是状语，所以不倒装。
    I can: So 到了句首，说的是“我也会”，语序怎么变？ | — I can swim. — So ____. | 我会游泳。我也会。 | can I | I can: “我也会”要把 can 提前。 / do I: 前面用的是 can。 | so 加助动词加主语是“……也是”。
    Seldom | Seldom ____ late for work. | 她上班很少迟到。 | is she | she is: seldom 在句首，is 要提前。 / does she: late 前面要有 be。 | seldom 有否定的意思，在句首时把 is 提前。
  `,
  practises: '练习在否定词开头的句子里倒装。',
  points: '- never、seldom、not until、only 加状语\n- 易错：only 修饰主语时也倒装',
  rule: '把助动词提到主语前面，和一般疑问句的语序一样。',
  deeper: '重要的词抢先站到句首，助动词就跟着往前跑了一步。',
})

sentences({
  id: 'en11-here-comes',
  topic: '完全倒装',
  notice: '地点在句首，主语是名词还是代词？',
  rows: `
    公共汽车来了 | Here ____. | 公共汽车来了。 | comes the bus | the bus comes: here 在句首，主语是名词，动词要提前。 / does the bus come: 整个动词提前，不用 does。 | 主语 the bus 是名词，动词 comes 放到它前面。
    它 | Where is the bus? Oh, here ____. | 公共汽车在哪里？哦，它来了。 | it comes | comes it: 主语是代词，不倒装。 / does it come: 这里不用 does。 | 主语 it 是代词，语序不变。
    树下 | Under the tree ____ an old man. | 树下坐着一位老人。 | sat | did sit: 整个动词提前，不用 did。 / sitting: 句子里不能只有 ing 形式。 | 地点在句首，整个动词 sat 放到 an old man 前面。
    two boys | In front of the house ____ two boys. | 房子前面站着两个男孩。 | stand | stands: 主语是后面的 two boys，是复数。 / standing: 句子里不能只有 ing 形式。 | 主语在后面，two boys 是复数，动词不加 s。
    跑 | Away ____ when he saw the dog. | 他看见狗就跑开了。 | he ran | ran he: 主语是代词，不倒装。 / did he run: 这里不用 did。 | away 在句首，主语是代词 he，语序不变。
  `,
  practises: '练习把整个动词放到主语前面。',
  points: '- here、there、away、地点状语在句首\n- 易错：主语是代词也倒装',
  rule: '主语是名词才倒装，谓语的单复数看后面的主语。',
  deeper: '先把镜头对准地方，再让人物走进来：树下，坐着，一位老人。',
})

sentences({
  id: 'en11-it-was-that',
  topic: '强调句',
  notice: '去掉 It is … that，剩下的还是一个完整的句子吗？',
  rows: `
    是汤姆 | It was Tom ____ broke the window. | 打破窗户的是汤姆。 | that | which: 强调人用 that 或 who。 / what: 强调句里不用 what。 | 去掉 It was … that，剩下 Tom broke the window。
    在公园里 | It was in the park ____ I met her. | 我是在公园里遇见她的。 | that | where: 前面已经有 in，强调句里用 that。 / which: 强调句里用 that。 | 去掉 It was … that，剩下 In the park I met her。
    直到 | It was not until midnight ____ he came home. | 他直到半夜才回家。 | that | when: 强调句里用 that。 / then: then 不能连接两个句子。 | it was not until … that … 是“直到……才……”。
    的确: 后面是动词原形，要强调的是过去的动作。 | I ____ tell him the truth yesterday, but he didn't believe me. | 我昨天的确告诉了他真相，可是他不相信。 | did | do: 昨天已经过去。 / was: 后面是原形 tell。 | 强调过去的动作，在原形前面加 did。
    为什么 | Why ____ that you were late? | 你到底为什么迟到？ | was it | it was: 问句里 was 要放在 it 前面。 / was: 少了 it。 | 强调疑问词：Why was it that …?
    的确: 后面是动词原形，要强调的是她现在的喜好。 | She ____ like music. She has hundreds of records. | 她的确喜欢音乐，她有几百张唱片。 | does | do: she 后面用 does。 / is: 后面是原形 like。 | 强调现在的动作，she 用 does。
  `,
  practises: '练习突出句子里的一个部分。',
  points: '- It is … that …；do、does、did 加原形\n- 易错：见到地点就用 where',
  rule: '去掉 It is … that 还完整，就是强调句，用 that；强调人也可以用 who。',
  deeper: 'It is … that … 像一盏聚光灯，照到谁，谁就站到台前。',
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
