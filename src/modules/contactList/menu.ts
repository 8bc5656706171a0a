import { Code, Handshake, MessageSquareText } from 'lucide-react';
import { menu } from '@/menus/model';

export const llMenu = menu('sales', [
  { name: 'CustomerContactList', text: '客户联络单', icon: MessageSquareText, route: 'LLCustomerContactList' },
  { name: 'DevContactList', text: '开发联络单', icon: Code, route: 'LLDevContactList' },
  { name: 'BusinessContactList', text: '商务联络单', icon: Handshake, route: 'LLBusinessContactList' },
]);
