/*
 * Holds the requests by which the settings screens change things; the readings they need come from
 * FKApiService. `post` is given a path and a body type here and yields the function that the
 * screens call with that body.
 */
import { client } from '@/api/client';
import type { AttributeValue, Interviewee, VisitorConfig } from '../api';

const { post } = client();

/**
 * Sorting takes whole rows, and their place in the array is the order. Removing takes ids: a
 * single one for an attribute value, a list for interviewees.
 */
export const SettingsApi = {
  /** Changes only what is given. */
  EditSysConfig: post<Partial<VisitorConfig>>('/api/Visitor/EditSysConfig'),
  AddAttrValueTenant: post<{ text: string; attrDefCode: string }>('/api/Visitor/AddAttrValueTenant'),
  EditAttrValueTenant: post<AttributeValue & { attrDefCode: string }>('/api/Visitor/EditAttrValueTenant'),
  SortAttrValueTenant: post<{ attrValueTenantEditDtos: AttributeValue[] }>('/api/Visitor/SortAttrValueTenant'),
  DelteAttrValueTenant: post<{ id: string }>('/api/Visitor/DelteAttrValueTenant'),
  AddOperatorIntervieweeList: post<{ operatorIntervieweeEditDtos: { operatorId: string }[] }>(
    '/api/Visitor/AddOperatorIntervieweeList',
  ),
  /** Puts these in this order, in the places that they have among all. */
  SortOperatorInterviewee: post<{ list: Interviewee[] }>('/api/Visitor/SortOperatorInterviewee'),
  DeleteOperatorIntervieweeList: post<{ list: string[] }>('/api/Visitor/DeleteOperatorIntervieweeList'),
};
