import type { CSSProperties } from 'react'
import { Bar } from '#kit/controls/Bar.tsx'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { petApi } from '#service/api/petApi.ts'
import { usePetCatalogVersion } from '../../petCatalog.ts'
import { PET_SPECIES_PRESETS } from '../../petDefaults.ts'
import { shelf } from './care.ts'
import { type DexEntry, dexEntries } from './dexEntries.ts'
import { Tile } from './pieces.tsx'
import type { TabProps } from './tabProps.ts'

export function PetDexTab(props: TabProps) {
  const { state, view, change } = props
  usePetCatalogVersion()
  const entries = dexEntries(state.pets ?? [])
  const [collected, total] = [state.pets?.length ?? 0, entries.length]
  const selected = entries.find(({ key }) => key === view.dexKey) ?? entries.find(({ isMain }) => isMain) ?? entries[0]
  return (
    <>
      <div className="pet-section">
        <p className="row spread">
          <b>
            已收集 {collected} / {total}
          </b>
          <span className="small">{collected >= total ? '全部集齐 🎉' : `还差 ${total - collected} 只`}</span>
        </p>
        <Bar label="收集进度" value={collected} max={total} />
      </div>
      <div className="pet-tiles pet-dex">
        {entries.map(({ key, icon, title, level, color, owned, isMain }) => (
          <Tile
            key={key}
            className={classes(
              'pet-dex-card',
              !owned && 'is-locked',
              isMain && 'is-main',
              key === selected.key && 'is-sel',
            )}
            style={{ '--dex-tint': color } as CSSProperties}
            icon={
              <>
                {icon}
                {isMain && <i>★</i>}
              </>
            }
            name={title}
            note={owned ? `Lv${level}` : '未解锁'}
            on={key === selected.key}
            onClick={() => change({ dexKey: key })}
          />
        ))}
      </div>
      <DexDetail {...props} entry={selected} />
      <p className="small">在商城用糖豆接新伙伴回家,它们会一直在图鉴里等你</p>
    </>
  )
}

function DexDetail({ studentId, run, busy, entry }: TabProps & { entry: DexEntry }) {
  const { speciesId, title, speciesName, level, tag, desc, owned, isMain } = entry
  const preset = PET_SPECIES_PRESETS.find((one) => one.speciesId === speciesId)
  const makeMain = () => run(`main:${speciesId}`, () => petApi.setMain(studentId, speciesId), `${title} 成为了新主力`)
  return (
    <div className="pet-dex-detail">
      <p className="row">
        <b>{title}</b>
        <span className="small">
          {owned ? `${title === speciesName ? '' : `${speciesName} · `}Lv${level}` : '还没遇见'}
        </span>
        {isMain && <Chip tone="warn">主力</Chip>}
      </p>
      {tag && <p className="small">{tag}</p>}
      {desc && <p>{desc}</p>}
      {isMain && <p>正在陪着你 · 点别的卡可以换主力</p>}
      {owned && !isMain && (
        <Button tone="primary" small disabled={busy !== null} onClick={makeMain}>
          换成主力
        </Button>
      )}
      {!owned && (
        <div className="row spread">
          {entry.unlockRule || preset?.unlockRule || '糖豆兑换'}
          <ButtonLink small to={shelf('pet_species')}>
            去商城找它
          </ButtonLink>
        </div>
      )}
    </div>
  )
}
