export const petChatGreeting = (name: string | null | undefined): string =>
  `我是${name?.trim() || '你的宠物'}呀，主人今天学得怎么样？有想不通的题、背不下来的词，跟我说说，我陪你一起拆。`

export const PET_CHAT_SUGGESTIONS = ['这道题我卡住了，从哪儿想', '这个单词/句子怎么理解', '帮我看看今天该先复习什么']

/** Of each section of the prompt that operators write. */
export const PET_PROMPT_MAX_CHARS = 2000

/** The only tags that a reply keeps. */
export const PET_REPLY_TAGS = ['b', 'strong', 'i', 'em', 'u', 'br', 'p', 'ul', 'ol', 'li'] as const
export const PET_REPLY_TAGS_TEXT = PET_REPLY_TAGS.map((tag) => `<${tag}>`).join('、')
