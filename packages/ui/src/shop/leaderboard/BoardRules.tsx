import { LEADERBOARD_CONFIG } from '#domain/shopItems.ts'
import { Card } from '#kit/controls/Card.tsx'
import type { Reading } from './boards.ts'
import styles from './leaderboard.module.css'

const FACTS = {
  今日: '当天 00:00 起',
  本周: '周一 00:00 起',
  本月: '1 日 00:00 起',
  名次范围: `只展示前 ${LEADERBOARD_CONFIG.boardSize} 名`,
}

export function BoardRules({ reading, threshold }: { reading: Reading; threshold?: number }) {
  return (
    <div className={styles.explained}>
      <Card title="上榜规则">
        <ol className={styles.rules}>
          <li>
            榜单只在自己家里排，<b>不会出现在其他家庭的榜上</b>
          </li>
          <li>名次是实时统计的，随时打开都是最新的</li>
          <li>
            糖豆榜算的是「周期内赚到的」{reading.currency}，<b>不是余额</b> —— 花掉的不影响历史名次
          </li>
          <li>
            学习时长只算<b>真实学习时长</b>（答题页、反馈页的活跃时间），发呆和中途离开不计入
          </li>
          <li>
            正确率榜要答满 <b>{threshold ?? LEADERBOARD_CONFIG.accuracyMinQuestions}</b>
            {' 题才上榜 —— 题目太少时答对一道就是 100%'}
          </li>
          {reading.board === 'pet' && (
            <li>
              宠物榜比的是<b>主力宠物当前等级</b>
              {'（存量榜，等级只增不减、不按周期清零）； 等级相同并列名次，亲密度高的排在前面；还没有宠物的成员不上榜'}
            </li>
          )}
        </ol>
      </Card>
      <Card title="统计口径">
        <dl className={styles.facts}>
          {Object.entries(FACTS).map(([name, fact]) => (
            <div key={name} className="row spread">
              <dt className="muted">{name}</dt>
              <dd>{fact}</dd>
            </div>
          ))}
        </dl>
        <p className="small">时间为家庭所在时区（北京时间）。分数并列时显示同一个名次。</p>
      </Card>
    </div>
  )
}
