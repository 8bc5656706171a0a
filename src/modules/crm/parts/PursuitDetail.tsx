import { Status, type Tone } from '@/components/Status';
import { push } from '@/navigation/NavigationService';
import type { Lead, LeadDetail, Opportunity, OpportunityDetail } from '../records';
import { type Section, SectionedRecord } from './SectionedRecord';
import { FollowPlans, RelatedAnnex, Stakeholders, Team } from './sections';

interface PursuitDetailProps<Detail> {
  id: string;
  begin?: string;
  load: () => Promise<Detail | undefined>;
  /** The record itself, how it stands, and whose it is. */
  about: (detail: Detail) => { record: Lead | Opportunity; state?: string; tone?: Tone; owner?: string };
  overview: Omit<Section<Detail>, 'key'>;
  /** The words for adding somebody whom it concerns. */
  addPerson: string;
  /** How the server calls its kind: where people are added, and where plans are. */
  selectObjects: 5 | 6;
  relationBusiness: 15 | 5;
}

/** A lead or an opportunity: its overview, whom it concerns, what is planned, its files, and who works on it. */
export function PursuitDetail<Detail extends LeadDetail | OpportunityDetail>(props: PursuitDetailProps<Detail>) {
  const { id, begin, load, about, overview, addPerson, selectObjects, relationBusiness } = props;
  return (
    <SectionedRecord<Detail>
      begin={begin}
      load={load}
      deps={[id]}
      head={(detail) => {
        const { record, state, tone = 'running', owner } = about(detail);
        return (
          <section className="flex-none px-4 pt-1 pb-2">
            <h2 className="type-22 leading-snug font-semibold">{record.name}</h2>
            <p className="type-13 flex flex-wrap items-center gap-2 text-soft">
              {state && <Status tone={tone}>{state}</Status>}
              {[record.customername, owner && `归属 ${owner}`].filter(Boolean).join(' · ')}
            </p>
          </section>
        );
      }}
      sections={[
        { key: 'overview', ...overview },
        {
          key: 'people',
          label: '干系人',
          draw: (detail) => <Stakeholders customerId={about(detail).record.customerid} recordId={id} />,
          actions: (detail) => [
            {
              text: addPerson,
              run: () => push('TrackStakeholderAdd', { selectObjects, item: about(detail).record }),
            },
          ],
        },
        {
          key: 'plans',
          label: '跟进计划',
          draw: () => <FollowPlans relationId={id} />,
          actions: (item) => [
            {
              text: '添加跟进计划',
              run: () => push('FollowPlanAddForClueOrOpportunity', { item, relationBusiness }),
            },
          ],
        },
        { key: 'files', label: '相关附件', draw: () => <RelatedAnnex recordId={id} /> },
        { key: 'team', label: '团队成员', draw: () => <Team recordId={id} /> },
      ]}
    />
  );
}
