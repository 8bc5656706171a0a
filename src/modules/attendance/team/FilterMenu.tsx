/*
 * Keeps a draft of department and day inside a sheet and hands both over together when the user
 * confirms. Picking or resetting changes the draft alone, so the caller's figures stay as they are
 * until then.
 */
import { useState } from 'react';
import { Boxes } from '@/components/form/Boxes';
import { MonthCalendar } from '@/components/MonthCalendar';
import { NorBtn } from '@/components/NorBtn';
import { Sheet } from '@/components/overlay/Sheet';
import dayjs from '@/utils/dayjs';
import type { DepartmentNode } from '@/utils/people';
import { ToastUtils } from '@/utils/toast';

interface FilterMenuProps {
  visible: boolean;
  dept?: DepartmentNode;
  date?: string;
  departments: DepartmentNode[];
  returnCallBack: (department: DepartmentNode, date: string) => void;
  onClose: () => void;
}

/** Chooses the department and the day of the team's figures. */
export function FilterMenu({ visible, departments, returnCallBack, onClose, ...shown }: FilterMenuProps) {
  // The props seed the draft on the first render only. While the component stays mounted, later
  // changes of dept or date do not reach it.
  const [dept, setDept] = useState(shown.dept);
  const [date, setDate] = useState(shown.date);
  // The month on display is separate from the chosen day, so one can leaf through months without
  // choosing. '2024-05-17' opens '2024-05'; without a date dayjs takes the present moment, hence
  // the current month.
  const [month, setMonth] = useState(dayjs(date).format('YYYY-MM'));
  // Both values have to be set, and the department is asked for first. Closing the sheet is left
  // to the caller, since onClose is not called here.
  const confirm = () => {
    if (!dept) return void ToastUtils.show('请选择部门');
    if (!date) return void ToastUtils.show('请选择日期');
    returnCallBack(dept, date);
  };
  return (
    <Sheet
      visible={visible}
      title="筛选"
      onClose={onClose}
      footer={
        <>
          <NorBtn
            text="重置"
            look="plain"
            onPress={() => {
              setDept(undefined);
              setDate(undefined);
            }}
          />
          <NorBtn text="查看" onPress={confirm} className="flex-1" />
        </>
      }
    >
      <div className="flex flex-col gap-3 px-4 pb-4">
        <h3 className="type-17 font-semibold">部门</h3>
        <Boxes
          options={departments.map(({ id, text }) => ({ value: id, label: text }))}
          chosen={[dept?.id]}
          onPick={({ value }) => setDept(departments.find(({ id }) => id === value))}
        />
        <h3 className="type-17 mt-2 font-semibold">日期</h3>
        <MonthCalendar month={month} onMonth={setMonth} selected={date} onSelect={setDate} />
      </div>
    </Sheet>
  );
}
