// What a click on a word of the novel finds: the word list, these further words, and the forms of both.
import { findWord } from '../wordList.ts'

/** word:meaning, by part of speech, in the senses that the novel uses. */
const GLOSSES = {
  noun: `air:空气；空中 balloon:气球 bank:河岸 bed:床 bell:铃铛 bonnet:（系带的）女帽 boot:靴子 branch:树枝 brick:砖 brook:小溪
    bush:灌木 cap:帽子 cellar:地窖 check:方格图案 city:城市 cloth:布 color:颜色 corn:玉米 corner:角落 country:国家；乡间 cow:奶牛
    cry:叫声；呼号 cupboard:橱柜 cyclone:旋风 danger:危险 day:一天；白天 dome:圆顶 doorstep:门阶 dress:连衣裙 east:东方 emerald:绿宝石；翡翠
    evening:傍晚 fear:恐惧 feather:羽毛 fence:篱笆 fiddler:小提琴手 field:田地 floor:地板 fool:傻瓜 forehead:额头 freedom:自由
    front:前面 goodbye:再见 grain:谷物 hat:帽子 heel:脚跟 hole:洞 home:家 house:房子 key:钥匙 ladder:梯子 land:土地；国土 lip:嘴唇
    look:看；一瞥 lumber:木料 magic:魔力 man:男人；人 mark:印记 match:火柴 meal:一顿饭 midst:当中 mile:英里 mistake:错误 moment:时刻
    night:夜晚 noise:响声 north:北方 nut:坚果 pail:桶 paint:油漆 pair:一双 people:人们 person:人 pie:馅饼 piece:一块；一片 place:地方
    pole:杆子 prairie:大草原 rat:老鼠 rest:其余的；休息 road:路 roof:屋顶 room:房间 rug:小地毯 sack:麻袋 scarecrow:稻草人 secret:秘密
    sheet:床单 shock:震动 side:一边 sight:视野 silver:银 slate:石板 south:南方 spite:不顾（用在表示“尽管”的短语里） stove:炉子 straw:稻草
    suit:一套衣服 sunshine:阳光 supper:晚饭 surprise:惊讶 table:桌子 tail:尾巴 thing:东西；事情 time:时间；次 trap:陷阱；活板门
    vegetable:蔬菜 wagon:四轮运货马车 water:水 way:路；方式 west:西方 whistle:呼啸声；口哨 witch:女巫 wizard:魔法师 woman:女人
    wonder:惊奇 word:词；话 work:活儿 world:世界`,
  verb: `answer:回答 bake:烤；晒硬 balance:使保持平衡 bark:吠 be:是；在 begin:开始 bite:咬 bow:鞠躬 build:建造 call:喊；叫作 can:能够
    carry:搬运；携带 catch:抓住 celebrate:庆祝 change:改变 climb:爬 close:关上 count:数数 crack:裂开 crawl:爬行 cross:穿过 cry:哭
    curl:蜷缩 cut:切 dare:敢 decide:决定 disappear:消失 do:做；行得通 dress:给……穿衣 drop:丢下 fade:褪色 fall:落下；摔倒 feel:觉得
    fill:装满 find:找到 fit:合身 get:得到；到达；变得 go:去 greet:问候 grow:生长；渐渐变得 hand:递给 hang:悬挂 happen:发生 have:有
    hear:听见 hold:托住；握住 howl:呼啸 hurt:伤害 jump:跳 keep:保持 kill:杀死 kiss:吻 lay:铺；放 leave:离开；留下 let:让 lie:躺；位于
    lift:举起 light:点燃 like:喜欢 listen:听 live:居住 load:装满 lock:锁上 look:看；看起来 lose:失去 love:爱 make:制作；使 may:可以；也许
    mind:介意 miss:错过 move:移动 must:必须；一定 nod:点头 notice:注意到 paint:刷漆；画 pass:经过 pave:铺（路） pick:捡 play:玩；演奏
    point:指 put:放 reach:伸手；到达 reply:回答 rest:休息 ring:发出清脆的响声 rise:升起 say:说 scream:尖叫 see:看见 set:放置；使处于
    shake:摇晃 shine:发光 show:表明 sing:唱 sit:坐 sleep:睡觉 smile:微笑 sniff:嗅 speak:说话 spend:度过 spread:涂抹 stand:站立
    start:开始；动身 stay:停留 stick:插 stretch:伸展 stuff:填塞 take:拿；花费 tell:告诉 thank:感谢 tie:系 turn:转动 wag:摇（尾巴）
    wait:等待 wake:弄醒 want:想要 wear:穿；戴 welcome:欢迎 will:将要 wink:眨一只眼 wonder:想知道 work:干活 worry:使担心`,
  adjective: `afraid:害怕的 alone:独自的 asleep:睡着的 beautiful:美丽的 big:大的 black:黑色的 blue:蓝色的 bright:明亮的；鲜艳的 clean:干净的
    clear:清澈的 dangerous:危险的 dark:黑暗的 dull:乏味的 far:远的 favorite:最喜爱的 free:自由的 funny:滑稽的 good:好的 gray:灰色的
    great:巨大的；伟大的 green:绿色的 hard:坚硬的 high:高的 large:大的 last:最后的 light:轻的 left:左边的 little:小的；少量的 loud:大声的 low:低的；低沉的
    many:许多的 mistaken:弄错的 near:近的 neat:整齐的 new:新的 next:接下来的 old:老的；旧的 ordinary:普通的 other:其他的 pink:粉红色的
    pointed:尖的 pretty:漂亮的 quick:快的 ready:准备好的 rich:富有的 rough:粗哑的 round:圆的 same:相同的 several:几个 sharp:尖厉的
    silky:丝一般的 small:小的 soft:柔软的 sorry:难过的 strange:奇怪的 sudden:突然的 tall:高的 terrible:可怕的 thin:瘦的 tired:疲倦的
    true:真的 unhappy:不快乐的 usual:平常的 well:健康的 white:白色的 wicked:邪恶的 wonderful:奇妙的 worried:担心的 worse:更糟的
    yellow:黄色的 young:年轻的`,
  adverb: `always:总是；永远 anxiously:焦急地 away:离开 back:回；向后 besides:而且 bravely:勇敢地 calmly:平静地 carefully:仔细地 certainly:当然 clearly:显然
    dearly:深深地 down:向下 easily:轻易地 even:甚至；更加 ever:曾经 everywhere:到处 fast:快；（睡得）熟 first:起初；第一次 gently:轻轻地
    happily:快活地 hard:努力地；猛烈地 here:这里 how:怎样；多么 however:可是 just:正好；刚刚 kindly:亲切地 loudly:大声地 luckily:幸好
    more:更；再 much:非常 nearby:在附近 nearly:几乎 never:从不 no:不；没有 not:不 now:现在 off:离开；脱下 once:曾经；一次 only:只
    out:向外 perhaps:也许 politely:有礼貌地 pretty:相当 quite:相当 sadly:难过地 seldom:很少 slowly:慢慢地 so:如此 suddenly:突然
    sweetly:悦耳地 then:然后 there:那里 too:也；太 up:向上 very:非常 well:好地 where:哪里 why:为什么`,
  preposition: `about:关于；在……各处 after:在……之后 against:靠着 along:沿着 among:在……中间 around:在……周围 at:在；朝 behind:在……后面
    beside:在……旁边 between:在……之间 beyond:在……的那一边 by:用；被；经过 for:为了；给 from:从 in:在……里 into:进入 like:像 of:……的
    on:在……上 onto:到……上 over:越过；在……上方 till:直到 to:向；到 towards:朝；将近 under:在……下面 with:和；带有；用`,
  conjunction: `although:虽然 and:和；并且 as:像……一样；当……时 because:因为 before:在……之前 but:但是；除了 for:因为 if:如果；是否 or:或者
    since:既然 so:所以 than:比 until:直到 when:当……时 while:当……时`,
  pronoun: `all:全部 another:另一个 any:任何 anything:任何东西 both:两者都 every:每一个 he:他 her:她；她的 herself:她自己 him:他
    himself:他自己 his:他的 i:我 it:它 me:我 my:我的 nobody:没有人 nothing:没有什么 she:她 some:一些 someone:某人 that:那 their:他们的
    them:他们 these:这些 they:他们 this:这 those:那些 we:我们 what:什么 who:谁；（……的）人 whom:谁（宾格） you:你；你们 your:你的`,
  numeral: 'one:一 two:二 four:四',
  article: 'a:一个 an:一个 the:这；那（表示特指）',
}

