import type { Particle, ParticleKind } from './particleField.ts'

type Pen = CanvasRenderingContext2D
type Outline = (pen: Pen, R: number) => void

const square: Outline = (pen, R) => pen.rect(-0.475 * R, -0.475 * R, 0.95 * R, 0.95 * R)

/** Each about the origin, for the radius R. */
const OUTLINES: Partial<Record<ParticleKind, Outline>> = {
  heart(pen, R) {
    pen.moveTo(0, 0.75 * R)
    pen.bezierCurveTo(-1.4 * R, -0.4 * R, -0.5 * R, -1.2 * R, 0, -0.45 * R)
    pen.bezierCurveTo(0.5 * R, -1.2 * R, 1.4 * R, -0.4 * R, 0, 0.75 * R)
  },
  star(pen, R) {
    for (let corner = 0; corner < 10; corner++) {
      const radius = corner % 2 === 0 ? R : 0.44 * R
      const angle = (Math.PI * corner) / 5 - Math.PI / 2
      pen.lineTo(radius * Math.cos(angle), radius * Math.sin(angle))
    }
  },
  sparkle(pen, R) {
    const waist = 0.18 * R
    pen.moveTo(0, -R)
    pen.quadraticCurveTo(waist, -waist, R, 0)
    pen.quadraticCurveTo(waist, waist, 0, R)
    pen.quadraticCurveTo(-waist, waist, -R, 0)
    pen.quadraticCurveTo(-waist, -waist, 0, -R)
  },
  drop(pen, R) {
    pen.moveTo(0, -R)
    pen.bezierCurveTo(0.9 * R, 0.1 * R, 0.62 * R, R, 0, R)
    pen.bezierCurveTo(-0.62 * R, R, -0.9 * R, 0.1 * R, 0, -R)
  },
  leaf: (pen, R) => pen.ellipse(0, 0, 1.25 * R, 0.7 * R, 0, 0, 2 * Math.PI),
  confetti: (pen, R) => pen.rect(-0.39 * R, -0.75 * R, 0.78 * R, 1.5 * R),
}

const FADES_FROM = 0.72

export function paintParticle(pen: Pen, { kind, x, y, r, rot, life, ttl, color }: Particle) {
  const progress = life / ttl
  const R = kind === 'confetti' || kind === 'crumb' ? r : r * (0.55 + 0.55 * progress)
  pen.save()
  pen.globalAlpha = Math.min(1, (1 - progress) / (1 - FADES_FROM))
  if (kind === 'heart' || kind === 'star' || kind === 'sparkle') pen.globalCompositeOperation = 'lighter'
  pen.translate(x, y)
  pen.rotate(rot)
  pen.fillStyle = color
  if (kind === 'zzz') {
    pen.font = `bold ${Math.round(3 * R)}px ui-sans-serif, system-ui, sans-serif`
    pen.textAlign = 'center'
    pen.textBaseline = 'middle'
    pen.fillText('z', 0, 0)
  } else {
    const outline = OUTLINES[kind] ?? square
    pen.beginPath()
    outline(pen, R)
    pen.fill()
  }
  pen.restore()
}
