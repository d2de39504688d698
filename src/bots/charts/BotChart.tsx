import { ScreenUnavailable } from '#blocks/screens/ScreenUnavailable';
import { ChartLoadingPlaceholder } from '#chart/ChartLoadingPlaceholder';
import { lazyPart } from '#ui/lazyPart';

/** Its code comes when the first bot's chart is drawn. */
export const BotChart = lazyPart(() => import('./DrawnBotChart'), ChartLoadingPlaceholder, ScreenUnavailable);
