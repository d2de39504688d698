import type { DcaCard, DcaFigures } from './DcaChoices';
import type { DcaPresetSettings } from './dcaPresetSettings';

export const CUSTOM_DCA_ID = 'custom-dca';

/** Settings of a bot that only buys on a schedule. */
export const PLAIN_DCA: DcaFigures = {
  interval: 'daily',
  intervalHours: null,
  scheduleMode: 'hybrid',
  reenters: false,
  exitMode: 'hold',
  exitValue: null,
  soEnabled: false,
  soCount: null,
  soSize: null,
  priceDeviationPct: null,
  stepScale: null,
  volumeScale: null,
  takeProfitPct: null,
  stopLossPct: null,
  soDevInitialMode: 'pct',
  soDevStepMode: 'pct',
  soAtrInitialMult: null,
  soAtrStepMult: null,
  signalFilterParams: {},
};

/** Custom settings start with these if there were no averaging orders before. */
export const OWN_LADDER = {
  soEnabled: true,
  soCount: 5,
  soSize: { usd: 1, perBuy: 1 },
  priceDeviationPct: 3,
  volumeScale: 1.5,
  takeProfitPct: 5,
} satisfies Partial<DcaFigures>;

export const CUSTOM_DCA: DcaCard = {
  id: CUSTOM_DCA_ID,
  presetKey: 'custom',
  figures: { ...PLAIN_DCA, ...OWN_LADDER },
};

/** Whether a template sets when a deal ends. */
export const setsExit = ({ soEnabledN, takeProfitPctN }: DcaPresetSettings): boolean => soEnabledN && !!takeProfitPctN;

export const dcaCardOf = (preset: DcaPresetSettings): DcaCard => ({
  id: preset.id,
  presetKey: preset.presetKey,
  figures: {
    ...PLAIN_DCA,
    interval: preset.intervalCanon ?? 'daily',
    ...(setsExit(preset) && { exitMode: 'tp_target', exitValue: preset.takeProfitPctN }),
    soEnabled: preset.soEnabledN,
    soCount: preset.soCountN,
    priceDeviationPct: preset.priceDeviationPctN,
    stepScale: preset.stepScaleN,
    volumeScale: preset.volumeScaleN,
    takeProfitPct: preset.takeProfitPctN,
    stopLossPct: preset.stopLossPctN,
  },
});

/** The template that is selected by default. */
export const usualPreset = (presets: readonly DcaPresetSettings[]): DcaPresetSettings | undefined =>
  presets.find(({ id }) => id === 'dca_balanced') ?? presets.at(-1);

/** The card that a new bot starts with. Custom settings stand in while templates are loading. */
export function firstDcaCard(presets: readonly DcaPresetSettings[] | null | undefined): DcaCard {
  if (presets === undefined) return { ...CUSTOM_DCA, id: null };
  const usual = usualPreset(presets ?? []);
  return usual ? dcaCardOf(usual) : CUSTOM_DCA;
}

const SHOWN = [
  'soCount',
  'priceDeviationPct',
  'stepScale',
  'volumeScale',
  'takeProfitPct',
  'stopLossPct',
] satisfies (keyof DcaFigures)[];

/** Smaller differences come from rounding. */
const NOTHING = 1e-9;

/** Whether the averaging orders differ from a template's. A missing value never differs. */
export const soSettingsChanged = (card: DcaFigures, now: DcaFigures): boolean =>
  SHOWN.some((name) => {
    const [was, is] = [card[name], now[name]];
    return is !== null && (was === null || Math.abs(Number(is) - Number(was)) > NOTHING);
  });
