import { playBell, playNoise, playTone, playWhoosh } from './primitives.ts'

const C5 = 523.25
const E5 = 659.25
const G5 = 783.99
const C6 = 1046.5
const E6 = 1318.51

/** The named sounds of the interface; each schedules its layers from the given second on. */
export const SOUND_RECIPES = {
  tap: (at) => {
    playBell(1046.5, { at, dur: 0.09, gain: 0.05, bright: 0.45 })
  },
  tapPrimary: (at) => {
    playBell(880, { at, dur: 0.11, gain: 0.055, bright: 0.7 })
    playBell(1760, { at: at + 0.012, dur: 0.06, gain: 0.02, bright: 0.3 })
  },
  tapSoft: (at) => {
    playBell(740, { at, dur: 0.08, gain: 0.04, bright: 0.35, lp: 4200 })
  },
  tab: (at) => {
    playBell(987.77, { at, dur: 0.05, gain: 0.035, bright: 0.3 })
    playBell(1244.5, { at: at + 0.035, dur: 0.05, gain: 0.028, bright: 0.3 })
  },
  toggleOn: (at) => {
    playTone({ freq: 560, glideTo: 840, at, dur: 0.09, gain: 0.055, attack: 0.004 })
    playBell(1244.5, { at: at + 0.055, dur: 0.07, gain: 0.025, bright: 0.25 })
  },
  toggleOff: (at) => {
    playTone({ freq: 840, glideTo: 540, at, dur: 0.09, gain: 0.05, attack: 0.004 })
  },
  open: (at) => {
    playWhoosh({ from: 420, to: 1650, at, dur: 0.17, gain: 0.024 })
    playBell(E5, { at: at + 0.03, dur: 0.14, gain: 0.035, bright: 0.3, lp: 5200 })
  },
  close: (at) => {
    playWhoosh({ from: 1500, to: 400, at, dur: 0.16, gain: 0.022 })
    playBell(494, { at, dur: 0.12, gain: 0.03, bright: 0.25, lp: 4200 })
  },
  select: (at) => {
    playBell(830.6, { at, dur: 0.1, gain: 0.042, bright: 0.35 })
  },
  page: (at) => {
    playWhoosh({ from: 320, to: 1200, at, dur: 0.18, gain: 0.02 })
  },
  detent: (at) => {
    playNoise({ at, dur: 0.012, gain: 0.05, hp: 2600, lp: 9000 })
    playBell(2349.32, { at, dur: 0.028, gain: 0.03, bright: 0.2 })
  },
  pop: (at) => {
    playTone({ freq: 360, glideTo: 980, at, dur: 0.07, gain: 0.085, attack: 0.003 })
    playNoise({ at: at + 0.005, dur: 0.02, gain: 0.02, hp: 900, lp: 5200 })
  },
  coin: (at) => {
    playBell(E6, { at, dur: 0.075, gain: 0.075, bright: 0.5 })
    playBell(1975.53, { at: at + 0.075, dur: 0.3, gain: 0.07, bright: 0.4 })
  },
  spend: (at) => {
    playBell(C5, { at, dur: 0.16, gain: 0.06, bright: 0.2, lp: 2600 })
    playBell(392, { at: at + 0.09, dur: 0.2, gain: 0.05, bright: 0.15, lp: 2200 })
  },
  notify: (at) => {
    playBell(C6, { at, dur: 0.6, gain: 0.07, bright: 0.35 })
    playBell(1567.98, { at: at + 0.02, dur: 0.45, gain: 0.03, bright: 0.2 })
  },
  submitOk: (at) => {
    playBell(E5, { at, dur: 0.16, gain: 0.06, bright: 0.4 })
    playBell(987.77, { at: at + 0.08, dur: 0.24, gain: 0.055, bright: 0.35 })
  },
  submitFail: (at) => {
    playBell(311.13, { at, dur: 0.14, gain: 0.055, bright: 0.15, lp: 2000 })
    playBell(261.63, { at: at + 0.1, dur: 0.2, gain: 0.05, bright: 0.12, lp: 1800 })
  },
  error: (at) => {
    playTone({ type: 'triangle', freq: 196, at, dur: 0.14, gain: 0.05, attack: 0.006, lp: 900 })
    playTone({ type: 'triangle', freq: 164.81, at: at + 0.11, dur: 0.2, gain: 0.045, attack: 0.006, lp: 800 })
    playNoise({ at, dur: 0.07, gain: 0.018, lp: 420 })
  },
  pet: (at) => {
    playTone({ freq: 1150, glideTo: 1580, at, dur: 0.08, gain: 0.05, attack: 0.005 })
    playTone({ freq: 1380, glideTo: 1880, at: at + 0.11, dur: 0.09, gain: 0.042, attack: 0.005 })
  },
  success: (at) => {
    playBell(C5, { at, dur: 0.34, gain: 0.095, bright: 0.5 })
    playBell(E5, { at: at + 0.07, dur: 0.34, gain: 0.09, bright: 0.5 })
    playBell(G5, { at: at + 0.14, dur: 0.44, gain: 0.1, bright: 0.45 })
    playBell(C6, { at: at + 0.2, dur: 0.5, gain: 0.04, bright: 0.3 })
  },
  perfect: (at) => {
    playBell(C5, { at, dur: 0.34, gain: 0.095, bright: 0.55 })
    playBell(E5, { at: at + 0.065, dur: 0.34, gain: 0.095, bright: 0.55 })
    playBell(G5, { at: at + 0.13, dur: 0.4, gain: 0.1, bright: 0.5 })
    playBell(C6, { at: at + 0.195, dur: 0.55, gain: 0.09, bright: 0.45 })
    playBell(E6, { at: at + 0.3, dur: 0.5, gain: 0.045, bright: 0.35 })
    playBell(1567.98, { at: at + 0.38, dur: 0.45, gain: 0.028, bright: 0.3 })
    playWhoosh({ from: 1600, to: 5200, at: at + 0.22, dur: 0.35, gain: 0.02 })
  },
  partial: (at) => {
    playBell(587.33, { at, dur: 0.26, gain: 0.075, bright: 0.35 })
    playBell(E5, { at: at + 0.1, dur: 0.34, gain: 0.07, bright: 0.35 })
  },
  wrong: (at) => {
    playBell(392, { at, dur: 0.22, gain: 0.075, bright: 0.12, lp: 1600 })
    playBell(311.13, { at: at + 0.12, dur: 0.3, gain: 0.065, bright: 0.1, lp: 1300 })
  },
  levelup: (at) => {
    playBell(C5, { at, dur: 0.3, gain: 0.08, bright: 0.5 })
    playBell(E5, { at: at + 0.08, dur: 0.3, gain: 0.085, bright: 0.5 })
    playBell(G5, { at: at + 0.16, dur: 0.34, gain: 0.09, bright: 0.5 })
    playBell(C6, { at: at + 0.24, dur: 0.45, gain: 0.095, bright: 0.45 })
    playBell(E6, { at: at + 0.33, dur: 0.55, gain: 0.06, bright: 0.35 })
    playWhoosh({ from: 1200, to: 6200, at: at + 0.2, dur: 0.5, gain: 0.024 })
  },
  streak: (at) => {
    playBell(880, { at, dur: 0.1, gain: 0.05, bright: 0.3 })
    playBell(1108.73, { at: at + 0.05, dur: 0.1, gain: 0.05, bright: 0.3 })
    playBell(1318.51, { at: at + 0.1, dur: 0.16, gain: 0.05, bright: 0.3 })
  },
} satisfies Record<string, (at: number) => void>

export type SoundName = keyof typeof SOUND_RECIPES

export function isSoundName(value: unknown): value is SoundName {
  return typeof value === 'string' && Object.hasOwn(SOUND_RECIPES, value)
}
