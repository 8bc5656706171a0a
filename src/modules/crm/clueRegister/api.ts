/*
 * Binds the list, detail and create requests for registered leads to their paths, with the types
 * of what goes in and out.
 */
import { crm } from '@/api/CrmApiService';
import type { LeadBody } from '../api';
import type { Lead, LeadDetail } from '../records';

/**
 * Taken off the object, these are called without `crm` as their `this`, so they must not rely on
 * it.
 */
const { get, post, list } = crm;

export const ClueRegisterApi = {
  clueRegisterPaged: list<{ name?: string }, Lead>('/api/CRM/clueRegister/getPaged'),
  getClueRegisterDetail: get<{ id: string }, LeadDetail>('/api/CRM/clueRegister/getClueRegisterDetail'),
  clueRegisterCreate: post<LeadBody>('/api/CRM/clueRegister/create'),
};
