/*
 * Lists the view settings of one chart as switches, segments and chips. The rows keep no state of
 * their own: they show what the store of the chart's slot holds and write each choice straight
 * back to it. The new value then returns through useChartSettings and renders the rows again.
 */
import { useChartScene } from '#chart/ChartScene';
import { SESSIONS } from '#chart/sessions/tradingSessions';
import { useTranslate } from '#i18n/useTranslate';
import { Segmented } from '#ui/Segmented';
import { Switch } from '#ui/Switch';
import { ToggleChips } from '#ui/ToggleChips';
import { chartSettings, useChartSettings } from './chartSettings';

/**
 * 8 becomes '08', so London's tooltip reads '08-16 UTC'.
 */
const twoDigits = (hour: number) => String(hour).padStart(2, '0');

/**
 * The session chips come from SESSIONS in its order. A change of any chip writes all three flags,
 * because `sessions` is one value in the store. The tooltip splits the name at the capital letter:
 * 'NewYork' becomes 'New York'.
 */
export function ChartSettingsRows() {
  const t = useTranslate();
  // The theme is taken from the scene and not from the settings, where it is null until the user
  // has chosen one for this chart. The control needs either light or dark to mark a segment.
  const { slot, theme } = useChartScene();
  const settings = useChartSettings(slot);
  // Takes only the settings that change; the others stay as they are.
  const change = chartSettings(slot).setState;
  return (
    <>
      <div className="row">
        <span>{t('chartCard.csTheme')}</span>
        <Segmented
          label={t('chartCard.csTheme')}
          segments={[
            { value: 'light', label: t('chartCard.csLight') },
            { value: 'dark', label: t('chartCard.csDark') },
          ]}
          value={theme}
          onChange={(next) => change({ theme: next })}
        />
      </div>
      <Switch checked={settings.hasGrid} onChange={(hasGrid) => change({ hasGrid })}>
        {t('chartCard.csGrid')}
      </Switch>
      <Switch checked={settings.hasVolume} onChange={(hasVolume) => change({ hasVolume })}>
        {t('chartCard.csVolume')}
      </Switch>
      <div className="row">
        <span>{t('chartCard.csScale')}</span>
        <Segmented
          label={t('chartCard.csScale')}
          segments={[
            { value: 'normal', label: t('chartCard.csScaleNormal') },
            { value: 'log', label: 'Log', title: t('chartCard.csScaleLogTitle') },
            { value: 'percent', label: '%', title: t('chartCard.csScalePctTitle') },
          ]}
          value={settings.scale}
          onChange={(scale) => change({ scale })}
        />
      </div>
      <Switch
        checked={settings.isInverted}
        title={t('chartCard.csScaleInvertTitle')}
        onChange={(isInverted) => change({ isInverted })}
      >
        {t('chartCard.csScaleInvert')}
      </Switch>
      <div className="row sessions">
        <span>{t('chartCard.csSessions')}</span>
        <ToggleChips
          label={t('chartCard.csSessions')}
          chips={SESSIONS.map(({ name, from, to, color }) => ({
            value: name,
            label: name === 'NewYork' ? 'NY' : name,
            color,
            title: `${name.replace(/([a-z])([A-Z])/g, '$1 $2')} · ${twoDigits(from)}-${twoDigits(to)} UTC`,
          }))}
          values={SESSIONS.flatMap(({ name }) => (settings.sessions[name] ? [name] : []))}
          onChange={(names) =>
            change({
              sessions: {
                Tokyo: names.includes('Tokyo'),
                London: names.includes('London'),
                NewYork: names.includes('NewYork'),
              },
            })
          }
        />
      </div>
    </>
  );
}
