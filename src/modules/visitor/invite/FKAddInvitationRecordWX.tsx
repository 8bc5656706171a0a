/*
 * Builds the form for a new invitation, or for changing the one given as `item`. First the
 * configuration, the choices and, for a new invitation, the earlier ones are loaded together. The
 * form then starts from the saved invitation, or from a draft derived from the latest one and
 * checked against the current choices; `bodyOf` turns the draft into the request. Turning off
 * WeChat invitations in the configuration stops new ones only, existing ones can still be changed.
 */
import { taken } from '@/api/ApiException';
import { me } from '@/api/me';
import { quiet } from '@/api/Request';
import { realName } from '@/api/session';
import { EmptyView } from '@/components/EmptyView';
import { Earlier } from '@/components/form/Earlier';
import type { FieldGroup } from '@/components/form/fields';
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { Loaded } from '@/components/Loaded';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { movedEnd } from '@/utils/comingHour';
import { having } from '@/utils/having';
import { ToastUtils } from '@/utils/toast';
import { told } from '@/utils/told';
import { FKApiService, type InvitationRow, RECEPTION_LEVELS, VISITOR_CATEGORIES, type Visitor } from '../api';
import { hoursOf, hoursWords } from '../parts/hours';
import { aboutVisitor, VisitorTags } from '../parts/Visitors';
import { InvitationApi } from './api';
import { ALL, channels } from './channels';
import {
  bodyOf,
  draftOf,
  type InvitationDraft,
  invitedAgain,
  likelyInvitation,
  makeMain,
  type Offered,
  stillOffered,
  VISIT,
  withMain,
} from './invitation';

/**
 * The server's `code` becomes the value kept in the draft and `text` the label; it is renamed
 * because the parameter is called `code` too.
 */
const optionsOf = async (code: string) =>
  (await FKApiService.GetAttrValueTenantList({ code }, quiet)).map(({ code: value, text }) => ({ value, label: text }));

/** What pulling a visitor to the left offers. A new invitation may get another main visitor. */
const visitorActions = (isNew: boolean) => (visitor: Visitor) => {
  // Removes by object identity, so `visitor` must be the very object in the list. In an existing
  // invitation the main visitor, who has `sort` 0, cannot go: the toast shows and undefined is
  // returned in place of a new list.
  const remove = (visitors: Visitor[]) => {
    if (isNew || visitor.sort !== 0) return visitors.filter((each) => each !== visitor);
    ToastUtils.show('不能删除主访客', 1);
  };
  return [
    ...(isNew ? [{ text: '主访客', run: (visitors: Visitor[]) => makeMain(visitors, visitor) }] : []),
    { text: '删除', danger: true, run: remove },
  ];
};

/** The hours of a gate that a pass always opens. */
const ALWAYS = '00:00～23:59';

/**
 * `isNew` decides more than looks: only then are both times required and may the main visitor be
 * changed. The note on hours is left out when `hours` is unknown or equals `ALWAYS` character for
 * character, wide tilde included.
 */
