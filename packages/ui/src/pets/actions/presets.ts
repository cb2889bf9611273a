import { type ActionFrame, isIdleTrigger, neutralFrame, type PetAction, type PetActionTrigger } from './vocabulary.ts'

type Timing = [durationMs: number, easing: PetAction['easing'], moveUnit: PetAction['moveUnit']]

/** Every preset begins and ends at rest; `poses` are the frames between. */
const preset = (
  sortOrder: number,
  actionKey: string,
  trigger: PetActionTrigger,
  name: string,
  desc: string,
  [durationMs, easing, moveUnit]: Timing,
  poses: ActionFrame[],
): PetAction => ({
  actionKey,
  name,
  desc,
  bindings: [trigger],
  frames: [neutralFrame(0), ...poses, neutralFrame(100)],
  durationMs,
  easing,
  loop: isIdleTrigger(trigger) ? 'infinite' : 'once',
  amplitude: 1,
  moveUnit,
  origin: 'feet',
  status: 'active',
  sortOrder,
})

// biome-ignore format: a table
export const PET_ACTION_PRESETS: readonly PetAction[] = [
  preset(0, 'idle-calm', 'idle:calm', '平静待机', '轻轻呼吸浮动(与改造前的挂件动画逐像素一致)', [3200, 'ease-in-out', 'px'],
    [{ at: 50, y: -3, scale: 1.02 }]),
  preset(1, 'idle-happy', 'idle:happy', '开心蹦跳', '一上一下地雀跃', [1500, 'ease-in-out', '%'],
    [{ at: 35, y: -7, scale: 1.05 }, { at: 55, y: 1, scale: 0.98 }]),
  preset(2, 'idle-clingy', 'idle:clingy', '撒娇轻晃', '左右蹭来蹭去', [2200, 'ease-in-out', '%'],
    [{ at: 25, rotate: -4 }, { at: 75, rotate: 4 }]),
  preset(3, 'idle-sleepy', 'idle:sleepy', '困倦下沉', '慢慢往下沉、微微缩', [4200, 'ease-in-out', '%'],
    [{ at: 50, y: 3, scale: 0.97 }]),
  preset(4, 'idle-bored', 'idle:bored', '无聊发呆', '几乎不动,偶尔晃一下', [5200, 'ease-in-out', '%'],
    [{ at: 48, y: -1.5 }, { at: 60 }]),
  preset(5, 'idle-hungry', 'idle:hungry', '饿得发颤', '小幅左右抖', [1100, 'ease-in-out', '%'],
    [{ at: 25, x: -1.4 }, { at: 50, x: 1.4 }, { at: 75, x: -0.8 }]),
  preset(6, 'idle-dirty', 'idle:dirty', '脏得扭动', '不舒服地扭来扭去', [1600, 'ease-in-out', '%'],
    [{ at: 20, rotate: -3 }, { at: 45, rotate: 3 }, { at: 70, rotate: -2 }]),
  preset(7, 'idle-sick', 'idle:sick', '生病萎靡', '耷拉着往下沉', [3600, 'ease-in-out', '%'],
    [{ at: 50, y: 4, scale: 0.95 }]),
  preset(10, 'tap-bounce', 'tap', '点一下弹跳', '被摸到时弹一下', [560, 'ease-out', '%'],
    [{ at: 35, y: -12, scale: 1.07 }, { at: 65, scale: 0.97 }]),
  preset(11, 'feed-nom', 'feed', '进食咀嚼', '一口一口地吃', [1000, 'ease-in-out', '%'],
    [{ at: 20, scale: 1.06 }, { at: 40, scale: 0.99 }, { at: 60, scale: 1.05 }, { at: 80, scale: 0.99 }]),
  preset(12, 'clean-shake', 'clean', '抖水', '把水珠抖掉', [760, 'ease-in-out', '%'],
    [{ at: 15, rotate: 7 }, { at: 35, rotate: -7 }, { at: 55, rotate: 5 }, { at: 75, rotate: -4 }]),
  preset(13, 'play-spin', 'play', '转圈撒娇', '高兴地转一小圈', [1000, 'ease-in-out', '%'],
    [{ at: 25, rotate: -9, y: -4 }, { at: 55, rotate: 9, y: -4 }, { at: 80, rotate: -4 }]),
  preset(14, 'levelup-cheer', 'levelup', '升级欢呼', '连跳两下庆祝', [1300, 'ease-out', '%'],
    [{ at: 18, y: -16, scale: 1.09 }, { at: 36, scale: 0.97 }, { at: 56, y: -11, scale: 1.06 }, { at: 76, scale: 0.98 }]),
  preset(15, 'correct-cheer', 'correct', '答对庆祝', '获得成长时开心地晃', [900, 'ease-out', '%'],
    [{ at: 25, rotate: -5, y: -6 }, { at: 55, rotate: 5, y: -6 }, { at: 80, rotate: -2 }]),
]

export const PET_ACTION_PRESETS_BY_KEY: Readonly<Record<string, PetAction>> = Object.fromEntries(
  PET_ACTION_PRESETS.map((action) => [action.actionKey, action]),
)
