import { parseReauthRequired } from '#core/http/parseReauthRequired';
import { refusalDetails } from '#core/http/refusalDetails';
import { reauthDialogStore } from '#core/stores/reauthDialogStore';

/** The service does this only for users with two-factor sign-in. */
export const isTwofaSetupRequired = (error: unknown) => refusalDetails(error, 403, 'TWOFA_SETUP_REQUIRED') !== null;

/** Opens the dialog when the service wants to know better who is there; false when it is another error. */
export function handleReauthError(error: unknown, operationLabel: string | null): boolean {
  const { openReauth } = reauthDialogStore.getState();
  if (parseReauthRequired(error)) openReauth(operationLabel, 'reauth');
  else if (isTwofaSetupRequired(error)) openReauth(operationLabel, 'setup2fa');
  else return false;
  return true;
}
