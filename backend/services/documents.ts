import { randomBytes } from 'node:crypto'
import dayjs from 'dayjs'
import { type Reply, refused, type Services, signedIn } from '../protocol'

const LARGEST = 2 * 1024 * 1024
const PAGE = 10

/** The form's answer tells why in its data. */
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
      // One for each policy of a product: the newest.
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
    const text = String(SearchText ?? '')
      .trim()
      .toLowerCase()
    const found = context.state.uploads
      .filter(upload => upload.username === username)
      .filter(({ PolicyNo, ProductType }) => `${PolicyNo}\n${ProductType}`.toLowerCase().includes(text))
      .toReversed()
    const start = (Number(PageNumber) - 1) * PAGE
    if (!(start < found.length)) return refused('404', 'Data not found')
    const AgentPolicys = found.slice(start, start + PAGE).map(({ Id, PolicyNo, ProductType, at }) => ({
      Id,
      PolicyNo,
      ProductType,
      CreatedOn: dayjs(at).format('DD-MM-YYYY HH:mm'),
      Url: `${context.baseUrl}uploads/${Id}`,
    }))
    return { ReturnCode: '200', Data: { AgentPolicys } }
  },
}
