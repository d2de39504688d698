import type { BarColumns } from './BarColumns';
import type { Formula } from './Formula';
import type { VolumeProfile } from './volumeProfile';

/** A user's settings, by the names under which they are stored. */
export type Settings = { readonly [field: string]: number | string };

interface FieldBase<Value> {
  /** Default value. */
  readonly is: Value;
  /** Text key of the label. Settings without one are in no form. */
  readonly label?: string;
}

export interface NumberSetting extends FieldBase<number> {
  readonly min: number;
  /** Only where larger values make no sense. */
  readonly max?: number;
  /** Step of the input; missing for whole numbers. */
  readonly step?: number;
  /** Used if the field is empty or 0. */
  readonly orElse: number;
}

/** A colour, or one of `choices`. */
export interface TextSetting<Value extends string = string> extends FieldBase<Value> {
  readonly choices?: { readonly [value in Value]: string };
}

export type Setting = NumberSetting | TextSetting;

type SettingOf<Value> =
  | (number extends Value ? NumberSetting : never)
  | ([Extract<Value, string>] extends [never] ? never : TextSetting<Extract<Value, string>>);

/** Upper, middle and lower level that help to read an oscillator; null for none. */
export interface OscBand {
  readonly on: boolean;
  readonly atas: number | null;
  readonly tengah: number | null;
  readonly bawah: number | null;
}

export interface IndicatorLine {
  /** Column of the formula. */
  readonly column: string;
  /**
   * Name of the setting with the line's colour. Columns have none: they have the colours of rising and falling bars,
   * above and below 0.
   */
  readonly color?: string;
  readonly kind?: 'line' | 'steps' | 'columns';
  /** Default width; 2 if missing. */
  readonly width?: 1 | 2;
  /** Default style; solid if missing. */
  readonly dash?: 'solid' | 'dashed';
}

interface IndicatorBase<Own extends Settings> {
  /** Name under which the settings are stored. */
  readonly key: string;
  name(settings: Own): string;
  readonly settings: { readonly [field in keyof Own]: SettingOf<Own[field]> };
  /** Whether the user can add several. */
  readonly isList?: boolean;
  readonly band?: OscBand;
  /** Number of bars below which nothing is shown. */
  barsNeeded(settings: Own): number;
}

export interface LineIndicator<Own extends Settings = Settings> extends IndicatorBase<Own> {
  /** `interval` is the number of seconds from one bar to the next. */
  formula(settings: Own, interval: number): Formula;
  readonly lines: readonly IndicatorLine[];
  /** 0 is the pane with the prices. Indicators with equal numbers share a pane. */
  readonly pane: number;
  /** For values much larger than those of other indicators in the same pane, which would look flat beside them. */
  readonly hasOwnScale?: boolean;
  /** Decimals of the values; missing if the values are prices. */
  readonly decimals?: number;
  /** Whether the last value is shown on the scale. */
  readonly hasLabel: boolean;
}

export interface ProfileLook {
  readonly color: string;
  readonly pocColor: string;
  readonly valueAreaColor: string;
  readonly opacity: number;
}

/** An indicator that summarises all bars and is drawn beside the prices. */
export interface ProfileIndicator<Own extends Settings = Settings> extends IndicatorBase<Own> {
  profile(bars: BarColumns, settings: Own): VolumeProfile;
  look(settings: Own): ProfileLook;
}

export type Indicator = LineIndicator | ProfileIndicator;

export const periodSetting = (is: number, min = 1, orElse = min): NumberSetting => ({
  is,
  label: 'chartCard.indSetLabelPeriod',
  min,
  orElse,
});

export const colorSetting = (is: string, label = 'chartCard.indSetLabelColor'): TextSetting => ({ is, label });

export const oscBand = (atas: number | null, tengah: number, bawah: number | null): OscBand => ({
  on: true,
  atas,
  tengah,
  bawah,
});
