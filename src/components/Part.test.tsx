/*
 * Draws a list with a row that throws, then the same list with a name in that place, and compares
 * the texts of the rows each time.
 */
import { render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { PagedList } from './list/PagedList';

it('an odd record costs its row, until a later answer has mended it', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const list = (names: (string | undefined)[]) => (
    <PagedList
      list={{ rows: names, loading: false, ended: true, failed: undefined, loadMore: vi.fn(), retry: vi.fn() }}
      rowKey={(name) => String(names.indexOf(name))}
      row={(name) => name!.trim()}
    />
  );
  const { rerender } = render(list(['林晓梅', undefined, '周建国']));
  const rows = () => screen.getAllByRole('listitem').map(({ textContent }) => textContent);
  expect(rows()).toEqual(['林晓梅', '这一项暂时无法显示', '周建国']);
  // The middle row has the key "1" both times, so it can't be a new key that mends it.
  rerender(list(['林晓梅', '陈志远', '周建国']));
  expect(rows()).toEqual(['林晓梅', '陈志远', '周建国']);
});
