import { type ComponentType, lazy, Suspense, useState } from 'react'
import { Navigate, useLocation } from 'react-router'
import { classes } from '#kit/controls/classes.ts'
import { BarTitle } from '#kit/controls/PageHead.tsx'
import { OfflineBanner } from '#kit/data/StateBoxes.tsx'
import { useAuth } from '#service/session.tsx'
import { pageTitleFor } from '../nav/navItems.ts'
import { useUnreadCount } from '../nav/useUnreadCount.ts'
import { FeedbackIssueModal } from '../problemReport/FeedbackIssuePage.tsx'
import { ShellRoutes } from '../routes/ShellRoutes.tsx'
import { ParentKidBox } from './ParentKidBox.tsx'
import { PhoneNavigation } from './PhoneNavigation.tsx'
import { ShellPiece } from './ShellPiece.tsx'
import { SideNavigation } from './SideNavigation.tsx'
import { SignInExpired } from './SignInExpired.tsx'
import { useNavigation } from './useNavigation.ts'
import { useTopOfPage } from './useTopOfPage.ts'
import './shells.css'

// The pet is too large for the first screen, and no page needs it: when its code doesn't arrive, it stays away.
const PetWidget = lazy<ComponentType<{ studentId: string }>>(async () => {
  const module = await import('#pets/PetWidget.tsx').catch(() => null)
  return { default: module?.PetWidget ?? (() => null) }
})

/** The same element for ever, so that a change of the shell doesn't draw the page anew. */
const PAGES = <ShellRoutes />

/** Every page of pupils and parents, with what surrounds it. */
export function AppShell() {
  return useAuth().token ? <SignedInShell /> : <Navigate to="/login" replace />
}

function SignedInShell() {
  const { token, isStudent, isParent, studentId } = useAuth()
  const { pathname } = useLocation()
  const unread = useUnreadCount(token)
  const navigation = useNavigation()
  const [isReporting, setReporting] = useState(false)
  useTopOfPage()
  return (
    <div className={classes('shell', navigation.isTop && 'shell--top')}>
      {navigation.isVisible && (
        <SideNavigation navigation={navigation} unread={unread} onReportIssue={() => setReporting(true)} />
      )}
      <FeedbackIssueModal open={isReporting} onClose={() => setReporting(false)} />
      <PhoneNavigation navigation={navigation} unread={unread} />
      {/* The pet reads here what is on the screen. */}
      <main className="shell-content" tabIndex={-1} data-pet-screen="">
        <OfflineBanner />
        <SignInExpired />
        <div className="kid-slot">
          <ShellPiece>
            <ParentKidBox />
          </ShellPiece>
        </div>
        <BarTitle value={pageTitleFor(pathname, isParent)}>{PAGES}</BarTitle>
      </main>
      <ShellPiece>
        <Suspense>{isStudent && !isParent && studentId && <PetWidget studentId={studentId} />}</Suspense>
      </ShellPiece>
    </div>
  )
}
