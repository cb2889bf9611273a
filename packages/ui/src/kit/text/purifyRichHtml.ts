import createPurifier, { type Config } from 'dompurify'
import { keepsAttribute, RICH_HTML_ATTRS, RICH_SVG_ATTRS, RICH_TAGS, TEACHING_IMAGES } from './richLists.ts'
import { IMAGE_MARK } from './teachingImages.ts'

const CONFIG: Config = {
  ALLOWED_TAGS: [...RICH_TAGS],
  ALLOWED_ATTR: [...RICH_HTML_ATTRS, ...RICH_SVG_ATTRS, 'src', 'alt', IMAGE_MARK],
  ALLOW_ARIA_ATTR: false,
  ALLOW_DATA_ATTR: false,
}

let purifier: ReturnType<typeof createPurifier> | undefined

/**
 * The second sanitiser, which judges the elements a browser makes of the markup rather than its text. Images lose their
 * address, which would point into the program's own files, and keep a mark for `showTeachingImages`.
 */
export function purifyRichHtml(html: string): string {
  if (!html) return ''
  purifier ??= makePurifier()
  return purifier.sanitize(html, CONFIG)
}

function makePurifier() {
  const own = createPurifier(window)
  own.addHook('uponSanitizeAttribute', (element, attribute) => {
    if (!keepsAttribute(element.nodeName.toLowerCase(), attribute.attrName, attribute.attrValue))
      attribute.keepAttr = false
  })
  own.addHook('afterSanitizeAttributes', (element) => {
    if (element.nodeName !== 'IMG') return
    const { pathname, search } = new URL(element.getAttribute('src') ?? '', 'https://service.invalid')
    element.removeAttribute('src')
    if (!pathname.startsWith(TEACHING_IMAGES)) return
    element.setAttribute(IMAGE_MARK, pathname.slice('/api/v1'.length) + search)
  })
  return own
}
