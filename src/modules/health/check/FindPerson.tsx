/*
 * Offers two ways to one person: the camera reads a code, or the footer form searches the staff by
 * a word. Both end in personOf, so onFound gets the same kind of record either way, and both wait
 * for onFound to finish. A code or word that leads to nobody is told to the monitor, and the page
 * stays as it is for another try.
 */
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
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { told } from '@/utils/told';
import { JKApiService, type OperatorOutputDto } from '../api';
import { type CheckedPerson, personOf } from './person';

interface FindPersonProps {
  onFound: (person: CheckedPerson) => unknown;
  /** The id of whoever was checked just now: their code may still be before the camera. */
  last?: string;
}

/** Finds the person at the gate, by their code or by name. */
export function FindPerson({ onFound, last }: FindPersonProps) {
  const [filter, setFilter] = useState('');
  // Answers true only once onFound has finished, and false for a code that gave no person or the
  // one checked just now.
  const read = useOneCode(async (code) => {
    const person = await personOf(code).catch(tellFailure);
    if (!person) return false;
    // Only the camera path compares with last. A search by name can still open the same person
    // again, which is then a deliberate choice.
    if (person.id === last) {
      ToastUtils.show(told`${person.realName}刚登记过`);
      return false;
    }
    await onFound(person);
    return true;
  });

  const { press: search } = useOnePress(async () => {
    // Without a word the server would name the whole staff.
    if (!filter.trim()) return;
    const { tenantID } = await me();
    const query = { filter: filter.trim(), tenantId: String(tenantID) };
    const found = await JKApiService.GetOperatorOutputDtoList(query, { showLoading: true });
    if (!found.length) return void ToastUtils.show(translate('health.not_matching'));
    // A single match is taken without asking. With several the monitor chooses, and closing that
    // choice without an answer leaves chosen empty, which ends the search below.
    const chosen = found.length === 1 ? found[0] : await choose(found.map(choiceOf), '选择人员');
    // A row of the list isn't yet what onFound takes, so its code goes through personOf just as a
    // scanned one does.
    const person = chosen && (await personOf(chosen.code).catch(tellFailure));
    if (!person) return;
    // The word is cleared only after somebody was found; after a failure or an abandoned choice it
    // stays for correction.
    setFilter('');
    await onFound(person);
  });

  return (
    <Page
      footer={
        <form
          role="search"
          className="flex min-w-0 flex-wrap gap-2"
          onSubmit={(event) => {
            // The browser would otherwise submit the form itself and load the page anew. The Enter
            // key then runs the same press as the button.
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
      <CodeReader hint="扫描员工码" className="min-h-[70vh]" onCode={read} once="showing" />
    </Page>
  );
}

const choiceOf = (person: OperatorOutputDto) => ({
  value: person,
  text: person.realName,
  note: [person.userNo, person.departmentTitle, person.phoneNumber].filter(Boolean).join(' · '),
});
