/*
 * Puts the AI tools on one page, with chips to choose the tool and a select for the registry entry
 * whose access settings it uses. All panels are mounted from the start and receive the same
 * action, so one running request makes the others busy, while switching tools loses neither input
 * nor results. The registry only feeds the select and the catalogue's badges, so its failure is
 * reported without blocking the tools.
 */
import { useState } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { aiModelProvidersApi } from '#service/api/aiModelProvidersApi.ts'
import { ConsoleFrame } from '../../shared/ConsoleFrame.tsx'
import { FilterBar, FilterSelect } from '../../shared/FilterBar.tsx'
import { useFailureNotice } from '../../shared/useFailureNotice.ts'
import type { ModelProviderEntry } from '../registry.ts'
import { CataloguePanel } from './CataloguePanel.tsx'
import { CompletionPanel } from './CompletionPanel.tsx'
import { SpeakPanel, TranscribePanel } from './SpeechPanels.tsx'
import { TOOLBOX_TOOLS, type Tool } from './toolbox.ts'
import { FetchPanel, SearchPanel } from './WebPanels.tsx'

/**
 * The model name is the value, being what the panels send. An entry with no `enabled` field counts
 * as enabled and gets no suffix.
 */
const optionOf = ({ model, label, provider, enabled }: ModelProviderEntry) => ({
  value: model,
  label: `${label || model} · ${provider}${enabled === false ? '（停用）' : ''}`,
})

export function AiToolboxAdminPage() {
  const registry = useAsyncData(() => aiModelProvidersApi.list(), [])
  const action = useAction()
  // Holds the very object from `TOOLBOX_TOOLS`, since the chips compare by identity; a copy would
  // light none of them.
  const [active, setActive] = useState<Tool>(TOOLBOX_TOOLS[0])
  // The empty string stands for the backend's environment, because a select's option needs a
  // string value.
  const [model, setModel] = useState('')
  useFailureNotice(registry, action, '加载模型注册表失败：')

  // While loading or after a failure the list is empty, leaving the environment as the only
  // choice. The catalogue is given `registry.data` itself, as it must tell an unknown registry
  // from an empty one.
  const entries = registry.data ?? []
  // Gives the props common to all panels. The empty choice becomes undefined here, so no panel
  // sends an empty model name.
  const panel = (key: Tool['key']) => ({ isShown: key === active.key, model: model || undefined, action })
  return (
    <ConsoleFrame title="AI 能力工具台" badge="DeepSeek 全家桶 · 人工点击才触网 · 只读输出不写业务库" notices={action}>
      <Card>
        <div className="row">
          {TOOLBOX_TOOLS.map((tool) => (
            <ChipButton key={tool.key} on={tool === active} title={tool.hint} onClick={() => setActive(tool)}>
              {tool.label}
            </ChipButton>
          ))}
          <span className="small">{active.hint}</span>
        </div>
        <FilterBar>
          <span aria-hidden>用哪条登记（决定 baseUrl / key）</span>
          <FilterSelect
            bare
            caption="用哪条登记（决定 baseUrl / key）"
            options={[{ value: '', label: '(env 默认 DEEPSEEK_API_KEY)' }, ...entries.map(optionOf)]}
            value={model}
            onChange={setModel}
          />
          <span className="small">
            选「(env 默认)」= 用后端 DEEPSEEK_BASE_URL / DEEPSEEK_API_KEY；选具体条目 = 用该条目登记的接入参数
          </span>
        </FilterBar>
      </Card>
      <CataloguePanel {...panel('models')} entries={registry.data} />
      <SearchPanel {...panel('search')} />
      <FetchPanel {...panel('fetch')} />
      <SpeakPanel {...panel('tts')} />
      <TranscribePanel {...panel('asr')} />
      <CompletionPanel {...panel('fim')} />
    </ConsoleFrame>
  )
}