/**
 * Each pair is form:base, for forms that the ENDINGS rules can't undo or would cut wrongly:
 * "lying" would become "ly" or "lye", and "men" has no ending to remove. Some bases, such as
 * "come" and "know", have no gloss above, so their forms find an entry only if findWord has the
 * base.
 */
const IRREGULAR = `am:be is:be are:be was:be were:be been:be being:be began:begin came:come caught:catch could:can did:do done:do don't:do cannot:can can't:can fell:fall
  felt:feel feet:foot found:find gave:give gone:go went:go got:get grew:grow had:have heard:hear hid:hide knew:know laid:lay left:leave
  lost:lose lying:lie made:make men:man might:may ran:run rang:ring rose:rise said:say sang:sing sat:sit saw:see seen:see shone:shine
  shook:shake slept:sleep spoke:speak stood:stand stuck:stick thought:think told:tell took:take understood:understand woken:wake
  women:woman wore:wear would:will`

/**
 * Any run of white space parts two pairs, so the line breaks and indents of the lists count as
 * separators. A meaning must therefore hold no space and no ASCII colon; the lists use full-width
 * punctuation. The text must also start and end without white space, or an empty pair would
 * appear.
 */
const pairsOf = (text: string) => text.split(/\s+/).map((pair) => pair.split(':'))
/**
 * The pairs are rebuilt because split only promises arrays of strings, while Map takes tuples of
 * two. A form has one base here: if it were listed twice, the later pair would win.
 */
