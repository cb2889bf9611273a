// @vitest-environment jsdom
// Others call these with nothing but the arguments that stand here: each has to do with them.
import type { ReactElement } from 'react'
import { expect, test, vi } from 'vitest'
import { timelineHeaderSummary } from '#capability/timeline/timelineView.ts'
import { restoreClassicalProgress } from '#chinese/classical/storage.ts'
import { CountBars } from '#console/banks/collocations/boardCards.tsx'
import { ToneTag } from '#console/banks/collocations/CollocationDetailCard.tsx'
import { DistributionRow } from '#console/banks/words/DistributionRows.tsx'
import { SkillForm } from '#console/skills/SkillForm.tsx'
import { VectorRebuildPanel } from '#console/vector/maintenancePanels.tsx'
import { evidenceTotal } from '#domain/examPapers.ts'
import { clipMarksToRange } from '#english/collocationScanner.ts'
import { RootTreeSheet } from '#english/RootTreeSheet.tsx'
import { paintFruits } from '#englishTree/paint/fruits.ts'
import { paintGround } from '#englishTree/paint/ground.ts'
import { recorder } from '#englishTree/paint/recorder.fixture.ts'
import { paintRoots } from '#englishTree/paint/roots.ts'
import { paintRootWordDots } from '#englishTree/paint/rootWordDots.ts'
import { node, word } from '#englishTree/scene.fixture.ts'
import { EnglishTreeView } from '#englishTree/view/EnglishTreeView.tsx'
import { checkForUpdates } from '#frame/shells/updateCheck.ts'
import { answer, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { PageImageCard } from '#papers/detail/pages/PageImageCard.tsx'
import { QuestionResultRow } from '#papers/detail/questions/QuestionResultRow.tsx'
import { RequirementCard } from '#papers/detail/requirements/RequirementCard.tsx'
import { PaperVerdictCard } from '#papers/detail/verdict/PaperVerdictCard.tsx'
import { PaperEditDrawer } from '#papers/edit/PaperEditDrawer.tsx'
import { HomeworkTaskAddForm } from '#papers/homeworkTasks/TaskForms.tsx'
import { PhotoItemPanel } from '#papers/photoAnalysis/item/PhotoItemPanel.tsx'
import { detailOf, item } from '#papers/photoAnalysis/photoTask.fixture.ts'
import { cloneItemBlocks } from '#papers/photoAnalysis/proofreading.ts'
import { PhotoTaskView } from '#papers/photoAnalysis/task/PhotoTaskView.tsx'
import { PetActionEditor } from '#pets/designer/actions/PetActionEditor.tsx'
import { GearStyleEditor } from '#pets/designer/gear/GearStyleEditor.tsx'
import { DesignerTabs } from '#pets/designer/kit/panel.tsx'
import { BodyAnchorHint, RigPartsHint, SvgSourcePreview } from '#pets/designer/kit/svgHints.tsx'
import { SpeciesShapeTab } from '#pets/designer/shape/SpeciesShapeTab.tsx'
import { PetShopItemsTab } from '#pets/designer/shop/PetShopItemsTab.tsx'
import { restorePetActionCatalog } from '#pets/petActionCatalog.ts'
import { restorePetCatalogs, speciesSvgSource } from '#pets/petCatalog.ts'
import { houseTheme, restorePetHouseCatalog } from '#pets/petHouseCatalog.ts'
import { SPECIES_RIG_NODES } from '#pets/rig/builtinRigs.ts'
import { attrsWithoutId } from '#pets/svg/rigSvg.ts'
import { STAGE_VOICE_MORPH } from '#pets/voice/voices.ts'
import { AnalysisLivePanel } from '#practice/feedback/live/AnalysisLivePanel.tsx'
import { DefectProbeCard } from '#practice/feedback/next/DefectProbeCard.tsx'
import { filterKeyPoints } from '#practice/keyPoints.ts'
import { BackgroundTaskLights } from '#practice/session/BackgroundTaskLights.tsx'
import { normalizeAnswer } from '#recite/model/recite.ts'
import { SENTENCE_DETECTORS } from '#sentence/checks/detectors.ts'
import { MODAL_VERBS } from '#sentence/checks/wordLists.ts'
import { type AttemptSubmission, attemptsApi } from '#service/api/attemptsApi.ts'
import { backgroundTasksApi } from '#service/api/backgroundTasksApi.ts'
import { defectMiningApi } from '#service/api/defectMiningApi.ts'
import { designerPetApi } from '#service/api/designerPetApi.ts'
import { examPapersApi } from '#service/api/examPapersApi.ts'
import { theoremProgressApi } from '#service/api/theoremProgressApi.ts'
import { vocabularyApi } from '#service/api/vocabularyApi.ts'
import { applyTheoremPracticeResult } from '#theorems/progress/handBack.ts'
import { loadTheoremProgress, saveTheoremEntry } from '#theorems/progress/storage.ts'
import { beginTheoremPractice, markTheoremPracticeJudged } from '#theorems/theoremPracticeQueue.ts'
import { AdaptiveProbePanel } from '#vocabulary/probes/AdaptiveProbePanel.tsx'
import { WRITING_GENRES } from '#writing/genres.ts'
import { ArticleImportDialog } from '#writing/import/ArticleImportDialog.tsx'
import { ParagraphSheet } from '#writing/paper/ParagraphSheet.tsx'

const nothing = () => {}
const done = async () => {}
const SVG =
  '<svg viewBox="0 0 120 120"><g id="q-part-head"><circle id="q-anchor-body" cx="60" cy="60" r="40"/></g></svg>'
const PAPER = { id: 'p', kind: 'exam' as const, title: '月考', subject: '数学', status: 'done' as const }
const QUESTION = { id: 'q', index: 0, pageIndex: 0, stem: '求周长。', outcome: 'wrong' as const }
const GAP = {
  key: 'g',
  reqId: 'r',
  shortName: '等腰三角形',
  point: '三边关系',
  wrongCount: 1,
  trainingStatus: 'untrained' as const,
}
const SUBMISSION: AttemptSubmission = {
  studentId: 's1',
  questionId: 'q',
  answer: '17',
  reasoning: '',
  verification: '',
  mode: 'practice',
  sessionId: null,
  reviewAttempts: [],
  clientInfo: { clientType: 'web', clientVersion: '1' },
  helpViewed: {} as AttemptSubmission['helpViewed'],
}
const TREE = { rootKey: 'port', treeSize: 1, nodes: [] }

const DRAWN: Record<string, ReactElement> = {
  PetShopItemsTab: <PetShopItemsTab speciesId="sp_yun" />,
  PetActionEditor: <PetActionEditor />,
  GearStyleEditor: <GearStyleEditor />,
  SpeciesShapeTab: <SpeciesShapeTab speciesId="sp_yun" name="云云" ear="round" color="#fff" idValid onChanged={done} />,
  DesignerTabs: <DesignerTabs tabs={[{ key: 'a', label: '档案' }]} active="a" onChange={nothing} />,
  SvgSourcePreview: <SvgSourcePreview source={SVG} />,
  BodyAnchorHint: <BodyAnchorHint source={SVG} />,
  RigPartsHint: <RigPartsHint source={SVG} />,
  RequirementCard: (
    <RequirementCard studentId="s1" paperId="p" gaps={[GAP]} canPractice onStart={nothing} explain={{ clusters: [] }} />
  ),
  QuestionResultRow: (
    <QuestionResultRow
      studentId="s1"
      paper={PAPER}
      q={QUESTION}
      kind="exam"
      open
      listFilter="wrong"
      canPractice
      canRevise={false}
      canMarkWrong
      onStart={nothing}
      onToggle={nothing}
      onRevised={done}
    />
  ),
  PageImageCard: <PageImageCard studentId="s1" paper={PAPER} busy={false} onChanged={done} onReanalyze={nothing} />,
  PaperVerdictCard: <PaperVerdictCard paper={PAPER} canRevise busy={false} onChangeKind={nothing} />,
  PaperEditDrawer: (
    <PaperEditDrawer
      studentId="s1"
      paper={PAPER}
      open
      analyzing={false}
      onClose={nothing}
      onSaved={done}
      onReanalyze={done}
    />
  ),
  HomeworkTaskAddForm: (
    <HomeworkTaskAddForm studentId="s1" defaultDateKey="2026-12-28" onCancel={nothing} onDone={nothing} />
  ),
  PhotoTaskView: (
    <PhotoTaskView
      role="student"
      studentId="s1"
      detail={detailOf([item(0)])}
      pageIds={{}}
      busy={null}
      onRetry={nothing}
      onRefresh={done}
      onClose={nothing}
    />
  ),
  PhotoItemPanel: (
    <PhotoItemPanel
      studentId="s1"
      canSkip={false}
      item={item(0)}
      drafts={item(0).blocks}
      onPatch={nothing}
      active
      onFocus={nothing}
      busy={null}
      onRefresh={done}
      moving={null}
      justMoved={false}
      onMove={nothing}
      onDiscard={nothing}
      discarding={false}
      itemRef={nothing}
    />
  ),
  DefectProbeCard: <DefectProbeCard attemptId="a1" />,
  BackgroundTaskLights: <BackgroundTaskLights scope="s1" questionId="q" source="bank" sixLayerAnalysis={undefined} />,
  AnalysisLivePanel: <AnalysisLivePanel attemptInput={SUBMISSION} onResult={nothing} />,
  AdaptiveProbePanel: <AdaptiveProbePanel studentId="s1" level="junior" />,
  SkillForm: (
    <SkillForm
      busy={false}
      setBusy={nothing}
      setMsg={nothing}
      onCancel={nothing}
      onSaved={nothing}
      onDelete={nothing}
    />
  ),
  VectorRebuildPanel: <VectorRebuildPanel onChanged={nothing} />,
  RootTreeSheet: <RootTreeSheet open rootKey="port" studentId="s1" onClose={nothing} initialData={TREE} />,
  EnglishTreeView: <EnglishTreeView snapshot={{ enabled: true, trees: [], leaves: [] }} />,
  ArticleImportDialog: (
    <ArticleImportDialog studentId="s1" genre={WRITING_GENRES[0]} stage="junior" onClose={nothing} onDone={nothing} />
  ),
  ParagraphSheet: <ParagraphSheet value="" onChange={nothing} />,
  ToneTag: <ToneTag tone={'violet' as 'info'}>标签</ToneTag>,
}

test.each(Object.entries(DRAWN))('%s is drawn', async (_name, element) => {
  answer(designerPetApi, 'listPetShopItems', { items: [] })
  answer(designerPetApi, 'listPetActions', { items: [] })
  answer(designerPetApi, 'listGearStyles', { items: [] })
  answer(defectMiningApi, 'probe', { round: 1, done: false, question: '为什么？' })
  answer(attemptsApi, 'submitStream', () => new Promise(nothing))
  answer(backgroundTasksApi, 'list', { enabled: true, tasks: [] })
  answer(examPapersApi, 'explainKnowledge', { clusters: [] })
  answer(examPapersApi, 'orderSuggestion', { changed: false, hint: '', order: [] })
  answer(vocabularyApi, 'morphemeDefs', [])
  await renderPage(element)
  expect(document.body.innerHTML).not.toBe('<div></div>')
})

test('the trees are painted by what each pass is given', () => {
  const { ctx } = recorder()
  const window = { wLeft: -400, wRight: 400, wBottom: -300, wTop: 300, scale: 1 }
  const nodes = [node('t', 'twig', [0, 0], [0, 100]), node('r', 'root', [0, -50], [0, -200])]
  expect(paintFruits(ctx, { ...window, nodes, fruits: { t: 'red' }, lod: 1 })).toBe(1)
  expect(paintGround(ctx, window)).toBeGreaterThan(4)
  expect(paintRoots(ctx, { ...window, nodes, ids: new Set(['t', 'r']) })).toBe(1)
  expect(paintRootWordDots(ctx, { ...window, words: [word('egg', [0, -100])] })).toBe(1)
})

test('what is missing or strange counts as nothing', () => {
  expect(clipMarksToRange(null, 0, 5)).toEqual([])
  expect(evidenceTotal({ strong: '2' as never, medium: 1 })).toBe(1)
  expect(attrsWithoutId({ kind: 'text', text: 'a' })).toEqual({})
  expect(timelineHeaderSummary(null, 56)).toMatchObject({ days: 56, subject: null, causes: null, loaded: false })
  expect(filterKeyPoints([{ text: '求周长', expectation: '' }])).toHaveLength(1)
  expect(normalizeAnswer('Ask sb. to help.')).toBe('ask sb. to help')
})

test('a bar that is measured against nothing is not a full one', async () => {
  await renderPage(
    <>
      <DistributionRow label="小学" value={0} maximum={0} />
      <CountBars rows={[{ label: '2 词', count: 0 }]} total={0} />
    </>,
  )
  expect([...document.querySelectorAll('i')].map(({ style }) => style.width)).toEqual(['0%', '1%'])
})

test('tables hold what their names say', () => {
  expect(SPECIES_RIG_NODES.juzi[0]).toEqual({ part: 'shadow', pivot: [57.5, 104.25] })
  expect(STAGE_VOICE_MORPH.juvenile).toMatchObject({ pull: 1, syllable: 1, level: 1 })
  expect(MODAL_VERBS.has('can')).toBe(true)
  expect(SENTENCE_DETECTORS.modal?.({ text: 'I can swim.', verb: 'swim' })).toBe('done')
  expect(cloneItemBlocks([item(0)])).toEqual({ i0: item(0).blocks })
})

test('catalogues take up what another start has kept', () => {
  const keep = (key: string, content: object) =>
    localStorage.setItem(`vellora_pet_${key}_content`, JSON.stringify(content))
  keep('house', { version: '2', themes: [{ themeId: 'h_new', name: '新家' }] })
  keep('species', { species: [{ speciesId: 'sp_yun', svgSource: SVG }] })
  restorePetHouseCatalog()
  restorePetCatalogs()
  restorePetActionCatalog()
  expect([houseTheme('h_new').name, speciesSvgSource('yun')]).toEqual(['新家', SVG])
})

test('progress is kept for a pupil, with or without a page that shows it', async () => {
  answer(theoremProgressApi, 'snapshot', null)
  answer(theoremProgressApi, 'save', { lastSaved: '2026-12-28' })
  const entry = { steps: ['guess'], updatedAt: '2026-12-28', reviews: 0 }
  expect(await saveTheoremEntry('s1', 'vieta', entry)).toEqual({ ok: true, lastSaved: '2026-12-28' })
  expect(loadTheoremProgress('s1')).toEqual({ vieta: entry })

  beginTheoremPractice('s1', { theoremId: 'pick', stepKey: 'note', stepIndex: 0 })
  markTheoremPracticeJudged('s1', true)
  const open = vi.fn()
  applyTheoremPracticeResult('s1', open, nothing)
  expect(open).toHaveBeenCalledWith('pick')
  expect(await restoreClassicalProgress('anon', {})).toMatchObject({ status: 'denied', merged: {} })
})

test('the search for an update needs nobody who leads to its progress', async () => {
  vi.stubGlobal('alert', vi.fn())
  await checkForUpdates()
  expect(alert).toHaveBeenCalledOnce()
})
