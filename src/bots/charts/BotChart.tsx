import { ScreenUnavailable } from '#blocks/screens/ScreenUnavailable';
import { ChartLoadingPlaceholder } from '#chart/ChartLoadingPlaceholder';
import { lazyPart } from '#ui/lazyPart';

/** Chart of a bot. Its code is loaded with the first one. */
export const BotChart = lazyPart(() => import('./DrawnBotChart'), ChartLoadingPlaceholder, ScreenUnavailable);
