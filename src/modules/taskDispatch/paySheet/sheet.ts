/** One of the pay sheets of a month. */
export interface PaySheetEntry {
  id: string;
  name?: string;
}

interface Amount {
  name: string;
  /** In yuan; some back ends send a text. */
  amount?: number | string;
}

/** The amount is what is paid out. */
export interface PaySheet extends PaySheetEntry, Pick<Amount, 'amount'> {
  isSure?: boolean;
  sections?: PaySection[];
}

/** A part of the pay, such as piece work. */
export interface PaySection extends Amount {
  items?: (Amount & { note?: string })[];
}
