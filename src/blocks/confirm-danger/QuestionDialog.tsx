import { useState } from 'react';
import { useStore } from 'zustand';
import { questionStore } from '#core/stores/questionStore';
import { ConfirmDangerDialog } from './ConfirmDangerDialog';

/** Puts the question that somebody has asked with `askUser`. The application draws it once. */
export function QuestionDialog() {
  const asked = useStore(questionStore, (state) => state.asked);
  // What was asked last stays to be seen while the dialog fades out.
  const [last, setLast] = useState({ asked, number: 0 });
  if (asked && asked !== last.asked) setLast({ asked, number: last.number + 1 });
  if (!last.asked) return null;

  const { question, answer } = last.asked;
  return (
    <ConfirmDangerDialog
      // Every question has a dialog of its own, so that a word typed for one never counts for the next.
      key={last.number}
      {...question}
      open={asked !== null}
      onConfirm={() => answer(question.isStillTrue?.() ?? true)}
      onClose={() => answer(false)}
    />
  );
}
