/*
 * Shows one pay sheet of a month at a time and lets the user confirm it. The month drives a first
 * load, of that month's entries; the chosen entry, or else the first, drives a second one, of the
 * full sheet with its amount, sections and confirm key. Both loads and the confirmation go through
 * the service passed in, so the same view can serve sheets from elsewhere. Everything stands
 * inside `Unlocked`.
 */
import { useState } from 'react';
import { userUtil } from '@/api/session';
import { Card } from '@/components/Card';
import { ChosenKey, MonthKey } from '@/components/ChosenKey';
import { RecordDetail } from '@/components/detail/RecordDetail';
import { Fold } from '@/components/Fold';
import { Missing } from '@/components/Missing';
import { choose } from '@/components/overlay/dialogs';
import { Status } from '@/components/Status';
import { OwnersMark, Unlocked } from '@/components/signIn/Unlocked';
import { useLoad } from '@/components/useLoad';
import { useToday, useUntilChosen } from '@/components/useToday';
import { Yuan } from '@/components/Yuan';
import { useHeader } from '@/navigation/useScreen';
import dayjs from '@/utils/dayjs';
import { many } from '@/utils/many';
import { isTold } from '@/utils/money';
import { instantOf } from '../parts/times';
import type { PaySection, PaySheet, PaySheetEntry } from './sheet';

/** Where pay sheets come from. */
interface PaySheetService {
  GetGztList: (month: { Date: string }) => Promise<PaySheetEntry[]>;
  /**
   * `WcId` is the id of a listed entry, or null where the month lists none.
   */
  GetPersonMonthGzt: (entry: { WcId: string | null }) => Promise<PaySheet | null>;
  SureWages: (sheet: { ID: string }) => Promise<unknown>;
}

/** A press shows what it is made of. */
function Section({ name, amount, items }: PaySection) {
  // A section of up to four lines is passed as open, and a fifth folds it. Without items only the
  // name and the amount are drawn.
  const lines = many(items);
  return (
    <Fold title={name} figure={<Yuan value={amount} />} open={lines.length <= 4}>
      {lines.length > 0 && (
        <ul className="divide-y divide-line">
          {lines.map((item, place) => (
            <li key={place} className="type-15 flex min-h-11 flex-wrap items-center gap-x-3 py-2">
              <span className="min-w-0 flex-1 basis-[9em]">
                {item.name}
                {item.note && <span className="type-13 block text-soft">{item.note}</span>}
              </span>
              <Yuan value={item.amount} className="type-15" />
            </li>
          ))}
        </ul>
      )}
    </Fold>
  );
}

interface PaySheetsProps {
  service: PaySheetService;
  /** How many months ago the first one is that is shown, in place of the newest. */
  monthsAgo?: number;
  /** In place of whose sheets they are. */
  title?: (month: string) => string;
}

/**
 * Reads the user at each call and falls back to 我 where no name is known.
 */
const whose = () => `${userUtil.getUser()?.userName ?? '我'}的工资条`;

/** The user's pay sheets of a month, each to be confirmed, for their eyes only. */
export const PaySheets = (props: PaySheetsProps) => (
  <Unlocked>
    <Sheets {...props} />
    <OwnersMark />
  </Unlocked>
);

function Sheets({ service, monthsAgo, title = whose }: PaySheetsProps) {
  // Cut to `YYYY-MM`, the form in which months are compared, requested and limited below.
  const thisMonth = useToday().slice(0, 7);
  /** Many companies reckon a month's wages once it is over. */
  const [isNone, setNone] = useState(false);
  // A given `monthsAgo`, 0 included, rules out the step back. Without it `isNone` counts as 0 or
  // 1, so a March without sheets makes February the first month.
  const first = dayjs(thisMonth).subtract(monthsAgo ?? Number(isNone), 'month');
  const [month, setMonth] = useUntilChosen(first.format('YYYY-MM'));
  const [chosen, setChosen] = useState<string>();
  useHeader({ title: title(month) });
  const list = useLoad(
    async () => {
      // The middle of the month is sent, an instant that lies in that month in every time zone.
      const sheets = await service.GetGztList({ Date: instantOf(`${month}-15`) });
      // Only an empty current month sets this, so an earlier month without sheets stays on screen
      // and doesn't lead further back.
      if (month === thisMonth && !sheets.length) setNone(true);
      return sheets;
    },
    { deps: [month] },
  );
  // A sheet without a name is called by its place counted from 1: the second becomes 工资条 2.
  const entries = (list.data ?? []).map(({ id, name }, place) => ({ id, name: name ?? `工资条 ${place + 1}` }));
  // A chosen id that the loaded list doesn't hold falls back to the first entry. With an empty
  // list this is undefined, and the detail is then asked for with null.
  const entry = entries.find(({ id }) => id === chosen) ?? entries[0];

  /** Each month opens with its first one. */
  const openMonth = (next: string) => {
    setMonth(next);
    setChosen(undefined);
  };
  const chooseSheet = async () => {
    const choices = entries.map(({ id, name }) => ({ value: id, text: name }));
    // Leaving the dialog without a pick keeps the sheet that is shown.
    const picked = await choose(choices, '选择工资条', { value: entry?.id });
    if (picked) setChosen(picked);
  };
  return (
    <>
      <div className="flex flex-none flex-wrap gap-x-4 px-4">
        <MonthKey month={month} onMonth={openMonth} max={thisMonth} />
        {entries.length > 1 && <ChosenKey text={entry?.name ?? ''} onPress={chooseSheet} />}
      </div>
      {list.data ? (
        <RecordDetail<PaySheet>
          load={() => service.GetPersonMonthGzt({ WcId: entry?.id ?? null })}
          deps={[month, entry?.id]}
          empty="这个月还没有工资条"
          actions={[
            {
              text: '确认工资条',
              // Nobody can confirm pay they can't see: while the amount is missing the key stays
              // away, and the card says why.
              when: ({ isSure, amount }) => !isSure && isTold(amount),
              question: '确认这份工资条',
              // The id is that of the loaded sheet, not of the entry in the list.
              send: ({ id }) => service.SureWages({ ID: id }),
              toast: '确认工资条成功',
            },
          ]}
        >
          {(sheet) => (
            <>
              <Card title={sheet.name ?? entry?.name} extra={sheet.isSure && <Status tone="done">已确认</Status>}>
                <p>
                  <Yuan value={sheet.amount} className="type-28" />
                </p>
                <p className="type-13 text-soft">
                  {sheet.isSure || isTold(sheet.amount) ? '实发合计' : '没有读到金额，暂时不能确认'}
                </p>
              </Card>
              {many(sheet.sections).map((section, place) => (
                <Section key={place} {...section} />
              ))}
            </>
          )}
        </RecordDetail>
      ) : (
        <Missing of={list} empty="这个月没有工资单" />
      )}
    </>
  );
}
