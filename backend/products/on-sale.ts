// One line joins a product.
export { healthLunor } from './health-lunor'
export { healthRellow } from './health-rellow'
export { healthReriro } from './health-reriro'
export { fourWheeler, twoWheeler } from './motor'
export { quenbyBima } from './quenby-bima'
export { zadidoDazar } from './zadido-dazar'
export { zelmarTopUp } from './zelmar-top-up'
export { zudavHealth } from './zudav-health'
