import { Chip } from '#kit/controls/Chip.tsx'

export const STATUS_OPTIONS: { value: 'active' | 'disabled'; label: string }[] = [
  { value: 'active', label: '启用' },
  { value: 'disabled', label: '停用' },
]

export function StatusChip({ isOn }: { isOn: boolean }) {
  return <Chip tone={isOn ? 'ok' : 'bad'}>{isOn ? '启用' : '停用'}</Chip>
}
