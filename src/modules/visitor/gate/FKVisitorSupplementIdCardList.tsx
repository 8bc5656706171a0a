/*
 * Loads the people of the visit given by `visitorRecordGuid` and shows them; pressing one opens
 * the form for that person's identity card. The list is not filtered here, so people whose cards
 * are known already are handed on as well.
 */
import { Loaded } from '@/components/Loaded';
import { Page } from '@/components/Page';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { Visitors } from '../parts/Visitors';
import { GateApi } from './api';

/** The visitors of one visit, to add the identity cards that are missing. */
export default function FKVisitorSupplementIdCardList() {
  const { item, title } = useScreen<'FKVisitorSupplementIdCardList'>().params;
  // `||` also replaces an empty title, which `??` would let through.
  useHeader({ title: title || '补录身份证' });
  return (
    <Loaded load={() => GateApi.GetVisitorRecordMemberList({ id: item.visitorRecordGuid })} empty="没有来访人员">
      {(members) => (
        <Page>
          <Visitors
            title="补录来访人员"
            visitors={members}
            onPress={(member) => push('FKSupplementInfoVisitor', { item: member })}
          />
        </Page>
      )}
    </Loaded>
  );
}
