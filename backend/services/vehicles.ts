import { Refusal, type Services } from '../protocol'

/** The registry knows every number but those that end in "01". */
export const vehicles: Services = {
  'FourWQuoteEnquiry.svc/VerifyRCDetailsValidRCNo_FourW'({ reg_no }) {
    if (!/^[A-Z]{2}\d/.test(reg_no)) throw new Refusal('This is no registration number.')
    if (reg_no.endsWith('01')) return { Data: { response_code: '102', response_msg: 'No record found' } }
    const result = {
      similarities: [{ code: 'PICO LX' }],
      rc_maker_model: 'MIRAVO PICO LX',
      rc_regn_dt: '12-Aug-2021',
      rc_manu_month_yr: '06/2021',
      rc_chasi_no: `MIR${reg_no}`,
      rc_eng_no: `ENG${reg_no}`,
      rc_insurance_comp: 'Bellis General',
      rc_insurance_policy_no: `BG/${reg_no}`,
      rc_insurance_upto: '14-Jan-2027',
      rc_owner_first_name: 'Asha',
      rc_owner_name: 'Asha Rao',
      rc_permanent_address: '4 Lake Road',
      rc_present_address: '',
      rc_pincode: '400001',
      rc_c_state: 'Maharashtra',
    }
    return { Data: { response_code: '101', response_msg: 'Success', result } }
  },
}
