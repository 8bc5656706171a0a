import { OpportunityApi } from './api';

export const allStages = { title: '商机阶段', load: () => OpportunityApi.stageCombo() };

/** Winning and losing are no steps on the way. */
export const openStages = {
  title: '商机阶段',
  load: async () => (await OpportunityApi.stageCombo()).filter(({ text }) => text !== '赢单' && text !== '输单'),
};
