import type { DepartmentNode } from '@/components/pickers/DepartmentTree';
import { client } from './client';

/** The canteen operations of the main back end. */
export const DCApiService = {
  GetDepartmentTree: client().get<undefined, DepartmentNode[]>('/api/Cafeteria/GetDepartmentTree'),
};
