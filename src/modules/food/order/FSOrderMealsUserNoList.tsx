import { me } from '@/api/me';
import { Loaded } from '@/components/Loaded';
import { useScreen } from '@/navigation/useScreen';
import { confirmByType } from './confirmByType';
import { mealsOfGroup } from './meals';
import { OrderScreen } from './OrderScreen';

/** Some meals are only for those whose number begins with a certain letter or figure. */
export default function FSOrderMealsUserNoList() {
  const { client = null, type } = useScreen<'FSOrderMealsUserNoList'>().params;
  return (
    <Loaded load={me}>
      {({ userNo }) => (
        <OrderScreen
          client={client}
          offer={(meals) => mealsOfGroup(meals, userNo)}
          rules={{ cap: true, minimum: true }}
          onOrder={confirmByType({ client, type })}
        />
      )}
    </Loaded>
  );
}
