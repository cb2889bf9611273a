import { Chip } from '#kit/controls/Chip.tsx'
import { formatRatio } from '#kit/format.ts'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import type { ErrorAnalysis } from '#service/api/attemptsApi.ts'

/** What the lost points are put down to. */
export function ErrorCause({ errors, cause }: { errors: ErrorAnalysis; cause?: string }) {
  const { confidence, arbitrated, errorTypes = [], detail } = errors
  const secondary = errorTypes.filter((type) => type !== cause)
  return (
    <>
      <p className="row">
        <Chip tone="warn">{cause || '未知'}</Chip>
        {typeof confidence === 'number' && <span className="small">置信 {formatRatio(confidence)}</span>}
        {arbitrated && <span className="small">✓ 已更正(原判:{arbitrated.from})</span>}
        {secondary.length > 0 && (
          <>
            <span className="small">次要错因</span>
            {secondary.map((type) => (
              <Chip key={type}>{type}</Chip>
            ))}
          </>
        )}
      </p>
      {detail && <p className={withNoCopy()}>{detail}</p>}
    </>
  )
}
