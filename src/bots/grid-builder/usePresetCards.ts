import { botPresetsQuery } from '#core/data/bots/botQueries';
import { type GridPresetCard, gridPresetCards } from '#core/format/gridPresetCards';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useLanguage } from '#i18n/useTranslate';

/** The templates as they are called and look, and in the end the one for settings by hand. */
export function usePresetCards(): readonly GridPresetCard[] {
  useLanguage();
  return gridPresetCards(useServiceQuery(botPresetsQuery()).data?.grid ?? []);
}
