/*
 * Pages through the meal surveys, each with its name and time; tapping one opens the questionnaire
 * screen with the survey's name as title and its address as `url`.
 */
import { ChevronRight } from 'lucide-react';
import { ListScreen } from '@/components/list/ListScreen';
import { push } from '@/navigation/NavigationService';
import { momentWords } from '@/utils/momentWords';
import { FeedbackApi, type MealSurvey } from './api';

/**
 * The row key joins address and creation time, so surveys that share an address still get
 * different keys as long as their times differ. The loader's first argument is ignored, since this
 * list passes no filter.
 */
export default function FSMealSurveyPageList() {
  return (
    <ListScreen<MealSurvey>
      load={(_, page, size) => FeedbackApi.GetMealSurveyPageListAsync(undefined, page, size)}
      empty="还没有问卷"
      rowKey={({ questionnaireAddress, createTime }) => `${questionnaireAddress} ${createTime}`}
      joined
      row={({ name, createTime, questionnaireAddress }) => (
        <button
          type="button"
          onClick={() => void push('FSSchoolQuestionnaireSurvey', { title: name, url: questionnaireAddress })}
          className="flex w-full items-center gap-3 px-4 py-3 text-left active:opacity-60"
        >
          <span className="min-w-0 flex-1 wrap-anywhere">
            <span className="type-17 block font-semibold">{name}</span>
            <span className="type-13 text-mute">{momentWords(createTime)}</span>
          </span>
          <ChevronRight aria-hidden className="box-20 flex-none text-mute" />
        </button>
      )}
    />
  );
}
