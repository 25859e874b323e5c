/*
 * These tests take one family's proposal from the nominee page over review and health declaration
 * to the confirmation by one-time password, once for each of two products. `proposal` sells as far
 * as the nominee page, and its `reach` presses the button that leads on until the wanted page is
 * in front. What the pages keep is judged by the records sent to `Proceed_Policy`, whose last
 * entry is the latest save. Since going back and forth shares one proposal, the order of steps
 * within a test matters. Flags such as `serviceResponsePopup` and `hideApt` are true while the
 * thing they name is hidden.
 */
import { afterEach, describe, expect, test, vi } from 'vitest'
import type { Page } from '../../src/app/page'
import { ConfirmationPage } from '../../src/kits/confirmation/ConfirmationPage'
import { HealthDeclaration } from '../../src/kits/declaration/HealthDeclaration'
import { NomineePage } from '../../src/kits/nominee/NomineePage'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import type { ProposalPage } from '../../src/kits/proposal/ProposalPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { ProposalReview } from '../../src/kits/review/ProposalReview'
import { atProposerPage, describeFamily } from '../selling'
import { front, goBack, until } from '../start-app'

async function choose(page: NomineePage, relation: string) {
  // Setting the field is not enough: the handler called next fills in name and date of birth when
  // the relation is an insured person.
  page.nomineeRelation = relation
  page.setNomineeRelation()
}

/** The button that leads on; the husband is the nominee unless one was entered. */
async function proceed(page?: Page) {
  if (page instanceof ProposerPage) return page.proceedNomineeDetailsPage()
  if (page instanceof ProposalReview) return page.proceedVerifyPage()
  if (page instanceof HealthDeclaration) return page.proceedReviewPage()
  // Failing here ends the test at once, where `reach` would otherwise wait for a page that cannot
  // come.
  if (!(page instanceof NomineePage)) throw new Error('This page leads nowhere.')
  // A relation entered earlier is left alone, so a test can return to this page without losing its
  // own nominee.
  if (!page.nomineeRelation) await choose(page, 'Spouse')
  return page.proceedNext()
}

/** A family's proposal: Asha Rao, her husband Arun and their son Kiran, who is eight. */
async function proposal(entry: string) {
  const agent = await atProposerPage(entry)
  const { app, page: proposerPage, requests, toasts } = agent
  await describeFamily(proposerPage)
  await proposerPage.proceedNomineeDetailsPage()
  const nominee = await front(app, NomineePage)

  return {
    ...agent,
    proposerPage,
    nominee,
    // A function and not a value, because the last toast changes after this object was made.
    toast: () => toasts.at(-1),
    // Builds a new list at every call, so a length taken before an action stays a fixed count to
    // compare with later.
    sent: (method: string) =>
      requests.filter(({ path }) => path.endsWith(method)).map(({ record }) => record),
    /** Goes on until this page is in front. */
    async reach<T extends Page>(pageClass: abstract new (...values: any[]) => T): Promise<T> {
      // When the wanted page is already in front, nothing is pressed and that page is returned.
      while (!(app.nav.top instanceof pageClass)) {
        const page = app.nav.top
        await proceed(page)
        await until(() => app.nav.top !== page, `a page after ${app.nav.topName}`)
      }
      return app.nav.top
    },
  }
}

// One test below replaces the interval timers; if it failed halfway, the tests after it would
// inherit a clock that stands still.
afterEach(() => {
  vi.useRealTimers()
})

