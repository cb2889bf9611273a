import type { ComponentType } from 'react'
import { HintNote } from '../../pieces.tsx'
import type { FormProps } from './formProps.ts'
import styles from './forms.module.css'
import { DetailsForm, EmotionForm, MaterialsForm } from './listForms.tsx'
import { EndingForm, OpeningForm, PromptForm, ThemeForm } from './textForms.tsx'

const FORMS: Record<string, ComponentType<FormProps>> = {
  prompt: PromptForm,
  theme: ThemeForm,
  materials: MaterialsForm,
  emotion: EmotionForm,
  details: DetailsForm,
  opening: OpeningForm,
  ending: EndingForm,
}

export function WorkshopStepForm(props: FormProps) {
  const Form = FORMS[props.step.key]
  return <div className={styles.form}>{Form ? <Form {...props} /> : <HintNote>这一步没有要填的内容。</HintNote>}</div>
}
