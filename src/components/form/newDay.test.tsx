/*
 * Checks what becomes of an open form when the app announces a new day. The clock stands at two
 * minutes to midnight when the form opens; `midnight` moves it on and then emits the event. An
 * untouched form must start again with the new date, while one that somebody has used keeps its
 * record, and so does a choice still being made in a dialog.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { useState } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { screen as asScreen } from '@/navigation/route';
import { renderScreen } from '@/test/screen';
import { companyToday } from '@/utils/companyTime';
import { RecordForm } from './RecordForm';

interface Visit {
  day?: string;
  place?: string;
  note?: string;
}

/** The day is worked out when the screen opens, and the place comes by itself. */
function Form({ load }: { load?: true }) {
  // The initializer runs once for each mounting, so a later date in the form means that the whole
  // screen was mounted anew.
  const [first] = useState((): Visit => ({ day: companyToday() }));
  return (
    <RecordForm<Visit>
      initial={load ? async () => first : first}
      groups={[
        {
          fields: [
            { name: 'day', label: '日期', kind: 'date' },
            {
              name: 'place',
              label: '地点',
              kind: 'custom',
              // `true` says that the value came by itself. It must not count as somebody's entry,
              // or no form here would ever begin anew.
              draw: ({ place, day }, set) => place ?? <Found find={() => set(`${day}在厂区`, true)} />,
            },
            { name: 'note', label: '备注', kind: 'text' },
          ],
        },
      ]}
      top={(_, patch) => (
        <button type="button" onClick={() => patch({ note: '和以前一样' })}>
          和以前一样
        </button>
      )}
      send={async () => {}}
      done={{ list: 'nowhere' }}
    />
  );
}
const Found = ({ find }: { find: () => void }) => {
  // Runs `find` once and only after rendering, because it changes the state of the form above.
  useState(() => queueMicrotask(find));
  return null;
};

const type = () => fireEvent.change(screen.getByRole('textbox', { name: '备注' }), { target: { value: '华阳模具' } });
const press = (name: string | RegExp) => act(async () => void fireEvent.click(screen.getByRole('button', { name })));

const midnight = async () => {
  // The clock has to move before the event, since a form that begins anew reads the day at once.
  vi.setSystemTime(new Date('2027-04-01T00:01:00+08:00'));
  await act(async () => emit(AppEventNames.NEW_DAY));
};
// Only `Date` is faked: the real timers go on, and `findBy` and `waitFor` depend on them.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-03-31T23:58:00+08:00') }));

it.each<[string, { load?: true }, () => unknown, string]>([
  ['that nobody has touched begins anew', {}, () => {}, '日期4月1日2027-04-01在厂区'],
  ['that nobody has touched is loaded anew', { load: true }, () => {}, '日期4月1日2027-04-01在厂区'],
  ['keeps what somebody has typed', {}, type, '日期3月31日2027-03-31在厂区'],
  ['keeps what somebody has chosen beside the fields', {}, () => press('和以前一样'), '日期3月31日2027-03-31在厂区'],
])('a form %s', async (_, props, use, words) => {
  renderScreen(asScreen(async () => ({ default: () => <Form {...props} /> })));
  await screen.findByText('2027-03-31在厂区');
  await use();
  await midnight();
  await screen.findByText(/在厂区/);
  // Label, day and place stand in the page without a space between them, so the words check both
  // the shown day and the one that `place` was made from.
  expect(document.body.textContent).toContain(words);
});

it('what somebody is choosing at midnight still reaches the form', async () => {
  renderScreen(asScreen(async () => ({ default: Form })));
  await screen.findByText(/在厂区/);
  await press(/^日期/);
  await midnight();
  // The dialog was opened before midnight, and its choice has to land in the form that is still
  // there.
  await press(/^3月9日/);
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  expect(document.body.textContent).toContain('日期3月9日');
});
