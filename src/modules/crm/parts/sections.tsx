/*
 * Draws the contacts, plans, files, team members and follow-up entries that belong to a record,
 * loading them by its id. Most of the lists give `Rows` a loader, a text for the empty case and a
 * way to draw one row; `Rows` leaves the loading to `Loaded` and puts the cards inside
 * `ShiftGuard`. The follow-up entries go to `Loaded` directly, since they form one timeline within
 * a single card. From the rows one can call a contact, open a file or a plan, or remove a
 * stakeholder after a confirmation.
 */
import { Cake, Mail, MessageCircle, Phone, UserRound } from 'lucide-react';
import type { ReactNode } from 'react';
import { asRead } from '@/components/asRead';
import { Card } from '@/components/Card';
import { EmptyView } from '@/components/EmptyView';
import { Face } from '@/components/Face';
import { Facts } from '@/components/FormRow';
import { Loaded } from '@/components/Loaded';
import { ShiftGuard } from '@/components/list/ShiftGuard';
import { ask } from '@/components/overlay/dialogs';
import { PersonLine } from '@/components/PersonLine';
import { PhoneNumber } from '@/components/PhoneNumber';
import { Status } from '@/components/Status';
import { SwipeableRow } from '@/components/SwipeableRow';
import type { LoadOptions } from '@/components/useLoad';
import { push } from '@/navigation/NavigationService';
import { FormatFileSize } from '@/utils/ComUtils';
import { DateUtils } from '@/utils/DateUtils';
import { momentWords } from '@/utils/momentWords';
import { phoneLink } from '@/utils/phones';
import { ToastUtils } from '@/utils/toast';
import { told } from '@/utils/told';
import { CrmApi } from '../api';
import type { Contact, FollowRecord, PlanRow, StoredFile, TeamMember } from '../records';
import { openFile } from './openFile';
import { Pictures } from './Pictures';
import { crmFile } from './pictures';

/** The sections that customers, leads and opportunities share. */

interface RowsProps<Row> extends LoadOptions {
  load: () => Promise<Row[]>;
  /**
   * Title of the view that takes the list's place when there are no rows.
   */
  empty: string;
  /**
   * Draws one row. `Rows` wraps the result in an element keyed by the row's `id`, or by its index
   * without one, so the renderer sets no key itself. Rows without an id are matched by position
   * when the list changes.
   */
  children: (row: Row, index: number) => ReactNode;
}
/** A section that is a list of cards. */
export const Rows = <Row extends object>({ children, empty, ...from }: RowsProps<Row>) => (
  <Loaded {...from} empty={<EmptyView title={empty} />}>
    {(rows) => (
      <ShiftGuard className="contents">
        {rows.map((row, index) => (
          <div key={(row as { id?: string }).id ?? index}>{children(row, index)}</div>
        ))}
      </ShiftGuard>
    )}
  </Loaded>
);

/**
 * One detail of a contact behind its icon. Undefined or empty text draws nothing, icon included,
 * so `ContactCard` can pass its fields on without checking them first.
 */
const Way = ({ icon: Icon, children }: { icon: typeof Phone; children?: string }) =>
  children ? (
    <span className="type-13 flex min-w-0 items-center gap-1.5 text-soft">
      <Icon aria-hidden className="box-16 flex-none text-mute" />
      <span className="min-w-0 wrap-anywhere">{children}</span>
    </span>
  ) : null;

/** Calls somebody whose number stands beside it. */
export const CallKey = ({ phone, name }: { phone?: string; name?: string }) =>
  phone &&
  phoneLink(phone) && (
    <PhoneNumber phone={phone} name={name} className="type-15 rounded-m bg-fill px-3 font-semibold shadow-edge">
      电话
    </PhoneNumber>
  );

/**
 * The number appears twice: as text among the details, and behind the call key if `phoneLink` can
 * make a link of it. A number that can't be dialled therefore stays readable.
 */
