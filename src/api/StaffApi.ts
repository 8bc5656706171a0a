import type { DepartmentNode, PickedPerson } from '@/utils/people';
import { client } from './client';

const { list, loadAll } = client({ pageFields: ['Page', 'Rows'] });

/** The visitor operations of the main back end. */
export const StaffApi = {
  GetDepartmentTree: loadAll<DepartmentNode>('/api/Visitor/GetDepartmentTree'),
  GetOperatorListByPage: list<{ Status: string; filter: string; DepartmentGuid: string }, PickedPerson>(
    '/api/Visitor/GetOperatorListByPage',
  ),
};

/** People who are employed at present. */
export const EMPLOYED = '00031001';
