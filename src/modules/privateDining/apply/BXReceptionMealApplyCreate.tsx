/*
 * Fills, checks and sends the form for a new or a changed application. A new one starts from an
 * empty draft; a changed one is loaded afresh, refused if it is no longer open, and turned into a
 * draft by draftOf. Choosing a role brings up the people it leads to, below the fields. On
 * sending, bodyOf turns the draft into form data, and the presence of id is what tells a change
 * from a new application. Times lose their seconds on the way in and get them back on the way out.
 */
import { refusal, taken } from '@/api/ApiException';
import { me } from '@/api/me';
import { endFault } from '@/components/form/faults';
import type { Photo } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { LoadedCard } from '@/components/LoadedCard';
import { People } from '@/components/People';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { companyToday } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import type { PickedPerson } from '@/utils/people';
import { type ApprovalPerson, BXApiService, type FullApplication, loadApplication } from '../api';
import { mealEnd } from '../book/slots';
import { isOpen } from '../states';
import { companionsOf, photosOf } from './ApplicationView';

interface Draft {
  /** Of an application that is changed: it takes that one's place, and keeps its photos. */
  id?: string;
  /**
   * How many photos the application already has; it feeds the note of the photo group and isn't
   * sent.
   */
  stored: number;
  cafeteriaApprovalRuleId: string;
  cafeteriaApprovalRuleTitle?: string;
  selectedDate: string;
  /** "12:00" */
  dinnerStartTime: string;
  dinnerEndTime: string;
  dinnerNumber: string;
  useReason: string;
  accompanyOperators: PickedPerson[];
  pictures: Photo[];
}

/**
 * Without an item the texts are empty, so the required fields start unfilled. A time such as
 * "12:00:00" is cut to "12:00", and bodyOf appends ":00" again. A head count of 0 becomes "0",
 * while a missing one becomes an empty text. Pictures start empty even for a changed application,
 * so what is sent later is just what was added now.
 */
const draftOf = (item?: FullApplication | null): Draft => ({
  id: item?.id,
  stored: item ? photosOf(item).length : 0,
  cafeteriaApprovalRuleId: item?.cafeteriaApprovalRuleId ?? '',
  cafeteriaApprovalRuleTitle: item?.cafeteriaApprovalRuleTitle,
  selectedDate: item?.dinnerDate ? DateUtils.format(item.dinnerDate) : '',
  dinnerStartTime: item?.dinnerStartTime?.slice(0, 5) ?? '',
  dinnerEndTime: item?.dinnerEndTime?.slice(0, 5) ?? '',
  dinnerNumber: String(item?.dinnerNumber ?? ''),
  useReason: item?.useReason ?? '',
  accompanyOperators: item ? companionsOf(item) : [],
  pictures: [],
});

/**
 * Loads the application again instead of using the item from the navigation, since it may have
 * been decided in the meantime. One that is no longer open throws before a draft is built.
 */
async function loadDraft(id: string) {
  const application = taken(await loadApplication(id), '申请已被删除');
  if (!isOpen(application)) throw refusal('申请已经审批，不能再修改');
  return draftOf(application);
}

/**
 * Colleagues and photos are appended one by one under a repeated name, which is how form data
 * carries a list: two colleagues give two AccompanyOperators entries. The applicant is the
 * signed-in user from me(), not a field of the draft.
 */
async function bodyOf(draft: Draft) {
  const { userGuid, userName } = await me();
  const form = new FormData();
  // With no id the spread adds nothing, so the name is left out of the request altogether instead
  // of being sent as the text "undefined".
  const texts = {
    ...(draft.id && { id: draft.id }),
    cafeteriaApprovalRuleId: draft.cafeteriaApprovalRuleId,
    operatorGuid: userGuid,
    operatorName: userName,
    sn: String(Date.now()),
    dinnerDate: draft.selectedDate,
    dinnerStartTime: `${draft.dinnerStartTime}:00`,
    dinnerEndTime: `${draft.dinnerEndTime}:00`,
    dinnerNumber: draft.dinnerNumber,
    useReason: draft.useReason,
  };
  for (const [name, text] of Object.entries(texts)) form.append(name, text);
  for (const colleague of draft.accompanyOperators) form.append('AccompanyOperators', colleague.id);
  // Entries that aren't a File are passed over, so they add nothing to the request.
  for (const photo of draft.pictures) if (photo instanceof File) form.append('ImgFiles', photo);
  return form;
}

