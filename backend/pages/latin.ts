const pairs = (letters: string, sounds: string) => {
  const spelled = sounds.split(' ')
  return new Map([...letters].map((letter, place) => [letter, spelled[place]]))
}
const consonants = pairs(
  'कखगघङचछजझञटठडढणतथदधनऩपफबभमयरऱलळऴवशषसह',
  'k kh g gh n ch chh j jh n t th d dh n t th d dh n n p ph b bh m y r r l l l v sh sh s h',
)
/** Vowel signs, which replace the "a" that follows each consonant. The last sign only takes it away. */
const signs = pairs('ािीुूृेैोौॆॊॅॉ्', 'a i i u u ri e ai o au e o e o ')
const others = pairs(
  'अआइईउऊऋएऐओऔऎऒऍऑंँः०१२३४५६७८९॰ॺॻॼॽॾ',
  // The last six stand for letters that only Punjabi or Malayalam has at these places.
  'a a i i u u ri e ai o au e o e o n n h 0 1 2 3 4 5 6 7 8 9 n n n r l l',
)

/** A word in Latin letters, as people spell their names: without an "a" after a last consonant. */
function spelled(word: string) {
  // A dot below a letter changes its sound, but hardly its spelling.
  const letters = [...word.replaceAll('\u093c', '')]
  const sounds = letters.map((letter, place) => {
    const consonant = consonants.get(letter)
    if (!consonant) return signs.get(letter) ?? others.get(letter) ?? ''
    const next = letters[place + 1]
    return next && !signs.has(next) ? `${consonant}a` : consonant
  })
  const text = sounds.join('')
  return text.charAt(0).toUpperCase() + text.slice(1)
}

/** The same text, with the words of Indian scripts in Latin letters. */
export const inLatin = (text: string) =>
  text
    // Nine scripts have the same letters in the same order, each 128 places after the one before.
    .replace(/[\u0900-\u0d7f]/g, letter => String.fromCharCode(0x900 + (letter.charCodeAt(0) % 128)))
    .replace(/[\u0900-\u0963\u0966-\u097f]+/g, spelled)
