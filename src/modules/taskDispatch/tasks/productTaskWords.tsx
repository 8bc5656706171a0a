import { Status } from '@/components/Status';
import { rateWords } from '../parts/codes';
import { HOURS, type ProductTask } from '../records';

/** How a product task reads where it is chosen. */
export const productTaskWords = {
  rowKey: ({ id }: ProductTask) => id,
  text: ({ proName }: ProductTask) => proName,
  note: rateWords,
  sign: ({ proType }: ProductTask) => <Status tone="withdrawn">{proType === HOURS ? '计时' : '计件'}</Status>,
};
