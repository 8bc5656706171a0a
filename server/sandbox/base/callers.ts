import { app } from '../../app';
import { companyOf } from './company';
import { issueToken } from './sandbox';

let count = 0;
/** A company of a test's own, whose people ask a back end of the shared identity as their phones do. */
export function callersOf(address: string) {
  const company = companyOf(`callers-${++count}-${Math.random()}`);
  /** Somebody's call: a question, or with a body what they send. */
  const ask = async (account: string, path: string, body?: object) => {
    const person = company.people.find(({ number }) => number === account)!;
    const answer = await app.request(`${address}/${path}`, {
      method: body ? 'POST' : 'GET',
      headers: {
        'x-sandbox-company': company.name,
        'content-type': 'application/json',
        authorization: `Bearer header.${issueToken(company, person, 1)}`,
      },
      body: body && JSON.stringify(body),
    });
    return { status: answer.status, said: await answer.json() };
  };
  return { company, ask, id: company.guidOf };
}

export const crm = () => callersOf('/crm/api/CRM');
