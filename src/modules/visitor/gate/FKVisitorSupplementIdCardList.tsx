import { Loaded } from '@/components/Loaded';
import { Page } from '@/components/Page';
import { navigate } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { FKApiService } from '../api';
import { FKEventNames } from '../events';
import { Visitors } from '../parts/Visitors';

/** The visitors of one visit, to add the identity cards that are missing. */
export default function FKVisitorSupplementIdCardList() {
  const { item, title } = useScreen<'FKVisitorSupplementIdCardList'>().params;
  useHeader({ title: title || '补录身份证' });
  return (
    <Loaded
      load={() => FKApiService.GetVisitorRecordMemberList({ id: item.visitorRecordGuid })}
      events={[FKEventNames.EDIT_VISITORS_RECORD_MEMBER]}
    >
      {(members, reload) => (
        <Page onRefresh={reload}>
          <Visitors
            title="补录来访人员"
            visitors={members}
            onPress={(member) => navigate('FKSupplementInfoVisitor', { item: member })}
          />
        </Page>
      )}
    </Loaded>
  );
}
