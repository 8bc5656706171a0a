/*
 * Checks that one pull on a `Page` runs the `reload` given as `onRefresh` and also loads its
 * `Loaded` card again. The pull is a press on a button that takes the place of `PullToRefresh`.
 */
import { screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import type { PullToRefreshProps } from 'antd-mobile';
import { expect, it, vi } from 'vitest';
import { renderScreen } from '@/test/screen';
import { Loaded } from './Loaded';
import { Page } from './PageOld';
import { useLoad } from './useLoad';

// Without a layout nothing can be pulled.
vi.mock('antd-mobile', () => ({
  // Only `onRefresh` and the children are used, so a `disabled` passed along has no effect on the
  // button.
  PullToRefresh: ({ onRefresh, children }: PullToRefreshProps) => (
    <>
      <button type="button" onClick={onRefresh}>
        下拉
      </button>
      {children}
    </>
  ),
}));

it('pulling a page down asks once again for each thing that it shows', async () => {
  const asked = { page: 0, card: 0 };
  renderScreen(() => {
    const { reload } = useLoad(async () => ++asked.page);
    return (
      <Page onRefresh={reload}>
        <Loaded load={async () => ++asked.card}>{(count) => <p>第{count}张</p>}</Loaded>
      </Page>
    );
  });
  await screen.findByText('第1张');
  await userEvent.click(screen.getByRole('button', { name: '下拉' }));
  await screen.findByText('第2张');
  // From 1 each, the pull must add just one: a count already at 3 never matches.
  await waitFor(() => expect(asked).toEqual({ page: 2, card: 2 }));
});
