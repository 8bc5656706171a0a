import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { VisitorForm } from '../parts/VisitorForm';

/** One visitor of an invitation. The invitation itself is sent by its own form. */
export default function FKAddInfoVisitor() {
  const { item } = useScreen<'FKAddInfoVisitor'>().params;
  const answer = useAnswer<'FKAddInfoVisitor'>();
  return (
    <VisitorForm
      visitor={item}
      title="新增访客信息"
      send={async (entered, known) => answer({ ...entered, sort: known?.sort ?? 1 })}
      done={{ list: 'nowhere' }}
    />
  );
}
