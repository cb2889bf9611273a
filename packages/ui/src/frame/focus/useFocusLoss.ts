/*
 * Turns focus changes of the window into behaviour records, training time and loss reports. Each
 * change goes to the training timer first; a loss is then either put down to a file chooser or
 * recorded, and reported if a scene is open.
 */
import { useEffect, useEffectEvent } from 'react'
import { behaviorTracker } from '#kit/attention/behaviorTracker.ts'
import type { SceneKind } from '#kit/attention/learningScenes.ts'
import { openScene } from '#kit/attention/openWork.ts'
import { useAuth } from '#service/session.tsx'
import { takeFilePicker } from './filePicker.ts'
import { setTrainingFocus } from './trainingTimer.ts'
import { watchWindowFocus } from './windowFocus.ts'

/**
 * Records when a pupil's window gains and loses the focus, if a parent has agreed to that; `onLoss` hears of a loss once
 * until the pupil is back.
 */
export function useFocusLoss(isAgreed: boolean, onLoss: (scene: SceneKind) => void) {
  const { isStudent, studentId } = useAuth()
  const report = useEffectEvent(onLoss)
  const record = useEffectEvent((event: 'windowFocus' | 'windowBlur') => isAgreed && behaviorTracker[event]())
  useEffect(() => {
    if (!isStudent) return
    let reported = false
    let choosingFile = false
    const onFocus = (focused: boolean) => {
      setTrainingFocus(focused)
      const scene = openScene()
      if (focused) {
        reported = false
        // Drops an unused note of a chooser, so that it cannot excuse a later loss.
        takeFilePicker()
        if (!choosingFile) record('windowFocus')
        choosingFile = false
      } else if (scene && takeFilePicker()) {
        // The loss is not recorded, so the return from the chooser must not be recorded as a gain
        // either.
        choosingFile = true
        console.info('[行为监控] 本次失焦来自图片/文件选择器,不计切出、不扣专注分。')
      } else {
        record('windowBlur')
        // Further losses before the next gain are recorded but not reported again.
        if (!scene || reported) return
        reported = true
        report(scene)
      }
    }
    if (!document.hidden && document.hasFocus()) onFocus(true)
    return watchWindowFocus(onFocus)
  }, [isStudent, studentId])
}
