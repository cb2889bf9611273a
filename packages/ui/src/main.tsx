import { createRoot } from 'react-dom/client'
import '#kit/look/look.css'

const root = document.getElementById('root')
if (root) createRoot(root).render(<main className="page">青禾问学</main>)
