/*
 * Shows one product on two tabs, its facts and its files, with a key below to share it. The
 * product comes complete with the route, so the facts need no request; the files are loaded
 * through the knowledge base when their tab is drawn. An entryId in the route chooses the first
 * tab and limits the files to that entry.
 */
import { useState } from 'react';
import { quiet } from '@/api/Request';
import { Card } from '@/components/Card';
import { EmptyView } from '@/components/EmptyView';
import { Facts } from '@/components/FormRow';
import { Loaded } from '@/components/Loaded';
import { Tabs } from '@/components/list/Tabs';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { Status } from '@/components/Status';
import { useScreen } from '@/navigation/useScreen';
import { CrmApi } from '../api';
import { getAssetFiles } from '../knowledge/files';
import { KnowledgeFileCard, KnowledgeGrid } from '../knowledge/Knowledge';
import { assetOf, groundingLabel, productKind, productName, shareProduct } from './product';

const tabs = [
  { key: 'about', label: '产品介绍' },
  { key: 'files', label: '产品资料' },
];

/** A product: what it is, and what there is to read and to show of it. */
export default function SalesProductDetail() {
  const { product, entryId } = useScreen<'SalesProductDetail'>().params;
  // The entry decides only where the screen begins; afterwards the tabs switch freely.
  const [tab, setTab] = useState(entryId ? 'files' : 'about');
  // Files are compared by the entry's name, not its id. An id that the product doesn't have gives
  // undefined, and then all files are shown under the general title.
  const entry = product.entries?.find(({ id }) => id === entryId)?.entry;
  /** The knowledge base has the files, under the product's name; one entry's stand alone when that was pressed. */
  const loadFiles = async () => {
    // The name merely narrows the search and may bring several assets.
    const groups = await CrmApi.hardwareCategoryAssets({ filter: product.intangibleAssetName ?? '' }, quiet);
    // Groups without assets are skipped, and assetOf picks the one that belongs to this product,
    // minding the version where it names one.
    const asset = assetOf(
      product,
      groups.flatMap(({ assets }) => assets ?? []),
    );
    return getAssetFiles(asset).filter(({ entryName }) => !entry || entryName === entry);
  };
  return (
    <Page
      top={<Tabs tabs={tabs} current={tab} onSelect={setTab} />}
      footer={<NorBtn text="分享产品" onPress={() => shareProduct(product)} />}
    >
      {tab === 'about' ? (
        <Card>
          <div className="mb-3 flex flex-wrap items-start gap-2">
            <h2 className="type-22 flex-1 basis-[6em] font-semibold">{productName(product)}</h2>
            <Status tone={product.productGrounding === 1 ? 'done' : 'withdrawn'}>{groundingLabel(product)}</Status>
          </div>
          <Facts
            rows={[
              ['产品类别', productKind(product)],
              ['适用行业', product.industryName ?? product.industry],
              ['产品标签', product.tags?.map(({ name }) => name).join('、')],
              ['产品介绍', product.description || '暂无产品介绍'],
            ]}
          />
        </Card>
      ) : (
        <Loaded load={loadFiles} empty={<EmptyView title="暂无产品资料" text="资料上传后会出现在这里" />}>
          {(files) => (
            <Card title={entry ?? '全部资料'}>
              <KnowledgeGrid>
                {files.map((file, index) => (
                  <KnowledgeFileCard key={file.id ?? index} file={file} />
                ))}
              </KnowledgeGrid>
            </Card>
          )}
        </Loaded>
      )}
    </Page>
  );
}
