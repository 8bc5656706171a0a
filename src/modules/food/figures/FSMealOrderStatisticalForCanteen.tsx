/*
 * Supplies the shared figures page with the orders of one canteen, sending `null` for all of them
 * until one is chosen from the header.
 */
import { useState } from 'react';
import { useAsk } from '@/navigation/answers';
import { useHeader } from '@/navigation/useScreen';
import type { Canteen } from '../public';
import { FiguresApi } from './api';
import { MealFigures } from './MealFigures';

/** What was ordered in a canteen, or in all of them. */
export default function FSMealOrderStatisticalForCanteen() {
  // Kept in this screen alone: looking at another canteen's figures must not change where the
  // user's own next order begins.
  const [selectedCanteenItem, setCanteen] = useState<Canteen>();
  const askCanteen = useAsk('FSCanteenList', setCanteen);
  useHeader({ right: { label: '就餐地点', onPress: () => askCanteen({ selectedCanteenItem }) } });
  return (
    <MealFigures
      load={(day) => FiguresApi.CanteenStatistics({ day, canteenId: selectedCanteenItem?.id ?? null })}
      about={selectedCanteenItem?.id}
      banner={({ mealName }) => (
        <p className="type-17 font-semibold">{[selectedCanteenItem?.name, mealName].filter(Boolean).join(' · ')}</p>
      )}
    />
  );
}
