/*
 * Draws how much work an employee has and how much time is free. EmployeeFigures holds the whole
 * card, and EmployeeCard only wraps it in a button that opens the person's tasks, so the figures
 * can also stand without a press.
 */
import { Card } from '@/components/Card';
import { Figure } from '@/components/Figure';
import { PersonLine } from '@/components/PersonLine';
import { push } from '@/navigation/NavigationService';
import { inHours } from '../parts/task';
import type { Employee } from '../records';

/** How much work somebody has, in hours. A press shows their tasks. */
export const EmployeeCard = ({ employee }: { employee: Employee }) => (
  <button
    type="button"
    onClick={() => void push('PMEmployeeTaskDetail', employee)}
    className="block w-full flex-none text-left active:opacity-60"
  >
    <EmployeeFigures {...employee} />
  </button>
);

/**
 * Missing free days and a missing free share count as 0. The share comes as a fraction and is
 * shown with at most two decimals: 0.12346 becomes 1234.6, is rounded to 1235 and reads 12.35%.
 */
export const EmployeeFigures = (employee: Employee) => (
  <Card className="px-4 py-3">
    <PersonLine
      name={employee.realName}
      note={[employee.departmentName, employee.jobTypeName].filter(Boolean).join(' - ')}
    >
      <span className="type-13 text-soft">本年空闲 {employee.yearFreeNumber ?? 0} 天</span>
    </PersonLine>
    <div className="mt-3 grid grid-cols-[repeat(auto-fit,minmax(calc(70px*var(--font-scale)),1fr))] gap-2">
      <Figure label="当日派工" value={inHours(employee.todayWorkNumber)} look="type-17" />
      <Figure label="本周派工" value={inHours(employee.weekWorkNumber)} look="type-17" />
      <Figure label="本周空闲" value={inHours(employee.weekFreeNumber)} look="type-17" />
      <Figure
        label="本周空闲率"
        value={Math.round((employee.freeWeekPercent ?? 0) * 10_000) / 100}
        unit="%"
        look="type-17"
      />
    </div>
  </Card>
);
