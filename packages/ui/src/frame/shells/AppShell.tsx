import { type ReactNode, useState } from 'react'
import { Navigate } from 'react-router'
import { classes } from '#kit/controls/classes.ts'
import { OfflineBanner } from '#kit/data/StateBoxes.tsx'
import { useAuth } from '#service/session.tsx'
import { useUnreadCount } from '../nav/useUnreadCount.ts'
import { FeedbackIssueModal } from '../problemReport/FeedbackIssuePage.tsx'
import { ParentKidBox } from './ParentKidBox.tsx'
import { PhoneNavigation } from './PhoneNavigation.tsx'
import { SideNavigation } from './SideNavigation.tsx'
import { useNavigation } from './useNavigation.ts'
import { useTopOfPage } from './useTopOfPage.ts'
import './shells.css'

/** What surrounds every page of pupils and parents. */
export function AppShell({ children }: { children: ReactNode }) {
  return useAuth().token ? <SignedInShell>{children}</SignedInShell> : <Navigate to="/login" replace />
}

function SignedInShell({ children }: { children: ReactNode }) {
  const { token } = useAuth()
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
        <div className="kid-slot">
          <ParentKidBox />
        </div>
        {children}
      </main>
      {/* The pupil's pet floats here, over everything above. */}
    </div>
  )
}
