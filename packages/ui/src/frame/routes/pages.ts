import { type ComponentType, createElement, lazy, useMemo } from 'react'

export const PAGE_NAMES = [
  'AssessmentPage',
  'AiFailuresAdminPage',
  'LlmPromptLogsAdminPage',
  'AiModelConfigAdminPage',
  'AiModelProvidersAdminPage',
  'OcrTestAdminPage',
  'AiToolboxAdminPage',
  'AttemptHistoryPage',
  'BehaviorMonitorPage',
  'ChildrenManagePage',
  'CreditsPage',
  'CreditsPricingPage',
  'ErrorLogsAdminPage',
  'FeedbackAdminPage',
  'FeedbackIssuePage',
  'FeedbackPage',
  'FamilyAdminPage',
  'FamilyUsageAdminPage',
  'KnowledgeAdminPage',
  'KnowledgeOrderPage',
  'TextbookCatalogAdminPage',
  'RequirementSearchAdminPage',
  'LedgerDisplayAdminPage',
  'LeaderboardPage',
  'ManagerHomePage',
  'MessageBroadcastAdminPage',
  'MessagesPage',
  'ParentHomePage',
  'ParentReportPage',
  'ParentVocabPage',
  'ParentCnPhrasesPage',
  'ParentReadingPage',
  'PaymentAdminPage',
  'PromoActivityPage',
  'PartnerPage',
  'PromoConfigAdminPage',
  'CapabilityDecayAdminPage',
  'PartnerAdminPage',
  'ShopPage',
  'QuestsPage',
  'GrowthPage',
  'CurrencyAdminPage',
  'AppearancePage',
  'SmsAdminPage',
  'StudentAttemptsAdminPage',
  'StudentCnPhrasesPage',
  'StudentVocabPage',
  'CollocationBookPage',
  'CollocationCardsPage',
  'ParentCollocationsPage',
  'ReadingLibraryPage',
  'ReadingTrainingPage',
  'SpecialTrainingPage',
  'GrammarTrainingPage',
  'EnglishTreePage',
  'MathTheoremsPage',
  'ClassicalWordsPage',
  'WordformHomePage',
  'SentenceMachinePage',
  'ReciteTrainingPage',
  'ParentSentencePage',
  'WordformPlayPage',
  'WordformFamilyPage',
  'WordformStatsPage',
  'ParentWordformPage',
  'WritingHomePage',
  'WritingWorkshopPage',
  'WritingResultPage',
  'WritingArticlePage',
  'WritingGradePage',
  'ParentWritingPage',
  'ClassicsLibraryPage',
  'ClassicsBookPage',
  'ClassicsReaderPage',
  'PhotoAnalysisPage',
  'MistakeBookPage',
  'ExamPapersPage',
  'ReadingPassagesAdminPage',
  'CopyrightAdminPage',
  'PetAdminPage',
  'VocabCardsPage',
  'PlansPage',
  'PublishAdminPage',
  'QuestionReportsAdminPage',
  'QuestTestAdminPage',
  'ReportPage',
  'MyPortraitPage',
  'SessionPage',
  'SettingsPage',
  'AboutPage',
  'SkillsAdminPage',
  'SkillsPage',
  'StudentHomePage',
  'SessionSwitchesAdminPage',
  'TemplateAdminPage',
  'TipsAdminPage',
  'AnnouncementAdminPage',
  'FeedbackPolicyAdminPage',
  'VectorAdminPage',
  'QuestionBankAdminPage',
  'VocabBankAdminPage',
  'CollocationBankAdminPage',
  'WritingGradeAdminPage',
  'VersionAdminPage',
  'VersionPoolAdminPage',
  'PetEditorPage',
  'PetHouseEditorPage',
  'SkinEditorPage',
  'CapabilityTreePage',
  'ParentTreePage',
] as const

export type PageName = (typeof PAGE_NAMES)[number]
type PageProps = { role?: 'student' | 'parent' }
type Page = ComponentType<PageProps>
type PageModule = Record<string, Page>

/** Every page is the file named after it, loaded when its route is first opened. */
const onDemand = import.meta.glob<PageModule>([
  '../../*/**/*Page.tsx',
  '!../../*/**/{PendingPage,LoginPage,CreditsPage,FeedbackIssuePage,FamilyUsageAdminPage,ParentReadingPage,SkinEditorPage}.tsx',
])
/** Small pages that come with the main code, so that they open without a request. */
const atOnce = import.meta.glob<PageModule>(
  '../../*/**/{CreditsPage,FeedbackIssuePage,FamilyUsageAdminPage,ParentReadingPage,SkinEditorPage}.tsx',
  { eager: true },
)

const nameOf = (path: string): string => path.slice(path.lastIndexOf('/') + 1, -'.tsx'.length)
const loaders = new Map<string, () => Promise<PageModule>>([
  ...Object.entries(onDemand).map(([path, load]) => [nameOf(path), load] as const),
  ...Object.entries(atOnce).map(([path, module]) => [nameOf(path), async () => module] as const),
])

const loadedPages = new Map<PageName, Page>()

export const isBuilt = (name: PageName): boolean => loaders.has(name)

export async function loadPage(name: PageName): Promise<{ default: Page }> {
  const load = loaders.get(name)
  if (!load) return { default: (await import('./PendingPage.tsx')).PendingPage }
  const module = await load()
  const page = module[name] ?? module.default
  if (!page) throw new Error(`[routes] ${name} is missing in its module`)
  loadedPages.set(name, page)
  return { default: page }
}

const LAZY_PAGES = Object.fromEntries(
  PAGE_NAMES.map((name): [PageName, Page] => [name, lazy(() => loadPage(name))]),
) as Record<PageName, Page>

/** A page whose code was loaded ahead is drawn at once; React would hold its loading box for a third of a second. */
export function LazyPage({ name, role }: { name: PageName } & PageProps) {
  const page = useMemo(() => loadedPages.get(name) ?? LAZY_PAGES[name], [name])
  return createElement(page, { role })
}
