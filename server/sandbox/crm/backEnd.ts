import type { Company, Person } from '../base/company';
import { erpToken } from '../base/erpIdentity';
import { may } from '../base/permissions';
import { backEnd } from '../base/sandbox';

/** The CRM: bare answers, and the token of the shared identity. */
export const crm = backEnd('crm', {
  token: erpToken,
  wrap: (data) => data ?? null,
  refusal: (message) => ({ error: { message } }),
  refusalStatus: 403,
  // Everybody in the company has an account of the shared identity.
  admits: (me) => may(me, 'SalesWorkbench'),
});

export const at = (path: string) => `/api/CRM/${path}`;

/** A field of a query that may stand there several times. */
export const listed = (value: unknown): string[] => [value ?? []].flat().map(String);
/** The elements of a body that is a list. */
export const elements = <Element>(args: Record<string, unknown>) => Object.values(args) as Element[];

/** Whether a text holds what was searched for, in small letters or capitals; no search finds everything. */
export const holds = (text: string | undefined, search: unknown) =>
  (text ?? '').toLowerCase().includes(String(search ?? '').toLowerCase());

/** Whether a day lies within a query's first and last one; either may be missing. */
export const within = (time: string | undefined, first?: string, last?: string) => {
  const day = (time ?? '').slice(0, 10);
  return (!first || day >= first.slice(0, 10)) && (!last || day <= last.slice(0, 10));
};

/** The sales department; its manager leads it. */
export const SALES = 'D2';

/** Whose records somebody may change: their own and those of the people whom they lead. */
export const mayActFor = (company: Company, me: Person, ownerId: string | undefined) => {
  const owner = company.person(ownerId ?? '');
  return owner === me || (!!owner && company.leads(me, owner));
};