describe.each([
  ['Health Reriro', 'BuyPage'],
  ['Health Lunor', 'BuyLunorPage'],
])('%s', (product, entry) => {
  const isLunor = product === 'Health Lunor'

  test('an insured person who is chosen is the nominee, and a minor needs an appointee', async () => {
    const { nominee, toast, sent, reach } = await proposal(entry)
    expect(nominee.rellationArrayMembers.map(({ title }) => title)).toEqual(
      expect.arrayContaining(['Spouse', 'Son', 'Mother']),
    )
    await choose(nominee, 'Son')
    await nominee.proceedNext()
    // Kiran's name and date come from his entry as an insured person. He is a minor, so the
    // appointee's fields are shown and the way on is barred until they are filled.
    expect(nominee).toMatchObject({ nomineeName: 'Kiran Rao', nomineeDate: '01-02-2018', hideApt: false })
    expect(toast()).toBe('Please enter appointee name against Self')
    Object.assign(nominee, { appointeeName: 'Leela Rao', appointeeRelation: 'Aunt' })
    await reach(ProposalReview)
    const { stage, Risk } = sent('Proceed_Policy').at(-1)
    expect(stage).toBe('3')
    // The nominee chosen applies to the proposer alone. For the others it is the proposer, with
    // the relation seen from each of them: Asha is Arun's spouse and Kiran's mother. They need no
    // appointee.
    expect(Risk.BeneficiaryDetails).toMatchObject([
      {
        NomineeName: 'Kiran Rao',
        NomineeRelation: 'Son',
        AppointeeName: 'Leela Rao',
        AptRelWithominee: 'Aunt',
      },
      { NomineeName: 'Asha Rao', NomineeRelation: 'Spouse', AppointeeName: '' },
      { NomineeName: 'Asha Rao', NomineeRelation: 'Mother', AppointeeName: '' },
    ])
  })

  test('the nominee’s date of birth is judged as soon as it is complete', async () => {
    const { phone, nominee, toasts } = await proposal(entry)
    const minor = 'Selected nominee is a minor. Please select a nominee above 18 years of age'
    // Enters a date as the user would, typed or with the picker if `picked` is given. The toasts
    // are emptied first, so undefined in the result means that nothing was said.
    const enter = async (nomineeRelation: string, date: string, picked?: Date) => {
      Object.assign(nominee, { nomineeRelation, appointeeName: 'Leela Rao' })
      toasts.length = 0
      phone.pickedDate = picked
      nominee.nomineeDate = date
      await (picked ? nominee.DatePick() : nominee.onDateChange())
      return [toasts[0], nominee.hideApt, nominee.appointeeName]
    }
    expect(await enter('Uncle', '10-13-2000')).toEqual(['Please enter valid nominee DOB.', true, 'Leela Rao'])
    // One digit short of a full date, so there is no complaint yet; the 13th month above is
    // refused because that date is complete.
    expect(await enter('Uncle', '01-02-201')).toEqual([undefined, true, 'Leela Rao'])
    // For an uncle the minor is accepted with an appointee, whose fields open empty. A mother
    // cannot be a minor, so in the next case the fields stay hidden and the name typed is
    // untouched.
    expect(await enter('Uncle', '01-02-2010')).toEqual([minor, false, ''])
    const notAsMother = 'Selected nominee is Mother .Hence you cant select a nominee below 18 years of age'
    expect(await enter('Mother', '01-02-2010')).toEqual([notAsMother, true, 'Leela Rao'])
    // Months count from zero in `Date`, so this is 01-02-2010 again, and the 1980 date below is
    // the ninth of May.
    expect(await enter('Mother', '', new Date(2010, 1, 1))).toEqual([notAsMother, true, 'Leela Rao'])
    expect(phone.pickedLimits?.start).toEqual(new Date(1985, 0, 1))
    expect(await enter('Uncle', '', new Date(1980, 4, 9))).toEqual([undefined, true, ''])
    expect(nominee.nomineeDate).toBe('09-05-1980')
  })

  test('another date of birth for an insured nominee needs another premium, one for a second son does not', async () => {
    const { nominee, toast, sent, proposerPage, reach } = await proposal(entry)
    const saves = sent('Proceed_Policy').length
    await choose(nominee, 'Son')
    await nominee.proceedNext()
    // The name is still that of the insured son, whose premium was reckoned with 01-02-2018, so
    // another date is refused before anything is saved. With the name Rohan it belongs to a second
    // son who is not insured, and the insured one keeps his date.
    Object.assign(nominee, { nomineeDate: '01-02-2001' })
    await nominee.proceedNext()
    expect(toast()).toBe('A date of birth has changed. Please go back and choose a premium again.')
    expect(sent('Proceed_Policy')).toHaveLength(saves)
    nominee.nomineeName = 'Rohan Rao'
    await reach(ProposalReview)
    expect(proposerPage.memberDetails[2].age).toBe('01-02-2018')
  })

  test('a father who is a minor ends the sale, but not an e-mail with his appointee', async () => {
    const { nominee, toast, sent } = await proposal(entry)
    Object.assign(nominee, { nomineeRelation: 'Father', nomineeName: 'Ravi Rao', nomineeDate: '01-02-2010' })
    await nominee.onDateChange()
    await nominee.proceedNext()
    // The same father is judged differently by the two buttons: going on refuses him and keeps the
    // appointee hidden, while e-mailing opens the appointee's fields and goes through once they
    // are filled.
    expect([toast(), nominee.hideApt]).toEqual(['Please enter valid nominee DOB against Self', true])
    await nominee.onSaveAndEmail()
    expect([toast(), nominee.hideApt]).toEqual(['Please enter appointee name against Self', false])
    Object.assign(nominee, { appointeeName: 'Leela Rao', appointeeRelation: 'Aunt' })
    await nominee.onSaveAndEmail()
    expect(sent('Eproposal')).toHaveLength(1)
  })

  test('each page can have the proposal e-mailed, and then the journey ends', async () => {
    const { app, sent, reach } = await proposal(entry)
    const stages: string[] = []
    for (const pageClass of [NomineePage, ProposalReview, HealthDeclaration, ConfirmationPage]) {
      const page = (await reach<Page>(pageClass)) as ProposalPage
      // `reach` stops on arrival here without pressing anything, so the default nominee has to be
      // chosen by hand.
      if (page instanceof NomineePage) await choose(page, 'Spouse')
      if (page instanceof ConfirmationPage) page.adhaar = '123456789012'
      await page.onSaveAndEmail()
      // False means that the thank-you popup is on show; its button leads back to the landing
      // page.
      expect(page.thankyouPopup).toBe(false)
      stages.push(sent('Proceed_Policy').at(-1).stage)
    }
    expect(stages).toEqual(['3', '4', '4', '6'])
    const { QuotationID, UID } = sent('Proceed_Policy').at(-1)
    // All four e-mails name the quotation and premium of the last save, so saving again does not
    // start another proposal.
    expect(sent('Eproposal')).toEqual(Array(4).fill({ QuotationID, UID }))
    const page = await front(app, ConfirmationPage)
    page.OkButton()
    await until(() => app.nav.topName === 'LandingScreenPage')
  })

  test('while a correction is open, all that the review offers waits for it', async () => {
    const { app, toasts, sent, reach } = await proposal(entry)
    const review = await reach(ProposalReview)
    review.openTab('Contact')
    review.onEditContactDetails()
    // An unfinished number on purpose: it may neither be saved by another button nor survive the
    // cancelling.
    review.proposer.mobile = '98'
    const saves = sent('Proceed_Policy').length
    toasts.length = 0
    const actions = [
      () => review.openTab('Policy'),
      () => review.proceedNextTab(),
      () => review.onEditClick(review.memberDetails[1]),
      () => review.proceedVerifyPage(),
      () => review.onSaveAndEmail(),
      () => review.onBackClick(),
    ]
    for (const action of actions) await action()
    // One toast for every action, all the same, and neither the tab nor the number of saves has
    // moved.
    expect(toasts).toEqual(actions.map(() => 'Please save your changes first'))
    expect(review).toMatchObject({ pet: 'Contact' })
    expect(sent('Proceed_Policy')).toHaveLength(saves)

    review.saveContactData()
    expect(toasts.at(-1)).toBe('Please enter 10 digit mobile number')
    review.cancelEdit()
    // The refused save left the correction open, so it could still be cancelled, which brings back
    // the former number.
    expect(review.proposer.mobile).toBe('9876543210')
    review.proceedNextTab()
    expect(review).toMatchObject({ pet: 'Insured' })

    review.openTab('Contact')
    review.onEditContactDetails()
    review.proposer.proposerEmail = 'rao@example.in'
    review.saveContactData()
    // The new address is kept in the session as well as in the proposal.
    expect(app.session.get('email')).toBe('rao@example.in')
    await reach(HealthDeclaration)
    expect(sent('Proceed_Policy').at(-1).Client.Address1.EmailAddr).toBe('rao@example.in')
  })

  test('nobody with an illness is insured here, until the answer is taken back', async () => {
    const { toasts, sent, reach } = await proposal(entry)
    const page = await reach(HealthDeclaration)
    const saves = sent('Proceed_Policy').length
    for (const { flag } of page.questions) {
      // Every question is tried alone: a single yes for one person bars both the way on and the
      // e-mail, each with its own words. Taking it back afterwards keeps the next round from being
      // stopped by this one.
      page.medicalIssue('Yes', page.memberDetails[1], flag)
      toasts.length = 0
      await page.proceedReviewPage()
      await page.onSaveAndEmail()
      expect(toasts).toEqual([
        'In view of medical declaration, we apologise that you cannot purchase on app . Kindly contact our nearest branch office.',
        'due to medical conditions, you will have to contact your sales person in the nearest branch',
      ])
      page.medicalIssue('No', page.memberDetails[1], flag)
    }
    expect(sent('Proceed_Policy')).toHaveLength(saves)
    // The order matters: the answer left at the end must be No, otherwise the confirmation could
    // not be reached.
    for (const answer of ['Yes', 'No']) {
      const again = await reach(HealthDeclaration)
      again.medicalIssue(answer, again.memberDetails[1])
      again.onBackClick()
      const { memberDetails } = await reach(HealthDeclaration)
      expect(memberDetails[1].medicalDeclaration).toBe(answer === 'Yes')
    }
    await reach(ConfirmationPage)
    expect(sent('Proceed_Policy').at(-1).stage).toBe('4')
  })

  test('on the way back and forth nothing is lost, and each correction is saved', async () => {
    const { app, proposerPage, nominee, toasts, sent, reach } = await proposal(entry)
    await choose(nominee, 'Son')
    Object.assign(nominee, { appointeeName: 'Leela Rao', appointeeRelation: 'Aunt' })

    const review = await reach(ProposalReview)
    review.openTab('Insured')
    const [, husband] = review.memberDetails
    review.onEditClick(husband)
    Object.assign(husband, { nominee: 'Leela Rao', NomineeRelation: 'Sister' })
    // The nominee being corrected is this very object, so what the loop assigns to it is what gets
    // saved.
    const another = review.editing?.nominee ?? {}
    // The entries add up on one object. Without a date the date is asked for, with 2012 the
    // nominee is a minor and needs an appointee, and with 1992 no toast comes.
    for (const [entry, missing] of [
      [{}, 'Please enter nominee DOB against Spouse'],
      [{ nomineeDate: '01-02-2012' }, 'Please enter appointee name against Spouse'],
      [{ nomineeDate: '01-02-1992' }, undefined],
    ] as const) {
      toasts.length = 0
      Object.assign(another, entry)
      await review.saveInsuredDetails(husband)
      expect(toasts[0]).toBe(missing)
    }

    const declaration = await reach(HealthDeclaration)
    declaration.additionalnformationDeclairation = 'Asthma as a child'
    declaration.onBackClick()
    const confirmation = await reach(ConfirmationPage)
    Object.assign(confirmation, { termsConditionFive: false, termsConditionSix: false, abhaCondition: true })
    confirmation.adhaar = '123456789012'

    // Goes back to the same page object and not to a new one of its kind, so the names below are
    // changed in the data that was entered first.
    goBack(app, top => top === proposerPage)
    proposerPage.memberDetails[0].proposerName = 'Asha Devi Rao'
    proposerPage.memberDetails[2].proposerName = 'Kiran Kumar Rao'
    const again = await reach(NomineePage)
    // The nominee is an insured person, so his new name has to arrive here, while the appointee
    // entered by hand stays.
    expect(again).toMatchObject({
      nomineeName: 'Kiran Kumar Rao',
      appointeeName: 'Leela Rao',
      hideApt: false,
    })
    again.appointeeName = 'Leela Devi Rao'

    const secondReview = await reach(ProposalReview)
    secondReview.onEditContactDetails()
    secondReview.proposer.mobile = '9123456789'
    secondReview.saveContactData()
    secondReview.onBackClick()
    const last = await reach(ConfirmationPage)
    expect(last).toMatchObject({ mobile: '9123456789', adhaar: '123456789012', abhaCondition: true })
    await last.mobileVerify()

    const { Client, Risk, wFlag, SentToOutSourcePrint } = sent('Proceed_Policy').at(-1)
    // With the two conditions unticked the save carries 'N' and 1; the test of the password, which
    // leaves them alone, gets 'Y' and 0.
    expect({ ...Client, ...Client.Address1, wFlag, SentToOutSourcePrint }).toMatchObject({
      FirstName: 'Asha Devi Rao',
      MobileNo: '9123456789',
      AadharNo: '123456789012',
      wFlag: 'N',
      SentToOutSourcePrint: 1,
    })
    expect(Risk.BeneficiaryDetails).toMatchObject([
      { NomineeName: 'Kiran Kumar Rao', NomineeRelation: 'Son', AppointeeName: 'Leela Devi Rao' },
      {
        NomineeName: 'Leela Rao',
        NomineeRelation: 'Sister',
        NomineeAge: expect.stringMatching(/^3\d/),
        AppointeeName: '',
      },
      { InsuredName: 'Kiran Kumar Rao', NomineeName: 'Asha Devi Rao', NomineeRelation: 'Mother' },
    ])
    if (isLunor) expect(Risk.BeneficiaryDetails[0].AdditionalInformation).toBe('Asthma as a child')
  })

  /** The popup for the one-time password, with the number typed in place of the proposer's. */
  async function atPassword() {
    const agent = await proposal(entry)
    agent.app.session.bankStaff = { bankBranchCode: 'B7', StaffCode: 'S9', staffName: 'Imran Qureshi' }
    const page = await agent.reach(ConfirmationPage)
    // Eleven digits, so the first attempt must end before a password is asked for.
    Object.assign(page, { abhaCondition: true, mobile: '91234567891' })
    await page.mobileVerify()
    expect(agent.sent('GenerateOTP')).toEqual([])
    page.mobile = '9123456789'
    await page.mobileVerify()
    // The popup shows only the end of the number, 89 of 9123456789, and the part of the e-mail
    // address behind the @.
    expect(page).toMatchObject({ otpPopup: true, lastDigits: '89', emailString: 'example.in' })
    const submit = async (password: string) => {
      page.otpValue = password
      await page.submitPassword()
      return [page.serviceMessage, page.serviceCodeStatus]
    }
    return { ...agent, page, submit }
  }

  test('the customer confirms with the password sent to the number shown', async () => {
    const { app, page, submit, sent, backend } = await atPassword()
    const { wFlag, SentToOutSourcePrint, Client, Risk } = sent('Proceed_Policy').at(-1)
    expect({ wFlag, SentToOutSourcePrint, ...Client.Address1, ...Risk }).toMatchObject({
      wFlag: 'Y',
      SentToOutSourcePrint: 0,
      MobileNo: '9876543210',
      BranchReferenceID: 'B7',
      BankStaffID: 'S9',
    })
    expect(backend.state.outbox.at(-1)).toMatchObject({ kind: 'SMS', to: '9123456789' })
    // Changing the field after the password went out must not matter: it is checked against the
    // number it was sent to, and that one is kept as `verifiedNumber`.
    page.mobile = '9000000000'
    await submit('1234')
    expect(sent('ValidateOTP')).toEqual([{ mobileNo: '9123456789', otp: '1234' }])
    const { memberDetails } = await front(app, PaymentPage)
    expect(memberDetails[0]).toMatchObject({
      mobile: '9876543210',
      verifiedNumber: '9123456789',
    })
  })

  test('who pays by instalments goes to the page for them', async () => {
    const { app, page, submit } = await atPassword()
    page.selectedCardArray.Installment = 'Quarterly'
    await submit('1234')
    await until(() => app.nav.topName === (isLunor ? 'NewDisclaimerLunorPage' : 'DisclaimerPage'))
  })

  test('a wrong password can be tried again, five times in all', async () => {
    const { app, page, submit } = await atPassword()
    // Four tries that may be repeated, each clearing the field and leaving the popup open. The
    // fifth, after the loop, gets another status, and its OK ends at the login page.
    for (let i = 0; i < 4; i++) {
      expect(await submit('9999')).toEqual(['Invalid OTP.', 400])
      page.serviceResponseOkButton()
      expect(page).toMatchObject({ otpPopup: true, otpValue: '', serviceResponsePopup: true })
    }
    expect(await submit('9999')).toEqual(['Too many wrong tries. Please start again.', 807])
    page.serviceResponseOkButton()
    await until(() => app.nav.topName === 'LoginPage')
  })

  test.each(['GenerateOTP', 'ValidateOTP'])('without an answer to %s nothing is confirmed', async method => {
    const { page, submit, faults } = await atPassword()
    faults.set(`RODazave.svc/${method}`, 'unreachable')
    // The fault is set after the popup has opened, since a failing `GenerateOTP` would otherwise
    // keep the test from getting there.
    if (method === 'GenerateOTP') await page.resend()
    else await submit('1234')
    expect(page).toMatchObject({ otpPopup: true, serviceCodeStatus: 400 })
  })

  test('a password can be sent again after a while', async () => {
    // Only the interval functions are replaced, so waits in the journey that use other timers
    // still run in real time. It has to happen before the popup starts its countdown.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
    const { page, sent } = await atPassword()
    const seconds = isLunor ? 180 : 60
    expect(page.password.time).toBe(seconds)
    vi.advanceTimersByTime((seconds - 1) * 1000)
    expect(page.password.time).toBe(1)
    // Five seconds more than the one left: the countdown has to stop at 0 and not run on to -4.
    vi.advanceTimersByTime(5000)
    expect(page.password.time).toBe(0)
    const saves = sent('Proceed_Policy').length
    await page.resend()
    expect(page.password.time).toBe(seconds)
    expect(sent('GenerateOTP')).toEqual(Array(2).fill({ mobileNo: '9123456789' }))
    // Sending the password again does not save the proposal a second time.
    expect(sent('Proceed_Policy')).toHaveLength(saves)
  })

  test('nothing is confirmed without the consents', async () => {
    const { phone, toast, sent, reach } = await proposal(entry)
    const page = await reach(ConfirmationPage)
    const saves = sent('Proceed_Policy').length
    expect(page.mobileField).toBe(true)
    await page.mobileVerify()
    expect(toast()).toBe('ABHA declaration')
    page.abhaCondition = true
    // The second value is the state that lets the customer go on: three boxes must be ticked,
    // `termsConditionSecond` must not be. Each box is put right again before the next is tried, so
    // one alone is to blame for the refusal.
    for (const [box, needed] of [
      ['termsConditionFirst', true],
      ['termsConditionSecond', false],
      ['termsConditionThird', true],
      ['termsConditionFour', true],
    ] as const) {
      page[box] = !needed
      page.termsToggle()
      expect(page.mobileField).toBe(true)
      await page.mobileVerify()
      expect(toast()).toBe('Please accept Terms & Condition')
      page[box] = needed
      page.termsToggle()
      expect(page.mobileField).toBe(false)
    }
    // All consents are given by now, so the missing connection is the one thing that stops the
    // save; false means the popup tells so.
    phone.setOnline(false)
    await page.mobileVerify()
    expect(page.serviceResponsePopup).toBe(false)
    expect(sent('Proceed_Policy')).toHaveLength(saves)
  })
})

test('Health Reriro wants an Aadhaar number to save and e-mail the confirmed proposal', async () => {
  const { toast, reach } = await proposal('BuyPage')
  const page = await reach(ConfirmationPage)
  // An empty field and a number one digit too long get different words.
  for (const [adhaar, refusal] of [
    ['', 'Enter your adhaar number'],
    ['1234567890123', 'Enter your 12 digit adhaar number'],
  ]) {
    page.adhaar = adhaar
    await page.onSaveAndEmail()
    expect(toast()).toBe(refusal)
  }
})
