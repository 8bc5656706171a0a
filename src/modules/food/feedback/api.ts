/*
 * Requests for rating meals, listing surveys and finding the kitchen's rooms, all made from one
 * client.
 */
import { client } from '@/api/client';

interface Evaluation {
  /**
   * Needn't be a half step: 3.7 can come back and is shown as 3.5.
   */
  score: number;
  /**
   * Names to be read, whereas `EvaluateOrder` sends the tags' ids.
   */
  tagNames?: string[] | null;
  suggestion?: string | null;
}

export interface MealSurvey {
  name: string;
  createTime: string;
  /** Its web page. */
  questionnaireAddress: string;
}

/** A part of the kitchen that can be watched. */
export interface LiveRoom {
  name: string;
  /** The web page that plays it. */
  url?: string | null;
  creatorName?: string;
}

const { get, post, list, loadAll } = client();

export const FeedbackApi = {
  GetTags: loadAll<{ id: string; name: string }>('/api/Cafeteria/GetTags'),
  EvaluateOrder: post<{ orderId: string; tags: string[]; score: number; suggestion: string | null }>(
    '/api/Cafeteria/EvaluateOrder',
  ),
  GetEvaluation: get<{ orderid: string }, Evaluation | null>('/api/Cafeteria/GetEvaluation'),
  GetMealSurveyPageListAsync: list<undefined, MealSurvey>('/api/Cafeteria/GetMealSurveyPageListAsync'),
  GetVideoSettingList: loadAll<LiveRoom>('/api/Cafeteria/GetVideoSettingList'),
};
