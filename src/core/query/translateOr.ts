type Translator = (key: string) => string;

let translator: Translator | null = null;

/** Start-up hands over the catalogue's look-up; until then the data layer speaks its own texts. */
export function registerTranslator(translate: Translator): void {
  translator = translate;
}

/** The catalogue's text, its placeholders unfilled, or the fallback where the catalogue has none. */
export function translateOr(key: string, fallback: string): string {
  try {
    const text = translator?.(key);
    return text && text !== key ? text : fallback;
  } catch {
    return fallback;
  }
}
