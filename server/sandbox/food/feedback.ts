/*
 * Answers the requests about ratings of meals, surveys, kitchen cameras and the diaries of those
 * who eat with a class. A rating depends on an order from orders.ts: it has to be the person's own
 * and completed, and it is marked once rated. Surveys and diaries go out in pages, without the
 * fields that are not meant for the reader. The sample diaries borrow their photos from the
 * dishes.
 */
import dayjs from 'dayjs';
import type { LiveRoom, MealSurvey } from '../../../src/modules/food/feedback/api';
import type { Moment } from '../../../src/modules/food/school/api';
import { collection } from '../base/collection';
import { departments } from '../base/company';
import { allow, main, refuse } from '../base/sandbox';
import { dishes } from './canteen';
import { COMPLETED, orders, statusOf } from './orders';

/** What people say about their meals, and what the school's canteen tells the parents. */

const at = (action: string) => `/api/Cafeteria/${action}`;
/**
 * The time is part of the format string. Digits and colons pass through dayjs unchanged, but
 * letters could be read as parts of a date.
 */
const ago = (days: number, time: string) => dayjs().subtract(days, 'day').format(`YYYY-MM-DD ${time}`);

/**
 * Ratings store these ids, which come from the position. Another order would give stored ratings
 * other words: "1" and "3" now mean 味道好 and 热乎.
 */
const tags = ['味道好', '分量足', '热乎', '干净卫生', '服务热情', '偏咸', '偏油', '排队久'].map((name, index) => ({
  id: String(index + 1),
  name,
}));

interface Evaluation {
  id: string;
  orderId: string;
  score: number;
  tags: string[];
  suggestion: string | null;
}
/**
 * EvaluateOrder looks at the mark on the order and GetEvaluation looks in here, so a sample rating
 * needs an order that is marked as well.
 */
const evaluations = collection<Evaluation>('mealEvaluation', () => [
  { id: '1', orderId: '1', score: 4, tags: ['1', '3'], suggestion: '红烧肉很入味，米饭可以再软一点。' },
]);

main.get(at('GetTags'), '', () => tags);
main.post(at('EvaluateOrder'), 'orderId tags score', ({ company, me, args }) => {
  const order = orders(company).get(args.orderId);
  allow(order.userGuid === me.userGuid, '只能评价自己的订单');
  if (statusOf(company, order) !== COMPLETED) refuse('取餐后才能评价');
  if (order.isEvaluated) refuse('这一餐已经评价过了');
  const { orderId, score, suggestion = null } = args;
  // Both 0 and 5 are allowed. Number.isInteger converts nothing, so the text "4" is refused.
  if (!Number.isInteger(score) || score < 0 || score > 5) refuse('评分不对');
  evaluations(company).add({ orderId, tags: args.tags, score, suggestion });
  // Set only after the checks have passed and the rating is stored; it is what stops a second
  // rating of the same order.
  order.isEvaluated = true;
});
main.get(at('GetEvaluation'), 'orderid', ({ company, me, args }) => {
  allow(orders(company).get(args.orderid).userGuid === me.userGuid, '只能查看自己的评价');
  const found = evaluations(company).all.find(({ orderId }) => orderId === args.orderid) ?? refuse('还没有评价');
  const { score, suggestion } = found;
  // The names come in the order of the list of tags, not in the order in which they were chosen,
  // and an id without a tag is left out.
  return { score, suggestion, tagNames: tags.filter(({ id }) => found.tags.includes(id)).map(({ name }) => name) };
});

/** Each survey is a web page of the server's, where the answers stay. */
export const surveys = collection<MealSurvey & { id: string; answers: Record<string, string>[] }>('mealSurvey', () =>
  [
    ['1', '一月份菜单满意度调查', ago(1, '10:00:00')],
    ['2', '您希望食堂增加哪些地方风味？', ago(12, '09:30:00')],
    ['3', '学生早餐营养与口味问卷（家长版）', ago(40, '14:20:00')],
  ].map(([id = '', name = '', createTime = '']) => ({
    ...{ id, name, createTime },
    questionnaireAddress: `/sandbox/pages/canteen/survey?id=${id}`,
    answers: [],
  })),
);
main.get(at('GetMealSurveyPageListAsync'), 'page rows', ({ company, args }) => {
  const { rows, total } = surveys(company).page(args);
  // The answers of other people are taken out of each row before it is sent.
  return { rows: rows.map(({ answers, ...survey }) => survey), total };
});

/**
 * The position goes into the address as the room, from 0 to 2.
 */
export const rooms: LiveRoom[] = ['热菜间', '面点间', '洗消间'].map((name, index) => ({
  name,
  url: `/sandbox/pages/canteen/kitchen?room=${index}`,
  creatorName: '沈静',
}));
main.get(at('GetVideoSettingList'), '', () => rooms);

/** Whoever has eaten with a class tells of it; only the account and the photos are for the parents. */
interface Diary extends Moment {
  id: string;
  workDate: string;
  suggestion: string;
}
const diaries = collection<Diary>('mealDiary', (company) => {
  // Dishes without a picture are dropped first, so that no diary shows an empty photo.
  const plates = dishes(company)
    .all.map(({ imgUrl }) => imgUrl)
    .filter(Boolean);
  // The id is also where the photos start: diary 1 with four photos takes the second to the fifth
  // picture, and diary 2 starts one further on.
  const told = (
    id: string,
    realName: string,
    departmentName: string,
    days: number,
    photos: number,
    content: string,
  ) => ({
    ...{ id, realName, departmentName, content },
    headerImg: null,
    imgs: plates.slice(Number(id), Number(id) + photos),
    createTime: ago(days, '12:40:18'),
    workDate: ago(days, ''),
    suggestion: '',
  });
  return [
    told('1', '孙雨桐', '三年级二班', 1, 4, '今天和三年级二班一起吃午餐。番茄炒蛋最受欢迎，大家都把青菜吃完了。'),
    told('2', '许曼', '一年级一班', 3, 2, '一年级的小朋友学会了自己收拾餐盘，食堂阿姨还帮他们加了汤。'),
    told('3', '何俊', '五年级三班', 8, 1, '饭菜温度合适，排队用了六分钟。'),
  ];
});
main.get(at('MealMoments'), 'page rows', ({ company, args }) => {
  const { rows, total } = diaries(company).page(args);
  return { rows: rows.map(({ suggestion, workDate, ...moment }) => moment), total };
});
main.post(at('AddPeiCanDiary'), 'content', ({ company, me, args, files }) => {
  if (!files.length) refuse('请添加陪餐图片');
  const { workDate = '', content, suggestion = '', departmentId } = args;
  // Name and portrait come from the account and not from the request. A department that isn't
  // found leaves its name empty.
  diaries(company).add({
    ...{ workDate, content, suggestion },
    realName: me.realName,
    headerImg: me.image ?? null,
    departmentName: departments.find(({ id }) => id === departmentId)?.text ?? '',
    imgs: files.map(({ path }) => path),
    createTime: dayjs().format('YYYY-MM-DD HH:mm:ss'),
  });
});
