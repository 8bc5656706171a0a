import { useState } from 'react';
import { PickScreen } from '@/components/pickers/PickScreen';
import { useAnswer } from '@/navigation/answers';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { type Choice, sources } from './choices';

/** Chooses from one of the lists that the expense service keeps. */
export default function ExpenseSelector() {
  const { field, chosen } = useScreen<'ExpenseSelector'>().params;
  const { title, open } = sources[field];
  const [load] = useState(open);
  useHeader({ title });
  return (
    <PickScreen<Choice>
      load={({ search }, page, size) => load(search, page, size)}
      rowKey={({ id }) => id}
      text={({ name }) => name}
      note={({ code }) => code}
      search={{ placeholder: '搜索关键字', typing: true }}
      chosen={chosen}
      onPick={useAnswer<'ExpenseSelector'>()}
    />
  );
}
