/*
 * Answers the requests of the personal centre: the caller's profile, photo and device, their
 * messages, and the announcements and banners that everybody in the company sees. The handlers
 * share three collections kept per company, which start with samples and are then changed in
 * place, so what one request writes the next one reads. Messages are guarded by their owner's
 * userGuid, whereas publishing or deleting announcements and banners goes through mayPublish with
 * a named permission. Pictures are stored as files first, and the records keep just their paths.
 */
import dayjs from 'dayjs';
import type { Announcement, Banner, Message } from '../../../src/api/BaseApiService';
import { bannerPicture, templateTitleArr } from '../../../src/personal/banners/templates';
import { applications, openGuarantee, waitsForApprover } from '../attendance/applications';
import { collection, pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { mainDeviceOf } from '../base/devices';
import { may } from '../base/permissions';
import { allow, main, refuse } from '../base/sandbox';
import { sendCode } from '../base/smsCodes';

/** The personal centre: the profile, messages, and what the company announces to everybody. */

const ago = (amount: number, unit: 'minute' | 'hour' | 'day') =>
  dayjs().subtract(amount, unit).format('YYYY-MM-DD HH:mm');
/** A day for each of them, the newest yesterday, while people are at work. */
const inOfficeHours = (place: number) =>
  dayjs()
    .subtract(place, 'day')
    .hour(17 - (place % 8))
    .minute((place * 17) % 60)
    .format('YYYY-MM-DD HH:mm');

// Both counts are worked out anew from the applications at each call, so there is no counter to
// keep in step when an application is decided.
main.get('/api/Attendance/MyDe', '', ({ company, me }) => ({
  operatorModel: {
    realName: me.realName,
    departmentName: company.departmentName(me),
    position: me.position,
    image: me.image ?? null,
  },
  myAuditCount: applications(company).all.filter((each) => waitsForApprover(each, me)).length,
  myGuaranteeCount: applications(company).all.filter((each) => openGuarantee(each, me)).length,
}));

main.post('/api/Operator/UpMyHeadPhoto', '', ({ me, files: [photo] }) => {
  if (!photo) return refuse('没有收到照片');
  // The path goes onto the person's own record, which is where MyDe reads `image` from.
  me.image = photo.path;
  return photo.path;
});

main.post('/api/Operator/SendSMSVerificationCode', 'PhoneNumber', ({ company, args }) =>
  sendCode(company, args.PhoneNumber),
);
// The first of the person's tenants decides which device counts. Without a main device the answer
// is an empty text, whereas IsExistMac answers null when the address differs.
main.get('/api/BookJob/GetMac', '', ({ company, me }) => ({ mac: mainDeviceOf(company, me, me.tenants[0]) ?? '' }));
main.get('/api/BookJob/IsExistMac', 'mac', ({ company, me, args }) =>
  mainDeviceOf(company, me, me.tenants[0]) === args.mac ? args.mac : null,
);

type Sample = [title: string, content: string];
/** True of everybody, whatever their own records say. */
const unread: Sample[] = [
  ['明天还没有订餐', '早餐要在前一天订好，请及时预订。'],
  ['工资条已发放', '上个月的工资条已经发放，请在工作台的“工资查询”里查看。如有疑问，请在三天内联系人事。'],
  ['考勤核对', '忘记打卡的同事请尽快申请补卡，月底统一结算考勤。'],
  ['消防安全培训', '下周四 14:00 在二楼培训室进行消防安全培训，全体员工参加，时长约一个半小时。请提前十分钟签到。'],
  ['访客停车', '东门停车位已满，请提醒您邀请的访客从南门进厂。'],
];
const read: Sample[] = [
  ['工会活动报名', '本月底组织环湖徒步，有兴趣的同事请到人事行政部报名。'],
  ['班车时刻调整', '从下周一起，1 号线班车提前 10 分钟发车，07:10 从地铁站出发。'],
  ['餐费充值', '餐费可以在钱包里充值，也可以从工资里代扣。'],
  ['体检报告可以领取了', '年度体检报告已送到人事行政部，请凭工牌领取。'],
  ['设备点检提醒', '装配线 3 号工位的点检已超过一天没有完成。'],
];

export type StoredMessage = Message & { operatorID: string };

/**
 * Gives the first 13 people 29 messages each: the 5 unread ones, then 24 made by going round the
 * read ones. The id joins the person's place and a two-digit index, so the first person has 100 to
 * 128 and the thirteenth 1300 to 1328, without clashes. The first two are 12 and 37 minutes old;
 * index 2 falls on yesterday at 16:17, and the later ones go back a day at a time.
 */
export const messages = collection<StoredMessage>('message', (company) =>
  company.people.slice(0, 13).flatMap((person, place) =>
    [...unread, ...Array.from({ length: 24 }, (_, index) => read[index % read.length]!)].map(
      ([msgTitle, msgContent], index) => ({
        id: `${place + 1}${String(index).padStart(2, '0')}`,
        operatorID: person.userGuid,
        msgTitle,
        msgContent,
        msgDateTime: index < 2 ? ago(index * 25 + 12, 'minute') : inOfficeHours(index - 1),
        isRead: index >= unread.length,
      }),
    ),
  ),
);

// Anything but the text 'true' in isRead asks for the unread ones.
main.get('/api/Message/GetMyMessages', 'operatorID isRead page rows', ({ company, me, args }) =>
  messages(company).page(
    args,
    (message) => message.operatorID === me.userGuid && message.isRead === (args.isRead === 'true'),
  ),
);
main.post('/api/Message/UpdateMyMessages', 'messageID operatorID', ({ company, me, args }) => {
  // The stored owner decides here; the operatorID that was sent isn't consulted.
  allow(messages(company).get(args.messageID).operatorID === me.userGuid);
  messages(company).change(args.messageID, { isRead: true });
  return true;
});
main.post('/api/Message/DeleteMyMessages', 'operatorID mGuids', ({ company, me, args }) => {
  const ids = String(args.mGuids).split(',');
  // An id that no longer exists counts as the caller's own, so deleting twice passes, but a single
  // message of somebody else's stops the whole batch before anything is removed.
  allow(ids.every((id) => (messages(company).find(id)?.operatorID ?? me.userGuid) === me.userGuid));
  messages(company).remove(...ids);
  return true;
});

const mayPublish = (me: Person, name: string) => allow(may(me, name));

export const announcements = collection<Announcement>('announcement', () => [
  {
    id: '1',
    title: '国庆放假安排',
    message:
      '各位同事：\n\n今年国庆节放假七天，节后第一个周六正常上班。\n\n放假前请关闭设备电源，整理好工位；需要留守值班的同事，请在本周五前把名单交到人事行政部。\n\n祝大家节日愉快！',
    sortNo: 0,
    createTime: ago(3, 'day'),
  },
  {
    id: '2',
    title: '食堂二楼窗口调整',
    message: '从下周一起，二楼面食窗口移到东侧，原窗口改为水果和酸奶。就餐时间不变。',
    sortNo: 1,
    createTime: ago(5, 'hour'),
  },
  {
    id: '3',
    title: '',
    message: '厂区东门今晚 20:00 到 22:00 检修道闸，开车的同事请走南门。',
    sortNo: 1,
    createTime: ago(1, 'day'),
  },
  {
    id: '4',
    title: '年度体检开始预约',
    message: '体检时间为本月 15 日到 30 日，请在“健康”里选择日期。体检当天算正常出勤，请空腹前往。',
    sortNo: 1,
    createTime: ago(9, 'day'),
  },
]);

/**
 * Sorts a copy, as sort would otherwise reorder the stored list itself. The times are written year
 * first with fixed widths, so comparing them as text compares them as times.
 */
const newestFirst = (company: Company) =>
  [...announcements(company).all].sort((one, other) => (one.createTime < other.createTime ? 1 : -1));

main.get('/api/Notice/GetNoticeTopOneInList', '', ({ company }) => newestFirst(company)[0]);
main.get('/api/Notice/GetAttendanceNoticeList', 'page rows', ({ company, args }) => {
  const all = newestFirst(company);
  // Those with sortNo 0 are pinned above the rest, and both groups stay newest first. The samples
  // thus come as 1, 2, 3, 4, although 2 is the newest and is what GetNoticeTopOneInList answers.
  const sorted = [...all.filter((each) => each.sortNo === 0), ...all.filter((each) => each.sortNo !== 0)];
  return pageOf(sorted, args);
});
main.post('/api/Notice/CreatOrUpdateAttendanceNotice', 'Title Status Message SortNo', ({ company, me, args }) => {
  mayPublish(me, 'AnnouncementList');
  if (!args.Title.trim()) return refuse('请填写公告标题');
  const notice = { title: args.Title, message: args.Message, sortNo: Number(args.SortNo) };
  // An Id means a change, which passes no createTime; a new announcement is dated now.
  if (args.Id) announcements(company).change(args.Id, notice);
  else announcements(company).add({ ...notice, createTime: ago(0, 'minute') });
  return true;
});
main.post('/api/Notice/DeleteAttendanceNotice', 'guid', ({ company, me, args }) => {
  mayPublish(me, 'AnnouncementList');
  announcements(company).remove(args.guid);
  return true;
});

export const banners = collection<Banner>('banner', (company) =>
  (
    [
      [1, 0, '安全生产月', '佩戴好护具，隐患随手拍'],
      [2, 0, '高温天气，注意防暑', '各车间茶水点备有绿豆汤和藿香正气水'],
    ] as const
  ).map(([imgRow, imgColumn, title, content], index) => {
    // The row and column have to exist in templateTitleArr, since both lookups are asserted and
    // not checked.
    const picture = bannerPicture(templateTitleArr[imgRow]!.data[imgColumn]!, title, content);
    const file = new File([picture], 'banner.svg', { type: 'image/svg+xml' });
    const imageUrl = company.putFile(`banners/${index + 1}.svg`, file);
    return { id: String(index + 1), title, content, tabIndex: 0, imgRow, imgColumn, imageUrl };
  }),
);

main.get('/api/Banner/GetBannerListByMobile', '', ({ company }) => banners(company).all);
main.post('/api/Banner/CreatOrUpdateBanner', 'Title TabIndex Content', ({ company, me, args, files: [picture] }) => {
  mayPublish(me, 'EnterpriseBannerManagement');
  if (!picture) return refuse('没有收到图片');
  // For a template its row and column are kept with the banner; for an own picture both are
  // undefined.
  const isTemplate = args.TabIndex === '0';
  const banner = {
    title: args.Title,
    content: args.Content,
    tabIndex: isTemplate ? (0 as const) : (1 as const),
    imgRow: isTemplate ? Number(args.ImgRow) : undefined,
    imgColumn: isTemplate ? Number(args.ImgColumn) : undefined,
    imageUrl: picture.path,
  };
  // The limit applies to new banners alone: with five stored a sixth is refused, while changing
  // one of the five still works.
  if (args.Id) banners(company).change(args.Id, banner);
  else if (banners(company).all.length >= 5) return refuse('最多展示 5 张封面');
  else banners(company).all.push({ ...banner, id: company.nextId() });
  return true;
});
main.post('/api/Banner/DeleteBanner', 'guid', ({ company, me, args }) => {
  mayPublish(me, 'EnterpriseBannerManagement');
  banners(company).remove(args.guid);
  return true;
});
