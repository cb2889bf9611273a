import type { homeworkPhotosAdminApi as api } from '#api/homeworkPhotosAdminApi.ts'
import { photoSettings } from '#model/work/papers/homeworkPhotos.ts'
import { answer } from '#server/answer.ts'

const config = () => ({ featureEnabled: photoSettings().featureEnabled })

answer<typeof api.getConfig>('GET /admin/homework-photos/config', config)

answer<typeof api.setConfig, { enabled?: boolean }>('PUT /admin/homework-photos/config', ({ body }) => {
  photoSettings().featureEnabled = body.enabled === true
  return config()
})
