export type RequestPage = 'PGRequest' | 'PGRequestEnach' | 'PGRequestNew' | 'PGRequestSI'

const returnPages = ['Cancel', 'Failure', 'Success', 'SuccessEnach', 'Error'] as const
export type ReturnPage = (typeof returnPages)[number]

/** A shorter token could not encipher a request. */
const SHORTEST_TOKEN = 16

/** The address where the customer pays. The caller encodes the query: some pages get some of its values plain. */
export const gatewayAddress = (base: string, page: RequestPage, query: Record<string, string>) =>
  `${base}PayU/${page}.aspx?${Object.entries(query)
    .map(([name, value]) => `${name}=${value}`)
    .join('&')}`

/**
 * The page by which the gateway hands back to the app, and the session token that comes with it.
 * Only a whole address of the back end's own counts: any web page could name such a path.
 */
export function returnPage(
  address: string,
  base: string,
  folder?: 'any',
): { page: ReturnPage; token?: string } | undefined {
  const [place, query] = address.split('?')
  const page = returnPages.find(name =>
    folder === 'any'
      ? place.startsWith(`${new URL(base).origin}/`) && place.endsWith(`/${name}.aspx`)
      : place === new URL(`PayU/${name}.aspx`, base).href,
  )
  if (!page || query === undefined) return undefined
  const token = query.split('=')[1] ?? ''
  return { page, token: token.length < SHORTEST_TOKEN ? undefined : token }
}
