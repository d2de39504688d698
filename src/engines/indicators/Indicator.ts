import type { BarColumns } from './BarColumns';
import type { Formula } from './Formula';
import type { VolumeProfile } from './volumeProfile';

/** What a user can set, by the names under which it is stored. */
export type Settings = { readonly [field: string]: number | string };

interface FieldBase<Value> {
  /** What it is until the user changes it. */
  readonly is: Value;
  /** The key of its text. Without one it is in no form. */
  readonly label?: string;
}

export interface NumberSetting extends FieldBase<number> {
  readonly min: number;
  /** Only where more would make no sense. */
  readonly max?: number;
  /** Whole numbers without it. */
  readonly step?: number;
  /** What an empty field and a 0 stand for. */
  readonly orElse: number;
}

/** A colour, unless it has choices. */
export interface TextSetting<Value extends string = string> extends FieldBase<Value> {
  readonly choices?: { readonly [value in Value]: string };
}

export type Setting = NumberSetting | TextSetting;

type SettingOf<Value> =
  | (number extends Value ? NumberSetting : never)
  | ([Extract<Value, string>] extends [never] ? never : TextSetting<Extract<Value, string>>);

/** Fixed values that say how to read an oscillator; null is none. */
export interface OscBand {
  readonly on: boolean;
  readonly atas: number | null;
  readonly tengah: number | null;
  readonly bawah: number | null;
}

export interface IndicatorLine {
  /** Of the formula. */
  readonly column: string;
  /** The setting with its colour. Without one it has the colours of the bars. */
  readonly color?: string;
  readonly kind?: 'line' | 'steps' | 'columns';
  /** Until the user chooses; 2 without it. */
  readonly width?: 1 | 2;
  /** Until the user chooses; solid without it. */
  readonly dash?: 'solid' | 'dashed';
}

interface IndicatorBase<Own extends Settings> {
  /** Under which it is stored. */
  readonly key: string;
  name(settings: Own): string;
  readonly settings: { readonly [field in keyof Own]: SettingOf<Own[field]> };
  /** The user can have several of it. */
  readonly isList?: boolean;
  readonly band?: OscBand;
  /** Below so many bars it shows nothing. */
  barsNeeded(settings: Own): number;
}

/** One that draws a line, or several. */
export interface LineIndicator<Own extends Settings = Settings> extends IndicatorBase<Own> {
  /** `interval`: seconds from one bar to the next. */
  formula(settings: Own, interval: number): Formula;
  readonly lines: readonly IndicatorLine[];
  /** 0 is that of the prices. Equal numbers share one. */
  readonly pane: number;
  /** Its values are of another size than those of its neighbours in the pane, which it would flatten. */
  readonly hasOwnScale?: boolean;
  /** Of its values, where they are not prices. */
  readonly decimals?: number;
  /** Whether its last value stands on the scale. */
  readonly hasLabel: boolean;
}

export interface ProfileLook {
  readonly color: string;
  readonly pocColor: string;
  readonly valueAreaColor: string;
  readonly opacity: number;
}

/** One that shows all bars together, beside the prices. */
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
