/*
 * Shows one purchase: its ingredient lines with their sum, then its memo and its photo. The
 * purchase itself arrives whole in the screen's params, and its id is used for two separate
 * requests, one for the lines and one for the files. The sum is added up here from the lines' own
 * totals.
 */
import { Card } from '@/components/Card';
import { FormRow } from '@/components/FormRow';
import { LoadedCard } from '@/components/LoadedCard';
import { pictureUrl } from '@/components/MyImage';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { Yuan } from '@/components/Yuan';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { totalOf } from '@/utils/money';
import { IngredientPicture } from '../DishLine';
import { PurchasingApi, type SheetLine } from './api';
import { unitPriceWords } from './purchase';

/** A purchase, line by line. */
export default function FSFoodMaterialsBuyRecordsDetail() {
  // `item` has to be passed in: the memo is read straight from it and never fetched, so it is as
  // old as the list that the user came from.
  const { title, item } = useScreen<'FSFoodMaterialsBuyRecordsDetail'>().params;
  useHeader({ title: title || '采购单详情' });
  const { id, memo } = item;
  const files = useLoad(() => PurchasingApi.GeteFilesInfoFileInfos({ fkId: id }));
  // Only the first file counts. `photo` decides the row below: with one, a press opens the viewer;
  // without one, a press loads again after a failure and otherwise does nothing.
  const photo = pictureUrl(files.data?.[0]?.filePath);
  return (
    <Page>
      <LoadedCard title="食材" load={() => PurchasingApi.GetReceivingSheetDetails({ id })} empty="没有食材">
        {(lines) => (
          <>
            <div className="divide-y divide-line">
              {lines.map((line, place) => (
                <Line key={place} {...line} />
              ))}
            </div>
            <p className="mt-2 flex flex-wrap items-baseline justify-end gap-2 border-t border-line pt-3">
              <span className="type-15 text-soft">{translate('food.total_price')}</span>
              <Yuan value={totalOf(lines.map(({ totalPrice }) => totalPrice))} className="type-28" />
            </p>
          </>
        )}
      </LoadedCard>
      <Card className="divide-y divide-line px-4 py-1">
        <FormRow label="备注">{memo}</FormRow>
        <FormRow
          label={translate('food.purchase_images')}
          onPress={
            photo ? () => void push('ImageViewerScreen', { images: [{ url: photo }] }) : files.failed && files.reload
          }
        >
          {photo ? translate('food.view') : files.failed ? '没有加载出来，重试' : !files.loading && '没有照片'}
        </FormRow>
      </Card>
    </Page>
  );
}

/**
 * The unit price goes through `unitPriceWords`, which keeps parts of a cent, so 0.125 shows as
 * ¥0.125. The total is the server's figure, not price times count worked out again.
 */
const Line = ({ meterialName, imgUrl, price, count, unit, totalPrice }: SheetLine) => (
  <div className="flex flex-wrap items-center gap-x-3 py-2">
    <IngredientPicture url={imgUrl} />
    <span className="min-w-0 flex-1 basis-[6em]">
      <span className="type-15 block font-semibold wrap-anywhere">{meterialName}</span>
      <span className="type-13 block text-soft">
        {unitPriceWords(price)} × {count ?? '--'} {unit}
      </span>
    </span>
    <Yuan value={totalPrice} className="type-17 ml-auto" />
  </div>
);
