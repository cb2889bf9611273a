import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import type { PromptLogSummary } from '#service/api/llmPromptLogsApi.ts'
import { StatTile, Tiles } from '../../shared/Tiles.tsx'
import shared from '../ai.module.css'
import styles from './promptLogs.module.css'
import { formatHitRate, formatTokenCount, promptRawTitle, promptRequestLabel } from './promptLogs.ts'

export function Explanation({ retentionDays = 7 }: { retentionDays?: number }) {
  return (
    <div className={styles.explanation}>
      <p>
        每次大模型调用的<b>真实提示词</b>（渲染后发给模型的那一份）。分两个选项卡：<b>题目分区</b>
        按题号归组、时间正序 ⇒ 阅读顺序即「出题 → 审题 → 判题 → 六层」；<b>非题目调用</b>
        按场景归组、时间倒序（写作 / 拍照 / 手写题 / 作业任务 / 定理专项）。 提示词依赖当时的学生画像，
        <b>无法事后重算</b>，故由适配器统一埋点留档，保留 {retentionDays}
        {
          ' 天后自动清理。 每行左侧「请求项」＝ 一级场景 ＋ 具体功能（同一场景下的多路并行请求各自可辨，如「③ 判题/讲评 · 判分」）；悬停可看原始 scene / templateKey。'
        }
      </p>
      <p className="small">
        🔴 记录是<b>调用一返回就落库</b>的，所以「某题没有审题」≠ 没埋点 —— 先看下方「按场景分布」里有没有
        <Chip>② 审题</Chip>；若有，则该题属于下面四种情况之一： ① <b>逐句精读题</b>
        （题干即原文，审题环节结构上不存在）；② 该题<b>关键信息清单已存在</b>（惰性生成命中已有 ⇒ 零调用）； ③ 学生
        <b>把清单原文抄进说明框</b>（本地硬命中，不调模型）；④ 学生<b>直接答题、没走审题</b>。
        另外「题目分区」只列「最近 N 道题」，且仅含
        <b>有题号</b>的记录；写作、拍照、手写题、作业任务、定理专项 这类<b>不产生题目</b>
        的调用在「非题目调用」选项卡（按场景分组、时间倒序）。
      </p>
    </div>
  )
}

export function Summary({ summary }: { summary: PromptLogSummary }) {
  const { sampled = 0, hitRate, hitTokens, missTokens, byScene: cacheByScene } = summary.cache ?? {}
  const byScene = summary.byScene ?? []
  return (
    <>
      <Tiles>
        <StatTile label="总记录" value={summary.total} />
        <StatTile label="今日" value={summary.today} accent={summary.today > 0} />
        <StatTile label="有记录的题" value={summary.questions} />
        <StatTile label="保留天数" value={`${summary.retentionDays} 天`} />
        <StatTile label={`缓存命中率（${sampled} 次上报）`} value={formatHitRate(hitRate)} />
        <StatTile
          label="命中 / 输入 tokens"
          value={
            <span className={styles.tokens}>
              {formatTokenCount(hitTokens)} / {formatTokenCount((hitTokens ?? 0) + (missTokens ?? 0))}
            </span>
          }
        />
      </Tiles>
      {(sampled > 0 || byScene.length > 0) && (
        <Card>
          {sampled > 0 && (
            <div className={shared.facts}>
              <p className={styles.caption}>
                缓存命中（按场景，只算<b>上游上报了</b>这两个字段的调用；<b>—</b> ＝样本为 0，不是 0%）：
              </p>
              {(cacheByScene ?? []).map((use) => (
                <Chip
                  key={use.scene}
                  className={classes(use.hitRate === null && styles.faint)}
                  title={`${promptRawTitle(use.scene)}\n命中 ${use.hitTokens} / 未命中 ${use.missTokens} tokens，共 ${use.sampled} 次调用上报`}
                >
                  {`${promptRequestLabel(use.scene, use.scene)} · ${formatHitRate(use.hitRate)}（${use.sampled}）`}
                </Chip>
              ))}
            </div>
          )}
          {byScene.length > 0 && (
            <div className={shared.facts}>
              <p className={styles.caption}>
                按场景分布（保留期内<b>全部</b>记录，不受下方题数限制）：
              </p>
              {byScene.map(({ scene, count }) => (
                <Chip
                  key={scene}
                  className={classes(scene?.startsWith('review_') && styles.strong)}
                  title={promptRawTitle(scene)}
                >
                  {`${promptRequestLabel(scene, scene)} · ${count}`}
                </Chip>
              ))}
            </div>
          )}
        </Card>
      )}
    </>
  )
}
