import { LineDrawing } from './LineDrawing.tsx'
import { TreeCanvas } from './TreeCanvas.tsx'
import type { EnglishTreeViewProps } from './viewProps.ts'
import './view.css'

/** The tree on its canvas, or in lines where there is no scene or the device is too slow. */
export function EnglishTreeView(props: EnglishTreeViewProps) {
  const { snapshot, scene, stage = '', lowEnd, isLoading, fill } = props
  return scene?.enabled && scene.data && !lowEnd ? (
    <TreeCanvas {...props} stage={stage} scene={scene} delivered={scene.data} />
  ) : (
    <LineDrawing snapshot={snapshot} stage={stage} lowEnd={lowEnd} isLoading={isLoading} fill={fill} />
  )
}
