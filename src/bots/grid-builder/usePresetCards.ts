import { botPresetsQuery } from '#core/data/bots/botQueries';
import { type GridPresetCard, gridPresetCards } from '#core/format/gridPresetCards';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useLanguage } from '#i18n/useTranslate';

/** Presets with their names and looks. The last one stands for manual settings. */
export function usePresetCards(): readonly GridPresetCard[] {
  useLanguage();
  return gridPresetCards(useServiceQuery(botPresetsQuery()).data?.grid ?? []);
}
