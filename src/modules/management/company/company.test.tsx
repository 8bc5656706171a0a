/*
 * Checks the company code at its edges: the way from the server's record through detailsOf and
 * detailsForm and back, places that can't be used, pictures that can't be fetched, notes kept per
 * person, and the half-day picker. The tests of details call the functions directly, with fetch
 * replaced where a picture is needed; the others work the rendered screens as a user would.
 */
import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { openScreen } from '@/test/sandbox';
import { DateAmPmPicker } from './DateAmPmPicker';
import { detailsForm, detailsOf } from './details';

it('saves what a record holds as the server had it, and leaves out what is not known', async () => {
  // Compared as text after placeOf has parsed it and detailsForm has written it again, so the
  // order of the keys counts.
  const location = '{"location":{"latitude":31.3,"longitude":120.6},"positionData":{"address":"展厅"}}';
  const kept = { socialCreditNo: '91', representative: '林晓梅', idCardStartDate: '2020.03.09', location };
  // A null abbreviation becomes undefined and is left out, whereas an emptied one would be sent.
  // The start date goes from 2020.03.09 to 2020-03-09 and back.
  const { form } = await detailsForm(detailsOf({ ...kept, idCardExpireDate: '长期', abbreviation: null }));
  expect(Object.fromEntries(form)).toEqual({
    SocialCreditNo: '91',
    Representative: '林晓梅',
    IdCardStartDate: '2020.03.09',
    IdCardExpireDate: '长期',
    Location: location,
  });
});

// The second text breaks off, so JSON.parse throws and placeOf catches it. The third parses well;
// there it is the point 0, 0 that rules the place out.
it.each([
  ['', undefined],
  ['{"location":', undefined],
  ['{"location":{"latitude":0,"longitude":0},"positionData":{"address":"无"}}', undefined],
])('takes no place from "%s", and the rest of the record all the same', (location, place) => {
  expect(detailsOf({ abbreviation: '启衡', location })).toMatchObject({ abbreviation: '启衡', place });
});

it('saves the rest where the server has lost a photo, but none away that could not be read now', async () => {
  const details = detailsOf({ socialCreditNo: '91', licence: 'gone.jpg' });
  // A 404 means that the picture is lost: fileOf answers undefined, and detailsForm names it in
  // lost instead of adding it to the form.
  vi.stubGlobal('fetch', async () => new Response('', { status: 404 }));
  const { form, lost } = await detailsForm(details);
  expect([Object.fromEntries(form), lost]).toEqual([{ SocialCreditNo: '91' }, ['营业执照']]);
  // A 503 doesn't tell whether the picture still exists, so the whole save is refused rather than
  // sent without it.
  vi.stubGlobal('fetch', async () => new Response('', { status: 503 }));
  await expect(detailsForm(details)).rejects.toThrow('“营业执照”的照片没有读取');
  vi.unstubAllGlobals();
});

it('shows the notes on a company only to whoever wrote them', async () => {
  const item = { id: 'c1', companyName: '启衡精密' };
  const first = await openScreen('QGAddCompanyFileData', { item });
  await userEvent.click(await screen.findByRole('button', { name: '编辑' }));
  await userEvent.type(screen.getByLabelText('税号'), '9132');
  await userEvent.click(screen.getByRole('button', { name: '保存' }));
  expect(await screen.findByText('9132')).toBeTruthy();
  first.unmount();

  const second = await openScreen('QGAddCompanyFileData', { item }, 'leader');
  // The button is enabled only once the record has loaded. Looking for the note earlier would find
  // nothing in either case and prove nothing.
  await waitFor(() => expect(screen.getByRole('button', { name: '编辑' })).toHaveProperty('disabled', false));
  expect(screen.queryByText('9132')).toBeNull();
  second.unmount();

  // Opened as the first time, the note is back, so it outlasted the unmounting and the other
  // person's visit.
  await openScreen('QGAddCompanyFileData', { item });
  expect(await screen.findByText('9132')).toBeTruthy();
});

it('keeps the afternoon when another day is picked', async () => {
  const okPress = vi.fn();
  // Months count from 0 here, so this is the 9th of March.
  render(<DateAmPmPicker visible date={new Date(2027, 2, 9)} okPress={okPress} onClose={() => {}} />);
  const press = async (role: 'tab' | 'radio' | 'button', name: RegExp) =>
    userEvent.click(await screen.findByRole(role, { name }));
  await press('tab', /上午/);
  await press('radio', /下午/);
  await press('tab', /3月9日/);
  await press('button', /3月12日/);
  await press('button', /^确[定认]$/);
  expect(okPress).toHaveBeenCalledExactlyOnceWith(new Date('2027-03-12'), '下午');
});