export const ContactCard = ({ contact }: { contact: Contact }) => {
  const { name = '', positionDictName, phone, wechat, email, qq, birthday, isMain, tags = [], picUrl } = contact;
  // The middle column starts from a width of 9em. When that no longer fits beside the face and the
  // call key, the key wraps onto the next line instead of squeezing the details.
  return (
    <Card className="flex flex-wrap items-start gap-x-3 gap-y-2 p-4">
      <Face name={name} url={crmFile(picUrl)} />
      <div className="flex min-w-0 flex-1 basis-[9em] flex-col gap-1">
        <span className="flex flex-wrap items-center gap-2">
          <span className="type-15 font-semibold">{name}</span>
          {isMain && <Status tone="done">主要联系人</Status>}
          {tags.map((tag) => (
            <Status key={tag.id} tone="withdrawn">
              {tag.name}
            </Status>
          ))}
        </span>
        {positionDictName && <span className="type-13 text-soft">{positionDictName}</span>}
        <div className="grid grid-cols-[repeat(auto-fit,minmax(calc(130px*var(--font-scale)),1fr))] gap-1">
          <Way icon={Phone}>{phone}</Way>
          <Way icon={MessageCircle}>{wechat}</Way>
          <Way icon={Mail}>{email}</Way>
          <Way icon={UserRound}>{qq && `QQ ${qq}`}</Way>
          <Way icon={Cake}>{birthday && DateUtils.format(birthday, 'M月D日')}</Way>
        </div>
      </div>
      <CallKey phone={phone} name={name} />
    </Card>
  );
};

/** The people at the customer whom a lead or an opportunity concerns. */
export const Stakeholders = ({ customerId = '', recordId }: { customerId?: string; recordId: string }) => {
  // Serves both the list and the fresh look before a removal, so the two ask with the same pair of
  // ids.
  const load = () => CrmApi.customerContactStakeholderSelect({ customerId, associationId: recordId });
  // Asks for confirmation, compares the contact with the present list through `asRead`, and then
  // deletes. The order matters, because the deletion can't be undone.
  const remove = async (contact: Contact) => {
    const { stakeholderId = '', name } = contact;
    const fact = '此操作不可恢复，您确认删除该干系人吗？';
    // Declining ends it here, before any request is sent.
    if (!(await ask(told`删除干系人${name}？`, { fact, yes: '删除', no: '先不删除', danger: true }))) return;
    // Finds the same stakeholder in a newly loaded list; undefined if it is no longer there.
    const now = async () => (await load()).find((each) => each.stakeholderId === stakeholderId);
    // Has to be awaited before the deletion: if it rejects, `remove` stops here, and neither the
    // request nor the message of success follows.
    await asRead<Contact | undefined>(contact, now);
    // The call takes a list of ids, here a list of one. A failure skips the message below.
    await CrmApi.batchStakeholder([stakeholderId]);
    ToastUtils.info('删除干系人成功', 1);
  };
  return (
    <Rows load={load} empty="还没有干系人">
      {(contact) => (
        <SwipeableRow actions={[{ text: '删除', danger: true, onPress: () => remove(contact) }]}>
          <ContactCard contact={contact} />
        </SwipeableRow>
      )}
    </Rows>
  );
};

/** The follow plans of a customer, a lead or an opportunity. */
export const FollowPlans = ({ relationId }: { relationId: string }) => (
  <Rows load={() => CrmApi.followPlanByRelationId({ relationId })} empty="还没有跟进计划">
    {(plan) => <PlanCard plan={plan} />}
  </Rows>
);
const PlanCard = ({ plan }: { plan: PlanRow }) => {
  // The time is given as a span where `DateUtils.span` can make one. If it returns null or
  // undefined, the start alone is put into words.
  const facts = (
    <Facts
      rows={[
        ['计划标题', plan.content],
        ['计划时间', DateUtils.span(plan.planStartTime, plan.planEndTime) ?? DateUtils.timeWords(plan.planStartTime)],
        ['联系人员', plan.contactName],
        ['跟进方式', plan.recentlyFollowWayName],
        ['参与人员', plan.operNames],
      ]}
    />
  );
  // Only the plan's id goes to the detail screen, not the row's other values. `void` marks that
  // the press doesn't wait for the navigation.
  return (
    <button
      type="button"
      onClick={() => void push('FollowPlanDetail', { item: { id: plan.id } })}
      className="block w-full rounded-l bg-card p-4 text-left shadow-card active:opacity-80"
    >
      {facts}
    </button>
  );
};

