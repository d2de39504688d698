/*
 * Describes a lookup from a day's text to that day's figures.
 */
import type { DayFigures } from '#records/journal';
import type { DayText } from '#records/units';

export type DayMap = { readonly [day: DayText]: DayFigures };
