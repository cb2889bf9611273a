// Development pages, one file each beside this one: /dev/index.html lists them, /dev/index.html#name shows one.
import { type ComponentType, lazy, Suspense } from 'react'
import { createRoot } from 'react-dom/client'
import '#kit/look/look.css'

const pages = import.meta.glob<{ default: ComponentType }>(['./*.tsx', '!./gallery.tsx'])
const names = Object.keys(pages).map((path) => path.slice(2, -4))

function Gallery() {
  const load = pages[`./${location.hash.slice(1).split('?')[0]}.tsx`]
  if (!load) {
    return (
      <main className="page">
        {names.map((name) => (
          <a key={name} href={`#${name}`}>
            {name}
          </a>
        ))}
      </main>
    )
  }
  const Page = lazy(load)
  return (
    <Suspense>
      <Page />
    </Suspense>
  )
}

const root = document.getElementById('root')
if (root) createRoot(root).render(<Gallery />)
window.addEventListener('hashchange', () => location.reload())
