import { ScreenUnavailable } from '#blocks/screens/ScreenUnavailable';
import { ChartLoadingPlaceholder } from '#chart/ChartLoadingPlaceholder';
import { lazyPart } from '#ui/lazyPart';

/** Chart of a bot. Its code is loaded when the first one is shown. */
export const BotChart = lazyPart(() => import('./DrawnBotChart'), ChartLoadingPlaceholder, ScreenUnavailable);
