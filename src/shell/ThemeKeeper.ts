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
  /** Another tab may have told the service something else. */
  #mayHaveChanged = false;
  #saving = false;

  constructor(shown: ThemeMode, ends: Ends) {
    this.#shown = shown;
    this.#ends = ends;
  }

  serviceHas(mode: ThemeMode): void {
    if (this.#saving) return;
    this.#kept = mode;
    this.#mayHaveChanged = false;
    this.#ends.adopt(mode);
  }

  /** What was chosen in another tab is that tab's to save: it may be another user's. */
  userSees(mode: ThemeMode, isChosenHere: boolean): void {
    if (mode === this.#shown) return;
    this.#shown = mode;
    if (!isChosenHere) this.#mayHaveChanged = true;
    // Until the preferences are known there is nothing to compare with, and theirs will win.
    if (!isChosenHere || this.#kept === undefined || (mode === this.#kept && !this.#mayHaveChanged)) return;
    this.#kept = mode;
    this.#mayHaveChanged = false;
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
