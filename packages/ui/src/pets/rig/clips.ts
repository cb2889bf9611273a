import { LOOP_CLIPS } from './loopClips.ts'
import { BLIP_CLIPS, ONCE_CLIPS } from './onceClips.ts'

/** Every movement that a part can make, by name. */
export const RIG_CLIPS = { ...LOOP_CLIPS, ...ONCE_CLIPS, ...BLIP_CLIPS }

export type RigClipName = keyof typeof RIG_CLIPS
