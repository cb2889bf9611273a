import { sentencesFor } from '../sentences.ts'

const sentences = sentencesFor('senior')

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
  id: 'en11-it-one-that',
  topic: '替代词 it、one、that',
  cause: '词义混淆',
  forms: {
    it: 'it 指前面说过的同一样东西。',
    one: 'one 指同类中的一个，只代替能数的。',
    that: 'that 代替“那个……”，后面常有 of 或 in 短语。',
    those: 'those 代替复数名词。',
    ones: 'ones 代替复数名词。',
  },
  notice: '是同一样东西，还是同类的另一个？能不能数？',
  rows: `
    pen | I've lost my pen. I have to buy ____. | 我的钢笔丢了，我得买一支。 | one | it / that | 买的是另一支，不是丢的那支，用 one。
    find | I've lost my pen. I can't find ____ anywhere. | 我的钢笔丢了，哪里都找不到它。 | it | one / those | 找的就是丢的那一支，用 it。
    weather | The weather in Kunming is better than ____ in my city. | 昆明的天气比我们城市的好。 | that | it / one | weather 不能数，后面有 in 短语，用 that。
    ears | The ears of a rabbit are longer than ____ of a cat. | 兔子的耳朵比猫的长。 | those | that / it | ears 是复数，后面有 of 短语，用 those。
    shoes | These shoes are too small. Do you have any bigger ____? | 这双鞋太小，有大一点的吗？ | ones | it / those | shoes 是复数，前面有形容词 bigger，用 ones。
    population | The population of China is larger than ____ of Japan. | 中国的人口比日本多。 | that | those / it | population 在这里是单数，后面有 of 短语，用 that。
  `,
  practises: '练习用一个小词代替说过的名词。',
  points: '- it 同一个，one 同类中的一个，that 和 those 用在比较里\n- 易错：比较时用 it',
  rule: 'it 指同一样；one、ones 指同类；that、those 后面常有 of 或 in。',
  deeper: '丢了的那支笔是 it，新买的那支是 one：一个回头看，一个往前看。',
})

sentences({
  id: 'en10-three-times',
  topic: '倍数的表达',
  notice: '倍数放在最前面，后面用哪一种比较的说法？',
  rows: `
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

sentences({
  id: 'en11-however',
  topic: '连接性副词',
  cause: '词义混淆',
  forms: {
    however: 'however 是“然而”，后面意思转折。',
    therefore: 'therefore 是“因此”，后面说结果。',
    otherwise: 'otherwise 是“否则”。',
    besides: 'besides 是“此外”，后面再加一条。',
    but: 'but 是连词，后面不用逗号隔开。',
    so: 'so 是连词，后面不用逗号隔开。',
  },
  notice: '前后两句是转折、结果、否则，还是再加一条？',
  rows: `
    然而 | The shoes are beautiful. ____, they are too expensive. | 这双鞋很漂亮，然而太贵了。 | However | Therefore / Besides | 漂亮却太贵，意思转折，用 however。
    因此 | It rained heavily all night. ____, the match was put off. | 下了一夜大雨，因此比赛推迟了。 | Therefore | However / Otherwise | 推迟是下雨的结果，用 therefore。
    否则 | Put on your coat; ____, you'll catch a cold. | 穿上大衣，否则你会着凉。 | otherwise | therefore / besides | 不穿就会着凉，用 otherwise。
    此外 | I don't want to go out. It's late; ____, I'm tired. | 我不想出去。时间晚了，此外我也累了。 | besides | otherwise / however | 又加了一条理由，用 besides。
    然而 |  | 天很冷，然而他没有穿大衣。 | It was cold; however, he wore no coat. | It was cold, however he wore no coat.: however 是副词，两个句子不能只用逗号连接。 / It was cold however; he wore no coat.: however 属于后一句，分号要放在它前面。 | however 不能连接句子，前面用分号或句号，后面用逗号。
  `,
  practises: '练习标明句与句的关系。',
  points: '- however、therefore、otherwise、besides\n- 易错：只用逗号把两个句子连起来',
  rule: '它们是副词，不是连词：前面用句号或分号，后面用逗号。',
  deeper: '连词像胶水，能把句子粘在一起；这些副词只是路牌，告诉读者接下来往哪里走。',
})

sentences({
  id: 'en11-word-class',
  topic: '词性转换',
  notice: '空缺处在句中作什么，就要哪种词。',
  rows: `
    the | The ____ (develop) of the city has been fast. | 这座城市的发展很快。 | development | develop: the 后面要用名词。 / developed: the 和 of 中间要用名词。 | the 和 of 中间要用名词，加 ment。
    spoke | She spoke ____ (confident) in front of the class. | 她在全班面前自信地讲话。 | confidently | confident: 修饰动作 spoke，要用副词。 / confidence: confidence 是名词“自信”。 | 修饰动作用副词，加 ly。
    a | Mr Li gave us a very ____ (use) book. | 李老师给了我们一本很有用的书。 | useful | use: 名词前面要用形容词。 / useless: useless 是“没有用的”，意思相反。 | 修饰名词 book 用形容词，加 ful。
    his | Everyone was moved by his ____ (kind). | 大家都被他的善良感动了。 | kindness | kind: his 后面要用名词。 / kindly: his 后面要用名词。 | his 后面用名词，加 ness。
    will | The new road will ____ (wide) our choice of travel. | 新路会拓宽我们出行的选择。 | widen | wide: will 后面要用动词。 / width: width 是名词“宽度”。 | will 后面用动词，wide 加 n 变成 widen。
    选择 | We had to make a difficult ____ (choose). | 我们不得不作出一个困难的选择。 | choice | choose: 形容词后面要用名词。 / chosen: 形容词后面要用名词。 | difficult 修饰的是名词，choose 变成 choice。
    科学 | The book explains ____ (science) ideas in simple words. | 这本书用简单的话解释科学思想。 | scientific | science: 说“科学的”要用形容词。 / scientist: scientist 是“科学家”。 | 修饰名词 ideas 用形容词 scientific。
  `,
  practises: '练习把所给的词变成需要的词性。',
  points: '- 名词 ment、ness，形容词 ful、ic，副词 ly，动词 en\n- 易错：不看空缺处的作用',
  rule: '冠词和 his 后面用名词，名词前面用形容词，修饰动作用副词，will 后面用动词。',
  deeper: '先问这个位置需要什么，再去找合适的后缀，不要从单词开始猜。',
})
