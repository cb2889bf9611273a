import { expect, test } from 'vitest'
import { hasStepContent, previewLines } from './previewLines.ts'

test.each([
  [
    'materials',
    { items: [{ kind: 'scene', text: '雨', nodeRef: 'n1', purpose: '起头' }, null] },
    ['1. [一个场景] 雨　→ N1', '2. [] ', '为什么用它|起头'],
  ],
  [
    'narrative',
    { nodes: [{ event: '摔倒', detail: '详', role: 'climax' }, { event: 7 }] },
    ['1. 摔倒（详写）【高潮】', '2. '],
  ],
  [
    'emotion',
    {
      points: [
        { nodeId: 'n1', label: '急', intensity: 4 },
        { nodeId: 'n2', intensity: '2' },
      ],
    },
    ['N1：急 4 分　→　N2： 0 分'],
  ],
  ['details', { items: [{ kind: 'sense', text: '凉', nodeRef: 'n2' }] }, ['[五感] 凉　→ N2']],
  ['opening', { draft: '雨', type: '场景切入', echoNodeId: 'n2' }, ['雨', '类型|场景切入　·　呼应 N2']],
  [
    'ending',
    { draft: '晴', type: '主题升华', echoTarget: '主题', setupNodeIds: ['n1', 'n2'] },
    ['晴', '类型|主题升华　·　呼应主题　·　铺垫：N1、N2'],
  ],
  ['narrative', { nodes: 'none' }, []],
])('a direction for %s, case %#', (key, payload, lines) => {
  const shown = previewLines(key, payload, (id) => id.toUpperCase())
  expect(shown.map(({ tag, text }) => (tag ? `${tag}|${text}` : text))).toEqual(lines)
})

test('only the main field counts as content', () => {
  expect(hasStepContent('opening', { type: '场景切入', draft: ' ' })).toBe(false)
  expect(hasStepContent('emotion', { points: [{}] })).toBe(true)
})
