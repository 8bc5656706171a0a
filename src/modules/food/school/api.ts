import { client } from '@/api/client';

/** What a school tells the parents of a meal. */
export interface Moment {
  headerImg?: string | null;
  realName: string;
  departmentName: string;
  content: string;
  imgs?: string[] | null;
  createTime: string;
}

const { post, list } = client();

export const SchoolApi = {
  MealMoments: list<undefined, Moment>('/api/Cafeteria/MealMoments'),
  AddPeiCanDiary: post<FormData>('/api/Cafeteria/AddPeiCanDiary'),
};
