import type { DimensionName } from '#domain/dimensions.ts'
import type { Table } from '#domain/lookup.ts'

interface DimensionInfo {
  definition: string
  assessedVia: string
}

/** What each capability is and how the service comes to its score. */
export const DIMENSION_INFO: Table<DimensionName, DimensionInfo> = {
  记忆力: {
    definition: '对信息进行编码、存储和提取的能力。',
    assessedVia: '常规答题(记忆性考点)直接评估',
  },
  理解力: {
    definition: '把握概念、原理和事物内在联系的能力。',
    assessedVia: '常规答题与审题表现共同评估',
  },
  逻辑推理: {
    definition: '运用规则从已知信息推导出结论的能力。',
    assessedVia: '常规答题(推理型考点)直接评估',
  },
  语言表达: {
    definition: '通过口头或书面形式清晰传递信息和情感的能力。',
    assessedVia: '语言学科主观题与表达类作答评估',
  },
  计算能力: {
    definition: '进行数值运算和数量关系分析的能力。',
    assessedVia: '数学计算类题目直接评估',
  },
  空间想象: {
    definition: '在头脑中形成、操作和转换空间表象的能力。',
    assessedVia: '几何、地理、化学微观结构等考点评估',
  },
  专注力: {
    definition: '将注意力集中于特定对象或任务并保持稳定的能力。',
    assessedVia: '行为监控(真实学习时长/失焦)与答题过程共同评估',
  },
  创造力: {
    definition: '产生新颖且有价值的想法或作品的能力。',
    assessedVia: 'AI 全维度增减分建议(ADR-021)间接评估',
  },
  阅读能力: {
    definition: '从文字材料中获取、理解和评价信息的能力。',
    assessedVia: '阅读理解类题目直接评估',
  },
  元认知: {
    definition: '对自身认知过程的监控、调节和反思能力。',
    assessedVia: '验算(ADR-027)与审题表现评估',
  },
  执行功能: {
    definition: '制定计划、抑制冲动、切换任务并推动行动的能力。',
    assessedVia: 'AI 全维度增减分建议(ADR-021)间接评估',
  },
}
