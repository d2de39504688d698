export const panel = {
  pageTitle: 'Danger Zone',
  pageDesc: 'Actions with permanent impact. Think twice before proceeding.',

  pauseCardTitle: 'Pause all trading',
  pauseCardSub: 'For a while. You can resume at any time.',
  pauseFieldLabel: 'Pause all bots & cancel open orders',
  pauseFieldHelp:
    'Nothing opens a new position any more: the AUTO scan, waiting zones and limits, and new manual orders. Limits at the exchange are taken back and placed again when you resume. Open positions are NOT closed.',
  pauseBtnIdle: 'Pause all',
  pauseBtnPending: 'Pausing…',
  pauseStateAktif: 'Trading is paused.',
  resumeBtnIdle: 'Resume',
  resumeBtnPending: 'Resuming…',
  pauseModalTitle: 'Pause trading?',
  pauseModalBody:
    'Bots stop opening new positions for your account: the AUTO scan, waiting zones and limits, and new manual orders. Limits at the exchange are taken back and placed again when you resume. Open positions STAY open and are not touched.',
  pauseModalConfirmIdle: 'Yes, pause all',
  pauseDefaultOk: 'Paused: bots have stopped opening new positions.',
  resumeModalTitle: 'Resume trading?',
  resumeModalBody:
    'Bots open new positions again: the AUTO scan, waiting zones and limits, and manual orders. The limits that were taken back are placed again with the next sweep.',
  resumeModalConfirm: 'Yes, resume',
  resumeDefaultOk: 'Resumed. Bots open new positions again.',

  permanentActionsTitle: 'Permanent actions',
  permanentActionsSub: 'They cannot be undone',
  emergencyFieldLabel: 'Emergency close',
  emergencyFieldHelp:
    'Closes the positions of the AUTO scanner at the market price, and pauses the scanner and new manual orders. Manual, grid and DCA positions are not affected. You confirm it by typing {{word}}.',
  emergencyBtnIdle: 'Emergency close AUTO positions',
  emergencyBtnPending: 'Stopping…',
};
