import type { ReactNode } from 'react';
import { Card } from '@/components/Card';
import { FormRow } from '@/components/FormRow';
import { DateUtils } from '@/utils/DateUtils';
import type { Car, VisitFacts, Visitor } from '../api';
import { Cars, Visitors } from './Visitors';

/** What is known of a visit, whether it is still to come or stands in the visitor book. */
interface VisitDetails {
  company?: string | null;
  interviewee?: string | null;
  /** Where the person works whom they come to see. */
  department?: string | null;
  startTime?: string | null;
  endTime?: string | null;
  visitorsTypeName?: string | null;
  receptionLevelName?: string | null;
  memo?: string | null;
  /** What only an invitation has: where it stands, the customer it belongs to, and the doors it opens. */
  state?: ReactNode;
  customer?: string;
  doors?: string;
}

/** The same of a visit that took place. */
export const visitDetails = (visit: VisitFacts): VisitDetails => ({
  ...visit,
  department: visit.intervieweeOrgName,
  startTime: visit.visitTimeStart,
  endTime: visit.visitTimeEnd,
});

interface VisitViewProps {
  details: VisitDetails;
  visitors?: Visitor[] | null;
  cars?: Car[] | null;
  /** In place of the reception level's name. */
  level?: ReactNode;
}

/** A visit to look at: what it is about, who comes, and with which cars. */
export const VisitView = ({ details, visitors, cars, level }: VisitViewProps) => {
  const rows: [label: string, value: ReactNode][] = [
    ['审批状态', details.state],
    ['访客类型', details.visitorsTypeName],
    ['所在单位名称', details.company],
    ['关联CRM', details.customer],
    ['被访人', [details.interviewee, details.department].filter(Boolean).join(' · ')],
    ['拜访开始时间', DateUtils.timeWords(details.startTime)],
    ['拜访结束时间', DateUtils.timeWords(details.endTime)],
    ['接待等级', level ? undefined : details.receptionLevelName],
    ['事由及备注', details.memo],
    ['限度活动区域（关联门禁）', details.doors],
  ];
  return (
    <>
      <Card className="px-4 py-1">
        <div className="divide-y divide-line">
          {rows.map(
            ([label, value]) =>
              value && (
                <FormRow key={label} label={label}>
                  {value}
                </FormRow>
              ),
          )}
          {level}
        </div>
      </Card>
      <Visitors visitors={visitors} />
      <Cars cars={cars} />
    </>
  );
};
