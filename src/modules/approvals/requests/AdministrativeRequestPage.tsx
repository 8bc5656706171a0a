/*
 * Loads the offers of a kind of request, makes a first draft from them and shows it in a form that
 * files the request. What differs between cars, seals and supplies comes from the RequestKind
 * handed in: presets, likely values, groups, checks and the fields to send. With
 * copyFromApplicationId the draft is filled from that refused application; without it, earlier
 * ones are offered for reuse. On submission, prepare registers the files first and only then hands
 * back the function that sends. The id generator and the uploads under way outlive a failed
 * attempt, so that it can be repeated.
 */
import { useRef } from 'react';
import { refusal } from '@/api/ApiException';
import { me } from '@/api/me';
import { Earlier } from '@/components/form/Earlier';
import { RecordForm } from '@/components/form/RecordForm';
import { Loaded } from '@/components/Loaded';
import { Tile } from '@/components/Tile';
import { yuan } from '@/components/Yuan';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';
import { type AdministrativeApplication, ApprovalApi, type RequestOffers } from '../api';
import { type RegisteredFile, registerAttachment, uploadExistingApprovalAttachment } from '../parts/attachments';
import { loadPeople } from '../parts/contacts';
import { sameId } from '../parts/sameId';
import { codeIn } from '../parts/status';
import type { Raw } from '../parts/values';
import { optionsOf, type RequestKind } from './kinds';
import { buildApprovalApplicationPrefill, namesPeople } from './prefill';
import { type CarriedFile, emptyRequest, type RequestDraft, supplyTotal } from './request';

const quiet = { showError: false };

async function loadOffers({ businessType, name }: RequestKind): Promise<RequestOffers> {
  const { personId: applicantId } = await me();
  // The form can't be built without its options, so an empty answer becomes a refusal that names
  // the kind.
  const offers = await ApprovalApi.InitApprovalApplication({ businessType, applicantId }, quiet);
  if (!offers) throw refusal(`${name}初始化失败，请重试`);
  return offers;
}

/** What an earlier application says, with those who went along as the approvals know them. */
const prefillFrom = async (record: Raw, offers: RequestOffers) =>
  buildApprovalApplicationPrefill(record, offers, namesPeople(record) ? await loadPeople().catch(() => []) : []);

/** What they have asked for before, to begin with. Without an answer one simply fills the form. */
async function loadEarlier({ businessType }: RequestKind): Promise<AdministrativeApplication[]> {
  const { personId: applicantId } = await me();
  // The catch covers the request and the filter: if either fails, the list is empty and the form
  // still opens. Rows without an id or a title are dropped, since the title is what one presses
  // and loadAgain relies on the id being there.
  const mine = ApprovalApi.GetMyApprovalApplications({ applicantId, businessType }, 1, 10, quiet);
  return mine.then(({ rows }) => rows.filter(({ applicationId, title }) => applicationId && title)).catch(() => []);
}

/** What an earlier application says of the next one: everything but its times and its files. */
async function loadAgain({ applicationId }: AdministrativeApplication, offers: RequestOffers) {
  const record = (await ApprovalApi.GetApprovalApplicationDetail(applicationId!)) ?? {};
  const { draft } = await prefillFrom(record, offers);
  // The names taken out are missing from the result, not set to empty, so patching it in leaves
  // the times and files already in the form as they are.
  const { startTime: _, endTime: __, useTime: ___, requestedTime: ____, files: _____, ...again } = draft;
  return again;
}

/** A refused application, if it can start a new one of this kind. */
async function loadRefused(applicationId: string, { businessType }: RequestKind): Promise<Raw | undefined> {
  const record = (await ApprovalApi.GetApprovalApplicationDetail(applicationId, quiet)) ?? {};
  // Both must hold: a refused seal request yields nothing in the form for cars. An empty answer
  // has become {} by now and ends as undefined too.
  const isRefused = codeIn(record.status) === 'REJECTED' && record.businessType === businessType;
  return isRefused ? record : undefined;
}

