import { randomBytes } from 'node:crypto'
import dayjs from 'dayjs'
import { type Reply, refused, type Services, signedIn } from '../protocol'
import { isFound, onPage } from './lists'

const LARGEST = 2 * 1024 * 1024

/** The app reads the reason of a refused upload from `Data`. */
const refusedUpload = (ReturnMsg: string): Reply => ({ ...refused('400', ReturnMsg), Data: { ReturnMsg } })

export const documents: Services = {
  'FileService.svc/UploadFile': {
    form: true,
    answer({ FileByte, FileName, PolicyNo, ProductType }, context) {
      const { username } = signedIn(context)
      const { state, now } = context
      if (!Buffer.isBuffer(FileByte) || !FileByte.subarray(0, 5).equals(Buffer.from('%PDF-'))) {
        return refusedUpload('Please choose a PDF file.')
      }
      if (FileByte.length > LARGEST) return refusedUpload('The file is larger than 2 MB.')
      if (!PolicyNo || !ProductType) return refusedUpload('Policy number or product is missing.')
      // Only the newest form of each policy is kept.
      state.uploads = state.uploads.filter(
        upload =>
          upload.username !== username || upload.PolicyNo !== PolicyNo || upload.ProductType !== ProductType,
      )
      state.uploads.push({
        Id: randomBytes(12).toString('hex'),
        username,
        PolicyNo,
        ProductType,
        FileName: String(FileName),
        at: now.toISOString(),
        base64: FileByte.toString('base64'),
      })
      return { ReturnCode: '200', Data: { ReturnMsg: 'Uploaded' } }
    },
  },
  'FileService.svc/GetAgentPolicy'({ PageNumber, SearchText }, context) {
    const { username } = signedIn(context)
    const found = context.state.uploads
      .filter(upload => upload.username === username)
      .filter(({ PolicyNo, ProductType }) => isFound(SearchText, [PolicyNo, ProductType]))
      .toReversed()
    const rows = onPage(PageNumber, found)
    if (!rows.length) return refused('404', 'Data not found')
    const AgentPolicys = rows.map(({ Id, PolicyNo, ProductType, at }) => ({
      Id,
      PolicyNo,
      ProductType,
      CreatedOn: dayjs(at).format('DD-MM-YYYY HH:mm'),
      Url: `${context.baseUrl}uploads/${Id}`,
    }))
    return { ReturnCode: '200', Data: { AgentPolicys } }
  },
}
