import { at } from '#base/jsonText';
import { MISSING } from '#core/format/writeNumber';
import { aksiBersama } from '#i18n/id/aksiBersama';
import { aksiGagal } from '#i18n/id/aksiGagal';
import { aksiHasil } from '#i18n/id/aksiHasil';
import { aksiUang } from '#i18n/id/aksiUang';
import { translateOr } from './translateOr';

const texts = { aksiBersama, aksiGagal, aksiHasil, aksiUang };
type Texts = typeof texts;

/** Keys of the texts in which the data layer reports outcomes, like `aksiUang.orderDibatalkan`. */
export type ActionTextKey = {
  [Space in keyof Texts]: `${Space}.${keyof Texts[Space] & string}`;
}[keyof Texts];

/** The text of `key`, with its placeholders replaced by `values`. */
export function actionText(key: ActionTextKey, values: Readonly<Record<string, string | number>> = {}): string {
  const text = translateOr(key, String(at(texts, ...key.split('.'))));
  return text.replace(/\{\{(\w+)\}\}/g, (_, name: string) => String(values[name] ?? MISSING));
}
