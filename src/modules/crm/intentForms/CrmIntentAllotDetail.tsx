import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { useScreen } from '@/navigation/useScreen';
import { allot } from './allot';
import { IntentFormFacts } from './intentForm';

export default function CrmIntentAllotDetail() {
  const { params, back } = useScreen<'CrmIntentAllotDetail'>();
  const { item } = params;
  const give = async () => {
    if (await allot([item.id])) back();
  };
  return (
    <Page footer={item.allot === 1 && <NorBtn text="分配售前" onPress={give} />}>
      <IntentFormFacts form={item} />
    </Page>
  );
}
