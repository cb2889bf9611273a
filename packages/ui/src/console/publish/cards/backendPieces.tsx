/*
 * Draws one backend's state and the buttons that act on it. The badges are derived purely from the
 * last status read, while a button hands its environment and action to `actOnBackend`, which does
 * the guarding and confirming. Buttons share the publisher's `currentAction`, so one running
 * operation blocks them all.
 */
import { Button, type ButtonProps } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import type { BackendStatus } from '../protocol.ts'
import type { BackendAction } from '../usePublisher.ts'
import { actOnBackend, type BackendEnv } from './backendOperations.ts'
import { Badge, type CardProps } from './pieces.tsx'

/**
 * The order matters: no status at all means still asking, then running is split by health, and
 * `exists` is looked at only for a backend that isn't running.
 */
function stateText(backend: BackendStatus | undefined): string {
  if (!backend) return '... 查询中'
  if (backend.running) return backend.healthy ? '🟢 运行中' : '🟡 启动中'
  return backend.exists ? '⚪ 已停止' : `⚫ ${backend.note || '未部署'}`
}

export function BackendBadges({ backend }: { backend: BackendStatus | undefined }) {
  return (
    <>
      {backend?.container && <span className="small">{backend.container}</span>}
      {backend?.running && !backend.healthy ? (
        <Chip>{stateText(backend)}</Chip>
      ) : (
        <Badge good={backend?.running}>{stateText(backend)}</Badge>
      )}
    </>
  )
}

const LABELS = {
  deploy: ['部署后端', '部署中...'],
  restart: ['重启后端', '重启中...'],
  stop: ['停止后端', '停止中...'],
  start: ['启动后端', '启动中...'],
}

type BackendButtonProps = CardProps & ButtonProps & { env: BackendEnv; act: BackendAction }

export function BackendButton({ publisher, env, act, disabled, children, ...rest }: BackendButtonProps) {
  // `actOnBackend` runs under the name of its act, so the comparison finds the button's own
  // operation. Any other current action disables the button without making it look busy.
  const isBusy = publisher.currentAction === act
  const [label, busyLabel] = LABELS[act]
  return (
    <Button
      {...rest}
      busy={isBusy}
      disabled={disabled || Boolean(publisher.currentAction)}
      onClick={firstClick(() => actOnBackend(publisher, env, act))}
    >
      {isBusy ? busyLabel : children || label}
    </Button>
  )
}
