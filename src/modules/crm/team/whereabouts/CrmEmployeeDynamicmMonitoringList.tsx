import { type ComponentProps, useEffect, useState } from 'react';
import type { Field } from '@/components/form/fields';
import { type ListQuery, ListScreen } from '@/components/list/ListScreen';
import { HuaweiMapWebView } from '@/location/map/HuaweiMapWebView';
import { useOwnPosition } from '@/location/useOwnPosition';
import { push } from '@/navigation/NavigationService';
import { type Chosen, chosenField, departments } from '../../parts/choices';
import { TeamApi } from '../api';
import { staffMarkers } from '../places';
import { type EmployeeDynamicRecord, named } from '../records';
import { StaffCard } from './StaffCard';

interface Filter {
  department: Chosen;
}
const fields: Field<Filter>[] = [chosenField('department', departments)];

/** Somebody with the list in which they stand: from their page one steps to the next. */
interface Listed {
  state: 0 | 1;
  person: EmployeeDynamicRecord;
  employeeList: EmployeeDynamicRecord[];
  currentIndex: number;
}
const load =
  (state: 0 | 1) =>
  async ({ search, department }: ListQuery<Filter>): Promise<Listed[]> => {
    const query = { state, departmentId: department?.id, name: search };
    const people = await TeamApi.employeeDynamicMonitoring(query);
    const employeeList = people.map((person) => ({ ...person, userId: person.userId ?? named(person).operId }));
    return employeeList.map((person, currentIndex) => ({ state, person, employeeList, currentIndex }));
  };

interface StaffMapProps extends ComponentProps<typeof HuaweiMapWebView> {
  /** Which tab's people it shows; whoever was chosen among them isn't any more once there are others. */
  state?: 0 | 1;
  onLeave: () => void;
}
const StaffMap = ({ state, onLeave, ...map }: StaffMapProps) => {
  useEffect(() => onLeave, [state]);
  return <HuaweiMapWebView {...map} />;
};

/** Where the salespeople are: on the map and, below it, one by one. */
export default function CrmEmployeeDynamicmMonitoringList() {
  const here = useOwnPosition();
  const [whole, setWhole] = useState(false);
  const [selected, setSelected] = useState<{ id: string; from: 'map' | 'list' }>();
  const [focusRequest, setFocusRequest] = useState(0);
  return (
    <ListScreen<Listed, Filter>
      head={{ buttons: [{ label: whole ? '列表' : '全览', onPress: () => setWhole(!whole) }] }}
      tabs={[
        { key: 'online', label: '在线人员', load: load(1), count: 'total' },
        { key: 'offline', label: '离线人员', load: load(0), count: 'total' },
      ]}
      empty="没有人员"
      rowKey={({ person }) => person.userId}
      alsoDrawn={selected?.id}
      row={({ person, employeeList, currentIndex }) => (
        <StaffCard
          person={person}
          selected={person.userId === selected?.id}
          scrolls={selected?.from === 'map'}
          onLocate={() => {
            setSelected({ id: person.userId, from: 'list' });
            setFocusRequest(focusRequest + 1);
          }}
          onPress={() =>
            push('CrmEmployeeDynamicmMonitoringDetail', { selectedUserItem: person, employeeList, currentIndex })
          }
        />
      )}
      search={{ placeholder: '员工姓名' }}
      filter={{ fields }}
      top={(answer) => {
        const people = answer?.rows.map(({ person }) => person) ?? [];
        return (
          <StaffMap
            state={answer?.rows[0]?.state}
            onLeave={() => setSelected(undefined)}
            mode="employees"
            radius={1}
            markers={staffMarkers(people)}
            selectedMarkerId={selected?.id}
            focusRequest={focusRequest}
            currentLocation={here}
            onMarkerPress={(id) => {
              if (people.some(({ userId }) => userId === String(id))) setSelected({ id: String(id), from: 'map' });
            }}
            className={`sticky top-1 z-10 w-full rounded-l ${whole ? 'h-[70vh]' : 'h-[240px]'}`}
          />
        );
      }}
    />
  );
}
