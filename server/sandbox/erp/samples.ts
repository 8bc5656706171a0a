/*
 * Supplies the sample claims from which records.ts builds its first documents and invoices, with
 * dates that move along with today.
 */
import dayjs from 'dayjs';

/** Who has claimed what, and how far each document has come. Days are counted back from today. */
export interface Sample {
  /**
   * The person's number in the company, not their userGuid.
   */
  by: string;
  /**
   * Has to be greater than the number of words, or the last decision would lie in the future.
   */
  ago: number;
  title: string;
  costs: [code: string, expenseType: string, amount: number, memo: string][];
  /** What the approvers have said so far. */
  words: [isPass: boolean, remark: string][];
  isDraft?: boolean;
}

export const dayAgo = (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DD');

/**
 * The position gives a document its id and its invoice numbers, so inserting one in the middle
 * shifts those after it. A draft gets no steps and therefore needs empty words.
 */
export const samples: Sample[] = [
  {
    by: '30211',
    ago: 1,
    title: '无锡 客户现场调试',
    costs: [['00100003', '餐费', 128, '与客户工程师午餐']],
    words: [],
    isDraft: true,
  },
  {
    by: '30212',
    ago: 2,
    title: '苏州 机电展布展',
    costs: [
      ['00100005', '交通费', 86.4, '展台物料运输'],
      ['00100004', '住宿费', 468, '布展两天'],
    ],
    words: [],
  },
  {
    by: '20418',
    ago: 3,
    title: '昆山 夹具尺寸确认',
    costs: [['00100003', '餐费', 42, '午餐']],
    words: [],
  },
  {
    by: '30211',
    ago: 6,
    title: '上海 工博会',
    costs: [
      ['00100002', '出差费', 292, '往返高铁'],
      ['00100003', '餐费', 186, '招待恒越机电 3 人'],
    ],
    words: [[true, '情况属实']],
  },
  {
    by: '30211',
    ago: 18,
    title: '杭州 恒越机电回访',
    costs: [['00100002', '出差费', 146, '高铁票']],
    words: [
      [true, '同意'],
      [true, '票据齐全'],
    ],
  },
  {
    by: '30212',
    ago: 24,
    title: '常州 样品送检',
    costs: [['00100005', '交通费', 64, '打车']],
    words: [[false, '请写明客户名称']],
  },
];
