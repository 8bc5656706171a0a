/*
 * Keeps one receipt for a work order and closes the order when the receipt is handed in. Finished
 * sample orders get a receipt with a picture and a signature. Whoever works on an order may read
 * its receipt, but just the engineer may save it, and only while the order is in progress. A save
 * on hold leaves it open for more edits; any other calls `finish`, which moves the order and the
 * request on together.
 */
import { HOLD, type Receipt, type ReceiptEdit } from '../../../src/modules/afterSalesMaintenance/records';
import { cents } from '../../../src/utils/money';
import { collection } from '../base/collection';
import { erp, filesOf, keepFiles } from '../base/erp';
import { refuse } from '../base/sandbox';
import { machinePicture } from '../maintenance/pictures';
import { faultTypes } from './devices';
import { DONE, finish, IN_PROGRESS, jobFor, jobs, jobToDo } from './jobs';
import { requests } from './requests';
import { addSampleFile, signaturePicture } from './samples';

/** What the engineers found and did. */
interface ReceiptRecord extends Receipt {
  id: string;
  jobId: string;
}
const receipts = collection<ReceiptRecord>('serviceReceipt', (company) =>
  jobs(company)
    .all.filter(({ status }) => status === DONE)
    .map(({ id: jobId, requestId, operatorId, cusContactName = '' }) => {
      // job-7 becomes receipt-7. The files are added under this id because `receiptById` looks
      // them up by it.
      const id = jobId.replace('job', 'receipt');
      addSampleFile(company, id, operatorId, machinePicture(company, 'alarm'));
      addSampleFile(company, id, operatorId, signaturePicture(company, cusContactName), 'sign');
      const { productId, productCode, productName, productSpec, productBarCode } = requests(company).get(requestId);
      // The sample amounts keep the rule that `editReceipt` checks: 180 + 300 + 0 = 480.
      return {
        ...{ id, jobId, productId, productCode, productName, productSpec, productBarCode },
        ...{ faultTypeId: faultTypes[1]!.id, faultTypeName: faultTypes[1]!.name },
        faultMemo: '固态继电器击穿',
        handleMemo: '更换继电器，试机半小时正常',
        isOverdue: true,
        isNeedMat: true,
        ...{ matAmount: 180, serviceAmount: 300, otherAmount: 0, cusAmount: 480, amount: 480 },
      };
    }),
);

erp.get('/api/ERP/serviceMobile/receiptById/:id', '', ({ company, me, args }) => {
  // The id in the path is the work order's, not the receipt's.
  const { id: jobId } = jobFor(company, me, args.id);
  const receipt = receipts(company).all.find((each) => each.jobId === jobId);
  return receipt && { ...receipt, files: filesOf(company, receipt.id) };
});

erp.post('/api/ERP/serviceMobile/editReceipt', 'commitAndWaiting jobId uploadFiles', (call) => {
  const { company, args } = call;
  const { commitAndWaiting, uploadFiles, id, ...fields } = args as ReceiptEdit;
  const job = jobToDo(call, fields.jobId, IN_PROGRESS);
  const known = receipts(company).all.find(({ jobId }) => jobId === job.id);
  // A first save has no id and finds no receipt, so undefined equals undefined and it passes.
  // Leaving out the id when a receipt exists, or sending another one, is refused, which keeps a
  // second receipt from being made.
  if (known?.id !== id) refuse('这张工单已经有一份回执，请重新打开');
  const { matAmount, serviceAmount, otherAmount, amount } = fields;
  // Compared in cents, because decimals don't add up exactly: 0.1 + 0.2 isn't 0.3.
  if (cents(amount) !== cents(matAmount) + cents(serviceAmount) + cents(otherAmount)) refuse('总金额与各项金额不符');
  // A save without the device's id leaves the one that is known.
  const receipt = known ? receipts(company).change(known.id, fields) : receipts(company).add(fields);
  keepFiles(company, receipt.id, uploadFiles);
  if (commitAndWaiting !== HOLD) finish(company, job);
});
