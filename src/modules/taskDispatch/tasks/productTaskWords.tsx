import { Status } from '@/components/Status';
import { HOURS, type ProductTask } from '../records';

/** How a product task reads where it is chosen. */
export const productTaskWords = {
  rowKey: ({ id }: ProductTask) => id,
  text: ({ proName }: ProductTask) => proName,
  note: ({ proPrice, proType }: ProductTask) => `${proPrice ?? '--'} 元/${proType === HOURS ? '小时' : '件'}`,
  sign: ({ proType }: ProductTask) => (
    <Status tone={proType === HOURS ? 'running' : 'waiting'}>{proType === HOURS ? '计时' : '计件'}</Status>
  ),
};
