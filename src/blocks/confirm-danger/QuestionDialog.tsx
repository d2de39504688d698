import { useState } from 'react';
import { useStore } from 'zustand';
import { questionStore } from '#core/stores/questionStore';
import { ConfirmDangerDialog } from './ConfirmDangerDialog';

/** Shows the question that was asked with `askUser`. Rendered once in the application. */
export function QuestionDialog() {
  const asked = useStore(questionStore, (state) => state.asked);
  // Keeps the last question visible while the dialog fades out.
  const [last, setLast] = useState({ asked, number: 0 });
  if (asked && asked !== last.asked) setLast({ asked, number: last.number + 1 });
  if (!last.asked) return null;

  const { question, answer } = last.asked;
  return (
    <ConfirmDangerDialog
      // Each question gets a dialog of its own, so that a word typed for one never confirms the next.
      key={last.number}
      {...question}
      open={asked !== null}
      onConfirm={() => answer(true)}
      onClose={() => answer(false)}
    />
  );
}
