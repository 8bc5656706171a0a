/*
 * Shows a tab for each hardware category and a last one for the company's documents. Both sources
 * are loaded together; the chosen tab then decides between the first asset of a category and a
 * grid of document categories, whose tiles open the knowledge base.
 */
import { useState } from 'react';
import { quiet } from '@/api/Request';
import { Card } from '@/components/Card';
import { Bones, RetryRow } from '@/components/EmptyView';
import { Tabs } from '@/components/list/Tabs';
import { useLoad } from '@/components/useLoad';
import { push } from '@/navigation/NavigationService';
import { CrmApi } from '../api';
import { normalizeDocumentTree } from '../knowledge/files';
import { KnowledgeAssetCard, KnowledgeCategoryTile, KnowledgeGrid } from '../knowledge/Knowledge';

/**
 * Shares one set of keys with the category ids, so it must differ from all of them.
 */
const COMPANY = 'company';

/** What there is to know: of each kind of product the first one, and the company's own documents by category. */
export const KnowledgeCard = () => {
  const { data, loading, failed, reload } = useLoad(async () => {
    // Asked for side by side. If either request rejects, the whole load fails, and a retry repeats
    // both.
    const [hardware, documents] = await Promise.all([
      CrmApi.hardwareCategoryAssets({ filter: '' }, quiet),
      CrmApi.documentCategoryAssetTree({ filter: '' }, quiet),
    ]);
    return { hardwareGroups: hardware ?? [], documentTree: normalizeDocumentTree(documents) };
  });
  const { hardwareGroups = [], documentTree = [] } = data ?? {};
  const [chosen, setChosen] = useState<string>();
  // Falls back to the first group while nothing is chosen, and also when the chosen category is
  // gone after a reload. With the company tab chosen it finds the first group too, so `isCompany`
  // has to be tested before `group` is used.
  const group = hardwareGroups.find(({ categoryId }) => categoryId === chosen) ?? hardwareGroups[0];
  const isCompany = chosen === COMPANY;
  // Undefined for a missing group or one without assets; once data is there, that leads to the
  // empty words.
  const [asset] = group?.assets ?? [];
  const tabs = [
    ...hardwareGroups.map(({ categoryId = '', categoryName }) => ({
      key: categoryId,
      label: categoryName || '未命名分类',
    })),
    { key: COMPANY, label: '公司资料' },
  ];
  return (
    <Card title="知识库">
      <div className="-mx-4 mb-3">
        <Tabs tabs={tabs} current={isCompany ? COMPANY : (group?.categoryId ?? '')} onSelect={setChosen} />
      </div>
      {isCompany ? (
        <KnowledgeGrid>
          {documentTree.map((node, index) => (
            <KnowledgeCategoryTile
              key={index}
              node={node}
              onPress={() => {
                const { categoryId, categoryName, assetScope } = node;
                void push('CrmKnowledgeBase', { categoryId, categoryName, assetScope });
              }}
            />
          ))}
        </KnowledgeGrid>
      ) : (
        asset && <KnowledgeAssetCard asset={asset} />
      )}
      {!data && loading && <Bones count={2} />}
      {!!failed && <RetryRow error={failed} text="知识库加载失败，点击重试" onRetry={reload} />}
      {data && !(isCompany ? documentTree.length : asset) && <p className="type-15 text-soft">暂无资料</p>}
    </Card>
  );
};
