/*
 * Lists lent assets in four tabs, one for each kind of lending. A tab asks the back end for its
 * own kind page by page, and the kind then also decides which of two cards draws the row and which
 * direction its labels speak of. Both cards take the applicant's rows from one helper and mark the
 * due day alike.
 */
import { ListScreen } from '@/components/list/ListScreen';
import { FigureCard, type Labelled } from '../../parts/FigureCard';
import { displayValue } from '../../parts/values';
import { AssetApi, type LentAsset, type LentKind } from './api';
import { formatDate, formatPrice } from './values';

/**
 * Spread into the figures of both cards, so the applicant and department keep the same labels and
 * order in them.
 */
const applicantOf = ({ applicant, department }: LentAsset): Labelled[] => [
  ['申请人', displayValue(applicant)],
  ['所属部门', displayValue(department)],
];
/** The day on which something is due. */
const DUE = 'font-semibold text-warm';

/** An asset that was borrowed, from outside or by an employee. */
const BorrowCard = ({ item, isBorrowIn }: { item: LentAsset; isBorrowIn: boolean }) => (
  <FigureCard
    title={displayValue(item.assetName)}
    note={`${isBorrowIn ? '借入说明' : '借用说明'}：${displayValue(item.remark)}`}
    figures={[
      ...applicantOf(item),
      [isBorrowIn ? '借入时间' : '借用时间', formatDate(item.operationTime)],
      ['预计归还', formatDate(item.expectedReturnDate), DUE],
    ]}
  />
);

/** An asset that was rented from somebody, or to somebody. */
const RentCard = ({ item, isRentIn }: { item: LentAsset; isRentIn: boolean }) => (
  <FigureCard
    title={displayValue(item.assetName)}
    note={`${isRentIn ? '出租方联系人' : '承租方联系人'}：${displayValue(item.contactPerson)}`}
    figures={[
      ['租金', `${formatPrice(item.monthlyRent)} / 月`, 'font-semibold'],
      [isRentIn ? '租入数量' : '出租数量', displayValue(item.quantity)],
      ...applicantOf(item),
      [isRentIn ? '租入时间' : '租出时间', formatDate(item.operationTime)],
      ['到期时间', formatDate(item.expectedReturnDate), DUE],
    ]}
  />
);

/**
 * The order here is the order of the tabs, and the first part of a pair is both the tab's key and
 * the kind sent in the request.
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
        empty: `没有${label}的资产`,
        count: 'total',
        load: (_, page, size) => AssetApi.GetLentAssets({ kind }, page, size),
        // The prefix picks the card and the full kind picks the direction: RENT_OUT fails the
        // BORROW test and gets a RentCard with isRentIn false, so it reads 出租数量. A kind with
        // another prefix would land in RentCard too.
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
