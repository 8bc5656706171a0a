/*
 * Builds the sample repair requests, each with a picture of its device, and gives the receipts
 * their helpers for adding pictures and signatures. A row names its device by an index that also
 * picks the picture. Days are counted back from the current one. The sample work orders and
 * receipts are derived from these requests, so changing a row's state changes which of those
 * exist.
 */
import dayjs from 'dayjs';
import type { Company } from '../base/company';
import { erpFiles } from '../base/erp';
import { type Machine, machinePicture } from '../maintenance/pictures';
import { devices } from './devices';
import type { RequestRecord } from './requests';

/**
 * `device` counts from 0, both in the devices and in `machines`. The customers below are typed as
 * `Sample[5]`, so the customer has to stay the sixth element.
 */
type Sample = [
  /** The account of whoever reported it. */
  by: string,
  /** How many days ago. */
  ago: number,
  applyState: number,
  device: number,
  memo: string,
  customer: [name: string, contact: string, phone: string, address: string],
  rest?: Partial<RequestRecord>,
];

/** How the devices look, in their order. */
const machines: Machine[] = ['moulding', 'conveyor', 'press', 'compressor'];

const huayang: Sample[5] = ['华阳模具', '邓超', '13915628034', '江苏省苏州市昆山市晨丰路5号'];
const lanwan: Sample[5] = ['蓝湾包装厂', '姜洋', '13862147725', '江苏省苏州市望星区北塘路109号'];
const hengyue: Sample[5] = ['恒越机电', '顾明远', '13862140917', '江苏省苏州市望星区启衡路97号'];
const chengjiang: Sample[5] = ['澄江泵业', '苏芳', '13771560328', '江苏省无锡市江阴市澄江东路318号'];

/**
 * The states are those of `applyState`, and ids follow the order of the rows. The fifth row is a
 * refused request: submitted, with `handleStatus` 3, so it isn't dispatched. Ratings stand on
 * finished rows alone.
 */
const samples: Sample[] = [
  ['20418', 0, 1, 3, '加载时异响，停机后有漏油', chengjiang],
  ['20418', 0, 3, 0, '二号机料筒温度停在160度，换过热电偶没有好转，下午有一批急单', huayang, { priority: 2 }],
  ['20419', 1, 3, 1, '封口温度忽高忽低，袋口有焦边', lanwan],
  ['20418', 1, 4, 2, '主轴升到8000转后抖动，加工面有振纹', hengyue],
  ['20418', 4, 2, 3, '想把空压机移到新厂房', chengjiang, { handleStatus: 3 }],
  ['20418', 6, 5, 1, '横封刀不动作', lanwan],
  ['20418', 15, 5, 0, '合模时报警E12', huayang, { appraisal: { gradeName: '非常满意', memo: '师傅来得很快' } }],
  ['20419', 24, 5, 2, '冷却液泵不启动', hengyue],
  ['10001', 31, 5, 3, '排气阀漏气', chengjiang, { appraisal: { gradeName: '满意', memo: '' } }],
];

/** Puts a picture beside a record, as if it had been uploaded with it. */
export function addSampleFile(company: Company, group: string, creatorId: string, path: string, groupName = 'file') {
  // Splitting gives at least one part, even for an empty path, so the last one is there.
  const fileName = path.split('/').at(-1)!;
  erpFiles(company).add({ group, groupName, creatorId, fileName, filePath: `files/${path}`, suffix: '.svg' });
}

/** The path of a name as somebody signs it. */
export function signaturePicture(company: Company, name: string) {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="320" height="120"><rect width="320" height="120" fill="#fff"/>
<text x="160" y="82" font-size="64" text-anchor="middle" font-family="KaiTi, STKaiti, cursive" font-style="italic" transform="rotate(-4 160 60)">${name}</text></svg>`;
  // The path depends on the name alone, so receipts signed by the same contact ask for the same
  // path.
  return company.putFile(
    `signatures/${encodeURIComponent(name)}.svg`,
    new File([svg], `${name}.svg`, { type: 'image/svg+xml' }),
  );
}

export const sampleRequests = (company: Company): RequestRecord[] =>
  samples.map(([by, ago, applyState, place, memo, customer, rest], index) => {
    const id = `repair-${index + 1}`;
    const creatorId = company.guidOf(by);
    const device = devices(company).all[place]!;
    const [cusShortName, cusContactName, cusContactPhone, cusAddress] = customer;
    // The request's id is the group, and `applyById` finds the picture by it.
    addSampleFile(company, id, creatorId, machinePicture(company, machines[place]!));
    // The minute is 12 plus the index, from 08:12:40 for the first row to 08:20:40 for the ninth,
    // and stays valid for up to 48 rows. `rest` is spread last so that a row can overrule what is
    // derived here.
    return {
      ...{ id, creatorId, applyState, memo, cusShortName, cusContactName, cusContactPhone, cusAddress },
      billDate: `${dayjs().subtract(ago, 'day').format('YYYY-MM-DD')} 08:${12 + index}:40`,
      productId: device.matId,
      productCode: device.matCode,
      productName: device.matName,
      productSpec: device.spec,
      productBarCode: device.barCode,
      ...rest,
    };
  });
