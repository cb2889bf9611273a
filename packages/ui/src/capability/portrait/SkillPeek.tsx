import { Button } from '#kit/controls/Button.tsx'
import { inPlainWords } from '#kit/data/errorText.ts'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { skillsApi } from '#service/api/skillsApi.ts'

interface SkillPeekProps {
  studentId: string
  skill: { id: string; name: string }
  onClose: () => void
}

/** Everything about a skill, or a small box while that is on its way. */
export function SkillPeek({ studentId, skill, onClose }: SkillPeekProps) {
  // The window's code comes along with the answer: few who open the page look at a skill.
  const detail = useAsyncData(async () => {
    const [item, code] = await Promise.all([
      skillsApi.skillDetail(studentId, skill.id),
      import('../SkillDetailModal.tsx'),
    ])
    return { item, ...code }
  }, [studentId, skill.id])
  if (detail.data?.item.skill.id === skill.id) {
    const { SkillDetailModal, item } = detail.data
    return <SkillDetailModal item={item} onClose={onClose} />
  }
  return (
    <Modal label={skill.name} width={320} onMask={onClose} onEscape={onClose}>
      <div className="pt-peek" role="status">
        {detail.error ? (
          <>
            <p>没能读到「{skill.name}」的详情</p>
            <p className="small">{inPlainWords(detail.error)}</p>
            <Button small onClick={detail.reload}>
              重试
            </Button>
          </>
        ) : (
          <p>正在读取「{skill.name}」…</p>
        )}
      </div>
    </Modal>
  )
}
