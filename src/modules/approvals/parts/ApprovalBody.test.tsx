/*
 * Renders the body of a mapped supply application and checks what stands in for quantities, stock
 * and a file size that aren't known.
 */
import { screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { renderScreen } from '@/test/screen';
import { ApprovalBody } from './ApprovalBody';
import { mapApplication } from './view';

it('says what is unknown of supplies and of a file', () => {
  const view = mapApplication({
    applicationId: '1',
    businessType: 'OFFICE_SUPPLY',
    supplyItems: [
      { itemName: '签字笔', quantity: 2, unitPrice: 3.5, inventorySnapshot: 40 },
      { itemName: '笔记本', quantity: '若干', unitPrice: 8, inventorySnapshot: '未盘点' },
    ],
    attachments: [{ attachmentId: '7', fileName: '清单' }],
  });
  renderScreen(() => <ApprovalBody view={view} preview={async () => undefined} />);
  expect(screen.getByText('笔记本').closest('li')?.textContent).toMatch(/^笔记本¥--.*— 件 .*库存快照 — 件/);
  // '若干' is no figure and adds nothing, so the pieces are 2 + 0, yet its line still counts as a
  // kind.
  expect(screen.getByText(/^共/).textContent).toBe('共 2 种 · 2 件');
  // Only the pens have an amount: 3.5 × 2 = 7.
  expect(screen.getByText(/^合计/).textContent).toMatch(/合计 ¥7$/);
  expect(screen.getByRole('button', { name: '预览附件 清单' }).textContent).toContain('附件编号 7');
});
