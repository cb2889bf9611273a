import { Sparkle } from 'lucide'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { FramedAvatar } from '#kit/images/FramedAvatar.tsx'
import { useAuth } from '#service/session.tsx'
import { caseLine, nameSize, summaryLine, totalStudyView } from './coreView.ts'
import type { PortraitData } from './usePortraitData.ts'

/** The pupil's picture, as it stands in the middle of the dial. */
export function PupilAvatar() {
  const { studentProfile: profile, user } = useAuth()
  return (
    <FramedAvatar
      className="pt-avatar"
      frame={profile?.avatarFrame}
      avatar={profile?.avatar?.trim() || user?.avatar?.trim()}
      name={profile?.name}
      fallback="学"
    />
  )
}

export const usePupilName = (): string => useAuth().studentProfile?.name?.trim() || '同学'

type CoreCardProps = Pick<PortraitData, 'summary' | 'total' | 'today'> & { isFlow: boolean }

/** Who this is a portrait of, in the middle of the dial. */
export function CoreCard({ summary, total, today, isFlow }: CoreCardProps) {
  const { studentProfile: profile } = useAuth()
  const name = usePupilName()
  const study = totalStudyView(total?.totalSeconds, today?.studySeconds)
  return (
    <>
      <PupilAvatar />
      <p className="pt-name" style={{ fontSize: nameSize(name, isFlow) }}>
        {name}
      </p>
      <p className="pt-case">{caseLine(profile)}</p>
      <p className="pt-pill">{summaryLine(summary)}</p>
      <p className={classes('pt-total', study.isEmpty && 'is-empty')}>
        {study.text}
        <Icon of={Sparkle} size="1em" />
        <Icon of={Sparkle} size="1em" />
      </p>
    </>
  )
}
