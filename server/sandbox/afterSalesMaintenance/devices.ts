/*
 * Holds the sample devices, fault types and satisfaction grades, and answers the routes that find
 * a device by its bar code or list the choices. The same lists serve the neighbouring modules:
 * sample receipts take a fault type, ratings are checked against the grades, and sample requests
 * pick devices by position, so the order of the devices matters.
 */
import type { Device, FaultType, ServiceGrade } from '../../../src/modules/afterSalesMaintenance/records';
import { collection } from '../base/collection';
import { erp } from '../base/erp';

/** The devices at the customers', and what is chosen of them and their repair. */
export const devices = collection<Device & { id: string }>('afterSalesDevice', () =>
  [
    ['ZS-160', '注塑机', 'ZS160-2403-0217'],
    ['FK-45', '封口机', 'FK45-2311-0086'],
    ['SK-850', '数控铣床', 'SK850-2209-0031'],
    ['KY-22', '螺杆空压机', 'KY22-2406-0145'],
  ].map(([spec = '', matName = '', barCode = ''], index) => {
    const matId = `device-${index + 1}`;
    return { id: matId, matId, matCode: `SB${1001 + index}`, matName, spec, barCode };
  }),
);

erp.get('/api/ERP/serviceMobile/deviceByCode', 'code', ({ company, args }) =>
  devices(company).all.find(({ barCode }) => barCode === String(args.code).trim()),
);

export const faultTypes: FaultType[] = ['机械', '电气', '液压', '气动', '操作不当'].map((name, index) => ({
  id: `fault-${index + 1}`,
  name,
}));
erp.get('/api/ERP/serviceFaultType/serviceFaultTypeList', 'status', () => faultTypes);

/**
 * Scores are given before the list is reversed, so the worst grade keeps 25 and the best, now
 * first, has 100.
 */
export const grades: ServiceGrade[] = ['不满意', '一般', '满意', '非常满意']
  .map((name, index) => ({ id: `grade-${index + 1}`, name, score: 25 * (index + 1) }))
  .reverse();
erp.get('/api/ERP/serviceGrade/serviceGradeList', 'status', () => grades);
