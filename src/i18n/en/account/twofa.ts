/**
 * English texts for turning two-step verification on and off and for its recovery codes. The setup
 * help gives the order of the steps: scan, save the recovery codes, then type the code of the app.
 * That the codes are shown only once is said both at setup and when new ones are made, since the
 * old ones stop working at that moment. Turning it off is described as needing a password and a
 * code, and as signing out all devices.
 */
export const twofa = {
  twofa: {
    title: 'Two-step verification',
    badge: { enabled: 'ON' },
    app: {
      label: 'Authenticator app',
      help: 'Signing in then also takes a code from the app on your phone, so a stolen password is not enough.',
    },
    toggle: { active: 'On', disabled: 'Off' },
    backup: {
      label: 'Recovery codes',
      help: 'If you lose your phone, you can use each of these once instead of a code from the app.',
      show: 'New codes',
      regenHelp: 'As soon as you create new codes, the old ones stop working.',
      regenSubmit: 'Create new codes',
      newTitle: 'Your new recovery codes. Save them now, they are shown only once:',
      done: 'I have saved them',
    },
  },
  twofaSetupLabel: 'Set it up',
  twofaSetupHelp:
    'Scan the code with an authenticator app, save the recovery codes, then type the code that the app shows.',
  qrLabel: 'QR code for the authenticator app',
  secretKeyLabel: 'Or type this key',
  copyKey: 'Copy key',
  copyCodes: 'Copy codes',
  recoveryLabel: '⚠️ Recovery codes (SAVE now, shown only once):',
  code6Ph: '6-digit code',
  verifyActivate: 'Verify and turn on',
  twofaSetupFail: 'Failed to set up two-step verification',
  codeInvalid: 'Invalid / expired code',
  verifyFail: 'Verification failed',
  disable2faLabel: 'Turn off two-step verification',
  disable2faHelp:
    'This needs your password and a code. All devices are signed out, and you will need to sign in again.',
  totpCodePh: 'Code from the app',
  twofaDisableFail: 'Failed to turn off two-step verification',
  recoveryTitle: 'Turn on two-step verification first',
};
