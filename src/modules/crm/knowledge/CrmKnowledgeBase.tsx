/*
 * Browses and searches a tree of document categories. The screen loads the tree for the current
 * search word, finds the node that its parameters name, and hands it to Category. Opening a
 * category pushes this same screen with other parameters, so each level is a screen of its own
 * that loads the tree again. While a search is on, categories are not shown and the matches below
 * the node appear as one flat list.
 */
import { ChevronRight } from 'lucide-react';
import { quiet } from '@/api/Request';
import { Card } from '@/components/Card';
import { EmptyView } from '@/components/EmptyView';
import { Loaded } from '@/components/Loaded';
import { Page } from '@/components/Page';
import { SearchBar } from '@/components/SearchBar';
import { useSearch } from '@/components/useSearch';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { CrmApi } from '../api';
import { collectTreeAssets, findCategory, getCategoryAssetCount, normalizeDocumentTree } from './files';
import { KnowledgeAssetGroup, KnowledgeCategoryTile, KnowledgeGrid } from './Knowledge';
import type { CategoryNode } from './records';

/** What the company knows under one category: the categories in it, and what they hold. A search looks through all of it. */
export default function CrmKnowledgeBase() {
  // Without a categoryId the screen stands at the top of the tree. The scope is passed to
  // findCategory beside the id, so both have to travel along when a category is opened; the name
  // is just for the title.
  const { categoryId, categoryName, assetScope } = useScreen<'CrmKnowledgeBase'>().params;
  // `wanted` is the word that the load depends on, so the tree is fetched again when it changes.
  // Pulling to refresh submits the search.
  const search = useSearch();
  useHeader({ title: categoryName || '知识库' });
  return (
    <Page top={<SearchBar {...search.bar} placeholder="搜索资料名称" />} onRefresh={search.submit}>
      <Loaded
        load={async () =>
          normalizeDocumentTree(await CrmApi.documentCategoryAssetTree({ filter: search.wanted }, quiet))
        }
        deps={[search.wanted]}
        empty={search.wanted ? '没有找到' : '暂无资料'}
      >
        {(tree) => (
          <Category
            node={categoryId ? findCategory(tree, categoryId, assetScope) : { children: tree }}
            searching={!!search.wanted}
          />
        )}
      </Loaded>
    </Page>
  );
}

/**
 * Passes the three values that the next screen needs to find the node and to title itself.
 */
const openCategory = ({ categoryId, categoryName, assetScope }: CategoryNode) =>
  void push('CrmKnowledgeBase', { categoryId, categoryName, assetScope });

/**
 * Draws the content of one node. The node is undefined when the tree has no such category, for
 * example because a search left it out; the lists are then empty and the empty view appears.
 */
const Category = ({ node, searching }: { node?: CategoryNode; searching: boolean }) => {
  // A search hides the subcategories, because their matching files are gathered into `assets`
  // below.
  const children = searching ? [] : (node?.children ?? []);
  // Browsing shows just the node's own files, while a search collects them from the tree under the
  // node, so a match several levels down appears without opening anything.
  const assets = searching ? collectTreeAssets(node) : (node?.assets ?? []);
  if (!children.length && !assets.length)
    return searching ? <EmptyView title="没有找到" text="换个词再试试" /> : <EmptyView title="暂无资料" />;
  // The top of the tree is a node without a categoryId; with no files of its own it shows its
  // categories as tiles. Inside a category, or beside files, they become rows with a count. In a
  // search `children` is empty, so neither has anything to draw and just the files follow; a
  // single file starts expanded.
  return (
    <>
      {!assets.length && !node?.categoryId ? (
        <KnowledgeGrid>
          {children.map((child, index) => (
            <KnowledgeCategoryTile key={index} node={child} onPress={() => openCategory(child)} />
          ))}
        </KnowledgeGrid>
      ) : (
        children.length > 0 && (
          <Card className="divide-y divide-line px-4">
            {children.map((child, index) => (
              <button
                key={index}
                type="button"
                onClick={() => openCategory(child)}
                className="type-15 flex min-h-12 w-full items-center gap-2 text-left"
              >
                <span className="flex-1">{child.categoryName || '未命名分类'}</span>
                <span className="text-mute">{getCategoryAssetCount(child)}</span>
                <ChevronRight aria-hidden className="box-20 text-mute" />
              </button>
            ))}
          </Card>
        )
      )}
      {assets.map((asset, index) => (
        <KnowledgeAssetGroup
          key={asset.id ?? index}
          asset={asset}
          initiallyExpanded={assets.length === 1}
          searching={searching}
        />
      ))}
    </>
  );
};
