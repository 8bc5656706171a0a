/*
 * Draws small screens and checks two things: that `refreshed` reaches the loads of `useLoad` and
 * `Loaded` alike, and that a bare `Loaded` and one in a `Page` both end up with a single main
 * region.
 */
import { screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { renderScreen } from '@/test/screen';
import { Loaded } from './Loaded';
import { Page, refreshed } from './Page';
import { useLoad } from './useLoad';

it('a page that is loaded anew asks once again for each thing that it shows', async () => {
  const asked = { page: 0, card: 0 };
  renderScreen(() => {
    useLoad(async () => ++asked.page);
    return (
      <>
        <button type="button" onClick={() => refreshed()}>
          刷新
        </button>
        <Loaded load={async () => ++asked.card}>{(count) => <p>第{count}张</p>}</Loaded>
      </>
    );
  });
  await screen.findByText('第1张');
  await userEvent.click(screen.getByRole('button', { name: '刷新' }));
  await screen.findByText('第2张');
  // The page's own count is drawn nowhere, so it is waited for here; the load at mounting and one
  // reload make 2 each.
  await waitFor(() => expect(asked).toEqual({ page: 2, card: 2 }));
});

it('a screen on which there is nothing is a page too, and one alone', async () => {
  const nothing = (
    <Loaded load={async () => []} empty="没有记录">
      {() => null}
    </Loaded>
  );
  const { unmount } = renderScreen(() => nothing);
  await screen.findByText('没有记录');
  screen.getByRole('main');
  // Without this the first screen's main region would still be in the document, and `getByRole`
  // throws on two.
  unmount();
  renderScreen(() => <Page>{nothing}</Page>);
  await screen.findByText('没有记录');
  screen.getByRole('main');
});
