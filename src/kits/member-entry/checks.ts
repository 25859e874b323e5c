/** All checks that definitions name: before a card opens, before a member is saved, before the quote. */
export * from './check'
export * from './quote-checks'
export * from './save-checks'
export * from './tap-checks'
