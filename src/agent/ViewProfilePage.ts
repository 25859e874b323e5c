import { ServicePage } from '../app/service-page'

interface Profile {
  AgentCode: string
  FullName: string
  Mobile: string
  Email: string
  BranchAddr: string
  PanNumber: string
}

export class ViewProfilePage extends ServicePage {
  static override view = () => import('./ViewProfileView.vue')
  profile?: Profile
  failed = false

  get subuserCode() {
    return this.app.session.get('SubUserCode')
  }

  override load() {
    this.getProfileValue()
  }

  async getProfileValue() {
    this.failed = false
    const record = { username: this.app.session.get('username') }
    const path = 'Dashboard.svc/GetUserProfile_A1'
    const answer = await this.app.service.ask<Profile | null>(path, record, { answerIsCipher: true })
    if (answer?.ReturnCode === '0' && answer.Data) this.profile = answer.Data
    else {
      this.failed = true
      this.refuse(answer)
    }
  }

  changePassword() {
    this.app.nav.push('OtpPasswdPage')
  }
}
