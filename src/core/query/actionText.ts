import { at } from '#base/jsonText';
import { MISSING } from '#core/format/writeNumber';
import { aksiBersama } from '#i18n/id/aksiBersama';
import { aksiGagal } from '#i18n/id/aksiGagal';
import { aksiHasil } from '#i18n/id/aksiHasil';
import { aksiUang } from '#i18n/id/aksiUang';
import { translateOr } from './translateOr';

const texts = { aksiBersama, aksiGagal, aksiHasil, aksiUang };
type Texts = typeof texts;

/** The texts in which the data layer tells how an action went: `aksiUang.orderDibatalkan`. */
export type ActionTextKey = {
  [Space in keyof Texts]: `${Space}.${keyof Texts[Space] & string}`;
}[keyof Texts];

/** One of those texts, its placeholders filled with the values as they are. */
export function actionText(key: ActionTextKey, values: Readonly<Record<string, string | number>> = {}): string {
  const text = translateOr(key, String(at(texts, ...key.split('.'))));
  return text.replace(/\{\{(\w+)\}\}/g, (_, name: string) => String(values[name] ?? MISSING));
}
