/** Shown above a step's form. Double asterisks mark bold; a line with 反例 and 正例 is shown as two examples. */
export const GUIDE_LINES: Record<string, string> = {
  'narrative.prompt.read': '把题目**一字不漏**地抄下来，再找出最要紧的那个词 —— 整篇文章都要回答它。',
  'narrative.prompt.limits': '留意题目里的限制：「那一次」只许写一件事，「我」定下了人称，「读懂」要求先有不懂。',
  'narrative.prompt.audience': '心里有一个读者，才知道哪些事得交代。',
  'narrative.prompt.words': '题目写了字数就照题目来，可填 300 到 1200。',

  'narrative.theme.change': '这件事之前你怎么想，之后又怎么想？把**前后的不同**写成一句话，就是主题。',
  'narrative.theme.example': '反例：我们要感恩父母。正例：看见妈妈湿透的半边肩膀，我才知道那把伞一直是斜的。',
  'narrative.theme.concrete': '句子里留一个看得见的人或东西，道理才有地方落脚。',

  'narrative.materials.own': '挑**你亲身经历、现在还记得细处**的事。小事写透，比大事写空好。',
  'narrative.materials.purpose': '每选一个就问自己：拿掉它，主题还立得住吗？立得住，就不必用它。',
  'narrative.materials.example':
    '反例：用这个素材，是为了让文章更感人。正例：写他绕路去买豆浆，说明我随口说的话他都记着。',

  'narrative.narrative.chain': '把事情拆成 3 到 6 步，**一步只写一件事**，让后一步从前一步里长出来。',
  'narrative.narrative.turn': '**转折**是事情开始变样的那一步；**高潮**是心揪得最紧的那一步。各标一个。',
  'narrative.narrative.example': '反例：后来发生了一件让我很感动的事。正例：同桌把伞塞给我，自己顶着书包跑进了雨里。',
  'narrative.narrative.pace': '至少两步详写，把笔墨留给转折和高潮；只是交代来龙去脉的，一两句带过。',
  'narrative.narrative.insert': '往事能解释眼前这件事时，才加插叙；讲完记得回到主线。',

  'narrative.emotion.curve': '沿着叙事线走一遍，记下每一步的心情。**有起有落**，读者才会跟着你走。',
  'narrative.emotion.scale': '强度说的是心情有多浓，不分好坏：1 是几乎没在意，5 是快要忍不住。',
  'narrative.emotion.example': '反例：开心 → 很开心 → 特别开心。正例：得意（2）→ 慌了神（5）→ 松一口气（3）。',

  'narrative.details.show': '闭上眼回到那一刻：**你先看见了什么，又听见了什么**？照原样记下来，最多三条。',
  'narrative.details.place': '至少放一条在转折那一步或它之后 —— 心情变了，要让读者看见是什么让它变的。',
  'narrative.details.example': '反例：奶奶很舍不得我。正例：车都开动了，奶奶还在往窗缝里塞煮鸡蛋。',

  'narrative.opening.enter': '开头只做一件事：**三句话之内，把读者带进现场**。先选一种切入的办法。',
  'narrative.opening.order': '叙事线选了倒叙，就用「倒叙切入」或「悬念切入」；开头出现的东西，后文要用上。',
  'narrative.opening.example':
    '反例：在我的成长过程中，有许多难忘的事。正例：发卷子的同学走到我桌前，把卷子反着扣了下来。',

  'narrative.ending.echo': '回头看一眼开头和主题句：结尾**接住其中一样**，文章就合拢了。',
  'narrative.ending.stop': '事情讲完就收笔。能用一个动作、一样东西说出来的意思，不必再喊一遍。',
  'narrative.ending.example':
    '反例：这件事让我受益匪浅，我一定要好好学习。正例：又下雨了。这一回，我把伞悄悄往她那边推了推。',
}

/**
 * Looks up own keys alone, since a plain index would also find inherited names such as toString
 * and return something that is no text. A missing key gives a sentence that tells the pupil to go
 * on without the hint, instead of undefined. The keys are put together in genres.ts: the topic
 * `change` of the step `theme` becomes narrative.theme.change. Both sides use plain strings, so
 * the compiler won't notice a topic renamed in one place; the placeholder would appear instead.
 */
export const guideLine = (key: string): string =>
  Object.hasOwn(GUIDE_LINES, key) ? GUIDE_LINES[key] : '（这条引导语缺失，按自己的理解写即可）'
