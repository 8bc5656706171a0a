/*
 * A form for writing an instruction, shared by callers that bring their own button text, hint and
 * further fields. Words and photos are always asked for, and `more` adds a second group below
 * them. Sending does nothing and succeeds, so the closing toast follows.
 */
import type { Field, Photo } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import type { PickedPerson } from '@/utils/people';
import { SampleNote } from './sample';

/**
 * The form starts each of these with a value, so `more` can ask for the priority or the people
 * without supplying one.
 */
export interface BossTaskDraft {
  content: string;
  pictures: Photo[];
  isTopPriority: boolean;
  copyTo: PickedPerson[];
}

interface BossTaskEditorProps {
  /** The key that ends it. */
  text: string;
  placeholder: string;
  /**
   * Left out, there is no second group, and the priority stays false and the people empty.
   */
  more?: Field<BossTaskDraft>[];
}

/** Words and pictures that go nowhere: nothing is sent or kept, and the page says so. */
export const BossTaskEditor = ({ text, placeholder, more }: BossTaskEditorProps) => (
  <RecordForm<BossTaskDraft>
    initial={{ content: '', pictures: [], isTopPriority: false, copyTo: [] }}
    top={<SampleNote>这是示例，写下的内容不会发送，也不会保存</SampleNote>}
    groups={[
      {
        fields: [
          { name: 'content', label: '内容', kind: 'memo', placeholder },
          { name: 'pictures', label: '照片', kind: 'photos' },
        ],
      },
      ...(more ? [{ fields: more }] : []),
    ]}
    submitText={text}
    send={async () => {}}
    done={{ toast: '示例已关闭，没有发送', list: 'nowhere' }}
  />
);
