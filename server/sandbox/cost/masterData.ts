/*
 * Serves the lists that expense and loan forms choose from, and exports fee items, currencies and
 * `rateOf` for use elsewhere. Fixed rows go through `catalogue`, which filters by keyword and then
 * pages; projects and people are read from the company at each request. Rates are calculated per
 * month and not stored.
 */
import dayjs from 'dayjs';
import { pageOf } from '../base/collection';
import { cost } from '../base/serviceAccounts';
import { projects } from '../projectManagement';

/** What expenses are chosen from: kinds, currencies with their monthly rates, projects, accounts, people. */

export const MILEAGE = '里程补贴';
const kinds = [
  ...['交通费', '住宿费', '招待费', MILEAGE, '加油费', '机票', '办公用品', '出差补助'],
  ...['装卸费', '装修费', '建筑费', '其他费用'],
];
/**
 * Ids come from the place in `kinds`, so a kind inserted in the middle shifts the ids after it.
 * Append new ones.
 */
export const feeItems = kinds.map((feeName, place) => ({ id: `fee-${place + 1}`, feeName, isEnabled: true }));

export const currencies = [
  { id: 'cny', currencyCode: 'CNY', currencyName: '人民币', isEnabled: true },
  { id: 'usd', currencyCode: 'USD', currencyName: '美元', isEnabled: true },
  { id: 'eur', currencyCode: 'EUR', currencyName: '欧元', isEnabled: true },
  { id: 'gbp', currencyCode: 'GBP', currencyName: '英镑', isEnabled: true },
];
/**
 * `rateOf` adds a thousandth per month: dollars in March give 6.701 + 0.003 = 6.704. A currency
 * without an entry here yields undefined.
 */
const rates: Record<string, number> = { usd: 6.701, eur: 7.82 };
/** The rate moves a little each month. Nobody has entered one for pounds. */
export const rateOf = (currencyId: string, month: number) =>
  rates[currencyId] && Math.round((rates[currencyId] + month / 1000) * 10_000) / 10_000;

/**
 * The order matters: loans.ts compares with the literal `account-1` to name the first account.
 */
const accounts = ['基本户 工行 0088', '备用金账户'].map((accountName, place) => ({
  id: `account-${place + 1}`,
  accountName,
  isEnabled: true,
}));

/**
 * The keyword is looked for in all values of a row joined together, ids included, not just in its
 * name.
 */
const catalogue = (path: string, rows: object[]) =>
  cost.post(`/api/cost/basic/${path}/GetPageList`, 'page rows', ({ args: { keyword = '', ...page } }) =>
    pageOf(
      rows.filter((row) => Object.values(row).join(' ').includes(keyword)),
      page,
    ),
  );
catalogue('fee-item', feeItems);
catalogue('currency', currencies);
catalogue('fund-account', accounts);

cost.post('/api/cost/basic/project/GetPageList', 'page rows', ({ company, args }) =>
  pageOf(
    projects(company).all.map(({ id, name }) => ({ id, projectName: name })),
    args,
  ),
);

cost.post('/api/cost/basic/currency-rate/GetPageList', 'currencyId rateYear rateMonth', ({ args }) => {
  const { currencyId, rateYear, rateMonth } = args;
  const exchangeRate = rateOf(currencyId, rateMonth);
  // A month counts as known from its first day on; a later month, or a currency without a rate,
  // gives an empty page and no error.
  const isKnown = exchangeRate && !dayjs(`${rateYear}-${rateMonth}-1`).isAfter(dayjs());
  return pageOf(isKnown ? [{ currencyId, rateYear, rateMonth, exchangeRate, isEnabled: true }] : [], args);
});

cost.post('/api/cost/basic/operator/GetPageList', 'page rows', ({ company, args }) => {
  const found = company.people.filter(({ realName }) => realName.includes(args.keyword ?? ''));
  const { rows, total } = pageOf(found, args);
  return {
    rows: rows.map((person) => ({
      userId: person.userGuid,
      userName: person.realName,
      deptName: company.departmentName(person),
      phoneNumber: person.phoneNumber,
    })),
    total,
  };
});
