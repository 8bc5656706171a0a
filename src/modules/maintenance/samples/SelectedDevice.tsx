/*
 * Shows sample machines in folding groups, first as plain rows and, once choosing is on, as rows
 * to tick. The choice is one flat list of titles across the groups, and it feeds both the count at
 * the top and the names that unfold below it. The header button follows the mode: first it turns
 * choosing on, then it goes back. The choice is local state and isn't handed to `back` or to the
 * screen that the footer opens.
 */
import { ScanBarcode } from 'lucide-react';
import { useState } from 'react';
import { Card } from '@/components/Card';
import { Fold } from '@/components/Fold';
import { FormRow } from '@/components/FormRow';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { ChoiceRow } from '@/components/pickers/ChoiceRow';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { Row } from '../SettingRow';

/**
 * A machine's title is its identity in the choice and a key in the unfolded list, so it must be
 * unique across the groups; `code` only keys and labels the rows.
 */
const groups = [
  {
    title: '显示屏',
    data: [
      { title: '车间看板屏', code: 'XS-0101' },
      { title: '前台展示屏', code: 'XS-0102' },
      { title: '会议室投影屏', code: 'XS-0103' },
    ],
  },
  {
    title: '电脑主机',
    data: [
      { title: '质检工位主机', code: 'DN-0201' },
      { title: '仓库打单主机', code: 'DN-0202' },
      { title: '工艺室主机', code: 'DN-0203' },
    ],
  },
];

/** A sample of choosing machines by group; nothing opens it and nothing is sent. */
export default function SelectedDevice() {
  const { back } = useScreen();
  // Swaps the row component as well as the header button. The chosen titles are kept apart from
  // it.
  const [isInSelect, setIsInSelect] = useState(false);
  const [selected, setSelected] = useState<string[]>([]);
  // Whether the chosen names are listed under the count; with nothing chosen, unfolding adds no
  // rows.
  const [showText, setShowText] = useState(false);
  // Builds a new array and leaves the old one alone, so that React sees a change: flipping B in
  // [A] gives [A, B], flipping A in that gives [B].
  const flip = (list: string[], one: string) =>
    list.includes(one) ? list.filter((other) => other !== one) : [...list, one];
  const handleManager = () => setIsInSelect(!isInSelect);
  // The toggle is offered only while choosing is off, so here it just turns it on; the other
  // button leaves the screen.
  useHeader({ right: isInSelect ? { label: '完成', onPress: back } : { label: '多选', onPress: handleManager } });
  return (
    <Page
      footer={
        <NorBtn
          text="扫描设备码"
          icon={<ScanBarcode className="box-20" />}
          className="flex-1"
          opens={() => void push('InputDevice')}
        />
      }
    >
      <Card className="px-4">
        <FormRow label="已选择的设备" onPress={() => setShowText(!showText)}>
          {selected.length}
        </FormRow>
        {showText && selected.map((title) => <FormRow key={title} label={title} />)}
      </Card>
      {groups.map(({ title, data }) => (
        <Fold key={title} title={title} figure={data.length} unit="台" open>
          <div className="-mx-4 divide-y divide-line">
            {data.map((machine) =>
              isInSelect ? (
                <ChoiceRow
                  key={machine.code}
                  many
                  checked={selected.includes(machine.title)}
                  note={machine.code}
                  onPress={() => setSelected(flip(selected, machine.title))}
                >
                  {machine.title}
                </ChoiceRow>
              ) : (
                <Row key={machine.code} title={machine.title} note={machine.code} />
              ),
            )}
          </div>
        </Fold>
      ))}
    </Page>
  );
}
