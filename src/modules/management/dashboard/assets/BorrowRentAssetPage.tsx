/*
 * Lists assets lent or rented, with one tab for each of the four kinds. The kind of a tab goes
 * into its query and also picks the card for its rows: kinds that start with BORROW get the
 * borrowing card, the others the renting one. Each card then takes a flag for the direction, which
 * changes only labels, never the fields that are read.
 */
import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { ListScreen } from '@/components/list/ListScreen';
import { BossKanbanService, type LentAsset, type LentKind } from '../api';
import { displayValue, formatDate, formatPrice } from './values';

/** The day on which something is due. */
const Due = ({ day }: { day?: string }) => <span className="font-semibold text-warm">{formatDate(day)}</span>;

/** An asset that was borrowed, from outside or by an employee. */
const BorrowCard = ({ item, isBorrowIn }: { item: LentAsset; isBorrowIn: boolean }) => (
  <Card title={displayValue(item.assetName)}>
    <Facts
      rows={[
        ['申请人', displayValue(item.applicant)],
        ['所属部门', displayValue(item.department)],
        [isBorrowIn ? '借入时间' : '借用时间', formatDate(item.operationTime)],
        ['预计归还', <Due key="due" day={item.expectedReturnDate} />],
        [isBorrowIn ? '借入说明' : '借用说明', displayValue(item.remark)],
      ]}
    />
  </Card>
);

/** An asset that was rented from somebody, or to somebody. */
const RentCard = ({ item, isRentIn }: { item: LentAsset; isRentIn: boolean }) => (
  <Card title={displayValue(item.assetName)}>
    <Facts
      rows={[
        ['租金', <b key="rent">{formatPrice(item.monthlyRent)} / 月</b>],
        [isRentIn ? '租入数量' : '出租数量', displayValue(item.quantity)],
        ['申请人', displayValue(item.applicant)],
        ['所属部门', displayValue(item.department)],
        [isRentIn ? '租入时间' : '租出时间', formatDate(item.operationTime)],
        ['到期时间', <Due key="due" day={item.expectedReturnDate} />],
        [isRentIn ? '出租方联系人' : '承租方联系人', displayValue(item.contactPerson)],
      ]}
    />
  </Card>
);

/**
 * The order here is the order of the tabs. The key does double duty as query value and as switch
 * for the card, so a further kind that does not start with BORROW would be drawn as rented out.
 */
const kinds: [LentKind, string][] = [
  ['BORROW_IN', '借入'],
  ['BORROW_OUT', '借用'],
  ['RENT_IN', '租入'],
  ['RENT_OUT', '租出'],
];

export default function BorrowRentAssetPage() {
  return (
    <ListScreen<LentAsset>
      tabs={kinds.map(([kind, label]) => ({
        key: kind,
        label,
        count: 'total',
        // The first argument is not needed, since the closure already holds the kind of this tab.
        load: (_, page, size) => BossKanbanService.GetLentAssets({ kind }, page, size),
        row: (item) =>
          kind.startsWith('BORROW') ? (
            <BorrowCard item={item} isBorrowIn={kind === 'BORROW_IN'} />
          ) : (
            <RentCard item={item} isRentIn={kind === 'RENT_IN'} />
          ),
      }))}
      rowKey={({ id }) => id}
    />
  );
}
