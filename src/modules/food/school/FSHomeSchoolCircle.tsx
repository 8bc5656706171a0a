/*
 * Pages through the school's meal moments and draws one card for each. ListScreen asks for a page
 * by number and size, the loader hands both to SchoolApi.MealMoments, and each row is spread into
 * MomentCard as its props.
 */
import { Card } from '@/components/Card';
import { EmptyView } from '@/components/EmptyView';
import { Face } from '@/components/Face';
import { PhotoStrip } from '@/components/form/PhotoStrip';
import { ListScreen } from '@/components/list/ListScreen';
import { momentWords } from '@/utils/momentWords';
import { type Moment, SchoolApi } from './api';

/** What the school tells the parents of its meals. */
export default function FSHomeSchoolCircle() {
  // A Moment carries no id, so name, time and content together tell one row from another.
  return (
    <ListScreen<Moment>
      load={(_, page, size) => SchoolApi.MealMoments(undefined, page, size)}
      empty={<EmptyView title="还没有动态" text="学校发布的用餐动态会出现在这里" />}
      rowKey={({ realName, createTime, content }) => `${realName} ${createTime} ${content}`}
      row={(moment) => <MomentCard {...moment} />}
    />
  );
}

/**
 * Photos are left out for null, missing and empty imgs alike. The double negation matters: a bare
 * length of 0 would be rendered as the text 0.
 */
const MomentCard = ({ realName, headerImg, departmentName, content, imgs, createTime }: Moment) => (
  <Card className="flex gap-3 p-3">
    <Face name={realName} url={headerImg} />
    <div className="min-w-0 flex-1 wrap-anywhere">
      <p className="flex flex-wrap items-baseline justify-between gap-x-3">
        <b className="type-15">{realName}</b>
        <span className="type-13 text-soft">{departmentName}</span>
      </p>
      <p className="type-15 my-1 whitespace-pre-line">{content}</p>
      {!!imgs?.length && <PhotoStrip photos={imgs.map((url) => ({ url }))} />}
      <p className="type-13 mt-2 text-mute">{momentWords(createTime)}</p>
    </div>
  </Card>
);