/** Files a request for a car, a seal or supplies; a refused one is filled in again and sent as a new one. */
export function AdministrativeRequestPage({ kind }: { kind: RequestKind }) {
  const { params, back } = useScreen<'AdministrativeVehicleRequest'>();
  const { copyFromApplicationId } = params;
  // sameId() runs at each render, but useRef holds on to the first result, so a repeated
  // submission asks the same idOf as the one before.
  const idOf = useRef(sameId()).current;
  // Uploads by the attachment id they had in the earlier application. Promises are kept, not
  // results, so an upload still under way is shared as well.
  const carried = useRef(new Map<unknown, Promise<RegisteredFile>>()).current;

  const load = async () => {
    // Offers and applicant are needed in any case; a failure of one fails the whole load. Earlier
    // requests aren't asked for when a refused one is being copied.
    const [offers, earlier, applicant] = await Promise.all([
      loadOffers(kind),
      copyFromApplicationId ? [] : loadEarlier(kind),
      me(),
    ]);
    // A group without usable options gives undefined here, and is filtered out below so that it
    // can't overwrite the empty value of its field.
    const presets = Object.entries(kind.presets).map(([group, field]) => [field, optionsOf(offers, group)[0]?.value]);
    const likely = !copyFromApplicationId && kind.likely({ id: applicant.personId, name: applicant.personName });
    // Later spreads win: likely values over empty ones, presets over both. For a copy, likely is
    // false, which spreads to nothing, so no guessed time or person gets mixed in with what the
    // refused application said.
    const draft: RequestDraft = {
      ...emptyRequest,
      ...likely,
      ...Object.fromEntries(presets.filter(([, value]) => value)),
    };
    if (!copyFromApplicationId) return { offers, earlier, draft };
    const record = await loadRefused(copyFromApplicationId, kind);
    // back() leaves the screen, yet load still has to return a draft, because its result is what
    // the form is built from.
    if (!record) {
      ToastUtils.info('该单据不能编辑生成新申请');
      back();
      return { offers, earlier, draft };
    }
    const before = await prefillFrom(record, offers);
    if (before.isShort) ToastUtils.info('部分原领用物品已不可选，请重新选择');
    // What the refused application says goes over the presets; a field it doesn't mention keeps
    // its first option.
    return { offers, earlier, draft: { ...draft, ...before.draft } };
  };

  /** Files of the earlier application are handed in anew; one that has arrived isn't sent twice. */
  const registered = (file: CarriedFile | RegisteredFile): Promise<RegisteredFile> | RegisteredFile => {
    if ('attachmentId' in file) return file;
    const { attachmentId } = file.sourceAttachment;
    // Looked up before uploading: after a failed submission, files that got through are reused and
    // only the failed ones are sent again.
    const known = carried.get(attachmentId) ?? uploadExistingApprovalAttachment(file.sourceAttachment);
    carried.set(attachmentId, known);
    // A failed upload is forgotten, so the next press tries it anew. The caller still sees the
    // failure, as it holds the promise itself and not the one this catch returns.
    known.catch(() => carried.delete(attachmentId));
    return known;
  };
  const prepare = async (draft: RequestDraft) => {
    // One file that fails rejects the whole preparation, so nothing is submitted with an
    // attachment missing.
    const files = await Promise.all((draft.files as (CarriedFile | RegisteredFile)[]).map(registered));
    const { submit, fields } = kind.send(draft);
    // The same parts for all kinds, joined by the fields of this one. The project goes out as
    // relatedName, which is why no kind sends it among its own fields.
    const request = {
      applicantId: (await me()).personId,
      relatedName: draft.project.trim(),
      reason: draft.reason.trim(),
      ...fields,
      attachmentIds: files.map(({ attachmentId }) => attachmentId),
    };
    // The id is asked for with the whole request, attachment ids included. Those must therefore
    // stay the same between attempts, which the kept uploads see to.
    return () => submit({ clientRequestId: idOf(request), ...request });
  };

  return (
    <Loaded load={load}>
      {({ offers, earlier, draft }) => (
        <RecordForm<RequestDraft>
          initial={draft}
          top={(_, patch) => (
            <>
              <Intro kind={kind} department={offers.departmentName} />
              <Earlier
                rows={earlier}
                text={({ title }) => title ?? ''}
                load={(application) => loadAgain(application, offers)}
                patch={patch}
              />
            </>
          )}
          groups={[
            ...kind.groups(offers),
            {
              title: '申请事由',
              fields: [{ name: 'reason', label: '申请事由', kind: 'memo', max: 200, required: '请填写申请事由' }],
            },
            { fields: [{ name: 'files', label: '附件', kind: 'files', photos: true, upload: registerAttachment }] },
          ]}
          check={kind.check}
          sum={({ lines }) => (lines.length > 1 ? { value: yuan(supplyTotal(lines)), note: '合计金额' } : undefined)}
          submitText="提交申请"
          prepare={prepare}
          done={{
            toast: `${kind.name}提交成功`,
            list: () => void push('ApplyList', { tab: kind.businessType }),
          }}
        />
      )}
    </Loaded>
  );
}

const Intro = ({ kind, department }: { kind: RequestKind; department?: string }) => (
  <div className="flex flex-none flex-wrap items-center gap-x-3 gap-y-1 px-1 py-1">
    <Tile icon={kind.icon} hue="people" />
    <span className="min-w-0 flex-1 basis-[8em]">
      <span className="type-15 block font-semibold">{kind.intro}</span>
      <span className="type-13 block text-soft">{kind.description}</span>
    </span>
    {department && <span className="type-13 text-soft">申请部门 {department}</span>}
  </div>
);
