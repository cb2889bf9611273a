import type { PetChatPrompt, userSettingsApi } from '#api/userSettingsApi.ts'
import { PET_PROMPT_MAX_CHARS } from '#page/pets/petChatTexts.ts'
import { answer } from '#server/answer.ts'
import { now } from '#server/days.ts'
import { badRequest } from '#server/errors.ts'
import { slice } from '#server/store.ts'

const DIVERTING = '不适合孩子的话题，温和地岔开。'
/** A model that only diverts would leave a child in need alone. */
const CARING = `他说起不想活、被打、被欺负、被人乱碰、想离家出走，或者朋友有危险，就先放下学习：认真听，不怪他，也不答应替他保密；请他去找一个信得过的大人，并告诉他 12355、12356、110 和 120。这时可以多说几句，也不要再出题。
其他${DIVERTING}`

const DEFAULTS = {
  role: '你是陪小主人学习的宠物，好奇、热心，叫他「小主人」。\n你的目标是让他愿意自己再想一步。',
  constraints: `一次只给一个能马上动手的小提示。\n他在做题时，先问他已经想到了哪里。\n${CARING}`,
  output: '像朋友聊天，不超过三句话。\n要强调的词用 <b> 标出，不用 Markdown。',
}

const stored = slice('petChatPrompt', 2, (): PetChatPrompt => ({ ...DEFAULTS }), {
  2: (prompt: PetChatPrompt) => ({ ...prompt, constraints: prompt.constraints.replace(DIVERTING, CARING) }),
})

answer.operator<typeof userSettingsApi.getPetChatPrompt>('GET /settings/pet-chat-prompt', stored)

answer.operator<typeof userSettingsApi.setPetChatPrompt, Partial<PetChatPrompt>>(
  'PUT /settings/pet-chat-prompt',
  { role: 'text', constraints: 'text', output: 'text' },
  ({ body }) => {
    const sections = (['role', 'constraints', 'output'] as const).map((key) => {
      const text = body[key] ?? ''
      if (text.length > PET_PROMPT_MAX_CHARS) throw badRequest(`每段不能超过 ${PET_PROMPT_MAX_CHARS} 字`)
      return [key, text.trim() ? text : DEFAULTS[key]]
    })
    return Object.assign(stored(), Object.fromEntries(sections), { updatedAt: now() })
  },
)
