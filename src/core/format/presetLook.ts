/** Look of a bot template on its card. */
export interface PresetLook {
  readonly icon: string;
  readonly color: string;
  readonly recommended: boolean;
}

const OWN_COLOR = 'oklch(60% 0.015 270)';

/**
 * Looks made here share one muted colour and are not recommended.
 */
const plain = (icon: string): PresetLook => ({ icon, color: OWN_COLOR, recommended: false });

const CONSERVATIVE = { icon: '🐢', color: 'oklch(72% 0.14 230)', recommended: false };
/**
 * The only recommended look. Grid and DCA templates share it, so a change here shows on both.
 */
const BALANCED = { icon: '⚖️', color: 'oklch(68% 0.19 280)', recommended: true };
const AGGRESSIVE = { icon: '🔥', color: 'oklch(66% 0.22 25)', recommended: false };

/**
 * Ids must match exactly; the custom cards of the two builders have different ones.
 */
const LOOKS: ReadonlyMap<string, PresetLook> = new Map([
  ['grid_conservative', CONSERVATIVE],
  ['grid_balanced', BALANCED],
  ['grid_aggressive', AGGRESSIVE],
  ['custom', plain('🛠')],
  ['dca_conservative', CONSERVATIVE],
  ['dca_balanced', BALANCED],
  ['dca_aggressive', AGGRESSIVE],
  ['dca_conservative_pro', plain('🪙')],
  ['dca_balanced_pro', plain('💵')],
  ['dca_aggressive_pro', plain('💰')],
  ['custom-dca', plain('🎛️')],
]);

/**
 * An id without an entry still gets a full look, so new templates can be shown.
 */
export const presetLook = (id: string): PresetLook => LOOKS.get(id) ?? plain('🤖');
