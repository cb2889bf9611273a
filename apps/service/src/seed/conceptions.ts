/*
 * Holds three finished plans for narrative essays, each with its task and the steps from theme to
 * ending. Two helpers number the events and the moods by position, from n1 on, and fill in the
 * fields that are alike in each plan. The materials, details, openings and endings point to those
 * events by ids written out by hand. Nothing here compares the two, so moving an event means
 * changing the references to it as well.
 */
import type { ConceptionContent, NarrativeNode } from '#api/writingApi.ts'

/**
 * Required makes a plan that lacks a whole step a type error; it doesn't reach into the fields of
 * a step. The prompt is left out because Conception has promptText beside the steps.
 */
type Steps = Required<Omit<ConceptionContent, 'prompt'>>

/** A worked conception. Its chain is always n1 to n4: beginning, turn, climax, outcome. */
export interface Conception {
  promptText: string
  steps: Steps
}

/**
 * The tuple type demands exactly four events, one for each of the four roles below.
 */
function chain(...events: [string, string, string, string]): Steps['narrative'] {
  // Matched to the events by index; null marks the beginning and the outcome. The const assertion
  // keeps the exact strings, which a plain array would widen to string.
  const roles = [null, 'turn', 'climax', null] as const
  // The third event has index 2 and becomes n3, which follows n2, is causal and, having a role, is
  // marked 详. The first has index 0, which counts as false, so it gets no predecessor.
  const nodes = events.map(
    (event, at): NarrativeNode => ({
      id: `n${at + 1}`,
      event,
      cause: '',
      fromNodeId: at ? `n${at}` : null,
      edgeKind: roles[at] === 'climax' ? 'causal' : 'temporal',
      chainRole: 'main',
      attachTo: null,
      detail: roles[at] ? '详' : '略',
      role: roles[at],
    }),
  )
  return { order: 'chronological', nodes }
}

/**
 * The first pair belongs to n1, the second to n2, and so on. Unlike chain, this takes any number
 * of pairs, so it is up to the caller to give one for each event; a fifth would point to an n5
 * that the chain doesn't have.
 */
const moods = (...points: [label: string, intensity: number][]): Steps['emotion'] => ({
  points: points.map(([label, intensity], at) => ({ nodeId: `n${at + 1}`, label, intensity })),
})

/**
 * Both details and the opening's echo point to n3, the climax, where the mood also peaks at 5. The
 * seventeen stitches of the ending pick up the row of stitches in the opening, so the two drafts
 * have to change together.
 */
export const MENDED_SHOES: Conception = {
  promptText: '以「那一次，我读懂了他」为题，写一篇 600 字左右的记叙文',
  steps: {
    theme: { sentence: '看见爸爸夜里补那双球鞋，我才明白他的沉默不是不在乎' },
    materials: {
      items: [
        {
          id: 'm1',
          kind: 'event',
          text: '我说想买新球鞋，爸爸只「嗯」了一声',
          purpose: '让读者和我一起误会他，以为他不关心我的比赛',
          nodeRef: 'n1',
        },
        {
          id: 'm2',
          kind: 'scene',
          text: '他蹲在门口，借着楼道的灯补那双开了口的球鞋',
          purpose: '说明他的在乎都在手上，不在嘴上',
          nodeRef: 'n3',
        },
      ],
    },
    narrative: chain(
      '比赛前一天球鞋开了口，我要买新的，爸爸只嗯了一声',
      '半夜起来喝水，我发现鞋不见了，大门虚掩着',
      '我从门缝里看见他蹲在楼道，一针一针地缝那只鞋',
      '第二天我穿着它跑完全程，回家给他的手指贴上创可贴',
    ),
    emotion: moods(['委屈', 3], ['疑惑', 2], ['愧疚', 5], ['踏实', 3]),
    details: {
      items: [
        { id: 'd1', nodeRef: 'n3', kind: 'action', text: '他把线头咬断，又把手伸进鞋里，摸了两遍有没有硌脚的结' },
        { id: 'd2', nodeRef: 'n3', kind: 'environment', text: '声控灯灭了，他不敢跺脚，只压着嗓子咳一声' },
      ],
    },
    opening: {
      type: '物件特写',
      draft: '鞋柜最下层放着一双旧球鞋，左脚的鞋头上，爬着一排歪歪扭扭的针脚。',
      purpose: '先亮出针脚，让读者想知道是谁缝的',
      echoNodeId: 'n3',
    },
    ending: {
      type: '呼应开头',
      draft: '那双鞋早就小了，我一直没舍得扔。鞋头上一共十七针，是爸爸对我说过的最长的一句话。',
      echoTarget: '开头和主题',
      setupNodeIds: [],
    },
  },
}

