/**
 * Words the two strong actions of the danger panel, which differ in reach. Pausing stops new
 * positions, withdraws waiting limits until trading resumes, and leaves open positions and the
 * grid and DCA bots alone. The emergency close sells out the AUTO scanner's positions at market
 * and pauses the scanner and new manual orders. These limits are stated in the field help and
 * again in the dialogs, so a change of behaviour has to reach both places. The word to type is a
 * placeholder and must be the same one that the confirmation expects.
 */
export const panel = {
  pageTitle: 'Danger Zone',
  pageDesc: 'Actions with permanent impact. Think twice before proceeding.',

  pauseCardTitle: 'Pause all trading',
  pauseCardSub: 'Temporary. You can resume at any time.',
  pauseFieldLabel: 'Pause trading & cancel open orders',
  pauseFieldHelp:
    'No new positions are opened: not by the AUTO scan, by waiting zones and limits, or by new manual orders. Limits at the exchange are withdrawn and placed again when you resume. Open positions are NOT closed. Grid and DCA bots keep running.',
  pauseBtnIdle: 'Pause all',
  pauseBtnPending: 'Pausing…',
  pauseStateAktif: 'Trading is paused.',
  resumeBtnIdle: 'Resume',
  resumeBtnPending: 'Resuming…',
  pauseModalTitle: 'Pause trading?',
  pauseModalBody:
    'No new positions are opened for your account: not by the AUTO scan, by waiting zones and limits, or by new manual orders. Limits at the exchange are withdrawn and placed again when you resume. Open positions STAY open and are not touched.',
  pauseModalConfirmIdle: 'Yes, pause all',
  pauseDefaultOk: 'Trading is paused: no new positions are opened.',
  resumeModalTitle: 'Resume trading?',
  resumeModalBody:
    'New positions may be opened again: by the AUTO scan, by waiting zones and limits, and by manual orders. The limits that were withdrawn are placed again shortly.',
  resumeModalConfirm: 'Yes, resume',
  resumeDefaultOk: 'Resumed. New positions may be opened again.',

  permanentActionsTitle: 'Permanent actions',
  permanentActionsSub: 'They cannot be undone',
  emergencyFieldLabel: 'Emergency close',
  emergencyFieldHelp:
    'Closes the positions of the AUTO scanner at the market price, and pauses the scanner and new manual orders. Manual, grid and DCA positions are not affected. You confirm it by typing {{word}}.',
  emergencyBtnIdle: 'Emergency close AUTO positions',
  emergencyBtnPending: 'Stopping…',
};
