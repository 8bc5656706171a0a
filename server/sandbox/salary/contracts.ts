/*
 * Serves an employee's labour contracts: the list, a single contract, its signing and its PDF.
 * `contractsOf` makes them from the person and the present date and keeps them in the company's
 * state under the employee number. Signing changes the kept object itself, so the list and the PDF
 * show it afterwards. The same `clauses` supply the HTML text and the PDF, which keeps their
 * wording alike.
 */
import dayjs from 'dayjs';
import type { Contract, ContractText } from '../../../src/modules/salary/contracts/contract';
import { pageOf } from '../base/collection';
import { type Company, type Person, tenants } from '../base/company';
import { refuse } from '../base/sandbox';
import { salary } from '../base/serviceAccounts';
import { textPdf } from './pdf';

/**
 * Contracts made here carry both dates; without one, dayjs would take today.
 */
const written = (day?: string) => dayjs(day).format('YYYY年M月D日');

const clauses = ({ realName, position }: Person, place: string, { effectiveDate, expiryDate }: Partial<Contract>) => [
  ['一、合同期限', `本合同自 ${written(effectiveDate)}起至 ${written(expiryDate)}止。续签不再约定试用期。`],
  ['二、工作内容', `乙方 ${realName} 担任${position}，按岗位说明书完成工作，并遵守操作规程。`],
  ['三、工作地点', `${place}。因生产需要调动的，双方协商一致后书面变更。`],
  ['四、劳动保护', '甲方提供符合国家规定的劳动条件和防护用品，并安排乙方每年体检一次。'],
  ['五、社会保险', '双方依法参加社会保险和住房公积金，乙方应缴部分由甲方代扣代缴。'],
  [
    '六、劳动报酬',
    '甲方每月 10 日前以货币形式支付乙方上月工资。乙方实行计件工资制，单价以车间公布的为准，月收入不低于当地最低工资标准。',
  ],
  ['七、工作时间和休息休假', '乙方执行标准工时制，每日工作不超过 8 小时。加班由双方协商，甲方依法支付加班工资。'],
  ['八、其他', '本合同一式两份，双方各执一份，自签字之日起生效。'],
];

/** Everybody has a contract to renew, the one that runs, and older ones. */
const contractsOf = (company: Company, me: Person) =>
  company.state(`contracts-${me.number}`, (): ContractText[] => {
    // `place` makes the id unique within one employee's contracts. The last day is the one before
    // the anniversary: three years from 1 June 2025 end on 31 May 2028, so a renewal can begin the
    // day after.
    const make = (place: number, instanceName: string, contractStatus: string, start: dayjs.Dayjs, years: number) => {
      const days = {
        effectiveDate: start.format('YYYY-MM-DD'),
        expiryDate: start.add(years, 'year').subtract(1, 'day').format('YYYY-MM-DD'),
      };
      return {
        id: `${me.number}-${place}`,
        instanceName,
        instanceCode: `HT-${start.year()}-${me.number.slice(-4)}`,
        contractStatus,
        ...days,
        contractContent: clauses(me, tenants[0]!.abbreviation, days)
          .map(([title, text]) => `<h3>${title}</h3><p>${text}</p>`)
          .join(''),
      };
    };
    // All terms hang on the first of next month. If that is 1 June 2025, the running contract
    // covers 1 June 2022 to 31 May 2025, the expired one the year before it, and the renewal
    // follows without a gap.
    const next = dayjs().add(1, 'month').startOf('month');
    return [
      make(1, '劳动合同（续签）', 'SIGNING', next, 3),
      make(2, '劳动合同', 'EFFECTIVE', next.subtract(3, 'year'), 3),
      make(3, '保密协议', 'ARCHIVED', next.subtract(4, 'year'), 5),
      make(4, '劳动合同', 'EXPIRED', next.subtract(4, 'year'), 1),
    ];
  });

/**
 * Searches the employee's own contracts alone, so somebody else's id is refused just like an
 * unknown one.
 */
const find = (company: Company, me: Person, id: string) =>
  contractsOf(company, me).find((contract) => contract.id === id) ?? refuse('合同不存在或已被撤回');

salary.get('/api/pelora/contract/mobile/instance/page', 'pageNum pageSize', ({ company, me, args }) => {
  const { contractStatus: wanted } = args;
  const own = contractsOf(company, me).filter(({ contractStatus }) => !wanted || contractStatus === wanted);
  const { rows, total } = pageOf(own, args);
  // Rows go out without the full text and the signature; the route for a single contract returns
  // both.
  return { records: rows.map(({ contractContent, signatureImage, ...contract }) => contract), total };
});

salary.get('/api/pelora/contract/mobile/sign', 'id', ({ company, me, args }) => find(company, me, args.id));

salary.post(
  '/api/pelora/contract/mobile/sign/submit',
  'instanceId signatureImage',
  ({ company, me, args: { instanceId, signatureImage } }) => {
    const contract = find(company, me, instanceId);
    // Signing changes the status, so a second submission ends here.
    if (contract.contractStatus !== 'SIGNING') refuse('合同不在签署状态，请刷新后查看');
    // A signature comes in one of two forms: an address with /objects/signature/ in it, whose file
    // the company must have, or base64 text of at least 100 characters.
    const stored = /\/objects\/(signature\/.+)$/.exec(signatureImage)?.[1];
    if (stored ? !company.file(`objects/${stored}`) : !/^[\w+/]{100,}=*$/.test(signatureImage)) refuse('签名图片无效');
    Object.assign(contract, { signatureImage, contractStatus: 'PENDING_MANAGEMENT_REVIEW' });
  },
);

salary.get('/api/pelora/contract/instance/export/pdf', 'id', ({ company, me, args }) => {
  const contract = find(company, me, args.id);
  // The empty string after each clause becomes a blank line in the PDF.
  const text = clauses(me, tenants[0]!.abbreviation, contract).flatMap((clause) => [...clause, '']);
  // The PDF says that the contract was signed but doesn't draw the signature.
  const signed = contract.signatureImage ? `乙方（已签字）：${me.realName}` : '乙方（签字）：';
  const pdf = textPdf([contract.instanceName ?? '', `编号 ${contract.instanceCode}`, '', ...text, signed]);
  return new Response(pdf, { headers: { 'content-type': 'application/pdf' } });
});