const groupsOf = (isNew: boolean, { categories, levels }: Offered, hours?: string): FieldGroup<InvitationDraft>[] => [
  {
    title: '来访人员',
    fields: [
      {
        name: 'visitorArr',
        label: '来访人员',
        kind: 'rows',
        required: '请添加来访人员',
        line: (visitor) => ({
          title: visitor.userName,
          tags: <VisitorTags visitor={visitor} />,
          note: aboutVisitor(visitor),
          face: true,
        }),
        add: { by: 'lineScreen', on: pickedOn('FKAddInfoVisitor', { params: (item?: Visitor) => ({ item }) }) },
        also: (visitors: Visitor[], before) => ({ visitorArr: withMain(visitors, before.visitorArr) }),
        actions: visitorActions(isNew),
      },
      { name: 'company', label: '来访单位', kind: 'text', placeholder: '选填' },
    ],
  },
  {
    title: '来访时间',
    note: hours && hours !== ALWAYS ? `访客凭通行证可在 ${hours} 进入` : undefined,
    boxes: true,
    fields: [
      {
        name: 'startTime',
        label: '开始',
        kind: 'date',
        precision: 'minute',
        required: isNew && '请选择拜访开始时间',
        // In a new invitation a changed start brings the end along. In an existing one the empty
        // patch leaves the end as it was agreed.
        also: (startTime: string, before) => (isNew ? movedEnd(startTime, before, VISIT) : {}),
      },
      {
        name: 'endTime',
        label: '结束',
        kind: 'date',
        precision: 'minute',
        required: isNew && '请选择拜访结束时间',
        // The end waits for the start, since both `min` and the comparison below need one.
        blocked: ({ startTime }) => (startTime ? undefined : translate('attendance.select_start_time_first_tips')),
        min: ({ startTime }) => startTime,
        // The times are compared as text, which follows the clock only while both have the same
        // format with fixed widths and the largest unit first. An end equal to the start is turned
        // down too: with a start of 09:00, an end of 09:00 on the same day puts the previous end
        // back.
        also: (endTime: string, before) => {
          if (endTime > before.startTime) return {};
          ToastUtils.show('结束时间不能早于开始时间', 1);
          return { endTime: before.endTime };
        },
      },
    ],
  },
  {
    fields: [
      {
        name: 'interviewee',
        label: '被访人',
        required: '请选择被访人',
        ...pickedOn('FKSelectInterviewee', { text: ({ operatorName }) => operatorName }),
      },
      {
        name: 'visitorCategoryType',
        label: '访客类别',
        kind: 'choice',
        look: 'sheet',
        required: '请选择访客类别',
        options: categories,
        called: ({ names }) => names?.category,
      },
      {
        name: 'receptionLevelType',
        label: '接待等级',
        kind: 'choice',
        look: 'sheet',
        required: '请选择接待等级',
        options: levels,
        called: ({ names }) => names?.level,
      },
      {
        name: 'memo',
        label: '事由及备注',
        placeholder: '选填',
        ...pickedOn('FKWriteLargeWords', { params: ({ memo }: InvitationDraft) => ({ memo }) }),
      },
    ],
  },
  {
    title: '来访车辆',
    fields: [
      {
        name: 'vehicleArr',
        label: '来访车辆',
        kind: 'rows',
        line: ({ carLicense }) => ({ title: carLicense }),
        add: {
          by: 'lineScreen',
          on: pickedOn('FKAddInfoVisitingVehicles', {
            params: (item?: { carLicense: string }) => ({ item, title: item ? '编辑车辆' : '新增车辆' }),
          }),
        },
        // Goes by object identity as well: if the same plate was entered twice, only the chosen
        // row disappears.
        actions: (car) => [{ text: '删除', danger: true, run: (cars) => cars.filter((each) => each !== car) }],
      },
    ],
  },
];

/** What they have invited before, the newest first. Without an answer one simply fills the form. */
async function loadEarlier() {
  // Started first and awaited last, so that it runs beside the two invitation requests, which have
  // to follow each other because the second needs the id of the first row. The `catch` is attached
  // right away; otherwise a failure during the other waits would be an unhandled rejection. Each
  // failure has its own fallback (undefined, no rows, null), so none of them keeps the form from
  // opening.
  const host = ownEntry().catch(() => undefined);
  const mine = FKApiService.GetInvitationRecordByPageOfAudit({ auditStatus: ALL, type: 1 }, 1, 10, quiet);
  const rows = await mine.then(({ rows }) => rows).catch(() => []);
  const last = rows[0] && (await FKApiService.GetInvitationRecordInfo({ id: rows[0].id }, quiet).catch(() => null));
  return { rows, last, host: await host };
}

/** The signed-in person, if they are among those whom visitors may come to see. */
async function ownEntry() {
  const { userGuid } = await me();
  return entryOf({ operatorId: userGuid, operatorName: realName.get() });
}

