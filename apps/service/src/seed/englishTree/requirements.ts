/**
 * The requirement that each grammar point belongs to, by the last part of its id. Points that the syllabus doesn't
 * name are below.
 */
const CODES = `规则复数:ba0f1502 不规则复数:9592e486 不可数名词:f044fabb 名词所有格:37e338c3 量词短语:f044fabb 集合名词:2e283b35
  不定冠词:ffccb0b0 定冠词:f867c92a 零冠词:c2d5a86b 乐器球类:c2d5a86b 固定搭配:c2d5a86b
  人称代词:dd3d6a8c 物主代词:c4b83dd3 反身代词:9231f6ee 指示代词:3d8796c5 不定代词:7fd35862 疑问代词:169a4e40
  基数词:ef1a32e0 序数词:9b44c675 时刻表达:ef1a32e0 日期表达:9b44c675 分数小数:c8365cea 倍数表达:b8e66dba
  作定语:0d8f8b7e 作表语:0d8f8b7e 比较级:9c013dd7 最高级:275061cb 原级比较:52da0109 双重比较:46b0ead1
  频度副词:64e72b55 程度副词:99d7a1af 副词比较:275061cb 疑问副词:169a4e40 连接副词:7169648f
  时间介词:ebbf55fe 地点介词:f699fecf 方位介词:f699fecf 方式介词:8e4673f1
  并列连词:23043393 转折连词:23043393 选择连词:23043393 因果连词:69ead0de 从属连词:74498a07 关联连词:d5e49603
  一般现在:8a3e1696 一般过去:c5af7c14 一般将来:44a5231c 将来表达:b44cb3a7 过去将来:c5db7978 三单变化:e4b310da
  过去式变化:2f72d1bb
  现在进行:a4658753 过去进行:e12cd33a 将来进行:140a8eb5 现在分词:a4658753 进行表将来:71a66a06 瞬间动词:71a66a06
  现在完成:41fdf82a 过去完成:7651e040 完成进行:9e5376da 延续动词:598f9f93 时间标志:e9112fd5 去过去了:7d5a113e
  现在被动:2b7801b3 过去被动:f8203c84 将来被动:0a53bcff 完成被动:9791a5b8 情态被动:0a53bcff 主动表被动:5df95280
  能力请求:d6f69c23 许可禁止:f77b2bcf 义务必要:f77b2bcf 建议劝告:2a0a2be9 推测判断:4d794cb5 过去推测:28ce5ff5
  将要愿意:44a5231c
  不定式宾语:f96d97f3 不定式目的:6b517b7e 动名词主语:4fd14d1b 动名词宾语:dac9f3b4 分词作定语:10dde1de
  分词作状语:5a941b8d 省略不定式:8595a432
  系动词:ca40ed2b 助动词:879d3024 使役动词:8595a432 感官动词:2f8b4477 双宾动词:6d6cf57d 短语动词:9a30f234
  习惯表达:4c69096b
  现在虚拟:c2ca1fb7 过去虚拟:c2ca1fb7 将来虚拟:c2ca1fb7 愿望虚拟:1d574698 建议虚拟:afc656ad 仿佛虚拟:1d574698
  主谓结构:71fabc8f 主谓宾:6d6cf57d 主系表:6d6cf57d 双宾结构:6d6cf57d 宾语补足:6d6cf57d 存在句型:2e1adfb3
  主谓一致:15990c8f
  一般疑问:81add3cf 特殊疑问:169a4e40 选择疑问:3b930090 反意疑问:cd77d95c 间接疑问:6a313f27
  肯定祈使:a0d5e02b 否定祈使:a0d5e02b 让我们:a0d5e02b 感叹名词:48c8d078 感叹形容:48c8d078
  陈述引导:9dd49f27 是否引导:9dd49f27 疑问引导:9dd49f27 从句语序:6a313f27 时态呼应:6a313f27 直接间接:4da3720f
  关系代词:462bf803 关系副词:604a0fda 只用那个:2dcbdbcb 省略关系词:2dcbdbcb 介词提前:affdf5f9 非限制性:61d4e4e2
  先行整句:61d4e4e2
  时间从句:74498a07 条件从句:7c122fb0 原因从句:69ead0de 让步从句:bf30124c 目的从句:4c0adb18 结果从句:4c0adb18
  比较从句:52da0109
  主语从句:c1f24cd6 表语从句:9117c3a9 同位从句:d8107ee1 形式主语:17391bcd 那个什么:c1f24cd6
  完全倒装:8e351913 部分倒装:20fd7339 强调句型:72248d2b 省略现象:a2b8b1c4 否定前置:20fd7339 也是如此:20fd7339
  否定前缀:644b2280 名词后缀:e53cd671 形容词后缀:e53cd671 副词后缀:dfa5354c 动词前后缀:644b2280 人物后缀:644b2280
  合成名词:dea302a8 合成形容词:dea302a8 名词变动词:dea302a8 形变动词:dea302a8
  问答时间:ebbf55fe 问路指路:37090323 描述位置:f699fecf 安排计划:b44cb3a7 表达频率:64e72b55
  请求帮助:d6f69c23 提出建议:2a0a2be9 表达喜好:f9c84846
  并列递进:7169648f 对比转折:7169648f 指代照应:16cbb218`

