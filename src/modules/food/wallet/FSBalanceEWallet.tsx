/*
 * Shows the wallet with balance and notes, and a key in its head that leads to the top-up.
 */
import { push } from '@/navigation/NavigationService';
import { Wallet } from './Wallet';

export default function FSBalanceEWallet() {
  return <Wallet exact head={{ buttons: [{ label: '充值', onPress: () => push('FSBalanceEWalletRecharge') }] }} />;
}
