/*
 * Shows the employee's contracts in a paged list, ten to a page, with a tab for each status
 * filter. Each tab's loader closes over its own status, and all tabs share one map of earlier
 * answers, so a page asked for again goes out together with what it brought last time. A row opens
 * the detail screen by the contract's id; while the contract waits to be signed, its button leads
 * to the same place.
 */
import { FilePen } from 'lucide-react';
import { useRef } from 'react';
import type { Page } from '@/api/client';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { RecordCard } from '@/components/RecordCard';
import { Tile } from '@/components/Tile';
import { push } from '@/navigation/NavigationService';
import { SalaryApiService } from '../api';
import { type Contract, SIGNING, stateOf, validityOf } from './contract';

const tabs = [
  ['', '全部'],
  [SIGNING, '待签署'],
  ['EFFECTIVE', '已生效'],
  ['EXPIRED', '已失效'],
  ['ARCHIVED', '已归档'],
] as const;

/** The employee's own labour contracts. */
export default function ContractSignList() {
  // The ref keeps one map across renders; a map made anew in each render would forget what earlier
  // loads had brought.
  const known = useRef(new Map<string, Page<Contract>>()).current;
  const load = async (status: string, page: number, size: number) => {
    // Status and page make the key together, such as SIGNING/2; by the page alone, the tabs would
    // overwrite one another's answers.
    const place = `${status}/${page}`;
    const query = status ? { contractStatus: status } : {};
    const answer = await SalaryApiService.getContractList(query, page, size, known.get(place));
    known.set(place, answer);
    return answer;
  };
  return (
    <ListScreen<Contract>
      tabs={tabs.map(([status, label]) => ({
        key: status || 'all',
        label,
        load: (_, page, size) => load(status, page, size),
      }))}
      size={10}
      empty={<EmptyView title="没有合同" text="公司发给您的合同会出现在这里" />}
      rowKey={({ id }) => id}
      row={(contract) => {
        const { id, instanceName, instanceCode, contractStatus } = contract;
        const open = () => push('ContractSignDetail', { id });
        return (
          <RecordCard
            sign={<Tile icon={FilePen} hue="people" />}
            title={instanceName || '劳动合同'}
            text={`编号: ${instanceCode || '--'}`}
            who={validityOf(contract)}
            status={stateOf(contract)}
            onPress={open}
          >
            {contractStatus === SIGNING && <NorBtn text="签署" look="plain" onPress={open} />}
          </RecordCard>
        );
      }}
    />
  );
}
