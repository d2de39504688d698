import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';

/**
 * Whether all orders or zones that the user agreed to replace are among those `waiting` now; null if that is unknown.
 * After one of them has traded, the new one would add to its position, so the user is told instead.
 */
export function stillWait(replaced: readonly string[], waiting: readonly string[] | null | undefined): boolean {
  if (waiting && replaced.every((id) => waiting.includes(id))) return true;
  toast.warning(translate(waiting ? 'orderPanel.replacedIsGone' : 'confirmDanger.notKnown'));
  return false;
}
