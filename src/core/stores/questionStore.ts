import type { ReactNode } from 'react';
import { createStore } from '#base/createStore';
import type { Direction } from '#records/units';

/** A question that the user has to confirm. */
export interface Question {
  readonly title: string;
  readonly confirmLabel: string;
  /** Shown beside the title, in the colour of `side`. */
  readonly pair?: string;
  readonly side?: Direction;
  /** A line under the title. */
  readonly sub?: string;
  /** Details of the action, as labels and values. */
  readonly fields?: readonly {
    readonly k: string;
    readonly v: ReactNode;
    readonly tone?: 'danger' | Direction;
  }[];
  /** Effects of the action. */
  readonly consequences?: readonly ReactNode[];
  readonly cancelLabel?: string;
  /** Word that the user has to type first, exactly like this. */
  readonly requireToken?: string;
  /** The question comes from an address instead of a press, and may be hidden behind another window. */
  readonly unasked?: boolean;
  /** Reason why the question can't be confirmed now, or null. Checked every second. */
  readonly refusal?: () => string | null;
}

interface Asked {
  readonly question: Question;
  readonly answer: (isConfirmed: boolean) => void;
}

interface QuestionState {
  readonly asked: Asked | null;
}

/** The question that is open now. Use `askUser` to open one. */
export const questionStore = createStore<QuestionState>({ name: 'question', perUser: true }, () => ({ asked: null }));
