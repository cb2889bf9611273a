// biome-ignore-all lint/a11y/useKeyWithClickEvents: sending the pet about is play; what can be done is offered by controls
// biome-ignore-all lint/a11y/noStaticElementInteractions: as above
import type { MouseEvent, TransitionEvent } from 'react'
import type { HouseLook, PlacedFurniture } from '../PetHouseScene.tsx'
import { PetRig, type PetRigProps } from '../PetRig.tsx'
import { FURNITURE_FONT_DEFAULT, PET_HOUSE_CANVAS } from '../petContentRules.ts'
import { speakPetThrottled } from '../petVoice.ts'
import { depthScale, onFloor } from './roomFloor.ts'
import { useRoomLife } from './useRoomLife.ts'
import './petRoom.css'

interface PetRoomSceneProps extends HouseLook {
  pet: Pick<PetRigProps, 'speciesId' | 'ear' | 'color' | 'mood' | 'accessories' | 'outfit' | 'tone'> & { name?: string }
}

const { width: ROOM_WIDTH, height: ROOM_HEIGHT } = PET_HOUSE_CANVAS

/** A piece at the very edge is moved in until it is whole. */
const inside = (share: number) => `min(${share * 100}%, 100% - 1.25em)`

/** The room in which a pet wanders, comes where the pupil taps, and plays with its furniture. */
export function PetRoomScene({ wallpaper, floor, night = false, furnitureDefs, pet, size = 280 }: PetRoomSceneProps) {
  const { place, transition, state, once, isBusy, walkTo, arrive, playOnce } = useRoomLife()
  const { name = '', ...look } = pet
  const petSize = Math.max(52, Math.round(0.28 * size))
  const unit = size / ROOM_WIDTH
  const say = (behaviour: string) => speakPetThrottled(behaviour, pet.speciesId)

  function tapFloor({ currentTarget, clientX, clientY }: MouseEvent) {
    const { left, top, width, height } = currentTarget.getBoundingClientRect()
    if (walkTo(onFloor(((clientX - left) / width) * ROOM_WIDTH, ((clientY - top) / height) * ROOM_HEIGHT))) say('walk')
  }

  function tapFurniture(event: MouseEvent, { x, y }: PlacedFurniture) {
    event.stopPropagation()
    walkTo(onFloor(x, y + 4), () => {
      playOnce('play', 1200)
      say('play')
    })
  }

  function tapPet() {
    if (isBusy) return
    playOnce('praise')
    say('praise')
  }

  function endWalk({ target, currentTarget, propertyName }: TransitionEvent) {
    if (target === currentTarget && propertyName === 'transform') arrive()
  }

  return (
    // biome-ignore lint/a11y/useSemanticElements: a scene, not a set of fields
    <div
      className="pet-room"
      data-sfx="none"
      role="group"
      aria-label="宠物房间：点击地面让它走过去"
      style={{ width: size, height: ROOM_HEIGHT * unit }}
      onClick={tapFloor}
    >
      <div className="pet-room-wall" style={{ backgroundColor: wallpaper }} />
      <div className="pet-room-floor" style={{ backgroundColor: floor }} />
      <div className={night ? 'pet-room-tint is-night' : 'pet-room-tint'} aria-hidden="true" />
      {furnitureDefs.map((piece, i) => (
        <span
          key={`${piece.furnitureId}-${i}`}
          className="pet-room-furn"
          aria-hidden="true"
          style={{
            left: inside(piece.x / ROOM_WIDTH),
            top: inside(piece.y / ROOM_HEIGHT),
            fontSize: piece.fontSize ?? FURNITURE_FONT_DEFAULT,
          }}
          onClick={(event) => tapFurniture(event, piece)}
        >
          {piece.emoji}
        </span>
      ))}
      <div
        className="pet-room-pet"
        data-facing={place.facing < 0 ? 'left' : 'right'}
        style={{
          width: petSize,
          height: petSize,
          left: -petSize / 2,
          top: -petSize,
          transform: `translate(${place.x * unit}px, ${place.y * unit}px) scale(${depthScale(place.y)})`,
          transition,
        }}
        onClick={(event) => event.stopPropagation()}
        onTransitionEnd={endWalk}
      >
        <PetRig
          {...look}
          size={petSize}
          title={`宠物 ${name}`.trim()}
          state={state}
          once={once}
          particles
          onTap={tapPet}
        />
      </div>
    </div>
  )
}
