/*
 * Draws the numbered list of setup steps and marks the current one for screen readers.
 */
import { STEPS } from './steps';

/** Progress through the steps. */
export const StepTrack = ({ current }: { readonly current: number }) => (
  <ol className="onb-steps">
    {STEPS.map(({ id, label }, index) => {
      // With `current` 2, steps 0 and 1 are done and 3 and 4 are still to do.
      const state = index < current ? 'done' : index === current ? 'cur' : 'todo';
      return (
        <li key={id} aria-current={state === 'cur' ? 'step' : undefined}>
          <span className={`onb-step-bar ${state}`} />
          <span className={`onb-step-label ${state}`}>
            <span className="n">{String(index + 1).padStart(2, '0')}</span> {label}
          </span>
        </li>
      );
    })}
  </ol>
);
