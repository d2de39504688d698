type Area = 'local' | 'session';

/** Reading the property itself throws where storage is blocked. */
function storage(area: Area): Storage {
  return area === 'local' ? window.localStorage : window.sessionStorage;
}

/** Storage that never throws: blocked or full storage reads as nothing and skips writes. */
export function safeGetItem(key: string, area: Area = 'local'): string | null {
  try {
    return storage(area).getItem(key);
  } catch {
    return null;
  }
}

/** Tells whether it was stored. */
export function safeSetItem(key: string, value: string, area: Area = 'local'): boolean {
  try {
    storage(area).setItem(key, value);
    return true;
  } catch {
    // The value lives on in memory; the user loses only its copy for the next visit.
    return false;
  }
}

export function safeRemoveItem(key: string, area: Area = 'local'): void {
  try {
    storage(area).removeItem(key);
  } catch {
    // Nothing could be stored there either.
  }
}

export function safeKeys(area: Area = 'local'): readonly string[] {
  try {
    return Object.keys(storage(area));
  } catch {
    return [];
  }
}
