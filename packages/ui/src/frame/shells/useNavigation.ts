import { usePersistentState } from '#kit/forms/persistentState.ts'
import { useAuth } from '#service/session.tsx'
import { navEffectKind } from '../nav/navEffects.ts'
import { ENGLISH_TREE_NAV_ITEM, PARENT_NAV_ITEMS, STUDENT_NAV_ITEMS, withNavItem } from '../nav/navItems.ts'
import { useDesktopUiState } from './useDesktopUiState.ts'

const WITH_ENGLISH_TREE = withNavItem(STUDENT_NAV_ITEMS, ENGLISH_TREE_NAV_ITEM)

/** Which entries the user gets, and in which form. */
export function useNavigation() {
  const { isParent, studentProfile } = useAuth()
  const { ui } = useDesktopUiState()
  const [prefersRail, setPrefersRail] = usePersistentState('shell.navRail', false)
  const menuEffect = isParent ? undefined : studentProfile?.menuEffect
  const isTop = ui.navSidebarVisible && navEffectKind(menuEffect) === 'top-nav'
  const ownItems = studentProfile?.englishTreeUnlocked === true ? WITH_ENGLISH_TREE : STUDENT_NAV_ITEMS
  return {
    items: isParent ? PARENT_NAV_ITEMS : ownItems,
    menuEffect,
    isVisible: ui.navSidebarVisible,
    /** A bar across the window instead of a column. */
    isTop,
    /** Icons only. */
    isRail: !isParent && prefersRail && !isTop,
    toggleRail: () => setPrefersRail(!prefersRail),
  }
}

export type Navigation = ReturnType<typeof useNavigation>
