/*
 * Draws the golden marks for one selected node: its links, rings around its neighbours, rings
 * around the node itself and its label. Memoised, so a render of the parent with the same layout,
 * node and size, such as when only the tooltip changes, skips the search through the edges.
 */
import { memo } from 'react'
import type { KnowledgeGraphLayout, PlacedNode } from './layoutKnowledgeGraph.ts'
import { boardOn, type Size } from './viewBox.ts'

const GOLD = '#FFD166'

interface SelectionMarksProps {
  layout: KnowledgeGraphLayout
  node: PlacedNode
  backing: Size
}

/** A node with its links and neighbours, in the pixels of the painting under it. */
export const SelectionMarks = memo(function SelectionMarks({ layout, node, backing }: SelectionMarksProps) {
  const { unit, toX, toY } = boardOn(backing)
  // Links count in both directions, whichever end the node is.
  const links = layout.edges.filter(({ source, target }) => source === node.id || target === node.id)
  // The other end of each link; `?? []` lets `flatMap` drop ends that have no place in the layout.
  const neighbours = links.flatMap(({ source, target }) => layout.pts.get(source === node.id ? target : source) ?? [])
  // `rr` is in board units and gets scaled, while `gap` is in painting pixels: an `rr` of 5 at a
  // unit of 2 with a gap of 4.5 gives a radius of 14.5.
  const around = ({ x, y, rr }: PlacedNode, gap: number) => ({ cx: toX(x), cy: toY(y), r: rr * unit + gap })

  return (
    <g fill="none" strokeLinecap="round">
      {links.map(({ x1, y1, x2, y2 }, at) => {
        const ends = { x1: toX(x1), y1: toY(y1), x2: toX(x2), y2: toY(y2) }
        return (
          <g key={at}>
            <line {...ends} stroke="rgba(255,209,102,0.25)" strokeWidth={8} />
            <line {...ends} stroke={GOLD} strokeWidth={2.6} />
          </g>
        )
      })}
      {neighbours.map((neighbour, at) => (
        <circle key={at} {...around(neighbour, 4.5)} stroke={GOLD} strokeWidth={1.6} />
      ))}
      <circle {...around(node, 13)} stroke="rgba(255,209,102,0.4)" strokeWidth={3} />
      <circle {...around(node, 5)} stroke={GOLD} strokeWidth={2.4} />
      <circle {...around(node, 0)} stroke="#FFFFFF" strokeWidth={1.4} />
      <text
        x={toX(node.x)}
        y={toY(node.y) + node.rr * unit + 26}
        textAnchor="middle"
        fontSize={21}
        fontWeight={700}
        fill="#FFE9B8"
        stroke="rgba(0,0,0,0.75)"
        strokeWidth={4}
        paintOrder="stroke"
      >
        {node.label}
      </text>
    </g>
  )
})
