import { Wallet } from './Wallet';

/** The wallet where money only comes in at the canteen's own till. */
export default function FSBalanceRecharge() {
  return <Wallet />;
}
