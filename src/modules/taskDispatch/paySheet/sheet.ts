/** One of the pay sheets of a month. */
export interface PaySheetEntry {
  id: string;
  name: string;
}

export interface PaySheet extends PaySheetEntry {
  /** What is paid out, in yuan. */
  amount: number;
  isSure: boolean;
  sections: { name: string; amount: number; items: { name: string; note?: string; amount: number }[] }[];
}
