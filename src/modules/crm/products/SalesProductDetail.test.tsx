/*
 * Checks in the sandbox that opening a product with an entry's id narrows its files to that entry.
 */
import { screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import { openScreen, signIn } from '@/test/sandbox';
import { PASSWORD } from '../../../../server/sandbox/base/people';
import { products } from '../../../../server/sandbox/crm/sales/products';

it('shows the files of the entry that was pressed, and no others', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  const [product] = products;
  const entryId = product!.entries!.find(({ entry }) => entry === '销售话术')!.id;
  await openScreen('SalesProductDetail', { product, entryId }, 'administrator');
  await screen.findByText(/话术\.txt$/);
  // Means something only after the wait above: before the files have loaded, the manual would be
  // absent anyway.
  expect(screen.queryByText(/手册\.pdf$/)).toBeNull();
});
