/**
 * Serves the built application with a sample company of 20,000 people, 10,000 customers and 460 unread messages for
 * each whom the stories name: `VITE_TESTABLE=1 npx vite build && PORT=3197 npx tsx bench/bigCompany.ts`.
 */
import { companyOf, departments } from '../server/sandbox/base/company';
import { customers } from '../server/sandbox/crm/customers';
import { messages } from '../server/sandbox/personal';

const PEOPLE = 20_000;
const CUSTOMERS = 10_000;
const UNREAD = 460;

const company = companyOf('');
/** Those with a story come first. */
const named = company.people.slice(0, 13);
const sellers = named.filter(({ departmentId }) => departmentId === 'D2');
/** A workshop has 3,000 people; the others stand in equal parts elsewhere. */
const WORKSHOP = 3000;
const others = departments.slice(1).filter(({ id }) => id !== 'D11');

const crowd = company.people.slice(named.length);
for (let index = company.people.length; index < PEOPLE; index++) {
  const like = crowd[index % crowd.length]!;
  company.people.push({
    ...like,
    userGuid: `b0b1c2d3-0000-4000-8000-${String(index).padStart(12, '0')}`,
    number: String(100_000 + index),
    phoneNumber: `139${10_000_000 + index}`,
    departmentId: index < crowd.length + WORKSHOP ? 'D11' : others[index % others.length]!.id,
  });
}

const clients = customers(company).all;
const samples = [...clients];
for (let index = clients.length; index < CUSTOMERS; index++) {
  const like = samples[index % samples.length]!;
  const seller = sellers[index % sellers.length]!;
  clients.push({
    ...like,
    id: `big${index}`,
    name: `${like.name}${index}`,
    ...(!like.pool && { chargeId: seller.userGuid, chargeName: seller.realName }),
  });
}

const post = messages(company).all;
for (const { userGuid } of named)
  for (let index = 0; index < UNREAD; index++)
    post.push({ ...post[index % 20]!, id: `${userGuid}/${index}`, operatorID: userGuid, isRead: false });

await import('../server/index');
