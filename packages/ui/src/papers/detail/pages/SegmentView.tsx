// The viewer's second view: the paper's large questions as they were cut apart.
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Select } from '#kit/controls/Field.tsx'
import type { QuestionSegment } from '#service/api/examPapersApi.ts'
import { RawText } from '../pieces.tsx'
import { placeOf, SegmentCrop, SegmentVerdict } from '../recognition/pictures.tsx'
import { pageSpanOf, partsOf, rectOfBox } from '../recognition/segmentMatch.ts'
import styles from './pages.module.css'

interface Walk {
  segments: QuestionSegment[]
  current: number
}

const nameOf = ({ questionNo }: QuestionSegment, index: number) => questionNo || `第 ${index + 1} 题`

export function SegmentBoxes({ segments, current, pageIndex }: Walk & { pageIndex: number }) {
  return segments.flatMap((segment, index) =>
    partsOf(segment)
      .filter((part) => part.pageIndex === pageIndex && part.box)
      .map(({ box }) => (
        <span
          key={`${index}:${box}`}
          className={classes(styles.segmentBox, index === current && 'is-cur')}
          style={placeOf(rectOfBox(box))}
          title={`${nameOf(segment, index)} · [${box.join(', ')}]（0–1000 归一化）`}
        >
          <i>{nameOf(segment, index)}</i>
        </span>
      )),
  )
}

export function SegmentPanel({
  studentId,
  segments,
  current,
  answersLocked,
  onChange,
}: Walk & { studentId: string; answersLocked: boolean; onChange: (index: number) => void }) {
  const segment = segments.at(current)
  return (
    <>
      <div className="row">
        <Button small disabled={current <= 0} onClick={() => onChange(current - 1)}>
          ← 上一题
        </Button>
        <span className="muted">{`第 ${segment ? current + 1 : 0} / ${segments.length} 题`}</span>
        <Button small disabled={current >= segments.length - 1} onClick={() => onChange(current + 1)}>
          下一题 →
        </Button>
        <Select
          className={styles.chooser}
          aria-label="选择要核对的大题"
          value={current}
          onChange={({ target }) => onChange(Number(target.value))}
        >
          {segments.map((one, index) => (
            <option key={index} value={index}>
              {nameOf(one, index) + (one.located ? '' : '（未定位）')}
            </option>
          ))}
        </Select>
      </div>
      {segment ? (
        <SegmentDetails
          studentId={studentId}
          segment={segment}
          name={nameOf(segment, current)}
          answersLocked={answersLocked}
        />
      ) : (
        <p className="muted">本卷没有可查看的大题分割档案。</p>
      )}
    </>
  )
}

interface SegmentDetailsProps {
  studentId: string
  segment: QuestionSegment
  name: string
  answersLocked: boolean
}

function SegmentDetails({ studentId, segment, name, answersLocked }: SegmentDetailsProps) {
  const span = pageSpanOf(segment)
  return (
    <>
      <h3 className="row">
        {segment.title ? `${name} · ${segment.title}` : name}
        {span && <Chip>{span}</Chip>}
      </h3>
      {segment.located ? (
        <SegmentCrop
          studentId={studentId}
          segment={segment}
          alt={`${segment.questionNo || '本题'} 的整题原图`}
          failure="整题图取不到（原图可能已过期或被删）。左栏的题目框和下面的文本仍可核对。"
        />
      ) : (
        <p className="muted">
          这道题<b>未定位</b>：LLM 给的块编号没对上 OCR 版面框（或全被丢弃），所以不出框、不出整题图。
        </p>
      )}
      {answersLocked ? (
        <p className="muted">🔒 先练错题的类似题，练完这里显示复核结论和参考答案。</p>
      ) : (
        <SegmentVerdict
          segment={segment}
          lead="（与错题清单里的判分结论是两套）："
          note="不写回错题本／课标／练习；既有结论仍以卷面痕迹为准。"
        />
      )}
      <RawText>{segment.text || '（这道题没有可识别的文字）'}</RawText>
      <p className="small">
        文本保留 <code>{'<<<第 N 页>>>'}</code> 页标记：跨页题靠它合并成一道大题。
      </p>
    </>
  )
}

export function SegmentTip() {
  return (
    <>
      <p>
        左栏粗红框＝<b>当前大题的题目级包围盒</b>（把该题的 OCR 版面框按页求并集，0–1000 归一化），
        淡蓝框是同页其它大题；<b>两套框不同时画</b>。跨页题在当前页只画本页那一段，右栏整题图已上下拼接好。
      </p>
      <p>
        框错了会在整题图里立刻看出来（切掉题干／混入邻题／跨页没接上）。整题图按需生成、不落库；
        摆正／裁剪／删页会清掉分割档案，因此不会出现框位错位。
      </p>
    </>
  )
}
