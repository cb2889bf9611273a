// What designers could publish: a species in moving parts, and gear.

export const CLOUD_SVG = `<svg xmlns="http://www.w3.org/2000/svg" width="512" height="512" viewBox="0 0 120 120" fill="none">
  <!-- 云朵 -->
  <defs>
    <linearGradient id="渐变_1" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#ffffff"/><stop offset="1" stop-color="#b9d7f5"/></linearGradient>
  </defs>
  <ellipse id="q-anchor-body" cx="60" cy="72" rx="34" ry="28"/>
  <circle id="q-anchor-head" cx="60" cy="66" r="25"/>
  <g id="q-part-shadow"><ellipse cx="60" cy="108" rx="30" ry="5" fill="#2e2a45" opacity=".2"/></g>
  <g id="q-part-tail"><circle id="q-pivot-tail" cx="88" cy="84" r="0"/><circle cx="97" cy="80" r="9" fill="url(#渐变_1)" stroke="#5a7fa8" stroke-width="2.4"/></g>
  <g id="q-part-armL"><circle id="q-pivot-armL" cx="30" cy="74" r="0"/><path d="M32 70C22 70 16 78 18 86 24 90 32 86 35 79Z" fill="#cfe4fa" stroke="#5a7fa8" stroke-width="2.4"/></g>
  <g id="q-part-armR"><circle id="q-pivot-armR" cx="90" cy="74" r="0"/><path d="M88 70C98 70 104 78 102 86 96 90 88 86 85 79Z" fill="#cfe4fa" stroke="#5a7fa8" stroke-width="2.4"/></g>
  <g id="q-part-body"><circle id="q-pivot-body" cx="60" cy="100" r="0"/>
    <path d="M34 100C20 100 18 82 28 76 22 58 36 46 46 50 50 34 74 34 78 48 92 44 102 62 92 76 104 84 98 100 86 100Z" fill="url(#渐变_1)" stroke="#5a7fa8" stroke-width="2.6"/>
    <path d="M40 58q5-6 11-4" stroke="#fff" stroke-width="3" stroke-linecap="round"/>
  </g>
  <g id="q-part-head" stroke-linecap="round"><circle id="q-pivot-head" cx="60" cy="84" r="0"/>
    <circle cx="42" cy="78" r="5" fill="#ffb3c6" opacity=".7"/><circle cx="78" cy="78" r="5" fill="#ffb3c6" opacity=".7"/>
    <g id="q-part-eyes"><circle id="q-pivot-eyes" cx="60" cy="68" r="0"/><circle cx="48" cy="68" r="4.4" fill="#2b3a55"/><circle cx="72" cy="68" r="4.4" fill="#2b3a55"/><circle cx="49.5" cy="66.4" r="1.4" fill="#fff"/><circle cx="73.5" cy="66.4" r="1.4" fill="#fff"/></g>
    <g id="q-part-mouth" stroke="#2b3a55" stroke-width="2.2"><circle id="q-pivot-mouth" cx="60" cy="77" r="0"/><path d="M55 76q5 5 10 0"/></g>
  </g>
</svg>`

const drawing = (content: string) => `<svg viewBox="0 0 120 120" fill="none">${content}</svg>`

export const GEAR_STYLES = [
  {
    slot: 'hat',
    key: 'tophat',
    anchor: { x: 60, y: 48 },
    svgSource: drawing(
      `<path d="M42 44V20q18-6 36 0v24Z" fill="#3a3357" stroke="#221d38" stroke-width="2.4"/>
       <path d="M42 37q18 5 36 0v6q-18 5-36 0Z" fill="#e0655f"/>
       <ellipse cx="60" cy="45" rx="28" ry="5.4" fill="#3a3357" stroke="#221d38" stroke-width="2.4"/>`,
    ),
  },
  {
    slot: 'glasses',
    key: 'heart',
    anchor: { x: 60, y: 55 },
    svgSource: drawing(
      `<path d="M48 63 39 54a5 5 0 0 1 9-5 5 5 0 0 1 9 5ZM72 63 63 54a5 5 0 0 1 9-5 5 5 0 0 1 9 5Z" fill="#ff6b95" opacity=".55"/>
       <path d="M48 63 39 54a5 5 0 0 1 9-5 5 5 0 0 1 9 5ZM72 63 63 54a5 5 0 0 1 9-5 5 5 0 0 1 9 5ZM57 54h6" stroke="#c93d72" stroke-width="2"/>`,
    ),
  },
  {
    slot: 'scarf',
    key: 'flowers',
    anchor: { x: 60, y: 84 },
    svgSource: drawing(
      `<path d="M30 80q30 14 60 0" stroke="#5fae62" stroke-width="4"/>
       ${[34, 47, 60, 73, 86].map((x, i) => `<circle cx="${x}" cy="${[82.5, 85.6, 87, 85.6, 82.5][i]}" r="4.4" fill="#ffd86b" stroke="#c97c22" stroke-width="1.6"/>`).join('')}`,
    ),
  },
  {
    slot: 'outfit',
    key: 'raincoat',
    anchor: { x: 60, y: 75 },
    svgSource: drawing(
      `<path d="M28 75q32 9 64 0l-4 20q-28 8-56 0Z" fill="#ffd23f" stroke="#a8760f" stroke-width="2.4"/>
       <path d="M60 80v18" stroke="#a8760f" stroke-width="1.6"/>
       <text x="72" y="91" font-size="9" text-anchor="middle" fill="#a8760f">雨</text>`,
    ),
  },
]
