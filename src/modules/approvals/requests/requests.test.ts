/*
 * Checks the pure functions behind the request forms: the faults of times, seal copies and supply
 * lines, the total price, and the draft that a refused application leaves behind. Records go in as
 * plain objects and drafts come out, so nothing is rendered or fetched. The tests of the draft
 * compare it whole where they can, which also proves that empty values were left out.
 */
import { describe, expect, it } from 'vitest';
import { asCrossPageSeal, buildApprovalApplicationPrefill } from './prefill';
import { sealFaults, supplyFaults, supplyTotal, vehicleFaults } from './request';

/**
 * A stock of 3 lets 5 pairs fail below, while the pens have no stock figure and so no upper limit:
 * 900 of them pass.
 */
const gloves = { id: '4', itemName: '手套', unitPrice: 6.1, availableQuantity: 3 };
const pens = { id: '2', itemName: '签字笔', unitPrice: 0.2 };

describe('what is wrong with a request', () => {
  it.each([
    ['equal times', vehicleFaults({ startTime: '2027-03-09 09:00', endTime: '2027-03-09 09:00' }), '必须晚于'],
    ['a later end', vehicleFaults({ startTime: '2027-03-09 09:00', endTime: '2027-03-09 10:00' }), undefined],
    ['no copies', sealFaults({ count: '0' }), '必须大于 0'],
    ['nothing chosen', supplyFaults({ lines: [] }), '请选择第 1 项领用物品'],
    ['no quantity', supplyFaults({ lines: [{ item: pens, quantity: '' }] }), '第 1 项申请数量必须大于 0'],
    [
      'more than there is',
      supplyFaults({
        lines: [
          { item: pens, quantity: '900' },
          { item: gloves, quantity: '5' },
        ],
      }),
      '第 2 项申请数量不能超过可用库存',
    ],
  ])('%s', (_, fault, words) => {
    // Rows with words need a fault whose first message contains them; a row without words needs no
    // fault at all.
    if (words) expect(Object.values(fault ?? {})[0]).toContain(words);
    else expect(fault).toBeUndefined();
  });

  // 3 × 610 + 1 × 20 = 1850 cents, divided by 100 at the very end. Adding 6.1 and 0.2 as fractions
  // could leave a rounding error.
  it('adds up in whole cents', () => {
    expect(
      supplyTotal([
        { item: gloves, quantity: '3' },
        { item: pens, quantity: '1' },
      ]),
    ).toBe(18.5);
  });
});

describe('a refused application leaves for a new one', () => {
  const offers = {
    options: [{ group: 'vehicleType', code: 'GOODS', text: '送货取货' }],
    supplyItems: [pens],
  };

  // businessData wins over formData, hence 东门. Labels and option words match despite the blanks
  // around them, and 64 is the first figure in its text.
  it('what its data say before what its labels say', () => {
    const record = {
      businessData: { departure: '东门' },
      formData: { departure: '西门', vehicleType: ' 送货取货 ' },
      fields: [
        { label: ' 目的地点 ', value: '太仓港' },
        { label: '预计里程', value: '约 64 公里' },
      ],
    };
    expect(buildApprovalApplicationPrefill(record, offers).draft).toEqual({
      from: '东门',
      to: '太仓港',
      vehicleType: 'GOODS',
      mileage: '64',
    });
  });

  // No offered option matches, so asOption hands back the text itself.
  it('a choice that isn’t offered any more, rather than another one', () => {
    expect(buildApprovalApplicationPrefill({ sealType: 'OLD_SEAL' }, offers).draft).toEqual({ sealType: 'OLD_SEAL' });
  });

  // A single text is split at 至 with blanks around it, and its second half serves as the end where
  // no endTime is given. Words that are no date leave neither time.
  it.each([
    ['2027-03-09 09:00 至 2027-03-09 11:00', { startTime: '2027-03-09 09:00', endTime: '2027-03-09 11:00' }],
    ['下周二上午', {}],
  ])('the times of "%s"', (value, times) => {
    expect(buildApprovalApplicationPrefill({ fields: [{ label: '用车时间', value }] }).draft).toEqual(times);
  });

  it.each([
    [96.5, '97'],
    ['1,280 公里', '1280'],
    ['未知', undefined],
  ])('a distance of %s as whole kilometres', (estimatedMileage, mileage) => {
    expect(buildApprovalApplicationPrefill({ estimatedMileage }).draft.mileage).toBe(mileage);
  });

  // A known id decides first, even between the two called 王伟. Otherwise a name counts if one
  // person alone bears it, so 王伟 without an id is dropped, as is the unknown 张三.
  it('those who went along, as far as the approvals know them', () => {
    const people = [
      { id: 'a', name: '马秀兰' },
      { id: 'b', name: '赵海涛' },
      { id: 'c', name: '王伟' },
      { id: 'd', name: '王伟' },
    ];
    const whom = (participants: unknown) =>
      buildApprovalApplicationPrefill({ businessData: { participants } }, {}, people).draft.participants;
    expect(whom('马秀兰、张三')).toEqual([people[0]]);
    expect(whom(['b'])).toEqual([people[1]]);
    expect(whom([{ personId: 'x', personName: '赵海涛' }])).toEqual([people[1]]);
    expect(whom([{ personId: 'd', personName: '王伟' }])).toEqual([people[3]]);
    expect(whom('王伟、马秀兰')).toEqual([people[0]]);
    // Both lists have two entries, so they pair by place: the unknown id takes the name 赵海涛 and
    // finds b, while d is found by its id.
    const fields = [{ label: '行程参与人', value: '赵海涛、王伟' }];
    const byIds = { businessData: { participantIds: ['another number', 'd'] }, fields };
    expect(buildApprovalApplicationPrefill(byIds, {}, people).draft.participants).toEqual([people[1], people[3]]);
  });

  // Item 9 is not on offer, so one line remains of two and isShort is true.
  it('only the things that are still there', () => {
    const record = {
      supplyItems: [
        { catalogItemId: '2', quantity: 3 },
        { catalogItemId: 9, quantity: 1 },
      ],
    };
    expect(buildApprovalApplicationPrefill(record, offers)).toEqual({
      draft: { lines: [{ item: pens, quantity: '3' }] },
      isShort: true,
    });
  });
});

// Answers are matched from their beginning, so 不需要骑缝 is a no although it contains 需要. What fits
// neither pattern stays empty rather than being guessed.
it.each([
  [false, 'no'],
  ['否', 'no'],
  ['不需要骑缝', 'no'],
  ['无需', 'no'],
  ['Y', 'yes'],
  ['骑缝章：每页', 'yes'],
  ['看情况', ''],
  [undefined, ''],
])('a seal across the pages, said as "%s"', (value, choice) => {
  expect(asCrossPageSeal(value)).toBe(choice);
});
