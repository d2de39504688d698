type Translator = (key: string) => string;

let translator: Translator | null = null;

/** Sets the lookup of the catalogue at start. Until then the data layer uses its built-in texts. */
export function registerTranslator(translate: Translator): void {
  translator = translate;
}

/** Text of the catalogue with its placeholders unfilled, or `fallback` if it has none. */
export function translateOr(key: string, fallback: string): string {
  try {
    const text = translator?.(key);
    return text && text !== key ? text : fallback;
  } catch {
    return fallback;
  }
}
