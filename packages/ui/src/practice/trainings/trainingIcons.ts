import type { Table } from '#domain/lookup.ts'
import type { TrainingIcon } from '#domain/trainings.ts'
import type { IconNode } from '#kit/controls/Icon.tsx'

export const TRAINING_ICONS: Table<TrainingIcon, IconNode> = {
  sentences: [
    ['path', { d: 'M4 6h16M4 12h16M4 18h10' }],
    ['circle', { cx: 18.5, cy: 18, r: 1, fill: 'currentColor' }],
  ],
  book: [['path', { d: 'M12 7c-2-1.7-5-2.3-9-2v13c4-.3 7 .3 9 2 2-1.7 5-2.3 9-2V5c-4-.3-7 .3-9 2Zm0 0v13' }]],
  tree: [
    ['circle', { cx: 12, cy: 5.5, r: 2.5 }],
    ['circle', { cx: 6, cy: 18.5, r: 2.5 }],
    ['circle', { cx: 18, cy: 18.5, r: 2.5 }],
    ['path', { d: 'M12 8v4M6 16v-4h12v4' }],
  ],
  theorem: [['path', { d: 'm12 3 9 4.5-9 4.5-9-4.5ZM3 12l9 4.5 9-4.5M3 16.5l9 4.5 9-4.5' }]],
  wordform: [
    ['path', { d: 'M3 5h10M3 9h6M4 16.5h6M8 14l2.5 2.5L8 19' }],
    ['rect', { x: 14, y: 13, width: 7, height: 7, rx: 1.5 }],
  ],
  pen: [['path', { d: 'm4 20 1-5L16 4l4 4L9 19ZM13.5 6.5l4 4' }]],
  wordgrid: [
    ['rect', { x: 3.5, y: 3.5, width: 17, height: 17, rx: 2 }],
    ['path', { d: 'M12 4v16M4 12h16', strokeDasharray: '1 2.75' }],
  ],
  cards: [
    ['rect', { x: 3, y: 8, width: 14, height: 12, rx: 2 }],
    ['path', { d: 'M7 4h12a2 2 0 0 1 2 2v10' }],
  ],
}
