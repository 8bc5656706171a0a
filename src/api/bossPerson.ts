/** The fields of a sign-in that name somebody to the management back end. The first one that says something counts. */
const idFields = ['personId', 'userGuid', 'operatorId', 'id'];
const nameFields = ['personName', 'userName', 'realName', 'name'];

/** Who somebody is to the management back end. */
export function bossPerson(signedIn: object): { personId: string; personName: string } {
  const first = (fields: string[]) =>
    String(fields.map((name) => (signedIn as Record<string, unknown>)[name]).find((value) => !!value) ?? '');
  return { personId: first(idFields), personName: first(nameFields) };
}
