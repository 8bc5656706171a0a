/*
 * Shows a month's movements with their notes but without the balance, which isn't asked for
 * either.
 */
import { Wallet } from './Wallet';

export default function FSTransactionRecordList() {
  return <Wallet balance={false} exact />;
}
