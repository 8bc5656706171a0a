import { app } from '../../app';
import { companyOf } from './company';
import { issueToken } from './sandbox';

let count = 0;
/**
 * A company of a test's own, whose people ask the operations below an address as their phones do, whichever back end
 * that is: `const { ask } = callersOf('/main/api/Tool'); await ask('20418', 'AddLoan', { tool: '1' })`.
 */
export function callersOf(address: string) {
  const company = companyOf(`callers-${++count}-${Math.random()}`);
  const person = (account: string) => company.people.find(({ number }) => number === account)!;
  /** Somebody's call: a question, or with a body what they send. */
  const ask = async (account: string, path: string, body?: object) => {
    const token = issueToken(company, person(account), 1);
    const answer = await app.request(`${address}/${path}`, {
      method: body ? 'POST' : 'GET',
      headers: {
        'x-sandbox-company': company.name,
        'content-type': 'application/json',
        // Each back end looks for the caller in one of these.
        token,
        authorization: `Bearer header.${token}`,
        __tenant: '1',
      },
      body: body && JSON.stringify(body),
    });
    return { status: answer.status, said: await answer.json() };
  };
  return { company, person, ask, id: company.guidOf };
}

export const crm = () => callersOf('/crm/api/CRM');
