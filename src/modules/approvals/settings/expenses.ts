/** Made up, to show how an expense will be checked. */
export interface SampleExpense {
  id: string;
  type: string;
  person: string;
  /**
   * Shown as it stands; the views neither parse it nor sort by it.
   */
  date: string;
  amount: number;
  /**
   * File names, used as React keys in the detail, so they must differ within one expense. May be
   * empty.
   */
  invoices: string[];
}

export const EXPENSES: SampleExpense[] = [
  {
    id: '1',
    type: '差旅费',
    person: '陈志远',
    date: '2027-03-04',
    amount: 2314,
    invoices: ['高铁票.pdf', '酒店发票.pdf'],
  },
  { id: '2', type: '招待费', person: '许曼', date: '2027-03-02', amount: 860, invoices: ['餐饮发票.pdf'] },
  { id: '3', type: '费用报销', person: '孙雨桐', date: '2027-03-01', amount: 126.5, invoices: [] },
];