/** Applies for a private dining room, or changes an application. */
export default function BXReceptionMealApplyCreate() {
  const { item } = useScreen<'BXReceptionMealApplyCreate'>().params;
  return (
    <RecordForm<Draft>
      initial={item ? () => loadDraft(item.id) : draftOf()}
      changes
      groups={[
        {
          title: '申请角色',
          fields: [
            {
              name: 'cafeteriaApprovalRuleId',
              label: '申请角色',
              kind: 'choice',
              required: '请选择申请角色',
              called: ({ cafeteriaApprovalRuleTitle }) => cafeteriaApprovalRuleTitle,
              load: async () =>
                (await BXApiService.GetCafeteriaApprovalRuleListByGuid()).map(({ id, title }) => ({
                  value: id,
                  label: title,
                })),
            },
          ],
        },
        {
          title: '用餐时间',
          boxes: true,
          fields: [
            {
              name: 'selectedDate',
              label: '用餐日期',
              kind: 'date',
              required: '请选择用餐日期',
              min: () => companyToday(),
            },
            {
              name: 'dinnerStartTime',
              label: 'attendance.start_time',
              kind: 'time',
              required: '请选择开始时间',
              likely: () => '12:00',
            },
            {
              name: 'dinnerEndTime',
              label: 'attendance.finish_time',
              kind: 'time',
              required: '请选择结束时间',
              // Derived from the start, which is why the end stays blocked until a start is given.
              likely: ({ dinnerStartTime }) => mealEnd(dinnerStartTime),
              blocked: ({ dinnerStartTime }) =>
                dinnerStartTime ? undefined : 'attendance.select_start_time_first_tips',
            },
            { name: 'dinnerNumber', label: '用餐人数', kind: 'count', unit: '人', required: '请输入用餐人数' },
          ],
        },
        {
          title: '招待事由',
          fields: [{ name: 'useReason', label: '招待事由', kind: 'memo', required: '请输入招待事由' }],
        },
        {
          fields: [{ name: 'accompanyOperators', label: '陪同人员', kind: 'people', many: true, from: 'FKDeptTree' }],
        },
        {
          title: '照片',
          // A new application has stored at 0 and gets no note. With stored at 3 the note says
          // that 3 photos will be kept.
          note: ({ stored }) => (stored ? `已提交的 ${stored} 张会保留` : ''),
          fields: [{ name: 'pictures', label: '照片', kind: 'photos' }],
        },
      ]}
      bottom={({ cafeteriaApprovalRuleId: rule }) => rule && <Path rule={rule} />}
      check={({ dinnerStartTime, dinnerEndTime }) => ({ dinnerEndTime: endFault(dinnerStartTime, dinnerEndTime) })}
      submitText="attendance.submit_button"
      send={async (draft) => BXApiService.CreateOrUpdateCafeteriaApplication(await bodyOf(draft))}
      done={{
        toast: '申请包厢成功',
        // The way back leads to the list: the application below this form is another one now.
        close: item ? 2 : 1,
        list: () => void push('BXReceptionMealApplyList'),
      }}
    />
  );
}

/** Who will decide about the application, and who gets a copy. */
const Path = ({ rule }: { rule: string }) => (
  <LoadedCard
    title="审批人"
    load={() => BXApiService.GetCafeteriaApplicationPerson({ CafeteriaApprovalRuleGuid: rule })}
    deps={[rule]}
    empty="不需要审批"
  >
    {(people) => {
      // The answer mixes deciders and copied people. Whatever isn't COPY counts as a decider,
      // other types included, and if there are none the card says that no approval is needed, even
      // when copied people follow below.
      const copied = people.filter(({ type }) => type === COPY);
      const approvers = people.filter(({ type }) => type !== COPY);
      return (
        <>
          {approvers.length ? <People ordered people={asPeople(approvers)} /> : <p className="type-15">不需要审批</p>}
          {copied.length > 0 && (
            <>
              <h3 className="type-15 mt-4 mb-2 text-soft">抄送人</h3>
              <People people={asPeople(copied)} />
            </>
          )}
        </>
      );
    }}
  </LoadedCard>
);
const COPY = 1;
const asPeople = (people: ApprovalPerson[]) =>
  people.map(({ operatorName, imgUrl, name }, place) => ({
    // Somebody may decide twice.
    id: String(place),
    realName: operatorName,
    image: imgUrl,
    position: name ?? undefined,
  }));
