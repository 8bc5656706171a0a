/*
 * Lists projects in five tabs and lets the user follow or unfollow one from the button on its
 * card. ListScreen calls the load of a tab with the search text, and the tab adds its own filter
 * to the question. The button hands the row's project to the shared deed, which picks call and
 * message by whether the project is followed at the time.
 */
import { Star } from 'lucide-react';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import type { Deed } from '@/components/useDeed';
import { useScreen } from '@/navigation/useScreen';
import { told } from '@/utils/told';
import { PAGE, ProjectApi } from '../api';
import type { WatchedProject } from '../records';
import { ProjectCard } from './ProjectCard';

/**
 * The labels double as tab keys, so they must stay distinct. Their order counts too: the index
 * parameter picks the opening tab by place, so 3 opens 正式.
 */
const tabs = [
  ['全部', {}],
  ['商业', { typeValue: 0 }],
  ['自研', { typeValue: 1 }],
  ['正式', { attributeValue: 1 }],
  ['运维', { attributeValue: 2 }],
] as const;

const toggle: Deed<WatchedProject> = {
  // Both operations take a list of ids, hence the array around the single one.
  send: ({ projectId, isFollow }) =>
    (isFollow ? ProjectApi.CancelProjectFollow : ProjectApi.ProjectFollow)([projectId]),
  toast: ({ isFollow }) => (isFollow ? '取消关注成功' : '关注成功'),
};

/** Chooses the projects that one follows. */
export default function PMCollectProjectList() {
  // An index past the end, such as 7, gives no first tab instead of an error.
  const { index = 0 } = useScreen<'PMCollectProjectList'>().params;
  return (
    <ListScreen<WatchedProject>
      tabs={tabs.map(([label, only]) => ({
        key: label,
        label,
        load: ({ search }, page, size) => ProjectApi.GetMyProjectFollows({ search, ...only }, page, size),
      }))}
      firstTab={tabs[index]?.[0]}
      size={PAGE}
      search={{ placeholder: '请输入项目名称进行查询', typing: true }}
      empty="没有项目"
      rowKey={({ projectId }) => projectId}
      reads={({ isFollow }) => isFollow}
      row={(project, deed) => (
        <ProjectCard project={project}>
          <NorBtn
            text={project.isFollow ? '取消关注' : '关注'}
            look="plain"
            icon={
              <Star aria-hidden className={`box-16 ${project.isFollow ? 'fill-accent text-accent' : 'text-soft'}`} />
            }
            spoken={told`${project.isFollow ? '取消关注' : '关注'}${project.projectName}`}
            onPress={deed(toggle)}
          />
        </ProjectCard>
      )}
    />
  );
}
