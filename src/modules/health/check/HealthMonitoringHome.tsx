import { useState } from 'react';
import { tellFailure } from '@/api/failures';
import { me } from '@/api/me';
import { NorBtn } from '@/components/NorBtn';
import { choose } from '@/components/overlay/dialogs';
import { Page } from '@/components/Page';
import { CodeReader } from '@/components/scanner/CodeReader';
import { useOneCode } from '@/components/scanner/useOneCode';
import { TextInput } from '@/components/TextInput';
import { useOnePress } from '@/components/useOnePress';
import { push } from '@/navigation/NavigationService';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { JKApiService, type OperatorOutputDto } from '../api';
import { personOf } from './person';
import { usePlace } from './usePlace';

/** Finds the person at the gate, by their code or by name. */
export default function HealthMonitoringHome() {
  const [filter, setFilter] = useState('');
  const address = usePlace({
    onRefused: () => ToastUtils.show(translate('attendance.allow_location_permission_tips')),
  });
  const open = async (code: string) => {
    await push('WorkerStateReport', { infoItem: await personOf(code), address });
    return true;
  };
  const read = useOneCode((code) =>
    open(code).catch((error) => {
      tellFailure(error);
      return false;
    }),
  );

  const { press: search } = useOnePress(async () => {
    if (!filter.trim()) return;
    const { tenantID } = await me();
    const query = { filter: filter.trim(), tenantId: String(tenantID) };
    const found = (await JKApiService.GetOperatorOutputDtoList(query, { showLoading: true })) ?? [];
    if (!found.length) return void ToastUtils.show(translate('health.not_matching'));
    const person = found.length === 1 ? found[0] : await choose(found.map(choiceOf), '选择人员');
    if (!person) return;
    setFilter('');
    await open(person.code).catch(tellFailure);
  });

  return (
    <Page
      footer={
        <form
          role="search"
          className="flex flex-wrap gap-2"
          onSubmit={(event) => {
            event.preventDefault();
            void search();
          }}
        >
          <TextInput
            type="search"
            enterKeyHint="search"
            label="姓名或工号"
            value={filter}
            onChangeText={setFilter}
            className="type-17 min-h-14 flex-1 basis-[9em] bg-fill px-4"
          />
          <NorBtn text="查找" look="plain" onPress={search} className="min-h-14 min-w-24" />
        </form>
      }
    >
      <CodeReader hint="扫描员工码" className="min-h-[60vh]" onCode={read} once="showing" />
    </Page>
  );
}

const choiceOf = (person: OperatorOutputDto) => ({
  value: person,
  text: person.realName,
  note: [person.userNo, person.departmentTitle, person.phoneNumber].filter(Boolean).join(' · '),
});