/**
 * Splitting at any run of white space lets the entries wrap over lines and be indented freely, so
 * neither a name nor a code may contain a blank. The text must begin and end without one, or an
 * empty entry gets in. Each entry is cut at its colon: the part before it, such as 规则复数, becomes
 * the key and the part after it the value. The cast isn't checked, so an entry without a colon
 * would get undefined as its value. If a name came twice, the later entry would win. Several names
 * share a code, so the map can't simply be turned round.
 */
export const REQUIREMENT_CODES = new Map(CODES.split(/\s+/).map((entry) => entry.split(':') as [string, string]))

/** What a pupil learns to do at the points that the syllabus doesn't name. */
export const OWN_POINTS: Partial<Record<string, string>> = {
  名词作定语: "能用名词说明另一个名词，如 a shoe shop；分清它和所有格 the boy's shoes",
  序数词前: '能在序数词前加 the，分清 the second 与表示“又一”的 a second',
  相互代词: "能用 each other、one another 表示“互相”，并写对它们的所有格 each other's",
  排列顺序: '能按“看法、大小、新旧、颜色、产地、材料”的顺序排列几个形容词',
  地点副词: '能用 here、there、upstairs、abroad 说明地点，前面不加表示“到”的 to',
  位置规律: '能把频度副词放在实义动词前、be 动词和助动词后',
  介词短语: '能用介词短语说明时间和地点，也能用它说明名词，如 the girl with long hair',
  形容词搭配: '能用对形容词后面的介词，如 good at、afraid of、proud of',
  动词搭配: '能用对动词后面的介词，如 listen to、wait for、depend on',
  双宾被动: '能把 give、show 等动词的两个宾语分别变成被动句的主语',
  否定疑问: "能用 Don't you…? 表示惊讶或希望确认，并按事实用 Yes 或 No 回答",
  祈使条件: "能用祈使句加 and 或 or 表示条件和结果，如 Hurry up, or you'll be late.",
  否定转移: "能把 I think 后面从句的否定提到主句，说 I don't think he is right.",
  地点从句: '能用 where、wherever 引导从句，说明事情发生在哪里',
  形式宾语: '能用 find it hard to do sth 这样的句子，让 it 代替后面真正的宾语',
  插入成分: '能用逗号隔开 of course、I think 等插入的话，去掉它句子仍然完整',
  缩略词: '能说出 UN、kg、TV 等缩写代表的完整说法',
  拟声词: '能认出 buzz、bang、splash 这些模仿声音的词，用它们把场面写活',
  描述天气: "能用 What's the weather like? 问天气，用 It's 加形容词回答",
  谈论距离: "能用 How far is it? 问距离，用 It's two kilometres from here. 回答",
  问候告别: '能按场合选用 Good morning、How are you? 和 See you later',
  感谢道歉: "能说出为什么感谢或道歉，并用 You're welcome、That's all right 回应",
  同意反对: "能用 I agree with you 表示同意，用 I'm afraid I don't agree 礼貌地反对",
  电话用语: '能在电话里用 This is Li Ming speaking 报出自己，用 Hold on, please 请对方等候',
  购物用语: "能用 How much is it? 问价钱，用 I'll take it 决定买下",
  顺序连接: '能用 first、then、after that、finally 把步骤一步步说清楚',
  举例说明: '能用 for example 引出一个例子，用 such as 列出几样同类的事物',
  总结概括: '能用 in short、all in all 引出结论，不再添加新的内容',
  段落主题: '能找出一段的主题句，写作时让其他句子都围绕它',
  大小写: '能在句首和人名、地名、星期、月份的开头写大写字母',
  逗号句号: '能用句号结束句子，不用逗号把两个完整的句子直接连起来',
  撇号用法: "能用撇号写所有格和缩写，分清 its 与 it's",
  引号对话: '能用引号标出说的话，并用逗号把它和 he said 隔开',
  书信格式: '能把日期、称呼、正文、结束语和署名写在各自的位置上',
  邮件格式: '能给邮件写上清楚的主题，并选用合适的称呼和结束语',
}
