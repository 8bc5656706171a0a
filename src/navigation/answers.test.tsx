/*
 * Plays questions and answers between screens through the real stack, with a form that has two
 * fields and a picker that can ask a further picker. The tests press keys as a person would, then
 * look at which field shows the answer and how many screens are still open.
 */
import { act, cleanup, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState } from 'react';
import { expect, it } from 'vitest';
import { useAnswer, useAsk } from './answers';
import { restoredScreens } from './history';
import { type RouteName, routesReady } from './NavigationService';
import { Stack } from './Stack';
import { newScreen, openScreens, useOpenScreens } from './screens';
import { useScreen } from './useScreen';

const [Form, Picker] = ['Form', 'Picker'] as unknown as [RouteName, RouteName];

const Field = ({ label }: { label: string }) => {
  const [picked, setPicked] = useState('');
  // The label goes in as `field`, so the two fields of one form have different keys, though both
  // ask the same picker.
  const ask = useAsk(Picker, setPicked as (answer: unknown) => void, label) as (params: object) => void;
  return (
    <button type="button" onClick={() => ask({ day: '周一' })}>
      {label}：{picked}
    </button>
  );
};

/** A form that asks twice for the same; its fields may stand later than the screen, as after loading a record. */
const FormScreen = () => {
  // With `slow` set the fields aren't mounted at first, so nobody listens under their keys until
  // the load key is pressed.
  const [loaded, setLoaded] = useState(!sessionStorage.getItem('slow'));
  return loaded ? (
    ['出差', '同行'].map((label) => <Field key={label} label={label} />)
  ) : (
    <button type="button" onClick={() => setLoaded(true)}>
      加载
    </button>
  );
};

const PickerScreen = () => {
  const { day } = useScreen().params as { day: string };
  const answer = useAnswer<typeof Picker>() as (answer: string) => void;
  // What the second picker answers is passed to this one's own `answer`, which closes this one too
  // and hands the value down to the form.
  const again = useAsk(Picker, answer as (answer: unknown) => void) as (params: object) => void;
  return (
    <>
      <button type="button" onClick={() => answer(`${day}苏州`)}>
        选{day}
      </button>
      <button type="button" onClick={() => again({ day: '周二' })}>
        {day}的下一天
      </button>
      <button
        type="button"
        onClick={() => {
          // Answering closes this picker, so the `again` that follows finds it left and opens
          // nothing.
          answer(`${day}无锡`);
          again({ day: '周三' });
        }}
      >
        先选{day}再问
      </button>
    </>
  );
};

const open = () => {
  routesReady([Form, Picker]);
  // Takes the screens noted in the session storage, as after a reload; without a usable note it
  // starts with the form alone.
  useOpenScreens.setState(restoredScreens(Form) ?? [newScreen(Form)], true);
  render(<Stack routes={{ [Form]: { screen: FormScreen }, [Picker]: { screen: PickerScreen } }} />);
};
const press = (name: string | RegExp) => userEvent.click(screen.getByRole('button', { name }));

it('answers only the field that asked, through a picker that asks a further one', async () => {
  open();
  await press('同行：');
  await press('周一的下一天');
  await press('选周二');
  // The further picker was opened with 周二, so its answer is 周二苏州. It passes the first picker on
  // its way, and both are closed by then.
  expect(screen.getByRole('button', { name: '同行：周二苏州' })).toBeTruthy();
  expect(screen.getByRole('button', { name: '出差：' })).toBeTruthy();
  expect(openScreens()).toHaveLength(1);
});

it('answers after a page reload, also before the fields stand again', async () => {
  open();
  await press('出差：');
  // Unmounting ends the listening under the old keys. The screens come back from the note with the
  // same keys, so the answer still finds its field.
  await act(async () => cleanup());
  sessionStorage.setItem('slow', '1');
  open();
  await press('选周一');
  await press('加载');
  expect(screen.getByRole('button', { name: '出差：周一苏州' })).toBeTruthy();
});

it('opens nothing for a screen that has closed', async () => {
  open();
  await press('出差：');
  await press('先选周一再问');
  expect(screen.getByRole('button', { name: '出差：周一无锡' })).toBeTruthy();
  expect(openScreens()).toHaveLength(1);
});