const irregular = new Map(pairsOf(IRREGULAR).map(([form, base]) => [form, base]))
/**
 * A word listed under several parts of speech gets one record for each, in the order of GLOSSES:
 * "look" gives a noun and then a verb. entryOf keeps that order in its senses.
 */
export const glosses = Object.entries(GLOSSES).flatMap(([pos, text]) =>
  pairsOf(text).map(([word, meaning]) => ({ word, pos, meaning })),
)

/**
 * Each rule is tried by itself on the whole word, and a rule that doesn't match leaves the word as
 * it was. Their order is the order of preference in lookUp. "carries" needs the second rule to
 * reach "carry", "baking" the fourth to reach "bake", and "nodded" the last, which undoes the
 * doubled letter.
 */
const ENDINGS: [RegExp, string][] = [
  [/['’]s$|s$|d$/, ''],
  [/ie[sd]$/, 'y'],
  [/(es|ed|ing|er|est)$/, ''],
  [/(ing|er)$/, 'e'],
  [/(.)\1(ed|ing)$/, '$1'],
]

/**
 * Looks up exactly this spelling and undoes no endings; lookUp does that by calling it with
 * several candidates.
 */
function entryOf(word: string) {
  const listed = findWord(word)
  const own = glosses.filter((gloss) => gloss.word === word)
  // The meaning from the word list is added only if no gloss contains it as a substring. For
  // "thing", glossed 东西；事情, a listed 东西 adds nothing, but a longer text that merely overlaps is
  // added whole. The part of speech plays no role in this test.
  const isNew = listed && !own.some(({ meaning }) => meaning.includes(listed.meaning))
  const all = isNew ? [...own, listed] : own
  const senses = all.map(({ pos, meaning }) => ({ pos, meaning }))
  // The phonetic spelling can only come from the word list, even when its meaning was left out as
  // known. No senses must give undefined, because lookUp takes the first candidate that has an
  // entry.
  return senses.length > 0 ? { word, phonetic: listed?.phonetic, senses } : undefined
}

/** The entry of a word, or of the word that it is a form of; "left" is both. */
export function lookUp(form: string) {
  // The glosses and irregular forms are keyed in lower case, even "i", so a capital at the start
  // of a sentence has to go first.
  const word = form.trim().toLowerCase()
  const [own, base] = [entryOf(word), entryOf(irregular.get(word) ?? '')]
  // "left" keeps its own word and phonetic, and the senses of "leave" follow its own. The
  // comparison would stop a form listed as its own base from showing its senses twice.
  if (own && base && base.word !== word) return { ...own, senses: [...own.senses, ...base.senses] }
  // The word itself comes first, so "worried" gives its adjective and never gets as far as
  // "worry". "wagging" yields "wagg", "wagge" and at last "wag".
  const bases = [word, irregular.get(word) ?? word, ...ENDINGS.map(([ending, rest]) => word.replace(ending, rest))]
  // Gives undefined when no candidate has an entry.
  return bases.map(entryOf).find(Boolean)
}
