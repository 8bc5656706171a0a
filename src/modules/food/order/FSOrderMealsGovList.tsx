import { useScreen } from '@/navigation/useScreen';
import { confirmByType } from './confirmByType';
import { OrderScreen } from './OrderScreen';

/** Where the company has several canteens: one is chosen with the order. */
export default function FSOrderMealsGovList() {
  const { client = null, type } = useScreen<'FSOrderMealsGovList'>().params;
  return <OrderScreen client={client} rules={{ cap: true, minimum: true }} onOrder={confirmByType({ client, type })} />;
}
