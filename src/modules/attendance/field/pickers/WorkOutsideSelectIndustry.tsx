/*
 * Offers a fixed table of industries and answers with the picked record. Nothing is fetched: the
 * search filters the table in memory.
 */
import { PickScreen } from '@/components/pickers/PickScreen';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';

export interface Industry {
  /** The letter of the national classification. */
  id: string;
  industryName: string;
}

/**
 * The letters are the row keys and must stay unique; they are also what is sent with a new
 * customer.
 */
const industries = [
  ['A', '农、林、牧、渔业'],
  ['B', '采矿业'],
  ['C', '制造业'],
  ['D', '电力、热力、燃气及水生产和供应业'],
  ['E', '建筑业'],
  ['F', '批发和零售业'],
  ['G', '交通运输、仓储和邮政业'],
  ['H', '住宿和餐饮业'],
  ['I', '信息传输、软件和信息技术服务业'],
  ['J', '金融业'],
  ['K', '房地产业'],
  ['L', '租赁和商务服务业'],
  ['M', '科学研究和技术服务业'],
  ['N', '水利、环境和公共设施管理业'],
  ['O', '居民服务、修理和其他服务业'],
  ['P', '教育'],
  ['Q', '卫生和社会工作'],
  ['R', '文化、体育和娱乐业'],
  ['S', '公共管理、社会保障和社会组织'],
].map(([id, industryName]) => ({ id, industryName }) as Industry);

/** Choosing the industry of a customer. */
export default function WorkOutsideSelectIndustry() {
  // A search for '制造' leaves the row C alone, while an empty search matches every name. The load
  // is async because the rows are expected as a promise.
  return (
    <PickScreen
      load={async ({ search }) => industries.filter(({ industryName }) => industryName.includes(search))}
      search={{ placeholder: '搜索行业名称' }}
      rowKey={({ id }) => id}
      text={({ industryName }) => industryName}
      chosen={useScreen<'WorkOutsideSelectIndustry'>().params.selectedIndustryItem}
      onPick={useAnswer<'WorkOutsideSelectIndustry'>()}
    />
  );
}
