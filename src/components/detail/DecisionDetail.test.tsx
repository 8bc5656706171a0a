import { fireEvent, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { AppEventNames } from '@/events/app';
import { renderScreen } from '@/test/screen';
import { useToasts } from '@/utils/toast';
import { DecisionDetail } from './DecisionDetail';

it('stays open and says so when the server decided nothing', async () => {
  renderScreen(() => (
    <DecisionDetail
      load={async () => 'leave'}
      decisions={[{ text: '同意', send: async () => null }]}
      decided={AppEventNames.CATCH_UP}
    >
      {(data) => <p>{data}</p>}
    </DecisionDetail>
  ));
  fireEvent.click(await screen.findByRole('button', { name: '同意' }));
  await expect.poll(() => useToasts.getState().map(({ content }) => content)).toEqual(['操作没有成功，请稍后再试']);
  expect(screen.getByText('leave')).toBeTruthy();
});
