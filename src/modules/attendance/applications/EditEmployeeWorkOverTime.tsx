/*
 * Shows one overtime participant and offers to take them out. Nothing is removed here: the button
 * answers with the person's id, and the list that opened the screen drops that id. Leaving without
 * pressing it sends no answer from this screen.
 */
import { Card } from '@/components/Card';
import { Face } from '@/components/Face';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';

/** One participant of an overtime application that is being edited. */
export default function EditEmployeeWorkOverTime() {
  const { params } = useScreen<'EditEmployeeWorkOverTime'>();
  const answer = useAnswer<'EditEmployeeWorkOverTime'>();
  const { id, realName, image, position } = params.item;
  return (
    <Page footer={<NorBtn text="移出加班人员" look="danger" onPress={() => answer(id)} />}>
      <Card className="flex items-center gap-3 p-4">
        <Face name={realName} url={image} size={64} />
        <span>
          <span className="type-22 block font-semibold">{realName}</span>
          <span className="type-15 text-soft">{position}</span>
        </span>
      </Card>
    </Page>
  );
}
