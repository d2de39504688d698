import { parsePairConflict } from '#core/http/parsePairConflict';
import { hasOwnDialog, readApiError } from '#core/http/readApiError';
import { pairConflictStore } from '#core/stores/pairConflictStore';
import { reauthDialogStore } from '#core/stores/reauthDialogStore';

/**
 * Opens the dialog that belongs to a refusal; false if there is none. The dialog for a fresh sign-in names `operation`.
 */
export function openOwnDialog(error: unknown, operation: string | null): boolean {
  const refusal = readApiError(error);
  if (!refusal?.details || !hasOwnDialog(error)) return false;
  const { code, details } = refusal;
  if (code === 'PAIR_ALREADY_ACTIVE') pairConflictStore.setState({ conflict: parsePairConflict(details) });
  else reauthDialogStore.getState().openReauth(operation, code === 'REAUTH_REQUIRED' ? 'reauth' : 'setup2fa');
  return true;
}
