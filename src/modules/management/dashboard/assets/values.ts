/*
 * Turns raw answers into words for the asset screens, with dashes where a value is lacking.
 */
import { DateUtils } from '@/utils/DateUtils';

/**
 * 0 and false are values here, not gaps.
 */
const isEmpty = (value: unknown) => value === undefined || value === null || value === '';
export const displayValue = (value: unknown) => (isEmpty(value) ? '-' : String(value));

/** Grouped in threes, with three decimals at most; nothing for what is no number. */
const grouped = (value: unknown) =>
  isEmpty(value) || !Number.isFinite(Number(value)) ? undefined : Number(value).toLocaleString('en-US');

export const formatTotalCount = (value: unknown) => {
  // The result is text, so a count of 0 is the truthy '0' and reads 0件, not dashes.
  const count = grouped(value);
  return count ? `${count}件` : '--';
};
export const formatPrice = (value: unknown) => {
  const price = grouped(value);
  return price ? `¥${price}` : '-';
};
export const formatDate = (value?: string) => (value ? DateUtils.dayWords(value) : '-');
