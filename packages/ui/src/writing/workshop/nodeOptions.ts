/*
 * Turns the nodes of a narrative into select options, main steps first and then inserts, labelled
 * by place and a shortened event.
 */
import type { NarrativeNode } from '#service/api/writingApi.ts'
import { insertNodes, mainNodes } from '../chain.ts'

export interface NodeOption {
  value: string
  label: string
}

/**
 * Spreading splits by code point, so the cut can't halve a surrogate pair.
 */
const gist = ({ event }: NarrativeNode, length: number) => [...(event ?? '')].slice(0, length).join('') || '（未填）'

export const mainNodeOptions = (nodes: NarrativeNode[] | undefined, length: number): NodeOption[] =>
  mainNodes(nodes).map((node, at) => ({ value: node.id, label: `第 ${at + 1} 步：${gist(node, length)}` }))

/** The places on the chain that the other steps can point at. */
export const buildStepNodeOptions = (nodes: NarrativeNode[] | undefined): NodeOption[] => [
  ...mainNodeOptions(nodes, 14),
  ...insertNodes(nodes).map((node, at) => ({ value: node.id, label: `插叙 ${at + 1}：${gist(node, 14)}` })),
]
