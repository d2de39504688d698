import { ScreenUnavailable } from '#blocks/screens/ScreenUnavailable';
import { lazyPart } from '#ui/lazyPart';
import type { ChartCardProps } from './ChartCardProps';
import { ChartLoadingPlaceholder } from './ChartLoadingPlaceholder';
import { ChartLoadingSkeleton } from './ChartLoadingSkeleton';

const Loading = ({ embedded, height }: ChartCardProps) =>
  embedded || height ? <ChartLoadingPlaceholder height={height} /> : <ChartLoadingSkeleton />;

/** The trading chart for screens. Its code is loaded when the first one is drawn. */
export const ChartCardLoader = lazyPart(() => import('./ChartCard'), Loading, ScreenUnavailable);
