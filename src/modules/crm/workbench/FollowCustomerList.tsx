/*
 * Lists the followed customers with a name search, a refresh and a retry. The list, the typed text
 * and the loading functions all belong to the `follow` object from outside, so this component
 * keeps nothing of its own. A row opens the customer's detail, and a separate key beside it is for
 * calling.
 */
import { ChevronRight } from 'lucide-react';
import { Bones, RetryRow } from '@/components/EmptyView';
import { VirtualRows } from '@/components/list/VirtualRows';
import { NorBtn } from '@/components/NorBtn';
import { TextInput } from '@/components/TextInput';
import { push } from '@/navigation/NavigationService';
import { momentWords } from '@/utils/momentWords';
import { CallKey } from '../parts/sections';
import type { FollowedCustomer } from './api';
import type { FollowCustomers } from './sources';

/** The customers whom one follows up, with a search among them. */
export const FollowCustomerList = ({ follow }: { follow: FollowCustomers }) => {
  // `customers` is undefined until a first answer and an empty array when there is nothing to
  // show. Only the former brings up placeholders, and only the latter the empty words. During a
  // refresh the existing rows stay, and a failure puts its retry row above them.
  const { customers, loading, failed, reload, searchText, setSearchText, search } = follow;
  return (
    <div className="px-4 pb-2">
      <div className="flex flex-wrap items-center justify-between">
        <h3 className="type-15 font-semibold">
          正在跟进的客户 <span className="type-13 font-normal text-soft">{customers?.length ?? 0} 位</span>
        </h3>
        <button
          type="button"
          aria-label="刷新跟进客户"
          onClick={() => void reload()}
          className="type-13 min-h-11 px-1 text-link"
        >
          刷新
        </button>
      </div>
      <form
        className="mb-1 flex flex-wrap gap-2"
        onSubmit={(event) => {
          // The search key of the keyboard submits the form; without this the browser would carry
          // out its own submission and load the page anew.
          event.preventDefault();
          // Takes no text, since `searchText` is kept in `follow` alongside it. The button next to
          // the field calls the same function.
          search();
        }}
      >
        <TextInput
          label="客户名称搜索"
          placeholder="搜索客户名称"
          type="search"
          enterKeyHint="search"
          value={searchText}
          onChangeText={setSearchText}
          className="type-15 min-h-11 flex-1 basis-[8em] bg-fill px-3"
        />
        <NorBtn text="搜索" spoken="搜索跟进客户" look="plain" onPress={search} />
      </form>
      {!!failed && <RetryRow error={failed} text="客户加载失败，点击重试" onRetry={reload} />}
      {!customers && loading && <Bones count={3} />}
      <VirtualRows rows={customers ?? []}>{(customer) => <CustomerFollowItem customer={customer} />}</VirtualRows>
      {customers?.length === 0 && (
        <p className="type-15 py-6 text-center text-soft">
          暂无正在跟进的客户
          <span className="type-13 block text-mute">可调整搜索名称或刷新列表</span>
        </p>
      )}
    </div>
  );
};

/**
 * The detail button and the call key are siblings, because one button may not contain another and
 * a call shouldn't open the detail as well.
 */
const CustomerFollowItem = ({ customer }: { customer: FollowedCustomer }) => {
  // A customer may come without an id: the row is then still shown, but its button is disabled.
  // Missing contact details are dropped along with their separator, so a contact and a phone
  // without a position are joined by a single dot. Without a contact, the call key is given the
  // customer's name.
  const { customerId: id, name, contactName, positionDictName, phone, finalFollowTime } = customer;
  return (
    <div className="flex flex-wrap items-center gap-x-2 py-2">
      <button
        type="button"
        disabled={!id}
        onClick={() => id && void push('CustomerDetail', { item: { id }, position: 0 })}
        className="flex min-h-11 min-w-0 flex-1 basis-[9em] items-center gap-2 text-left active:opacity-60"
      >
        <span className="min-w-0 flex-1">
          <span className="type-15 block font-semibold">{name}</span>
          <span className="type-13 block text-soft">
            {[contactName, positionDictName, phone].filter(Boolean).join(' · ')}
          </span>
          <span className="type-13 block text-mute">
            {finalFollowTime ? `最近跟进 ${momentWords(finalFollowTime)}` : '还没有跟进'}
          </span>
        </span>
        <ChevronRight aria-hidden className="box-16 flex-none text-mute" />
      </button>
      <CallKey phone={phone} name={contactName ?? name} />
    </div>
  );
};
