/*
 * Lets one product be picked from a paged, searchable list and answers with the whole object. The
 * note prefers the category, falls back to the product class, and adds the industry if there is
 * one.
 */
import { EmptyView } from '@/components/EmptyView';
import { PickScreen } from '@/components/pickers/PickScreen';
import { useAnswer } from '@/navigation/answers';
import type { Product } from '../records';
import { IntentFormApi } from './api';

export default function CrmProductSelect() {
  return (
    <PickScreen<Product>
      load={({ search: filter }, ...page) => IntentFormApi.getProductionPaged({ filter }, ...page)}
      rowKey={({ id }) => id}
      text={({ intangibleAssetName }) => intangibleAssetName}
      note={({ category, productClass, industry }) => [category || productClass, industry].filter(Boolean).join(' · ')}
      search={{ placeholder: '请输入产品名称搜索', typing: true }}
      empty={<EmptyView title="未找到相关产品" />}
      onPick={useAnswer<'CrmProductSelect'>()}
    />
  );
}
