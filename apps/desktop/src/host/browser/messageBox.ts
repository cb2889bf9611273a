/*
 * Builds a modal dialog in a closed shadow root and answers once it closes. Each button carries
 * its index as its value, the dialog takes that over as returnValue, and the close event turns it
 * back into a number. Apart from its arguments the function uses nothing but the browser's
 * globals.
 */
import type { Question } from '../host.ts'

/** Shows a question over the page and answers the chosen button; runs in the page, out of reach of its scripts. */
export function messageBox({ title, message, detail, buttons, cancel }: Question): Promise<number> {
  return new Promise((resolve) => {
    const place = document.createElement('div')
    const root = place.attachShadow({ mode: 'closed' })
    const look = new CSSStyleSheet()
    look.replaceSync(`
      dialog { width: min(440px, calc(100vw - 48px)); padding: 24px; border: 0; border-radius: 16px; color: #1f2733;
        background: #fff; box-shadow: 0 16px 48px rgb(31 39 51 / 24%);
        font: 15px/1.6 system-ui, 'PingFang SC', 'Microsoft YaHei UI', 'Noto Sans CJK SC', sans-serif }
      dialog::backdrop { background: rgb(31 39 51 / 40%) }
      h2 { margin: 0 0 12px; font-size: 18px; line-height: 1.4 }
      p { margin: 0 0 8px }
      .detail { color: #66707f; font-size: 13px; white-space: pre-line; overflow-wrap: anywhere }
      form { display: flex; flex-wrap: wrap; justify-content: flex-end; gap: 12px; margin-top: 20px }
      button { min-height: 40px; padding: 0 18px; border: 1px solid #d5dae3; border-radius: 10px; background: #fff;
        color: inherit; font: inherit; cursor: pointer }
      button:first-child { order: 1; border-color: #4c6ef5; background: #4c6ef5; color: #fff }
      button:focus-visible { outline: 3px solid rgb(76 110 245 / 40%); outline-offset: 2px }`)
    root.adoptedStyleSheets = [look]

    const add = <K extends keyof HTMLElementTagNameMap>(parent: Node, name: K, text = '', kind = '') => {
      const element = parent.appendChild(document.createElement(name))
      // Set as text, so markup in a title or message is shown and not interpreted.
      element.textContent = text
      element.className = kind
      return element
    }
    const box = add(root, 'dialog')
    add(box, 'h2', title)
    add(box, 'p', message)
    add(box, 'p', detail, 'detail')
    const form = add(box, 'form')
    // Submitting such a form closes the dialog and sends nothing. The pressed button's value
    // becomes returnValue, so the second button gives 1.
    form.method = 'dialog'
    for (const [index, label] of buttons.entries()) add(form, 'button', label).value = String(index)

    // Escape closes the box without a button, and returnValue then keeps what is set here.
    box.returnValue = String(cancel)
    box.addEventListener('close', () => {
      place.remove()
      // The first button's value is the text 0, which counts as true, so it isn't taken for the
      // cancel button.
      resolve(Number(box.returnValue || cancel))
    })
    // showModal throws for a dialog outside a document, so the element goes in first.
    document.documentElement.append(place)
    box.showModal()
  })
}
