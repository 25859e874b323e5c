// One line joins a product.
export { healthLunor } from './health-lunor'
export { healthReriro } from './health-reriro'
export { zudavHealth } from './zudav-health'
