/*
 * Shows customers around a place on a map and as cards, with one selection shared by both. A
 * radius starts a load through neighbourhood, while the search only filters what has been loaded.
 * From that filtered list the markers, the selected id and the cards are worked out on each
 * render. Pressing a marker scrolls to its card, and pressing a card asks the map to focus.
 */
import { useRef, useState } from 'react';
import { EmptyView } from '@/components/EmptyView';
import { Boxes } from '@/components/form/Boxes';
import { Missing } from '@/components/Missing';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { SearchBar } from '@/components/SearchBar';
import { useLoad } from '@/components/useLoad';
import { HuaweiMapWebView } from '@/location/map/HuaweiMapWebView';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import type { Customer } from '../../records';
import { customerMarkers } from '../maps';
import { MOST, matchesSearch, type Neighbour, neighbourhood } from './nearby';

/**
 * Kilometres, as neighbourhood expects them. The radius the screen starts with, 3, has to be among
 * them for a box to be marked.
 */
const radii = [1, 3, 5].map((value) => ({ value, label: `${value} 公里` }));

/** Who else could be visited on the way: the customers around a plan's customer, or around the phone. */
export default function CrmNearbyCustomers() {
  const { plan, selectedDate } = useScreen<'CrmNearbyCustomers'>().params;
  const [radius, setRadius] = useState(3);
  const [query, setQuery] = useState('');
  // What was last pressed, which need not be on show any more; selected is the id to draw with.
  const [chosen, setChosen] = useState<string>();
  const [whole, setWhole] = useState(false);
  useHeader({ right: { label: whole ? '列表' : '全览', onPress: () => setWhole(!whole) } });
  // A counter and not a flag: pressing the same card twice goes from 1 to 2, so the map gets a
  // changed value though the selection is the same.
  const [focusRequest, setFocusRequest] = useState(0);
  // The card elements by customer id. They live in a ref because adding one must not cause another
  // render.
  const cards = useRef(new Map<string, HTMLElement>()).current;
  const loaded = useLoad(() => neighbourhood(radius, plan, selectedDate), {
    deps: [radius],
  });
  const { data, failed } = loaded;
  // Empty until the first answer is there, so the map has no markers meanwhile.
  const shown = data?.customers.filter((customer) => matchesSearch(customer, query)) ?? [];
  // Falls back to the first customer on show. If b is chosen and a search leaves a and c, a is
  // selected; clearing the search brings b back, because chosen was not touched. With nobody on
  // show it is undefined.
  const selected = shown.some(({ id }) => id === chosen) ? chosen : shown[0]?.id;
  return (
    <Page top={<SearchBar value={query} placeholder="客户、地址或联系人" onChangeText={setQuery} />}>
      <HuaweiMapWebView
        mode="cluster"
        markers={customerMarkers(shown, selected)}
        companyLocation={data?.centre}
        radius={radius}
        selectedMarkerId={selected}
        focusRequest={focusRequest}
        onMarkerPress={(id) => {
          setChosen(String(id));
          // The cards are kept under text ids, hence the String; a marker whose card is not there
          // scrolls nowhere.
          cards.get(String(id))?.scrollIntoView({ behavior: 'smooth', block: 'center' });
        }}
        className={`w-full rounded-l ${whole ? 'h-[70vh]' : 'h-[260px]'}`}
      />
      <section className="rounded-l bg-card p-4 shadow-card">
        <p className="type-15 mb-2">
          <span className="font-semibold">{data?.label ?? (failed ? '没有查到' : '正在查找')}</span>
          <span className="text-soft">
            {data && ` ${data.customers.length < MOST ? '附近' : '最近的'} ${data.customers.length} 家客户`}
            {data && query && `，找到 ${shown.length} 家`}
          </span>
        </p>
        <Boxes options={radii} chosen={[radius]} onPick={({ value }) => setRadius(Number(value))} />
      </section>
      {!data && <Missing of={loaded} place="page" />}
      {data && !shown.length && (
        <EmptyView title={query ? '没有找到' : '附近没有客户'} text={query ? '换个词再试试' : '可以扩大范围'} />
      )}
      {shown.map((customer) => (
        <NeighbourCard
          key={customer.id}
          customer={customer}
          selected={customer.id === selected}
          onSelect={() => {
            setChosen(customer.id);
            setFocusRequest(focusRequest + 1);
          }}
          keep={(card) => void (card ? cards.set(customer.id, card) : cards.delete(customer.id))}
          date={selectedDate}
        />
      ))}
    </Page>
  );
}

/**
 * What a card needs from the screen; the selection itself stays with the parent.
 */
interface NeighbourCardProps {
  customer: Neighbour;
  selected: boolean;
  onSelect: () => void;
  /**
   * Serves as the ref of the section: it gets the element when the card appears and null when it
   * goes, which is when the entry must leave the map.
   */
  keep: (card: HTMLElement | null) => void;
  date?: string;
}
const NeighbourCard = ({ customer, selected, onSelect, keep, date }: NeighbourCardProps) => {
  // The distance is in metres and rounded only for display: 456.7 reads 457米. The detail button
  // goes only when mayOpen is exactly false; where nothing is said about it, it stays.
  const { name, distance, address, contactName, contactPhone, mayOpen } = customer;
  // The plan form starts with this customer, with the contact made from the row's own name and
  // phone, and with the day the person came from, if there was one.
  const addPlan = () =>
    push('CrmCalendarWorkPlanAdd', {
      preCurrentDate: date,
      customer: {
        customerInfoListOutputDto: customer as Customer,
        customerContactStakeholderDto: { id: '', name: contactName, phone: contactPhone },
      },
    });
  return (
    <section
      ref={keep}
      className={`rounded-l p-3 shadow-card ${selected ? 'bg-picked ring-2 ring-select ring-inset' : 'bg-card'}`}
    >
      <button
        type="button"
        aria-pressed={selected}
        aria-label={`在地图上定位${name || '客户'}`}
        onClick={onSelect}
        className="block w-full text-left"
      >
        <span className="flex flex-wrap items-baseline gap-2">
          <span className="type-17 flex-1 basis-[7em] font-semibold">{name || '未命名客户'}</span>
          <span className="type-13 text-soft">{Math.round(distance)}米</span>
        </span>
        {address && <span className="type-13 block text-soft">{address}</span>}
        {(contactName || contactPhone) && (
          <span className="type-13 block text-soft">
            联系人：{[contactName, contactPhone].filter(Boolean).join(' · ')}
          </span>
        )}
      </button>
      <div className="mt-2 flex flex-wrap justify-end gap-2">
        {mayOpen !== false && (
          <NorBtn text="查看详情" look="plain" opens={() => push('CustomerDetail', { item: customer, position: 0 })} />
        )}
        <NorBtn text="添加计划" spoken={`为${name || '客户'}添加计划`} look="plain" onPress={addPlan} />
      </div>
    </section>
  );
};
