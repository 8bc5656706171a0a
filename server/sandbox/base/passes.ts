import dayjs from 'dayjs';
import type { PassCode } from '../../../src/api/BaseApiService';
import type { Company, Person } from './company';

/** How long the code of a pass is good for, in minutes. Phones replace it after two. */
const GOOD_FOR = 7;

/** When each code ends. That of a printed card doesn't. */
const ends = (company: Company) =>
  company.state('passCodes', () => new Map([['PASS-20418-0', Number.POSITIVE_INFINITY]]));

/** A new code for the pass on somebody's phone. */
export function issuePass(company: Company, { number }: Person): PassCode {
  const [now, end] = [dayjs(), dayjs().add(GOOD_FOR, 'minute')];
  const code = `PASS-${number}-${company.nextId()}`;
  ends(company).set(code, end.valueOf());
  return {
    code,
    createTime: now.format('YYYY-MM-DD HH:mm:ss'),
    expirationTime: end.format('YYYY-MM-DD HH:mm:ss'),
  };
}

/** The code of a printed card, which is good for ever. */
export function printPass(company: Company, { number }: Person) {
  const code = `PASS-${number}-0`;
  ends(company).set(code, Number.POSITIVE_INFINITY);
  return code;
}

/** Whose pass was read, if its code is one of ours and still good. */
export function passHolder(company: Company, code: string): Person | undefined {
  const end = ends(company).get(String(code)) ?? 0;
  return company.people.find(({ number }) => end > Date.now() && code.startsWith(`PASS-${number}-`));
}
