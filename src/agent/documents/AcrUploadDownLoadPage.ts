import { safeAddress } from '../../core/outside'
import { NO_DOCUMENT } from '../../kits/listing/document'
import { ListPage } from '../../kits/listing/ListPage'

interface AgentPolicy {
  Id: string
  PolicyNo: string
  ProductType: string
  CreatedOn: string
  Url: string
}

/** The signed forms that the agent has sent, each under a policy. */
export class AcrUploadDownLoadPage extends ListPage {
  static override view = () => import('./AcrUploadDownLoadView.vue')
  override policy_type = 'ACR'
  readonly lists = {
    ACR: this.listOf<AgentPolicy>({
      path: 'FileService.svc/GetAgentPolicy',
      record: (PageNumber, SearchText) => ({
        UserId: this.app.session.get('username'),
        PageNumber,
        SearchText,
      }),
      rows: ({ AgentPolicys }) => AgentPolicys,
      granted: '200',
    }),
  }

  /** Shows the list with what was sent on the form meanwhile. */
  override enter() {
    this.lists.ACR.show()
  }

  uploadNew() {
    this.openForm({ Id: '', PolicyNo: '', ProductType: '' }, false)
  }

  edit(row: AgentPolicy) {
    this.openForm(row, true)
  }

  private openForm({ Id, PolicyNo, ProductType }: Omit<AgentPolicy, 'CreatedOn' | 'Url'>, editFlag: boolean) {
    this.lists.ACR.stale = true
    this.app.nav.push('PdfDownloadPage', { Id, PolicyNo, ProductType, editFlag })
  }

  download({ Url }: AgentPolicy) {
    if (safeAddress(Url)) this.openOutside(Url)
    else this.app.service.showToast(NO_DOCUMENT)
  }
}
