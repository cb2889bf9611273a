/*
 * Lists the pet species in a table whose rows can be edited in place, with a form for a new one
 * below. The library passed in holds all state: the rows, a copy of the species being edited and
 * the one being added. Both copies get their inputs from the same helper, which reports every
 * change as a whole new species object. Nothing reaches the rows until the library is asked to
 * save or create.
 */
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { ChoiceSelect } from '#kit/controls/ChoiceSelect.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { type Column, Table } from '#kit/controls/Table.tsx'
import { PET_NAME_MAX_LENGTH } from '#pets/petDefaults.ts'
import type { PetSpecies } from '#service/api/petAdminApi.ts'
import { FilterBar, FilterInput } from '../shared/FilterBar.tsx'
import styles from './pets.module.css'
import { STATUS_OPTIONS, StatusChip } from './pieces.tsx'
import { completeSpecies, type SpeciesLibrary } from './useSpeciesLibrary.ts'

/** The inputs of a species, for a row and for the form of a new one. */
function inputsOf(species: PetSpecies, onChange: (species: PetSpecies) => void) {
  // Builds a text input for one field. A change copies the species and replaces that field alone,
  // so the object passed in is not modified. The placeholder is the label unless another is given.
  const text = (key: 'speciesId' | 'name' | 'unlockRule', label: string, width: number, placeholder = label) => (
    <FilterInput
      aria-label={label}
      placeholder={placeholder}
      width={width}
      value={species[key]}
      onChange={(value) => onChange({ ...species, [key]: value })}
    />
  )
  // Returned by name so that each caller places only what it needs. Rows leave out speciesId,
  // which identifies them, and the form of a new species leaves out status, so that keeps the
  // value completeSpecies gave it.
  return {
    speciesId: text('speciesId', '品种 ID', 160, 'sp_cat'),
    name: text('name', '名称', 130),
    defaultColor: (
      <input
        type="color"
        className={styles.colour}
        aria-label="主色"
        value={species.defaultColor}
        onChange={({ target }) => onChange({ ...species, defaultColor: target.value })}
      />
    ),
    unlockRule: text('unlockRule', '解锁文案', 240, '解锁文案(学生可见)'),
    status: (
      <ChoiceSelect
        aria-label="状态"
        className={styles.statusSelect}
        options={STATUS_OPTIONS}
        value={species.status}
        onChange={(status) => onChange({ ...species, status })}
      />
    ),
  }
}

export function SpeciesCard({ library }: { library: SpeciesLibrary }) {
  // edited and added are independent, so a row can be open for editing while a new species is
  // being filled in.
  const { rows, edit, edited, setEdited, added, setAdded, isSaving } = library
  // Gives inputs for the row being edited and undefined for the others, which lets the cells fall
  // back to plain text with ??. Matching by ID and not by object keeps the edit open when a reload
  // brings new row objects.
  const inputsIn = (row: PetSpecies) => (edited?.speciesId === row.speciesId ? inputsOf(edited, setEdited) : undefined)
  // Built on each render because the cells read edited and the library's functions, which change
  // with the state.
  const columns: Column<PetSpecies>[] = [
    { title: '品种 ID', nowrap: true, cell: (row) => <code>{row.speciesId}</code> },
    { title: '名称', cell: (row) => inputsIn(row)?.name ?? row.name },
    {
      title: '主色',
      nowrap: true,
      cell: (row) =>
        inputsIn(row)?.defaultColor ?? (
          <>
            <i className={styles.dot} style={{ backgroundColor: row.defaultColor }} /> <code>{row.defaultColor}</code>
          </>
        ),
    },
    {
      title: '解锁文案',
      // Two fallbacks with different tests: ?? asks whether this row is being edited, while ||
      // turns an empty text into a dash.
      cell: (row) => inputsIn(row)?.unlockRule ?? <p className={styles.unlock}>{row.unlockRule || '—'}</p>,
    },
    { title: '状态', cell: (row) => inputsIn(row)?.status ?? <StatusChip isOn={row.status === 'active'} /> },
    {
      title: '',
      right: true,
      nowrap: true,
      // Saves edited and not row, which still holds the listed values. Cancelling just drops the
      // copy and stays possible during a save, when the save button is disabled.
      cell: (row) =>
        edited?.speciesId === row.speciesId ? (
          <>
            <Button tone="soft" small disabled={isSaving} onClick={() => library.save(edited)}>
              保存
            </Button>{' '}
            <Button tone="quiet" small onClick={firstClick(() => setEdited(null))}>
              取消
            </Button>
          </>
        ) : (
          <Button small onClick={() => edit(row)}>
            编辑
          </Button>
        ),
    },
  ]
  // Falsy while no species is being added, in which case the bar below shows the button that
  // starts one from completeSpecies().
  const fresh = added && inputsOf(added, setAdded)
  // A new id is only known to be free while the list is up to date.
  const isListed = !library.list.loading
  // While the list is loading, both starting and creating a species are disabled, but typing into
  // an open form and cancelling it are not. A save in progress blocks creating as well.
  return (
    <Card
      title="品种库"
      note={
        <>
          speciesId 为锚(<code>sp_</code> 前缀)。<b>停用</b>
          {`只挡新的赠送,已持有该品种学生的宠物不受影响(不删)。 首只赠送走学生端链路,与学生档案名同规(≤ ${PET_NAME_MAX_LENGTH} 字)在宠物名上另行约束。`}
        </>
      }
    >
      {rows.length > 0 ? (
        <div className={styles.records}>
          <Table columns={columns} rows={rows} rowKey={({ speciesId }) => speciesId} />
        </div>
      ) : (
        <p className="muted">品种库为空 —— 学生获得首技能时后端会自动补种默认品种(学仔),也可在下方手动新增。</p>
      )}
      <FilterBar>
        {fresh ? (
          <>
            {fresh.speciesId}
            {fresh.name}
            {fresh.defaultColor}
            {fresh.unlockRule}
            <Button tone="soft" disabled={isSaving || !isListed} onClick={() => library.create(added)}>
              创建
            </Button>
            <Button tone="quiet" onClick={() => setAdded(null)}>
              取消
            </Button>
          </>
        ) : (
          <Button disabled={!isListed} onClick={() => setAdded(completeSpecies())}>
            + 新增品种
          </Button>
        )}
      </FilterBar>
    </Card>
  )
}
