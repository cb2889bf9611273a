import { entryOf } from '#domain/lookup.ts'

export interface SymbolGroup {
  key: string
  label: string
  symbols: readonly string[]
}

const group = (key: string, label: string, symbols: string): SymbolGroup => ({
  key,
  label,
  symbols: symbols.split(' '),
})

// Many of these look like a plainer character and are another one; copy them, never type them.
export const SYMBOL_GROUPS: readonly SymbolGroup[] = [
  group('math', '数学', '× ÷ ± ≠ ≈ ≡ ≤ ≥ ＜ ＞ √ ∛ ² ³ ⁿ ⁻¹ ½ ⅓ ¼ ¾ ⅔ ∞ π ∑ ∏ ∫ ∴ ∵ ∝ ∈ ∪ ∩ ∅ ⇒ ⇔ → ° ′ ″ Δ'),
  group('geo', '几何', '∠ ∟ ⊥ ∥ △ ⊿ ▱ □ ◇ ○ ⊙ ⌒ ≌ ∽ ≅ ⌊ ⌋ ⌈ ⌉ √ ² ³ π ° ′ ″ φ θ α β γ'),
  group('chem', '化学', '→ ⇌ ⇄ ↑ ↓ △ Δ · • ⁺ ⁻ ⁰ ¹ ² ³ ₀ ₁ ₂ ₃ ₄ ₅ ₆ ₇ ₈ ₉ （ ） + = ≈ ℃ ° %'),
  group('phys', '物理', 'Ω μ Δ λ ν ρ σ ω α β γ θ φ ε η τ κ π ° ℃ ⊥ ∥ ∝ ≈ ≠ ≤ ≥ × ÷ ± √ ∫ ∑ ² ³ ⁻¹ ⁻² · ⊗ ⊙ ⇀ →'),
  group('cn', '语文', '。 ， 、 ； ： ？ ！ “ ” ‘ ’ 《 》 〈 〉 （ ） 【 】 「 」 『 』 —— …… · ～ — ％ ‰'),
  group('en', '音标', 'æ ɑ ʌ ə ɜ ɪ ɒ ʊ ð θ ŋ ʃ ʒ eɪ aɪ ɔɪ əʊ aʊ ɪə eə ʊə ˈ ˌ ː ′ ″ … — −'),
  group('general', '通用', '℃ ° ′ ″ ‰ % ± × ÷ ≈ ≠ ≤ ≥ → ← ↑ ↓ ⇌ ♂ ♀ ² ³ ¹ ½ √ ∞ π Δ ·'),
]

export const SUBJECT_SYMBOL_GROUP: Readonly<Record<string, string>> = {
  数学: 'math',
  几何: 'geo',
  化学: 'chem',
  物理: 'phys',
  语文: 'cn',
  英语: 'en',
}

/** The groups as tabs: the subject's own first. */
export function symbolTabs(subject?: string | null): readonly SymbolGroup[] {
  const key = entryOf(SUBJECT_SYMBOL_GROUP, subject?.trim())
  const own = SYMBOL_GROUPS.filter((group) => group.key === key)
  return [...own, ...SYMBOL_GROUPS.filter((group) => group.key !== key)]
}

export interface PanelPlace {
  width: number
  maxHeight: number
  left: number
  top?: number
  bottom?: number
}

/** Where the panel stands for a button in a window of the given size: below it, or above where there is more room. */
export function placePanel(
  button: { top: number; bottom: number; right: number },
  width: number,
  height: number,
): PanelPlace {
  const panelWidth = Math.min(344, Math.max(200, width - 16))
  const below = height - button.bottom - 16
  const above = button.top - 16
  const upwards = below < 400 && above > below
  return {
    width: panelWidth,
    maxHeight: Math.max(120, Math.min(400, upwards ? above : below)),
    left: Math.min(Math.max(8, button.right - panelWidth), Math.max(8, width - panelWidth - 8)),
    ...(upwards ? { bottom: height - button.top + 8 } : { top: button.bottom + 8 }),
  }
}
