import type { ReactNode } from 'react';
import { createStore } from '#base/createStore';
import type { Direction } from '#records/units';

/** What the user is asked to confirm. */
export interface Question {
  readonly title: string;
  readonly confirmLabel: string;
  /** Stands beside the title, in the colour of its side. */
  readonly pair?: string;
  readonly side?: Direction;
  /** A line under the title. */
  readonly sub?: string;
  /** What it is about, as labels and values. */
  readonly fields?: readonly {
    readonly k: string;
    readonly v: ReactNode;
    readonly tone?: 'danger' | Direction;
  }[];
  /** What will happen. */
  readonly consequences?: readonly ReactNode[];
  readonly cancelLabel?: string;
  /** A word that has to be typed first, exactly like this. */
  readonly requireToken?: string;
  /** An address asks it, perhaps unseen behind another window. */
  readonly unasked?: boolean;
  /** Why it can't be confirmed now. Looked at every second. */
  readonly refusal?: () => string | null;
  /** Looks once more at the yes. False takes that back, and whoever asks tells the user why. */
  readonly isStillTrue?: () => boolean;
}

interface Asked {
  readonly question: Question;
  readonly answer: (isConfirmed: boolean) => void;
}

interface QuestionState {
  readonly asked: Asked | null;
}

/** The one question that is open, whoever has asked it with `askUser`. */
export const questionStore = createStore<QuestionState>({ name: 'question', perUser: true }, () => ({ asked: null }));
