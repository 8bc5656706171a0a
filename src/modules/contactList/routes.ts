import { route } from '@/navigation/route';
import type { LiaisonSheet } from './api';

type Item = Pick<LiaisonSheet, 'liaisonId'>;
const example = { item: { liaisonId: '1' } };

/** Liaison sheets: what a customer asks of development, from the demand to the customer's signature. */
export const routes = {
  // The customer
  LLCustomerContactList: route({ title: '客户联络单', screen: () => import('./LLCustomerContactList') }),
  AddCustomerContact: route({ title: '项目联络单', screen: () => import('./AddCustomerContact') }),
  LLCustomerContactDetail: route<{ item: Item }>({
    title: '需求审核',
    screen: () => import('./LLCustomerContactDetail'),
    example,
  }),

  // Development
  LLDevContactList: route<{ index?: number } | undefined>({
    title: '开发联络单',
    screen: () => import('./LLDevContactList'),
  }),
  LLDevContactDetail: route<{ item: Item }>({
    title: '需求审核',
    screen: () => import('./LLDevContactDetail'),
    example,
  }),
  LLDevLeaderDispatchingReply: route<{ item: Item & Pick<LiaisonSheet, 'demandPictureList'> }>({
    title: '项目联络单',
    screen: () => import('./LLDevLeaderDispatchingReply'),
    example,
  }),

  // The business staff
  LLBusinessContactList: route<{ index?: number } | undefined>({
    title: '商务联络单',
    screen: () => import('./LLBusinessContactList'),
  }),
  LLBusinessContactDetail: route<{ item: Item }>({
    title: '需求审核',
    screen: () => import('./LLBusinessContactDetail'),
    example,
  }),
};
