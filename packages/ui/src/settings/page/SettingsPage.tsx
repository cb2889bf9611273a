/*
 * Loads the student profiles and lays out the settings cards according to the role of the
 * signed-in user. Parents get their bound children, everyone else their own profile. The cards
 * appear once that list is there, and the profile of the active child is handed to those that need
 * it. Opened with #update in the address, the page also scrolls to the update card and holds it in
 * place while the cards above settle.
 */
import { useEffect } from 'react'
import { useLocation } from 'react-router'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePartnerEnabled } from '#kit/data/usePartnerEnabled.ts'
import { prefersReducedMotion } from '#kit/motion.ts'
import { type StudentProfile, studentsApi } from '#service/api/studentsApi.ts'
import { useAuth } from '#service/session.tsx'
import { AccountCard } from '../account/AccountCard.tsx'
import { MorphemeMarkingCard, TeachingImageCard } from '../preferences/familySwitches.tsx'
import { SoundCard } from '../preferences/SoundCard.tsx'
import { VersionCard } from '../version/VersionCard.tsx'
import { DataListsCard } from './DataListsCard.tsx'
import {
  AppearanceCard,
  ComplaintCard,
  PartnerCard,
  ProfilesCard,
  SignOutCard,
  SubjectTimeCard,
} from './plainCards.tsx'
import styles from './SettingsPage.module.css'

export function SettingsPage() {
  const { isParent } = useAuth()
  // Loads again when the role changes, since the two calls answer for different people.
  const profiles = useAsyncData(() => (isParent ? studentsApi.bound() : studentsApi.me()), [isParent])
  return (
    <div className={`page narrow ${styles.page}`}>
      <Loaded of={profiles}>{(list) => <Settings profiles={list ?? []} />}</Loaded>
    </div>
  )
}

function Settings({ profiles }: { profiles: StudentProfile[] }) {
  const { user, isParent, isStudent, kidId } = useAuth()
  const hasPartners = usePartnerEnabled(isParent)
  // Falls back to the first profile when the active child isn't in the list. With an empty list it
  // is undefined, which the cards receiving it have to accept.
  const current = profiles.find(({ _id }) => _id === kidId) ?? profiles[0]
  const kind = isParent ? '家长账号' : isStudent ? '学生账号' : '管理员'
  // Belongs here and not in SettingsPage: the effect looks for the card once per hash, and before
  // the profiles have loaded there would be none to find.
  useScrollToUpdate()
  return (
    <>
      <PageHead
        title="设置"
        note={`${user?.displayName ?? user?.name ?? '账号'} · ${kind} · 修改后点卡片内的「保存」生效`}
      />
      <AccountCard />
      {isStudent && <AppearanceCard />}
      <SoundCard />
      <ProfilesCard profiles={profiles} current={current} />
      <SubjectTimeCard profile={current} />
      {isParent && <TeachingImageCard />}
      {isParent && <MorphemeMarkingCard />}
      {isParent && hasPartners && <PartnerCard />}
      <ComplaintCard />
      <DataListsCard />
      <VersionCard />
      <SignOutCard />
    </>
  )
}

/**
 * How long the scroll position is corrected; after that the user can scroll without being pulled
 * back.
 */
const SETTLING_MS = 2000

/** The frame's update check leads here, so that its download can be watched. */
function useScrollToUpdate() {
  const { hash } = useLocation()
  useEffect(() => {
    const card = hash === '#update' && document.getElementById('st-update')
    if (!card) return
    const behavior = prefersReducedMotion() ? 'auto' : 'smooth'
    // The cards above are still reading their settings: one that grows meanwhile would leave the scroll short.
    const observer = new ResizeObserver(() => card.scrollIntoView({ behavior, block: 'start' }))
    // Watches the parent because a growing card above changes its height, not that of the update
    // card. Observing also fires once at the start, which does the first scroll.
    observer.observe(card.parentElement!)
    const timer = setTimeout(() => observer.disconnect(), SETTLING_MS)
    // Leaving the page or changing the hash within the two seconds ends the correction early.
    return () => {
      clearTimeout(timer)
      observer.disconnect()
    }
  }, [hash])
}
