import type { ThemeMode } from '#ui/theme';

interface Ends {
  /** Sends the theme to the service. Rejects if that fails. */
  readonly save: (mode: ThemeMode) => Promise<unknown>;
  readonly adopt: (mode: ThemeMode) => void;
}

/**
 * Keeps the theme here and in the user's preferences the same. The service's value wins, except while a newer choice is
 * being saved: its answers only repeat earlier choices then.
 */
export class ThemeKeeper {
  readonly #ends: Ends;
  #shown: ThemeMode;
  /** Theme that the service has, or that is being sent to it. */
  #kept: ThemeMode | undefined;
  /** Whether another tab may have sent a different theme to the service. */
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

  /**
   * Takes in the theme that is shown now. A choice from another tab is saved there, since that tab may belong to
   * another user.
   */
  userSees(mode: ThemeMode, isChosenHere: boolean): void {
    if (mode === this.#shown) return;
    this.#shown = mode;
    if (!isChosenHere) this.#mayHaveChanged = true;
    // Before the preferences have loaded there is nothing to compare with, and they will win.
    if (!isChosenHere || this.#kept === undefined || (mode === this.#kept && !this.#mayHaveChanged)) return;
    this.#kept = mode;
    this.#mayHaveChanged = false;
    if (!this.#saving) this.#saveLatest();
  }

  /** Saves one theme after the other, so that the last choice also arrives last. */
  async #saveLatest(): Promise<void> {
    this.#saving = true;
    let sent: ThemeMode | undefined;
    while (this.#kept && sent !== this.#kept) {
      sent = this.#kept;
      await this.#ends.save(sent).catch(() => {
        // The data layer has told the user. The theme stays as shown.
      });
    }
    this.#saving = false;
  }
}
