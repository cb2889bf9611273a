// The style sheet that moves the rigged pets of a page, made of the tables. Pets only switch attributes.
import {
  RIG_BASE_BINDINGS,
  RIG_BLIP_KINDS,
  RIG_IDLE_BLIPS,
  RIG_MOOD_OVERLAYS,
  RIG_ONESHOT_ACTIONS,
  RIG_OVERLAY_DURATIONS_MS,
  RIG_STATE_LOOPS,
  type RigBinding,
  type RigBindingOptions,
  type RigState,
} from './bindings.ts'
import type { RigClip } from './clip.ts'
import { RIG_CLIPS } from './clips.ts'
import { rigNumber } from './motion.ts'
import {
  RIG_AMP_VAR,
  RIG_LAG_VAR,
  RIG_ROOT_CLASS,
  RIG_STYLE_ID,
  RIG_TEMPO_VAR,
  type RigTarget,
  rigPartDepth,
} from './parts.ts'

const clipOf = (name: string): RigClip | undefined =>
  Object.hasOwn(RIG_CLIPS, name) ? RIG_CLIPS[name as keyof typeof RIG_CLIPS] : undefined

/** How often a clip plays at the beginning of a state; 0 when it isn't counted. */
export function rigOverlayRepeatCount(state: string, clipName: string, options?: RigBindingOptions) {
  const length = RIG_OVERLAY_DURATIONS_MS[state as RigState] ?? 0
  const dur = options?.dur ?? clipOf(clipName)?.dur ?? 0
  return length && dur ? Math.min(12, Math.max(1, Math.floor(length / dur))) : 0
}

export function rigAnimationRule(
  selector: string,
  clipName: string,
  clip: RigClip,
  options: RigBindingOptions = {},
  depth = 0,
  repeat = 0,
) {
  const duration = `calc(${rigNumber(options.dur ?? clip.dur)}ms * var(${RIG_TEMPO_VAR},1))`
  const ownDelay = `${rigNumber(options.delayMs ?? 0)}ms`
  const delay = depth ? `calc(${ownDelay} + ${rigNumber(depth)} * var(${RIG_LAG_VAR},0ms))` : ownDelay
  const times = repeat > 0 ? repeat : clip.loop === 'infinite' ? 'infinite' : 'both'
  return `${selector}{animation:vl-rig-${clipName} ${duration} ${options.easing ?? clip.easing} ${delay} ${times}}`
}

const RIG = '[data-pet-rig]'
const MOVING = ['.vl-part', `.${RIG_ROOT_CLASS}`]
const LAYERS = { loop: '>.vl-l', overlay: '>.vl-l>.vl-o' }

const BASE_RULES =
  `${RIG}{${RIG_AMP_VAR}:1;${RIG_TEMPO_VAR}:1;${RIG_LAG_VAR}:0ms}` +
  `${[...MOVING, '.vl-l', '.vl-o'].map((name) => `${RIG} ${name}`).join()}` +
  '{transform-box:view-box;transform-origin:var(--po,60px 60px)}' +
  MOVING.map((name) => `${RIG} ${name}{will-change:transform}`).join('')

/**
 * Both ears and both arms share their clips, which are written for one side; on the other side they run as in a mirror.
 * Arms open to the outside in all states but those in which they are tucked in.
 */
const MIRRORED = '--vl-mirrored'
const TUCKED = ':is([data-rig-state="sleep"],[data-rig-state="sick"],[data-rig-state="bored"])'
const MIRROR_RULES =
  `${RIG}{${MIRRORED}:calc(-1 * var(${RIG_AMP_VAR}))}` +
  `${RIG} [data-mirror="always"],${RIG}:not(${TUCKED}) [data-mirror="open"],${RIG}${TUCKED} [data-mirror="tucked"]` +
  `{${RIG_AMP_VAR}:var(${MIRRORED})}`

/** With its legs tucked in a pet would hover: it sits down. */
const SITTING_RULE =
  `@media (prefers-reduced-motion: no-preference){${RIG}[data-rig-legs]:is([data-rig-state="sleep"],[data-rig-state="sick"]) ` +
  `.${RIG_ROOT_CLASS}{translate:0 calc(6.5px * var(${RIG_AMP_VAR}))}}`

const STILL_RULE = `@media (prefers-reduced-motion: reduce){${RIG},${RIG} *{animation:none!important}}`

/** The sheet for the given parts, or for all. */
export function buildRigCss(parts?: readonly string[] | null) {
  const used = new Set<string>()
  const rules = (when: string, layer: keyof typeof LAYERS, bindings: readonly RigBinding[], overlayOf?: RigState) =>
    bindings
      .filter(([part]) => part === 'root' || !parts || parts.includes(part))
      .map(([part, clip, options]) => {
        used.add(clip)
        const selector = `${RIG}${when} ${targetSelector(part)}${LAYERS[layer]}`
        const repeat = overlayOf ? rigOverlayRepeatCount(overlayOf, clip, options) : 0
        return rigAnimationRule(selector, clip, RIG_CLIPS[clip], options, rigPartDepth(part), repeat)
      })
      .join('')

  const idle = '[data-rig-state="idle"]'
  const sheet = [
    BASE_RULES,
    MIRROR_RULES,
    SITTING_RULE,
    rules(idle, 'loop', RIG_BASE_BINDINGS),
    ...Object.entries(RIG_STATE_LOOPS).flatMap(([name, loops]) => {
      const state = name as RigState
      const when = `[data-rig-state="${state}"]`
      return [rules(when, 'loop', loops), rules(when, 'overlay', RIG_MOOD_OVERLAYS[state] ?? [], state)]
    }),
    ...RIG_BLIP_KINDS.map((blip) => rules(`${idle}[data-rig-blip="${blip}"]`, 'loop', RIG_IDLE_BLIPS[blip])),
    // behind the states: a one-shot takes the place of what a state plays on the same layer
    ...Object.entries(RIG_ONESHOT_ACTIONS).map(([action, bindings]) =>
      rules(`[data-rig-once="${action}"]`, 'overlay', bindings),
    ),
    STILL_RULE,
  ].join('')
  const keyframes = [...used].map((name) => `@keyframes vl-rig-${name}{${clipOf(name)!.css}}`).join('')
  return keyframes + sheet
}

const targetSelector = (part: RigTarget) => (part === 'root' ? `.${RIG_ROOT_CLASS}` : `[data-part="${part}"]`)

let rigPartsInUse: readonly string[] = []

/** Sees to it that the page's sheet moves these parts. */
export function installRigCss(parts: readonly string[]) {
  const all = [...new Set([...rigPartsInUse, ...parts])]
  if (all.length === rigPartsInUse.length) return
  rigPartsInUse = all
  let style = document.getElementById(RIG_STYLE_ID)
  if (!style) {
    style = document.createElement('style')
    style.id = RIG_STYLE_ID
    document.head.append(style)
  }
  style.textContent = buildRigCss(all)
}
