/*
 * Puts asset prices, counts and days into words for the asset pages.
 */
import { DateUtils } from '@/utils/DateUtils';
import { grouped, isTold } from '@/utils/money';
import { money } from '../../parts/amounts';

/** Counts and prices of assets keep three decimals. */
const decimals = { most: 3 };
export const formatPrice = (value: unknown) => money(value, '¥', decimals);
/**
 * The unit depends on isTold, so a missing count gets no 件.
 */
export const formatTotalCount = (value: unknown) => grouped(value, decimals) + (isTold(value) ? '件' : '');
/**
 * An empty string reads "-" as well.
 */
export const formatDate = (value?: string) => (value ? DateUtils.dayWords(value) : '-');
