import { patternsFor } from '../pattern.ts'

const { listed } = patternsFor('英语', 'primary')

listed({
  id: 'irregular-plurals',
  topic: '名词复数的不规则变化',
  rows: `
    two | I have two ____ (foot). | 我有两只脚。 | foot | feet | foots | foot 不加 s，中间的 oo 变成 ee。
    three | There are three ____ (man) at the bus stop. | 公共汽车站有三个男人。 | man | men | mans | man 不加 s，中间的 a 变成 e。
    all | Brush all your ____ (tooth) before bed. | 睡觉前要把每颗牙都刷干净。 | tooth | teeth | tooths | tooth 不加 s，中间的 oo 变成 ee。
    Those | Those ____ (woman) are our teachers. | 那些女士是我们的老师。 | woman | women | womans | woman 和 man 一样，把 a 变成 e。
    five | The farmer has five ____ (sheep). | 那位农民有五只绵羊。 | sheep | sheep | sheeps | sheep 不加 s，一只和几只写法一样。
    Many | Many ____ (child) like ice cream. | 很多孩子喜欢冰淇淋。 | child | children | childs | child 不加 s，后面加上 ren。
    some | The cat can see some ____ (mouse). | 猫看见了几只老鼠。 | mouse | mice | mouses | mouse 不加 s，整个词变成 mice。
    Two | Two ____ (policeman) are helping the old man. | 两名警察正在帮助那位老人。 | policeman | policemen | policemans | policeman 里有 man，跟着它变成 men。
    six | We can see six ____ (goose) on the lake. | 我们看见湖上有六只鹅。 | goose | geese | gooses | goose 和 foot 一样，oo 变成 ee。
  `,
  ask: (clue, sentence, meaning, word, plural, mistaken, rule) => ({
    content: `${sentence}（${meaning}）用 ${word} 的正确形式填空。`,
    answer: plural,
    ways: [plural.toUpperCase(), sentence.replace(/____ \(.+\)/, plural)],
    keys: [[clue, `说的不止一个，${word} 要用复数。`]],
    analysis: `<p>${rule}这里填 <b>${plural}</b>。</p>`,
    slips: [
      [mistaken, '规则误用', rule],
      word !== plural && [word, '规则误用', `句子里说的不止一个，不能用单数的 ${word}。`],
    ],
    layers: [
      `“${meaning}”要写出 ${word} 的复数。`,
      '练习不加 s 的复数。',
      '- 不规则复数\n- 易错：见到复数就加 s',
      'man → men，foot → feet，child → children，mouse → mice，sheep 不变。',
      `1. ${clue} 说明不止一个。\n2. ${rule}\n3. 填 **${plural}**。`,
      '越是天天说到的词，越容易把很老的样子留下来，所以这几个词要单独记。',
    ],
  }),
})
