// The strip of the room on which the pet walks, in the units of the house's box.
import { clamp } from '#domain/numbers.ts'
import { randomBetween } from '../random.ts'

export const ROOM_FLOOR_X_MIN = 20
export const ROOM_FLOOR_X_MAX = 180
export const ROOM_FLOOR_Y_MIN = 126
export const ROOM_FLOOR_Y_MAX = 150

/** The point under the pet's feet. */
export interface FloorPoint {
  x: number
  y: number
}

export const onFloor = (x: number, y: number): FloorPoint => ({
  x: clamp(x, ROOM_FLOOR_X_MIN, ROOM_FLOOR_X_MAX),
  y: clamp(y, ROOM_FLOOR_Y_MIN, ROOM_FLOOR_Y_MAX),
})

export const randomFloorPoint = (): FloorPoint => ({
  x: randomBetween(ROOM_FLOOR_X_MIN, ROOM_FLOOR_X_MAX),
  y: randomBetween(ROOM_FLOOR_Y_MIN, ROOM_FLOOR_Y_MAX),
})

/** The pet is larger at the front. */
export const depthScale = (y: number) =>
  clamp(0.84 + (0.26 * (y - ROOM_FLOOR_Y_MIN)) / (ROOM_FLOOR_Y_MAX - ROOM_FLOOR_Y_MIN), 0.84, 1.12)
