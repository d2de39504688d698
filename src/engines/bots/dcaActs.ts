import { isPositive } from '#base/isPositive';
import { roundDecimal } from '#base/roundDecimal';
import type { Percent } from '#records/units';
import type { DcaChoices, DcaFigures, DcaInterval, SpacingMode } from './DcaChoices';
import { CUSTOM_DCA, CUSTOM_DCA_ID, dcaCardOf, OWN_LADDER, setsExit } from './dcaCards';
import type { DcaPlan } from './dcaPlan';
import type { DcaPresetSettings } from './dcaPresetSettings';

/** An action of the user in the DCA builder. It gets the plan on screen and returns the choices that change. */
type Change = (shown: DcaPlan) => Partial<DcaChoices>;

const LEAST_PAPER_EQUITY = 10;

/** Changes settings that come from the card. */
export const setFigures =
  (part: Partial<DcaFigures>): Change =>
  ({ choices: { own } }) => ({ own: { ...own, ...part } });

/** Sets when a bot without averaging orders sells. */
export const setExit = (exitMode: string, exitValue: Percent): Change =>
  setFigures({ exitMode, exitValue, takeProfitPct: exitValue });

export const setBrakes =
  (part: DcaChoices['brakes']): Change =>
  ({ choices: { brakes } }) => ({ brakes: { ...brakes, ...part } });

export const setPaperEquity =
  (typed: number): Change =>
  () => ({ paperEquity: Math.max(LEAST_PAPER_EQUITY, Math.round(typed)) });

/** Selects a template, which replaces all settings that it has. Custom settings start with those on screen. */
export const chooseCard =
  (preset: DcaPresetSettings): Change =>
  ({ use, figures, amount, limits }) => {
    if (preset.id === CUSTOM_DCA_ID) {
      const needsLadder = use !== 'edit' && !figures.soEnabled;
      const { soSize } = figures;
      return {
        card: CUSTOM_DCA,
        own: { ...figures, ...(needsLadder && { ...OWN_LADDER, soSize: soSize ?? OWN_LADDER.soSize }) },
      };
    }
    const { exitMode, exitValue, signalFilterParams } = figures;
    const { sr_filter } = signalFilterParams;
    const followsMinimum = (use === 'new' || use === 'paper') && limits.minBuy !== null;
    return {
      card: dcaCardOf(preset),
      own: {
        ...(!setsExit(preset) && { exitMode, exitValue }),
        ...(sr_filter?.preset && { signalFilterParams: { sr_filter: { preset: sr_filter.preset } } }),
      },
      amount: followsMinimum ? undefined : amount,
    };
  };

export const chooseInterval =
  (interval: DcaInterval): Change =>
  ({ choices: { own }, figures }) => ({
    own: {
      ...own,
      interval,
      intervalHours: null,
      scheduleMode: 'hybrid',
      reenters: interval === 'continuous' && figures.reenters,
    },
  });

/** A bot that ends after one deal can't start the next one at once, so it gets a daily interval. */
export const setCycles =
  (cycles: boolean): Change =>
  ({ choices: { own }, figures }) => {
    if (cycles) return { cycles };
    const isContinuous = figures.interval === 'continuous';
    const scheduleMode = figures.scheduleMode === 'continuous' ? 'hybrid' : figures.scheduleMode;
    return {
      cycles,
      maxDealHours: null,
      own: isContinuous ? { ...own, interval: 'daily', reenters: false, scheduleMode } : own,
    };
  };

/** Sets the first averaging order as a multiple of a buy. */
export const setSoRatio =
  (ratio: number): Change =>
  ({ choices: { own }, amount }) => {
    const perBuy = isPositive(amount) ? amount : 1;
    return { own: { ...own, soSize: { usd: roundDecimal(ratio * perBuy, 2), perBuy } } };
  };

const [USUAL_FIRST_ATR, USUAL_STEP_ATR] = [1.5, 0.5];

export const setFirstMode =
  (soDevInitialMode: SpacingMode): Change =>
  ({ choices: { own }, figures }) => ({
    own: {
      ...own,
      soDevInitialMode,
      ...(soDevInitialMode === 'atr' && { soAtrInitialMult: figures.soAtrInitialMult ?? USUAL_FIRST_ATR }),
    },
  });

export const setStepMode =
  (soDevStepMode: SpacingMode): Change =>
  ({ choices: { own }, figures }) => ({
    own: {
      ...own,
      soDevStepMode,
      ...(soDevStepMode === 'atr' && { soAtrStepMult: figures.soAtrStepMult ?? USUAL_STEP_ATR }),
    },
  });

export const tickFilter =
  (filter: string, isTicked: boolean): Change =>
  ({ choices: { filters: ticked } }) => ({
    filters: isTicked ? [...ticked, filter] : ticked.filter((other) => other !== filter),
  });

/** Sets one value of a filter. Its other settings stay. */
export const setFilter =
  (filter: string, name: string, value: number | string): Change =>
  ({ choices: { own }, figures: { signalFilterParams: params } }) => ({
    own: { ...own, signalFilterParams: { ...params, [filter]: { ...params[filter], [name]: value } } },
  });

export const setSide =
  (filter: string, side: string): Change =>
  ({ choices: { sides } }) => ({ sides: { ...sides, [filter]: side } });
