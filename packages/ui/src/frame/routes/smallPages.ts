// Small pages that come with the main code, so that they open without a request.
export { FamilyUsageAdminPage } from '#console/familyUsage/FamilyUsageAdminPage.tsx'
export { CreditsPage } from '#credits/account/CreditsPage.tsx'
export { ParentReadingPage } from '#family/goals/ParentReadingPage.tsx'
export { SkinEditorPage } from '#pets/designer/skin/SkinEditorPage.tsx'
export { FeedbackIssuePage } from '../problemReport/FeedbackIssuePage.tsx'
