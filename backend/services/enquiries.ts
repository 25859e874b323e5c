import { productOf, products } from '../products/products'
import type { Service, Services } from '../protocol'
import { quoted } from './quotes'

const askPremium: Service = (record, context) => {
  const product = productOf({ ProductType: record.ProductType, PolicyType: record.Risk?.PolicyType })
  return quoted(product.price(record, context.now), product.productType, record.QuotationID, context)
}

export const enquiries: Services = Object.fromEntries(
  products.flatMap(({ services: { selling, enquiry = 'ENQ_Policy' } }) =>
    selling.map(file => [`${file}/${enquiry}`, askPremium]),
  ),
)
