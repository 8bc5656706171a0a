import { act, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { useScreen } from '@/navigation/useScreen';
import { renderScreen } from '@/test/screen';
import { useUnsavedChanges } from './useUnsavedChanges';

it('the question goes with a screen that has done its work meanwhile', async () => {
  let finish = () => {};
  renderScreen(() => {
    finish = useScreen().back;
    useUnsavedChanges(true);
    return <p>正在提交</p>;
  });
  await userEvent.click(screen.getByRole('button', { name: '返回' }));
  await screen.findByText('离开后，填写的内容不会保留');
  await act(async () => finish());
  await waitFor(() => expect(screen.queryByText('离开后，填写的内容不会保留')).toBeNull());
});
