import { classes } from '#kit/controls/classes.ts'
import { useAuth } from '#service/session.tsx'
import { MegaNav } from '../nav/MegaNav.tsx'
import { NavIcon } from '../nav/NavIcon.tsx'
import { NavList } from '../nav/NavList.tsx'
import { isShellRootPath } from '../nav/navMatch.ts'
import { AccountArea } from './AccountArea.tsx'
import { ParentBrand } from './ParentBrand.tsx'
import { ShellPiece } from './ShellPiece.tsx'
import { StudentBrand } from './StudentBrand.tsx'
import type { Navigation } from './useNavigation.ts'

interface SideNavigationProps {
  navigation: Navigation
  unread: number
  onReportIssue: () => void
}

const NAV_ID = 'vl-side-nav'

export function SideNavigation({ navigation, unread, onReportIssue }: SideNavigationProps) {
  const { isParent } = useAuth()
  const { items, menuEffect, isTop, isRail, toggleRail } = navigation
  return (
    <aside className={classes('sidebar', isRail && 'sidebar--rail', isTop && 'sidebar--top')}>
      <ShellPiece>{isParent ? <ParentBrand /> : <StudentBrand />}</ShellPiece>
      <nav id={NAV_ID} aria-label={isParent ? '家长端导航' : '学生端导航'}>
        {isTop ? (
          <MegaNav
            items={items}
            isRootPath={isShellRootPath}
            unread={unread}
            renderIcon={(name) => <NavIcon name={name} />}
          />
        ) : (
          <NavList
            items={items}
            isRootPath={isShellRootPath}
            unread={unread}
            collapsed={isRail}
            menuEffect={menuEffect}
          />
        )}
      </nav>
      {!isParent && !isTop && (
        <button
          type="button"
          className="rail-toggle"
          title={isRail ? '展开菜单(显示名称与分组)' : '收起菜单(只留图标,内容区更宽)'}
          aria-expanded={!isRail}
          aria-controls={NAV_ID}
          onClick={toggleRail}
        >
          <NavIcon name={isRail ? 'chevronsRight' : 'chevronsLeft'} size={16} stroke={1.8} />
          <span className="nav-label">{isRail ? '展开' : '收起菜单'}</span>
        </button>
      )}
      <AccountArea unread={unread} onReportIssue={onReportIssue} />
    </aside>
  )
}
