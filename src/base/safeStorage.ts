type Area = 'local' | 'session';

/** Even reading `window.localStorage` throws where storage is blocked. */
function storage(area: Area): Storage {
  return area === 'local' ? window.localStorage : window.sessionStorage;
}

/** Reads storage without ever throwing. Blocked storage counts as empty. */
export function safeGetItem(key: string, area: Area = 'local'): string | null {
  try {
    return storage(area).getItem(key);
  } catch {
    return null;
  }
}

/** Returns whether the value was stored. */
export function safeSetItem(key: string, value: string, area: Area = 'local'): boolean {
  try {
    storage(area).setItem(key, value);
    return true;
  } catch {
    // The value stays in memory and is only missing on the next visit.
    return false;
  }
}

export function safeRemoveItem(key: string, area: Area = 'local'): void {
  try {
    storage(area).removeItem(key);
  } catch {
    // Blocked storage holds nothing to remove.
  }
}

export function safeKeys(area: Area = 'local'): readonly string[] {
  try {
    return Object.keys(storage(area));
  } catch {
    return [];
  }
}
