import { MISSING } from '#core/format/writeNumber';
import { translate } from '#i18n/catalogue';
import type { aksiBersama } from '#i18n/id/aksiBersama';
import type { aksiGagal } from '#i18n/id/aksiGagal';
import type { aksiHasil } from '#i18n/id/aksiHasil';
import type { aksiUang } from '#i18n/id/aksiUang';

interface Texts {
  readonly aksiBersama: typeof aksiBersama;
  readonly aksiGagal: typeof aksiGagal;
  readonly aksiHasil: typeof aksiHasil;
  readonly aksiUang: typeof aksiUang;
}

/** Keys of the texts in which the data layer reports outcomes, like `aksiUang.orderDibatalkan`. */
export type ActionTextKey = {
  [Space in keyof Texts]: `${Space}.${keyof Texts[Space] & string}`;
}[keyof Texts];

/** The text of `key`, with its placeholders replaced by `values`. */
export const actionText = (key: ActionTextKey, values: Readonly<Record<string, string | number>> = {}): string =>
  translate(key).replace(/\{\{(\w+)\}\}/g, (_, name: string) => String(values[name] ?? MISSING));
