/*
 * Opens the follow-up page with two customers, one with a phone number and one with a chat name.
 */
import { screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { openScreen } from '@/test/sandbox';
import { FollowUpApi } from './api';

it('dials a number, and only shows a contact that is none', async () => {
  const rows = [
    { customerName: '恒越机电', followUserName: '顾岚', followUserContact: '微信 gulan_hy' },
    { customerName: '新港仪表', followUserName: '沈静', followUserPhone: '138 0000 1234' },
  ];
  vi.spyOn(FollowUpApi, 'GetIntentionCustomerNotFollowPage').mockResolvedValue({ rows, total: 2 });
  await openScreen('CustomerFollowDashboardPage', undefined, 'administrator');
  await screen.findByText(/微信 gulan_hy/);
  // Comparing the whole list of links proves that the chat name got none, and that the spaces left
  // the number.
  expect(screen.getAllByRole('link').map((link) => link.getAttribute('href'))).toEqual(['tel:13800001234']);
});
