import { expect, test } from 'vitest'
import { bonusSteps } from '../../src/products/motor/bonus'
import { signIn } from '../sign-in'
import { startApp } from '../start-app'
import { Agent } from '../vehicle-agent'
import { covers, hasBonus, isExpired, isNew, type Told } from '../vehicle-questions'

/** `SALES=5000 npx vitest run …` makes as many of each kind. */
const SALES = Number(process.env.SALES ?? 150)

/** Numbers between 0 and 1, the same for the same seed. */
function numbersFrom(seed: number) {
  let state = seed * 7919 + 1
  return () => {
    state = (state * 48271) % 2147483647
    return state / 2147483647
  }
}

/** The same, as the insurer has it. */
function expected(told: Told) {
  const used = !isNew(told)
  const claims = used && hasBonus(told)
  const NCB =
    claims && told.claim === 'false' ? (bonusSteps[bonusSteps.indexOf(told.bonus ?? '') + 1] ?? '50') : '0'
  const { paOwnerCheck, zeroDpCheck, odCheck, electricalAcCount } = covers[told.covers ?? '']
  return {
    Client: {
      FirstName: told.name,
      Gender: told.gender,
      PANNo: told.pan,
      Address1: {
        AddrLine1: told.address,
        Pincode: told.ownHome,
        MobileNo: told.mobile,
        EmailAddr: told.email,
      },
    },
    Risk: {
      Vehicle: {
        RegistrationNo: told.regNo,
        RTOCode: told.office,
        ModelCode: told.model,
        ManufacturingYear: told.year,
        RegistrationDate: told.regDate,
        IDV: odCheck ? told.value : '0',
        EngineNo: told.engine,
        ChassiNo: told.chassis,
      },
      PreviousInsDtls: {
        NewVehicle: used ? 'N' : 'Y',
        IsPolicyExpired: isExpired(told) ? 'Y' : 'N',
        RollOverList: {
          ClaimInExpiringPolicy: claims && told.claim === 'true' ? 'Y' : 'N',
          InsuredName: used ? told.insurer : '',
          PolicyNo: used ? told.policyNumber : '',
          ...(used && { PreviousPolExpDt: told.lastDay }),
        },
      },
      AdditionalBenefit: {
        [told.kind === 'car' ? 'NewNCB' : 'NCB']: used ? NCB : expect.anything(),
        CPAReq: paOwnerCheck ? 'Y' : 'N',
        ZeroDepreciation: zeroDpCheck ? 'Y' : 'N',
        ElectricalAccessoriesValues: electricalAcCount,
        Discount: told.discount,
        ...(paOwnerCheck && { CPA: { CPANomName: told.nominee } }),
      },
    },
  }
}

test.each(['bike', 'car'] as const)(
  'whatever was answered last is insured, at the price that was shown: %s',
  async kind => {
    const started = await startApp({ now: '2026-12-22' })
    await signIn(started.app)
    for (let seed = 1; seed <= SALES; seed++) {
      const agent = new Agent(started, kind, numbersFrom(seed))
      try {
        const { record, premium, agreed } = await agent.sell()
        expect(record).toMatchObject(expected(agent.told))
        expect(premium).toBe(agreed)
      } catch (fault) {
        throw new Error(`Sale ${seed}:\n${agent.steps.join('\n')}`, { cause: fault })
      }
    }
  },
  3_600_000,
)