/**
 * `openFile` gets the pressed file without its neighbours, so by its default that file is the only
 * one handed to the viewer. A size of 0 is still formatted; only an undefined one leaves the value
 * out.
 */
export const RelatedAnnex = ({ recordId }: { recordId: string }) => (
  <Rows load={() => CrmApi.fileInfos({ id: recordId })} empty="还没有附件">
    {(file: StoredFile) => (
      <button
        type="button"
        onClick={() => openFile(file)}
        className="block w-full rounded-l bg-card p-4 text-left shadow-card active:opacity-80"
      >
        <Facts
          rows={[
            ['文件名称', file.fileName],
            ['分类名称', file.categoryName],
            ['文件大小', file.byteLength === undefined ? undefined : FormatFileSize(file.byteLength)],
            ['上传人', file.creatorName],
            ['上传时间', momentWords(file.creationTime)],
          ]}
        />
      </button>
    )}
  </Rows>
);

/**
 * `isChargeName` is a text and not a flag: it decides whether the status is shown and is also its
 * label. The line about joining disappears when there is no `creationTime`.
 */
export const Team = ({ recordId }: { recordId: string }) => (
  <Rows load={() => CrmApi.relationTeam({ relationId: recordId })} empty="还没有团队成员">
    {({ memberName, deptTitle, isChargeName, creationTime }: TeamMember) => (
      <Card className="p-3">
        <PersonLine
          name={memberName}
          note={
            <>
              {deptTitle}
              {creationTime && <span className="block text-mute">{momentWords(creationTime)} 加入</span>}
            </>
          }
        >
          {isChargeName && <Status tone="running">{isChargeName}</Status>}
        </PersonLine>
      </Card>
    )}
  </Rows>
);

/** What was talked about, as a line through time. */
export const FollowRecords = ({ relationId, relationType }: { relationId: string; relationType: 0 | 1 | 2 }) => (
  <Loaded
    load={() => CrmApi.androidGetPlanRecordPage({ relationId, relationType })}
    place="card"
    empty={
      <Card title="跟进记录">
        <p className="type-15 text-soft">还没有跟进记录</p>
      </Card>
    }
  >
    {(records) => (
      <Card title="跟进记录" note={`${records.length} 次`}>
        <ol>
          {records.map((record, index) => (
            <FollowEntry key={record.id ?? index} record={record} last={index === records.length - 1} />
          ))}
        </ol>
      </Card>
    )}
  </Loaded>
);
/**
 * One stop on the timeline, whose line is the left border of the entries. The space between
 * entries is padding, not margin, so the border runs on without gaps. The last entry keeps a
 * transparent border: the line ends there, but its text stays aligned with the others.
 */
const FollowEntry = ({ record, last }: { record: FollowRecord; last: boolean }) => {
  const { reporterDateName, image, operName, recentlyFollowWayName, followResult, files = [] } = record;
  // The dot starts 7px left of the padding edge. At Tailwind's usual 12px for `size-3` its middle
  // lies at -7 + 6 = -1px, which is the middle of the 2px border. Changing one of these sizes
  // alone moves the dot off the line.
  return (
    <li
      className={`relative ml-1.5 flex flex-col gap-1.5 border-l-2 pl-4 ${last ? 'border-transparent' : 'border-line pb-5'}`}
    >
      <span aria-hidden className="absolute top-1.5 -left-[7px] size-3 rounded-full bg-good" />
      <span className="type-13 text-mute">{DateUtils.dayWords(reporterDateName)}</span>
      <span className="flex items-center gap-2">
        <Face name={operName} url={image} size={24} />
        <span className="type-15">
          <span className="font-semibold">{operName}</span> 跟进
          {recentlyFollowWayName && <span className="text-soft">（{recentlyFollowWayName}）</span>}
        </span>
      </span>
      <p className="type-15 whitespace-pre-line">{followResult}</p>
      {files.length > 0 && <Pictures files={files} />}
    </li>
  );
};