/**
 * Here the mood peaks at the turn, with 5 at n2 against 4 at the climax. The ending names n1 as
 * its preparation, the only one of the three plans to name any.
 */
export const DROPPED_BATON: Conception = {
  promptText: '以「这也是一种赢」为题，写一篇记叙文，不少于 600 字',
  steps: {
    theme: { sentence: '捡起接力棒跑完最后一程，我第一次知道输了也可以抬着头' },
    materials: {
      items: [
        {
          id: 'm1',
          kind: 'detail',
          text: '接力棒从指尖滑出去，滚到了隔壁跑道的边上',
          purpose: '把我逼到跑还是不跑的关口，逼出后面的选择',
          nodeRef: 'n2',
        },
        {
          id: 'm2',
          kind: 'person',
          text: '最想拿第一的体育委员，在跑道外陪着我跑',
          purpose: '说明大家在意的不只是名次，还有我停没停下',
          nodeRef: 'n3',
        },
      ],
    },
    narrative: chain(
      '我们练了三个星期交接棒，我被排在最后一棒',
      '决赛时我们领先，我却在接棒的一刻把棒掉了',
      '别人都冲了线，我捡起棒，一个人跑完空荡荡的直道',
      '全班等在终点，体育委员把水递给我，说明年还是我压阵',
    ),
    emotion: moods(['得意', 2], ['慌乱', 5], ['咬着牙', 4], ['释然', 2]),
    details: {
      items: [
        { id: 'd1', nodeRef: 'n2', kind: 'sense', text: '看台忽然静了，我只听见铝棒在地上弹了两下' },
        { id: 'd2', nodeRef: 'n4', kind: 'speech', text: '他拧开瓶盖，喘着气说：「明年，还是你最后一棒。」' },
      ],
    },
    opening: {
      type: '悬念切入',
      draft: '我跑过的最长的一段路，只有一百米。',
      purpose: '用长和短的矛盾，引读者追问那一百米',
      echoNodeId: 'n3',
    },
    ending: {
      type: '主题升华',
      draft: '成绩单上，我们班排在最后。可我记得自己是抬着头过线的：棒会掉，跑不跑完，却由我说了算。',
      echoTarget: '主题',
      setupNodeIds: ['n1'],
    },
  },
}

/**
 * The opening's boast echoes n2, where the soup goes wrong. The timetable on the fridge runs
 * through the third event, the second material, the detail and the ending, so a change to it has
 * to be made in all four.
 */
export const FIRST_SOUP: Conception = {
  promptText: '以「原来没那么简单」为题，写一件你亲手做过的事',
  steps: {
    theme: { sentence: '自己下了一回厨房，我才发现外婆每天那碗热汤一点也不简单' },
    materials: {
      items: [
        {
          id: 'm1',
          kind: 'event',
          text: '外婆扭了腰，我夸口说做汤有什么难的',
          purpose: '先写出我的轻看，后面的改变才有起点',
          nodeRef: 'n1',
        },
        {
          id: 'm2',
          kind: 'detail',
          text: '冰箱侧面贴着我的课表，每个放学时间旁都注着几点开火',
          purpose: '说明我进门就有热汤喝，是她一天天算出来的',
          nodeRef: 'n3',
        },
      ],
    },
    narrative: chain(
      '外婆扭了腰，我拍着胸脯包下了晚饭的汤',
      '汤先是溢了一灶台，后来又咸得没法入口',
      '找抹布时，我看见冰箱上那张写满开火时间的课表',
      '我照着她的字重做了一锅，端到她的床前',
    ),
    emotion: moods(['满不在乎', 1], ['着急', 4], ['鼻子发酸', 5], ['安静', 2]),
    details: {
      items: [
        { id: 'd1', nodeRef: 'n3', kind: 'object', text: '课表的角被油烟熏黄了，周三那格写着「值日，晚二十分」' },
      ],
    },
    opening: {
      type: '对话切入',
      draft: '「不就是烧锅水，把东西放进去吗？」我系上外婆的围裙，说得很响。',
      purpose: '先把大话说出口，等着后面的事来推翻',
      echoNodeId: 'n2',
    },
    ending: {
      type: '细节收束',
      draft: '外婆喝了一口，说淡了点，却把碗喝得见了底。我回到厨房，在课表的星期六那一格，写上了自己的名字。',
      echoTarget: '主题',
      setupNodeIds: [],
    },
  },
}
