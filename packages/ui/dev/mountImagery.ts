// The imagery page by itself, for its journey.
import { createElement } from 'react'
import { createRoot } from 'react-dom/client'
import '#kit/look/look.css'
import ImageryPage from './imagery.tsx'

createRoot(document.getElementById('root')!).render(createElement(ImageryPage))
