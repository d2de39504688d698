import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';

/**
 * Whether all orders or zones that the user agreed to replace still wait. `waiting` has the ids of those that do, or is
 * null if they could not be looked up. If one has traded, the new one would add to its position, so the user is told.
 */
export function stillWait(replaced: readonly string[], waiting: readonly string[] | null | undefined): boolean {
  if (waiting && replaced.every((id) => waiting.includes(id))) return true;
  toast.warning(translate(waiting ? 'orderPanel.replacedIsGone' : 'confirmDanger.notKnown'));
  return false;
}
