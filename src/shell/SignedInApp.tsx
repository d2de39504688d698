import { type ComponentProps, useEffect } from 'react';
import { QuestionDialog } from '#blocks/confirm-danger/QuestionDialog';
import { followNotifications } from '#core/push/followNotifications';
import { pullReplayState } from '#core/replay/pullReplayState';
import AppShell from './AppShell';
import { GlobalReauthModal } from './overlays/GlobalReauthModal';
import { PairConflictModal } from './overlays/PairConflictModal';

/**
 * The frame with its screens, and above them all what the user is asked and the dialogs that the service's refusals open.
 */
export default function SignedInApp(props: ComponentProps<typeof AppShell>) {
  useEffect(() => {
    pullReplayState();
  }, []);
  useEffect(followNotifications, []);
  return (
    <>
      <AppShell {...props} />
      <QuestionDialog />
      <GlobalReauthModal />
      <PairConflictModal />
    </>
  );
}
