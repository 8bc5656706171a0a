import { useState } from 'react';
import { refusal } from '@/api/ApiException';
import { toPage } from '@/api/pages';
import { quiet } from '@/api/Request';
import { usePagedList } from '@/components/list/usePagedList';
import { useLoad } from '@/components/useLoad';
import type { SalesProduct } from '../products/records';
import { type FollowedCustomer, listIn, SalesApi } from './api';

/** The answer of the followed customers: a list, or a record with one; nothing counts as none. */
export function followedOf(answer: unknown): FollowedCustomer[] {
  const rows = listIn(answer);
  if (!Array.isArray(rows)) throw refusal('客户数据格式异常');
  return rows;
}

/** Whom the salesperson is following up, and the search among them. */
export function useFollowCustomers() {
  const [searchText, setSearchText] = useState('');
  const [keyword, setKeyword] = useState('');
  const { data, loading, failed, reload } = useLoad(
    async () => followedOf(await SalesApi.followCustomerList({ Filter: keyword }, quiet)),
    {
      deps: [keyword],
    },
  );
  const search = (text: string) => (text === keyword ? void reload() : setKeyword(text));
  return {
    customers: data,
    loading,
    failed,
    reload,
    searchText,
    setSearchText,
    search: () => search(searchText.trim()),
    /** Without a search: somebody has just been added. */
    showAll() {
      setSearchText('');
      search('');
    },
  };
}
export type FollowCustomers = ReturnType<typeof useFollowCustomers>;

/** What the salesperson is certified to sell. */
export const useMySellableProducts = () =>
  usePagedList<SalesProduct>({
    load: async (page, size) =>
      toPage(await SalesApi.mySellableProducts({ Page: page, Rows: size, Filter: '' }, quiet), page),
    rowKey: ({ id }) => id,
  });
export type SellableProducts = ReturnType<typeof useMySellableProducts>;
