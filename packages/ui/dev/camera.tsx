// The camera's sheet, and what the corner detection makes of painted photos: #camera, with ?open to begin in the sheet.
import { useEffect, useRef, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { CameraShoot } from '#papers/CameraShoot.tsx'
import { detectDocumentQuad } from '#papers/camera/find/detectDocumentQuad.ts'
import { type PaintedScene, paintPhoto, SCENES } from '#papers/camera/find/paintedPhotos.fixture.ts'
import { shrinkToWorkImage } from '#papers/camera/find/workImage.ts'
import { PaperOutline } from '#papers/camera/PaperOverlay.tsx'
import '#papers/camera/cameraShoot.css'

export default function CameraPage() {
  const [isOpen, setOpen] = useState(location.hash.includes('?open'))
  const [photos, setPhotos] = useState<string[]>([])
  return (
    <main style={{ display: 'grid', gap: 16, padding: 16 }}>
      <PageHead title="拍照" />
      <Button tone="primary" onClick={() => setOpen(true)}>
        打开
      </Button>
      {photos.map((photo) => (
        <img key={photo} src={photo} alt="" />
      ))}
      <div style={{ display: 'grid', gap: 16, gridTemplateColumns: 'repeat(auto-fill, minmax(280px, 1fr))' }}>
        {Object.entries(SCENES).map(([name, scene]) => (
          <Card key={name}>
            <h3>{name}</h3>
            <Painted scene={scene} />
          </Card>
        ))}
      </div>
      {isOpen && (
        <CameraShoot
          remaining={3}
          hint="拍第 1 页"
          onClose={() => setOpen(false)}
          onShoot={(files) => {
            setPhotos(files.map((file) => URL.createObjectURL(file)))
            setOpen(false)
          }}
        />
      )}
    </main>
  )
}

function Painted({ scene }: { scene: PaintedScene }) {
  const canvas = useRef<HTMLCanvasElement>(null)
  const [photo] = useState(() => paintPhoto(scene, 560, 420))
  const [outline] = useState(() => detectDocumentQuad(shrinkToWorkImage(photo.data, photo.width, photo.height, 560)))
  useEffect(() => {
    canvas.current?.getContext('2d')?.putImageData(new ImageData(photo.data, photo.width, photo.height), 0, 0)
  }, [photo])
  return (
    <div style={{ position: 'relative' }}>
      <canvas ref={canvas} width={photo.width} height={photo.height} style={{ display: 'block', width: '100%' }} />
      {outline && <PaperOutline outline={outline} />}
    </div>
  )
}
