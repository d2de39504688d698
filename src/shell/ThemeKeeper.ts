import type { ThemeMode } from '#ui/theme';

interface Ends {
  /** Tells the service; fails when it could not be told. */
  readonly save: (mode: ThemeMode) => Promise<unknown>;
  readonly adopt: (mode: ThemeMode) => void;
}

/**
 * Keeps the theme here and in the user's preferences the same. What the service says wins, except while it is being
 * told something newer: its answers then are echoes of what the user has changed since.
 */
export class ThemeKeeper {
  readonly #ends: Ends;
  #shown: ThemeMode;
  /** What the service has, or is being told. */
  #kept: ThemeMode | undefined;
  #saving = false;

  constructor(shown: ThemeMode, ends: Ends) {
    this.#shown = shown;
    this.#ends = ends;
  }

  serviceHas(mode: ThemeMode): void {
    if (this.#saving) return;
    this.#kept = mode;
    this.#ends.adopt(mode);
  }

  userSees(mode: ThemeMode): void {
    if (mode === this.#shown) return;
    this.#shown = mode;
    // Until the preferences are known there is nothing to compare with, and theirs will win.
    if (this.#kept === undefined || mode === this.#kept) return;
    this.#kept = mode;
    if (!this.#saving) this.#saveLatest();
  }

  /** One after the other, so that the last choice also arrives last. */
  async #saveLatest(): Promise<void> {
    this.#saving = true;
    let told: ThemeMode | undefined;
    while (this.#kept && told !== this.#kept) {
      told = this.#kept;
      await this.#ends.save(told).catch(() => {
        // The data layer has told the user; the theme stays as they see it.
      });
    }
    this.#saving = false;
  }
}
