import { CircleAlert } from 'lucide-react';
import { type ReactNode, useRef, useState } from 'react';
import { taken } from '@/api/ApiException';
import { Card } from '@/components/Card';
import { Page } from '@/components/Page';
import { PersonLine } from '@/components/PersonLine';
import { Status } from '@/components/Status';
import { CodeReader } from '@/components/scanner/CodeReader';
import { useSayOnPage } from '@/components/useSayOnPage';
import { translate } from '@/translations';
import type { StaffMoveResult } from '../api';

interface StaffScannerProps {
  /** Says what became of the people: "已调动人员". */
  title: string;
  /** Moves the person of a pass. */
  move: (code: string) => Promise<StaffMoveResult | null>;
  /** Between the camera and the people. */
  children?: ReactNode;
}

/** Moves people to a department: one pass after another before the camera, and under it who has been moved. */
export function StaffScanner({ title, move, children }: StaffScannerProps) {
  /** The codes that have moved somebody. Any other counts again once it has left the picture. */
  const done = useRef(new Set<string>()).current;
  const [people, setPeople] = useState<StaffMoveResult[]>([]);
  const [fault, setFault] = useState<string>();
  const sayOnPage = useSayOnPage();

  const take = async (code: string) => {
    if (done.has(code)) return;
    setFault(undefined);
    try {
      const person = taken(await move(code), '没有找到这个员工码');
      done.add(code);
      // A pass changes its code, so somebody may come twice.
      setPeople((before) => (before.some(({ id }) => id === person.id) ? before : [person, ...before]));
    } catch (error) {
      setFault(sayOnPage(error));
    }
  };

  return (
    <Page>
      <CodeReader onCode={take} once="showing" hint={translate('management.scan_staff_tips')} className="min-h-72" />
      {fault && (
        <p role="alert" className="type-15 flex gap-2 rounded-m bg-alert-pale px-3 py-2 font-semibold text-alert">
          <CircleAlert aria-hidden className="box-20 flex-none" />
          {fault}
        </p>
      )}
      {children}
      <Card title={`${translate(title)}（${people.length}）`}>
        {people.length ? (
          <ul className="divide-y divide-line">
            {people.map(({ id, realName, imgUrl, departmentName }) => (
              <li key={id} className="py-2">
                <PersonLine name={realName} url={imgUrl}>
                  <Status tone="waiting">{departmentName}</Status>
                </PersonLine>
              </li>
            ))}
          </ul>
        ) : (
          <p className="type-15 text-soft">扫到的人会列在这里</p>
        )}
      </Card>
    </Page>
  );
}
