import type { EnglishTreeCandy, TreeScene, TreeSnapshot } from '#service/api/englishTreeApi.ts'
import type { ScreenPoint } from '../model/viewport.ts'
import type { FocusWord } from '../search/useRootWordSearch.ts'

export interface EnglishTreeViewProps {
  snapshot: TreeSnapshot
  scene?: TreeScene | null
  /** The scene may still come, so nothing is said of its absence. */
  isLoading?: boolean
  /** The first of the snapshot's when missing. */
  stage?: string
  /** Takes all the height that its parent has left. */
  fill?: boolean
  lowEnd?: boolean
  leafStages?: Readonly<Record<string, number>>
  activeSunId?: string | null
  fruits?: Readonly<Record<string, string>> | null
  candies?: Readonly<Record<string, EnglishTreeCandy>> | null
  candyThreshold?: number
  candyLeafCounts?: Readonly<Record<string, number>> | null
  claimingCandy?: string | null
  highlightWords?: ReadonlySet<string> | null
  imageryWords?: ReadonlySet<string> | null
  focusWord?: FocusWord | null
  onSelectLeaf?: (leafKey: string) => void
  onToggleSun?: (sunId: string) => void
  onClaimCandy?: (twigId: string) => void
  onLongPressLeaf?: (leafKey: string, client: ScreenPoint) => void
  onLongPressRootWord?: (word: string, client: ScreenPoint) => void
}
