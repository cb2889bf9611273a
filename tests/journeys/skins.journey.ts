/*
 * Compares the skins as the browser applies them with the tokens they are defined by. For each
 * token, a probe element takes the value once through the skin's CSS variable and once directly,
 * and the computed results must agree. Then a rule added to the page has to win over a skin's own
 * value.
 */
import { expect, test } from 'vitest'
import { SKIN_TOKEN_CSS_VARS, SKIN_TOKEN_KEYS, type SkinTokenKey } from '../../packages/ui/src/kit/skins/skins.ts'
import { SKIN_TOKENS } from '../../packages/ui/src/kit/skins/skinTokens.ts'
import { startWorld } from './support.ts'

const world = await startWorld()

/** A real property that takes the token's kind of value, so that both ways of writing it compare as equal. */
function probeOf(key: SkinTokenKey): string {
  if (key === 'deco') return 'background-image'
  if (key === 'cardBorderStyle') return 'border-top-style'
  if (/Shadow$/.test(key)) return 'box-shadow'
  // Lengths are read through padding-top; a key that none of the rules catches is taken for a
  // colour.
  return /Width$|Radius$/.test(key) ? 'padding-top' : 'color'
}

test('every skin gives the page exactly its tokens, and a published change wins over them', async () => {
  const page = await world.open()
  const tokens = SKIN_TOKEN_KEYS.map((key) => ({ key, variable: SKIN_TOKEN_CSS_VARS[key], probe: probeOf(key) }))
  const wrong = await page.evaluate(
    ([skins, tokens]) => {
      const probe = document.body.appendChild(document.createElement('i'))
      const shown = (property: string, value: string) => {
        probe.style.setProperty(property, value)
        return getComputedStyle(probe).getPropertyValue(property)
      }
      // Puts a skin on the whole page and reads its variables in the order of the tokens, so
      // results of two skins can be compared by index.
      const wear = (skin: string) => {
        document.documentElement.dataset.skin = skin
        return tokens.map(({ variable, probe: property }) => shown(property, `var(${variable})`))
      }
      // Measured before any other skin, as the fallback: a token that a skin leaves out must look
      // as it does by default.
      const plain = wear('default')
      return Object.values(skins).flatMap((skin) => {
        const worn = wear(skin.id)
        // Both sides are computed values, so #010203 and rgb(1, 2, 3) count as equal.
        const isWrong = ({ key, probe: property }: (typeof tokens)[number], at: number) =>
          worn[at] !== (skin[key] ? shown(property, skin[key]) : plain[at])
        return tokens.filter(isWrong).map(({ variable }) => `${skin.id} ${variable}`)
      })
    },
    [SKIN_TOKENS, tokens] as const,
  )
  expect(wrong).toEqual([])

  const background = await page.evaluate(() => {
    const rule = "html[data-skin='ocean'] { --bg: #010203; }"
    document.head.appendChild(document.createElement('style')).textContent = rule
    document.documentElement.dataset.skin = 'ocean'
    return getComputedStyle(document.documentElement).backgroundColor
  })
  expect(background).toBe('rgb(1, 2, 3)')
})
