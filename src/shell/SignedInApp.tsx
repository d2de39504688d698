import { type ComponentProps, useEffect } from 'react';
import { QuestionDialog } from '#blocks/confirm-danger/QuestionDialog';
import { followNotifications } from '#core/push/followNotifications';
import { pullReplayState } from '#core/replay/pullReplayState';
import AppShell from './AppShell';
import { GlobalReauthModal } from './overlays/GlobalReauthModal';
import { PairConflictModal } from './overlays/PairConflictModal';

/**
 * The application with its screens. Above them appear questions to the user, and the dialogs that follow from refusals
 * by the service.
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
