import { type Answer, NO_ANSWER, reasonOf } from '../core/answer'
import { openOutside } from '../core/outside'
import { Page } from './page'

/** A page that calls the back end. The app's frame shows its service popup over whatever view it has. */
export abstract class ServicePage<Params extends object = object> extends Page<Params> {
  /** True while the popup is hidden. */
  serviceResponsePopup = true
  serviceMessage = ''
  serviceCodeStatus = 0

  /** Whether a request can be sent. If not, the user is told why, or led to sign-in. */
  protected ready(...tests: ('token' | 'network')[]): boolean {
    for (const test of tests) {
      if (test === 'token' && !this.app.session.isSignedIn) {
        this.app.service.logoutOnTokenIssue()
        return false
      }
      if (test === 'network' && !this.app.service.globeNetworkStatus) {
        this.showServicePopup(this.app.service.InternetDownMessage)
        return false
      }
    }
    return true
  }

  /** Opens a web page or a document beside the app. Without a network its window would stay empty. */
  protected openOutside(address: string | undefined | null) {
    if (this.ready('network')) openOutside(this.app, address)
  }

  /** Shows why a request was not granted. Where no answer came, the page stays as it was for another try. */
  protected refuse(answer?: Answer) {
    if (answer) this.showServicePopup(answer.ReturnMsg, { 807: 807, 500: 500 }[answer.ReturnCode])
    else if (this.ready('network')) this.showServicePopup(NO_ANSWER)
  }

  /** Like `refuse`, but if the session has ended, it leads to sign-in at once, without an OK. */
  protected refuseOrSignIn(answer?: Answer) {
    return answer?.ReturnCode === '807' ? this.signInAgain(answer) : this.refuse(answer)
  }

  /** Leads to sign-in at once. The popup stays behind with its page, so a toast repeats its message at sign-in. */
  protected async signInAgain(answer: Answer) {
    this.refuse(answer)
    await this.app.nav.push('LoginPage')
    this.app.service.showToast(reasonOf(answer))
  }

  protected showServicePopup(message: string, status = 400) {
    this.serviceMessage = message || NO_ANSWER
    this.serviceCodeStatus = status
    this.serviceResponsePopup = false
  }

  /** OK leads to sign-in where the session is over, else it only closes the popup. */
  serviceResponseOkButton() {
    this.serviceResponsePopup = true
    if (this.serviceCodeStatus === 807) this.app.service.logoutOnTokenIssue()
  }
}
