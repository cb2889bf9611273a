import { useCallback, useMemo, useState } from 'react'
import { useNavigate } from 'react-router'
import { classes } from '#kit/controls/classes.ts'
import { prefersReducedMotion } from '#kit/motion.ts'
import { openTreeAtTextbook, treePathFor } from '../MoreLink.tsx'
import { CoreCard } from './CoreCard.tsx'
import { CapabilityDial, type ScreenPoint } from './dial/CapabilityDial.tsx'
import type { DimensionOverview } from './dimensionView.ts'
import { EmptyPortrait } from './EmptyPortrait.tsx'
import { DimensionInsight } from './insight/DimensionInsight.tsx'
import { SkillPeek } from './SkillPeek.tsx'
import { StageLines } from './stage/StageLines.tsx'
import { STAGE_FIT_CONFIG } from './stage/stageFit.ts'
import { useStageFit } from './stage/useStageFit.ts'
import { TodayStrip } from './TodayStrip.tsx'
import { PortraitTile } from './tiles/PortraitTile.tsx'
import type { TileKey } from './tiles/portraitTiles.ts'
import { tileFaces } from './tiles/tileFaces.tsx'
import { useIntro, useIsReturn } from './useIntro.ts'
import type { PortraitData } from './usePortraitData.ts'

interface PortraitStageProps {
  studentId: string
  overview: DimensionOverview
  data: PortraitData
  today: string
}

interface Opened {
  dimension: { id: string; anchor: ScreenPoint | null } | null
  skill: { id: string; name: string } | null
}

const NOTHING: Opened = { dimension: null, skill: null }

export function PortraitStage({ studentId, overview, data, today }: PortraitStageProps) {
  const { views, focus, isEmpty } = overview
  const [mayMove] = useState(() => !prefersReducedMotion())
  const [isLowEnd] = useState(() => (navigator.hardwareConcurrency || 8) <= 4)
  const faces = useMemo(() => (isEmpty ? [] : tileFaces(data, today)), [isEmpty, data, today])
  const { stageRef, dialRef, probeRef, geom, fit } = useStageFit(faces.length, true, STAGE_FIT_CONFIG)
  const isReturn = useIsReturn(studentId)
  const intro = useIntro(mayMove && !isReturn, geom !== null)

  const [opened, setOpened] = useState(NOTHING)
  const [dimensionIndex, setDimensionIndex] = useState(0)
  const [hovered, setHovered] = useState<number | null>(null)
  const [flipped, setFlipped] = useState<TileKey | null>(null)
  const navigate = useNavigate()

  const close = useCallback(() => setOpened(NOTHING), [])
  const openDimension = useCallback(
    (id: string, anchor: ScreenPoint | null = null) => setOpened({ dimension: { id, anchor }, skill: null }),
    [],
  )
  const openSkill = useCallback((id: string, name: string) => setOpened({ dimension: null, skill: { id, name } }), [])
  const hover = useCallback(
    (index: number, isOver: boolean) => setHovered((last) => (isOver ? index : last === index ? null : last)),
    [],
  )
  const exit = useCallback(
    (path: string) => {
      // One of the tiles leads to this very page.
      setFlipped(null)
      // The tile that leads there is about the textbook.
      if (path === treePathFor(false)) openTreeAtTextbook()
      navigate(path)
    },
    [navigate],
  )

  const openView = views.find(({ dimensionId }) => dimensionId === opened.dimension?.id)
  const isFlow = geom?.flow ?? false
  const core = useMemo(
    () => <CoreCard summary={data.summary} total={data.total} today={data.today} isFlow={isFlow} />,
    [data.summary, data.total, data.today, isFlow],
  )

  return (
    <>
      <div className="pt-inner">
        <div className="pt-canvas">
          <div
            ref={stageRef}
            className={classes(
              'pt-stage',
              isEmpty && 'is-empty',
              isLowEnd && 'is-flat',
              intro.isArmed && 'is-armed',
              intro.isPlaying && 'is-playing',
            )}
          >
            <div ref={probeRef} className="pt-card-probe" aria-hidden />
            <StageLines geom={geom} fit={fit} count={faces.length} hovered={hovered} isPlaying={intro.isPlaying} />
            <TodayStrip
              data={data}
              today={today}
              animate={mayMove && !isLowEnd && !isReturn}
              focus={focus}
              hasNextStep={!isEmpty}
              onOpenFocus={openDimension}
            />
            {isEmpty && <EmptyPortrait dimensionCount={views.length} />}
            <CapabilityDial
              ref={dialRef}
              views={views}
              openId={opened.dimension?.id ?? null}
              index={dimensionIndex}
              setIndex={setDimensionIndex}
              marks={data.marks?.items}
              isPlaying={intro.isPlaying}
              onOpenDimension={openDimension}
              onOpenSkill={openSkill}
            >
              {core}
            </CapabilityDial>
            {faces.map((face, index) => (
              <PortraitTile
                key={face.tile.key}
                faces={face}
                index={index}
                box={fit?.boxes[index] ?? null}
                width={geom?.cardW ?? 0}
                height={geom?.cardH ?? 0}
                isHovered={hovered === index}
                isFlipped={flipped === face.tile.key}
                onHover={hover}
                onFlip={setFlipped}
                onExit={exit}
              />
            ))}
          </div>
        </div>
      </div>
      {openView && (
        <DimensionInsight
          key={openView.dimensionId}
          studentId={studentId}
          view={openView}
          anchor={opened.dimension?.anchor ?? null}
          quiet={!mayMove}
          onClose={close}
        />
      )}
      {opened.skill && <SkillPeek key={opened.skill.id} studentId={studentId} skill={opened.skill} onClose={close} />}
    </>
  )
}
