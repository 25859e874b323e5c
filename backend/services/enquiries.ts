import { productOf, products } from '../products/products'
import type { Service, Services } from '../protocol'
import { quoted } from './quotes'

const askPremium =
  (file: string): Service =>
  (record, context) => {
    const product = productOf(record, file)
    return quoted(product.price(record, context.now), product.productType, record, context)
  }

export const enquiries: Services = Object.fromEntries(
  products.flatMap(({ services: { selling, enquiry = 'ENQ_Policy', cipherAnswer } }) =>
    selling.map(file => [`${file}/${enquiry}`, { answer: askPremium(file), cipherAnswer }]),
  ),
)
