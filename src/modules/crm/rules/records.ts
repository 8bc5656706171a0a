/** What a visit to somebody earns, by their position and the salesperson's own standing. */
export interface VisitReward {
  id?: string;
  /** The position of the person visited. */
  attrValueCode?: string;
  attrDefName?: string;
  /** 0 on probation; anything else regular. */
  employeeType: number;
  /** Yuan. */
  amount?: number | string | null;
  type?: number;
}
export interface VisitRewards {
  /** At most so much in a month. */
  totalAmount?: number | string;
  items?: VisitReward[] | null;
}
/** What a customer who thinks of buying earns. The server keeps more beside it. */
export interface IntentionReward {
  employeeType: number;
  amount?: number | string | null;
}
