// Answers a picture's address with that of its middle square, small; with null when it can't be read as its type.

/** Twice a thumbnail's edge, for dense screens. */
const EDGE = 176

async function shrunk(address: string): Promise<string> {
  const text = atob(address.slice(address.indexOf(',') + 1))
  const data = new Uint8Array(text.length)
  for (let at = 0; at < text.length; at++) data[at] = text.charCodeAt(at)
  const decoder = new ImageDecoder({ data, type: address.slice('data:'.length, address.indexOf(';')) })
  const { image } = await decoder.decode().finally(() => decoder.close())

  const canvas = new OffscreenCanvas(EDGE, EDGE)
  const context = canvas.getContext('2d')!
  const scale = EDGE / Math.min(image.displayWidth, image.displayHeight)
  const [width, height] = [image.displayWidth * scale, image.displayHeight * scale]
  context.imageSmoothingQuality = 'medium'
  context.drawImage(image, (EDGE - width) / 2, (EDGE - height) / 2, width, height)
  image.close()
  const bytes = new Uint8Array(await (await canvas.convertToBlob({ type: 'image/webp', quality: 0.8 })).arrayBuffer())
  return `data:image/webp;base64,${btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''))}`
}

addEventListener('message', async ({ data }: MessageEvent<string>) => postMessage(await shrunk(data).catch(() => null)))
