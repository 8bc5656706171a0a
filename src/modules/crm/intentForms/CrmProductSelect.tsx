import { EmptyView } from '@/components/EmptyView';
import { PickScreen } from '@/components/pickers/PickScreen';
import { useAnswer } from '@/navigation/answers';
import { CrmApi } from '../api';
import type { Product } from '../records';

export default function CrmProductSelect() {
  return (
    <PickScreen<Product>
      load={({ search: filter }, ...page) => CrmApi.getProductionPaged({ filter }, ...page)}
      rowKey={({ id }) => id}
      text={({ intangibleAssetName }) => intangibleAssetName}
      note={({ category, productClass, industry }) => [category || productClass, industry].filter(Boolean).join(' · ')}
      search={{ placeholder: '请输入产品名称搜索', typing: true }}
      empty={<EmptyView title="未找到相关产品" />}
      onPick={useAnswer<'CrmProductSelect'>()}
    />
  );
}
