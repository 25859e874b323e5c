/** What people can be asked, and what they can answer. */
export type Relation = 'Self' | 'Spouse' | 'Son' | 'Daughter'
export const relations: Relation[] = ['Self', 'Spouse', 'Son', 'Daughter']

export type Question =
  | ('born' | 'status' | 'gender' | 'smokes' | 'occupation' | 'income')
  | ('height' | 'weight' | 'tobacco' | 'nationality' | 'limited')
  | ('name' | 'home' | 'address' | 'email' | 'mobile' | 'abha' | 'pan')
  | ('cover' | 'care')
  | ('illness' | 'messages' | 'paper' | 'aadhaar')

/** The possible answers to each question: the first one is given first. */
export type Choices = Record<Question, string[]>
export type Answers = Record<Question, string>

/** The possible answers where a product does not take the usual ones. */
export type Special = Partial<Record<Relation, Partial<Choices>>>

/** First names in turn: the next person of a relation is always somebody else. */
const firstNames: Record<Relation, string[]> = {
  Self: ['Asha'],
  Spouse: ['Arun', 'Vijay', 'Rohan'],
  Son: ['Kiran', 'Dev', 'Om', 'Nikhil'],
  Daughter: ['Mira', 'Tara', 'Isha', 'Diya'],
}
const surnames = ['Rao', 'Iyer', 'Menon', 'Joshi', 'Nair']

/** Dates of birth with different premiums. */
const births: Record<Relation, string[]> = {
  Self: ['12-05-1990', '03-11-1984', '21-02-1979'],
  Spouse: ['03-08-1992', '19-06-1986', '07-01-1980'],
  Son: ['01-02-2018', '14-09-2013', '23-04-2021', '10-05-2004'],
  Daughter: ['02-03-2016', '30-10-2012', '11-07-2020'],
}

export const elderly: Special = {
  Self: { born: ['12-05-1960', '03-11-1955', '21-02-1964'] },
  Spouse: { born: ['03-08-1962', '19-06-1957', '07-01-1968'] },
}

const occupations: Record<Relation, string[]> = {
  Self: ['SVCM', 'PRFS', 'BUSM', 'DOCT', 'TEAC'],
  Spouse: ['HSWF', 'RETR'],
  Son: ['STDN', 'UNEM'],
  Daughter: ['STDN', 'UNEM'],
}

/** The same list, begun at another place. */
const turned = <T>(list: T[], by: number) => [
  ...list.slice(by % list.length),
  ...list.slice(0, by % list.length),
]

/** What the next person of a relation can answer. Each buyer's family has its own name, and other first answers. */
export function choicesOf(relation: Relation, place: number, buyers: number): Choices {
  const names = firstNames[relation]
  const first = names[place % names.length]
  const surname = surnames[buyers % surnames.length]
  const number = `${buyers % 10}${relations.indexOf(relation)}${place % 10}`
  const isSelf = relation === 'Self'
  return {
    born: turned(births[relation], place),
    status: ['Married', 'Single', 'Divorced'],
    gender: isSelf ? ['F', 'M'] : [relation === 'Daughter' ? 'F' : 'M'],
    smokes: ['N', 'Y'],
    tobacco: ['N', 'Y'],
    // Some treatments are paid up to a limit only.
    limited: ['N', 'Y'],
    height: ["5' 7", "5' 8"],
    // The heaviest costs more.
    weight: ['70', '72', '95'],
    nationality: ['Indian', 'O'],
    occupation: turned(occupations[relation], buyers),
    income: isSelf ? ['900000', '600000'] : [''],
    name: [`${first} ${surname}`, `${first} Kumar ${surname}`],
    home: turned(['400001', '682001', '411001'], buyers),
    address: [`4 ${surname} Street`, `5 ${surname} Road`],
    email: [`${surname.toLowerCase()}@example.in`, `${surname.toLowerCase()}@example.com`],
    mobile: [`98765${number}43`, `98765${number}44`],
    abha: [`12-3456-7890-1${number}`, `12-3456-7890-2${number}`],
    pan: ['ABCDE1234F', 'ABCDE1234G'],
    // Against a permanent partial disability.
    cover: ['highest', 'lowered', 'declined'],
    // After an accident: nobody has more than the buyer.
    care: isSelf ? ['500000'] : ['500000', '300000', '0'],
    illness: ['', 'Asthma'],
    messages: ['Y', 'N'],
    paper: ['N', 'Y'],
    aadhaar: ['', '123412341234'],
  }
}
