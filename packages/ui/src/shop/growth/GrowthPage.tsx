/*
 * Gathers a pupil's figures, pet attributes, badges, savings jar and donations on one page. Six
 * loads are started side by side, but only wallet, badges and savings hold the page back; the
 * others fill in when they arrive. Donating and the jar share one `action`, so their outcomes
 * appear in the same message line. Whatever moves beans reloads the wallet, since the balance
 * decides what can be afforded.
 */
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { PET_ATTRIBUTE_LABELS, PET_ATTRIBUTES } from '#pets/petState.ts'
import { type PetState, petApi } from '#service/api/petApi.ts'
import { walletApi } from '#service/api/walletApi.ts'
import { Gate, MessageLine, type OfPupil, PupilColumn } from '../common/pieces.tsx'
import { granted, reloadAll } from '../common/requests.ts'
import { namedGoal } from '../common/savingsGoal.ts'
import { useMoney } from '../common/useMoney.ts'
import { BadgeWall } from './BadgeWall.tsx'
import styles from './growth.module.css'
import { DONATION_BEANS } from './growthRules.ts'
import { SavingsJar, SavingsQuestion } from './SavingsJar.tsx'
import { useSavingsJar } from './useSavingsJar.ts'

export const GrowthPage = () => <PupilColumn content={Growth} />

function Growth({ studentId }: OfPupil) {
  const { wallet, savings } = useMoney(studentId)
  // An answer of null becomes an empty list, so the counting and mapping below need no check.
  const badges = useAsyncData(async () => (await walletApi.badges(studentId)) ?? [], [studentId])
  const donations = useAsyncData(() => walletApi.donations(studentId), [studentId])
  const pet = useAsyncData(() => petApi.state(studentId), [studentId])
  const shelf = useAsyncData(() => walletApi.shopItems(studentId), [studentId])
  const action = useAction(studentId)
  // Null until the savings have arrived or when no goal is set. It depends on two loads, and the
  // name may change once the shelf is there.
  const goal = namedGoal(savings.data?.savings, shelf.data)
  const jar = useSavingsJar({
    studentId,
    action,
    // An id is shown as a name only when the shelf doesn't know the item.
    goal: goal && shelf.initialLoading ? { ...goal, name: '…' } : goal,
    currency: wallet.data?.currencyName ?? '',
    // Beans move between purse and jar, so both are read again. As the Gate waits for both, the
    // content stays out of reach until the new figures are in.
    onChanged: () => reloadAll(savings, wallet),
  })

  function donate() {
    // `granted` turns a refusal into an error, so it ends in `onFailed` and never thanks the
    // pupil.
    action.run(() => granted(walletApi.donate(studentId), '捐赠失败'), {
      id: 'donation',
      done: '感谢你的爱心！公益值 +1',
      onDone() {
        reloadAll(donations, wallet)
        // A donation may complete an achievement, whose reward is in the new balance.
        badges.refresh()
      },
      // A failed donation may mean that the balance shown was out of date, so it is read again.
      // The badges are left alone here.
      onFailed: () => reloadAll(donations, wallet),
    })
  }

  // `SavingsQuestion` stands outside the Gate, so it is neither replaced nor made inert while the
  // loads run. Inside, `beans` and `all` are the first two loads in the order of `of`; donations
  // aren't among them and count as 0 until they arrive.
  return (
    <>
      <PageHead title="我的成长" />
      <MessageLine of={action} />
      <Gate of={[wallet, badges, savings]} label="加载成长数据...">
        {([beans, all]) => (
          <>
            <Card className={styles.figures}>
              <Stat label="累计获得" value={beans.totalEarned} />
              <Stat label="当前余额" value={beans.balance} />
              <Stat label="成就" value={`${all.filter(({ unlocked }) => unlocked).length}/${all.length}`} />
              <Stat label="公益值" value={donations.data?.donationValue ?? 0} />
            </Card>
            {pet.data && <PetAttributes state={pet.data} />}
            <BadgeWall badges={all} wallet={beans} />
            <SavingsJar jar={jar} balance={beans.balance} />
            <Card title="荣誉捐赠">
              <div className="row spread">
                <p className="muted">捐 50 糖豆，为公益贡献一份爱心（纯荣誉，无回报）</p>
                <Button
                  tone="soft"
                  disabled={action.busy('donation') || beans.balance < DONATION_BEANS}
                  onClick={firstClick(donate)}
                >
                  {action.busy('donation')
                    ? '捐赠中...'
                    : `捐 50 糖豆（已捐 ${donations.data?.donationCount ?? 0} 次）`}
                </Button>
              </div>
            </Card>
          </>
        )}
      </Gate>
      <SavingsQuestion jar={jar} />
    </>
  )
}

function PetAttributes({ state: { enabled, hasPet, pet } }: { state: PetState }) {
  // The card is left out when pets are switched off or the pupil has none. An attribute missing
  // from an existing pet is shown as 0.
  if (!enabled || !hasPet || !pet) return null
  return (
    <Card title={`${pet.moodEmoji} 我的宠物 · ${pet.name}`} note="多学点技能，它会变得更强哦">
      <div className="row">
        {PET_ATTRIBUTES.map((key) => (
          <Chip key={key} tone="on" title={`${PET_ATTRIBUTE_LABELS[key]}(人生技能投影·历史峰值)`}>
            {PET_ATTRIBUTE_LABELS[key]} <b>{pet.attributes?.[key] ?? 0}</b>
          </Chip>
        ))}
      </div>
    </Card>
  )
}
