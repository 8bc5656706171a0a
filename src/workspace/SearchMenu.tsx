/*
 * Lists the permitted features by family and narrows them while the user types. The features from
 * the session store and the search text go through `menuSections`, which drops families without a
 * match. An empty text matches every label, so the page opens with the full list.
 */
import { useMemo, useState } from 'react';
import { EmptyView, FailedView } from '@/components/EmptyView';
import { Page } from '@/components/Page';
import { SearchBar } from '@/components/SearchBar';
import { MenuCard, MenuTile } from '@/menus/MenuTile';
import { useOnFocus, useScreen } from '@/navigation/useScreen';
import { mendRights, useAuth } from '@/session/AuthContext';
import { translate } from '@/translations';
import { menuSections } from './tables';

/** Finds a feature by a part of its name. */
export default function SearchMenu() {
  const { back } = useScreen<'SearchMenu'>();
  const userFeatures = useAuth((auth) => auth.userFeatures);
  // "Nothing found" is said only when the rights are known; until then an empty list may just mean
  // that they are still to come.
  const rights = useAuth((auth) => auth.rights);
  const attemptRefreshBadge = useAuth((auth) => auth.attemptRefreshBadge);
  useOnFocus(() => void attemptRefreshBadge());
  const [searchText, setSearchText] = useState('');
  // Filtering walks through all families, so it is repeated only when the features or the text
  // change.
  const sections = useMemo(() => menuSections(userFeatures, searchText), [userFeatures, searchText]);
  return (
    <Page
      top={
        <div className="flex pt-[calc(8px+env(safe-area-inset-top))] *:first:flex-1">
          <SearchBar
            autoFocus
            placeholder="搜索"
            value={searchText}
            onChangeText={setSearchText}
            onLetters={(letters) => {
              // Letters that match no label leave the list as it was. They are tried against all
              // the user's features, not against those now in sight.
              if (menuSections(userFeatures, letters).length) setSearchText(letters);
            }}
          />
          <button type="button" onClick={back} className="type-15 mb-2 min-h-11 pr-5 text-link">
            {translate('platform.cancel')}
          </button>
        </div>
      }
    >
      {sections.map(({ moduleName, title, items }) => (
        <MenuCard key={moduleName} title={translate(title)}>
          {items.map((entry) => (
            <MenuTile key={entry.name} entry={entry} />
          ))}
        </MenuCard>
      ))}
      {rights === 'failed' && <FailedView text="您的功能没有加载出来" onRetry={mendRights} />}
      {rights === 'known' && !sections.length && <EmptyView title="没有找到功能" text="换个词试试，如“请假”" />}
    </Page>
  );
}
