/** Codes and titles of persons that all products share. */
export const people = {
  NomineeRelation: [
    { Code: 'SPOU', NomineeTitle: 'Spouse' },
    { Code: 'SON', NomineeTitle: 'Son' },
    { Code: 'DAUG', NomineeTitle: 'Daughter' },
    { Code: 'FATH', NomineeTitle: 'Father' },
    { Code: 'MOTH', NomineeTitle: 'Mother' },
    { Code: 'BROTH', NomineeTitle: 'Brother' },
    { Code: 'SIST', NomineeTitle: 'Sister' },
    { Code: 'UNCLE', NomineeTitle: 'Uncle' },
    { Code: 'AUNT', NomineeTitle: 'Aunt' },
  ],
  AppointeeRelation: [
    { Code: 'FATH', AppointeeTitle: 'Father' },
    { Code: 'MOTH', AppointeeTitle: 'Mother' },
    { Code: 'BROTH', AppointeeTitle: 'Brother' },
    { Code: 'SIST', AppointeeTitle: 'Sister' },
    { Code: 'UNCLE', AppointeeTitle: 'Uncle' },
    { Code: 'AUNT', AppointeeTitle: 'Aunt' },
  ],
  Occupation: [
    { OccCode: 'BUSM', OccTitle: 'Business' },
    { OccCode: 'SVCM', OccTitle: 'Service' },
    { OccCode: 'PRFS', OccTitle: 'Professional' },
    { OccCode: 'HSWF', OccTitle: 'Housewife' },
    { OccCode: 'RETR', OccTitle: 'Retired' },
    { OccCode: 'STDN', OccTitle: 'Student' },
    { OccCode: 'UNEM', OccTitle: 'Unemployed' },
  ],
}
