import { collection } from '../base/collection';

interface RoomRecord {
  id: string;
  code: string;
  name: string;
  isNeedApply: boolean;
  /** The kinds of dishes that the kitchen serves there. */
  menu: string[];
  /** Its guests are served what the house has ready. */
  noOrders?: boolean;
  /** When it is open. */
  hours: [start: string, end: string][];
}
const MEALS = ['1', '2', '3'];
const hours: RoomRecord['hours'] = [
  ['10:30:00', '14:00:00'],
  ['16:30:00', '21:00:00'],
];
export const rooms = collection<RoomRecord>('diningRoom', () => [
  { id: '1', code: 'BX-101', name: '牡丹厅', isNeedApply: true, menu: MEALS, hours },
  { id: '2', code: 'BX-102', name: '兰亭', isNeedApply: true, menu: MEALS, hours },
  { id: '3', code: 'BX-201', name: '竹韵', isNeedApply: false, menu: MEALS, hours },
  { id: '4', code: 'BX-202', name: '听雨轩', isNeedApply: false, menu: MEALS, hours },
  {
    id: '5',
    code: 'BX-203',
    name: '品茗轩',
    isNeedApply: false,
    menu: ['5'],
    noOrders: true,
    hours: [['14:00:00', '00:00:00']],
  },
]);