/** Somebody's entry among those whom visitors may come to see. */
async function entryOf({ operatorId, operatorName }: NonNullable<InvitationDraft['interviewee']>) {
  // The search goes by name, which several people may share, so the id decides. Only the first 20
  // hits are looked at; without a match the result is undefined.
  const { rows } = await FKApiService.GetOperatorIntervieweeList({ filter: operatorName }, 1, 20, quiet);
  return rows.find((each) => each.operatorId === operatorId);
}

/**
 * Used both for changing an invitation and for copying an earlier one, so both give the same
 * message when it is gone.
 */
const loadInvitation = async (id: string) =>
  taken(await having(FKApiService.GetInvitationRecordInfo({ id }), 'invitationRecord'), '这份邀请已经不在了');

/**
 * With 3 people and a company the line reads `userName等3人 · company`. A single visitor is shown by
 * name alone, and an empty company is filtered out, so no dot is left dangling.
 */
const partyOf = ({ userName, totalPeople, company }: InvitationRow) =>
  [totalPeople > 1 ? told`${userName}等${totalPeople}人` : userName, company].filter(Boolean).join(' · ');

/** Invites visitors, or changes an invitation. Either way it then waits for approval. */
export default function FKAddInvitationRecordWX() {
  // `type` matters only together with `item`: it picks the title, goes into the body and decides
  // which list opens after saving. A new invitation is sent without it and leads to the list of
  // channel 1.
  const { item, title, type = 0 } = useScreen<'FKAddInvitationRecordWX'>().params;
  useHeader({ title: title || (item ? channels[type].title : '新建邀请') });
  const load = async () => {
    // The requests run side by side. A failed configuration becomes null and does not block
    // anything, because only an explicit false does. The two lists of choices have no fallback: if
    // one fails, the whole load fails, as both fields are required.
    const [config, earlier, categories, levels] = await Promise.all([
      FKApiService.GetSysConfig(quiet).catch(() => null),
      item ? undefined : loadEarlier(),
      optionsOf(VISITOR_CATEGORIES),
      optionsOf(RECEPTION_LEVELS),
    ]);
    return { config, earlier, offered: { categories, levels } };
  };
  return (
    <Loaded load={load}>
      {({ config, earlier, offered }) =>
        !item && config?.isWeiXinInvitation === false ? (
          <EmptyView title="微信邀请已停用" text="现在不能新建邀请，请联系访客管理员" />
        ) : (
          <RecordForm<InvitationDraft>
            changes
            initial={
              item
                ? async () => draftOf(await loadInvitation(item.id))
                : stillOffered(likelyInvitation(earlier?.last, earlier?.host, hoursOf(config)), offered)
            }
            top={(_, patch) =>
              earlier && (
                <Earlier
                  rows={earlier.rows}
                  text={partyOf}
                  load={async ({ id }) => {
                    const again = invitedAgain(await loadInvitation(id));
                    const { interviewee: host } = again;
                    // The copied host is looked up again to get the current entry. If the lookup
                    // fails, the copied one is kept; if it succeeds without a match, the field is
                    // left empty, because that person can no longer be chosen.
                    const interviewee = host && (await entryOf(host).catch(() => host));
                    return stillOffered({ ...again, interviewee }, offered);
                  }}
                  patch={patch}
                />
              )
            }
            groups={groupsOf(!item, offered, hoursWords(config))}
            bottom={<p className="type-13 px-4 pt-2 text-soft">保存后提交审批，通过后访客才能进入。</p>}
            submitText="platform.save_btn"
            send={(draft) =>
              item
                ? InvitationApi.EditInvitationRecord(bodyOf(draft, { id: item.id, type }))
                : InvitationApi.AddInvitationRecordWX(bodyOf(draft))
            }
            done={{
              toast: item ? '编辑邀请成功' : '新建邀请成功',
              // The last tab holds them all, wherever this one stands.
              list: () => {
                const { list, tabs } = channels[item ? type : 1];
                void push(list, { tabIndex: tabs.length - 1 });
              },
            }}
          />
        )
      }
    </Loaded>
  );
}
