// The square board on which the graph is laid out: origin at the top left, y downwards.
export const GRAPH_BOARD_SIZE = 1120
export const GRAPH_CENTER = 560
export const GRAPH_SPIRAL_START_RADIUS = 150
export const GRAPH_OUTER_RADIUS = 522
export const GRAPH_RING_RADIUS = 538

export interface Point {
  x: number
  y: number
}

export const pointAt = (radius: number, angle: number): Point => ({
  x: GRAPH_CENTER + radius * Math.cos(angle),
  y: GRAPH_CENTER + radius * Math.sin(angle),
})

export const NODE_TYPE_COLORS = {
  subject: '#EF9F27',
  stage: '#D85A30',
  module: '#5DCAA5',
  knowledge_point: '#4C9AF0',
  concept: '#8F86E8',
  theorem_formula: '#A8D15F',
  misconception: '#E4678F',
}

export const NODE_TYPE_LABELS: Record<keyof typeof NODE_TYPE_COLORS, string> = {
  subject: '学科',
  stage: '学段',
  module: '模块',
  knowledge_point: '考点',
  concept: '概念',
  theorem_formula: '定理公式',
  misconception: '易错点',
}
