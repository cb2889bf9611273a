import { sentencesFor } from '../sentences.ts'

const sentences = sentencesFor('senior')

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
  id: 'en10-fill-being-done',
  topic: '进行时和完成时的被动语态',
  cause: '时态/语态错误',
  notice: '主语是被做的；先看时间，再搭好 be being done 或 have been done。',
  rows: `
    now | The old bridge ____ (repair) now. | 旧桥现在正在修。 | is being repaired | is repairing: 桥是被修的。 / has repaired: 桥是被修的，而且还没有修好。 | 正在被做，用 is being repaired。
    already | The letters have already ____ (post). | 这些信已经寄出去了。 | been posted | posted: 信是被寄的，少了 been。 / being posted: have 后面用 been。 | have 后面用 been posted 表示已经被做。
    at the moment | My bike ____ (mend) at the moment. I'll get it back tomorrow. | 我的自行车这会儿正在修，明天才能拿回来。 | is being mended | is mending: 自行车是被修的。 / has mended: 自行车是被修的，而且还没有修好。 | 正在被做，用 is being mended。
    So far | So far 200 trees ____ (plant) on the hill. | 到现在为止，山上已经种了 200 棵树。 | have been planted | have planted: 树是被种的。 / has been planted: trees 是复数，用 have。 | so far 用完成时；树是被种的，用 have been planted。
    when we arrived | The patient ____ (examine) when we arrived. We had to wait outside. | 我们到的时候，病人正在接受检查，我们只好在外面等。 | was being examined | was examining: 病人是被检查的。 / is being examined: 我们到的时候已经过去。 | 过去那一刻正在被做，用 was being examined。
  `,
  practises: '练习写出正在进行和已经完成的被动形式。',
  points: '- be being done、have been done\n- 易错：漏掉 being 或 been',
  rule: '正在被做 is being done，已经被做 has been done，那时正在被做 was being done。',
  deeper: '一个 be 管时态，另一个 be 管被动，所以会有两个 be 站在一起。',
})
