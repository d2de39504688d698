/*
 * Shows a small form over the chart, at the place held in `label`, and keeps the typed text in
 * local state until the form is submitted. Submitting passes the text to `desk.saveLabel`, while
 * the cancel button and Escape pass null to `desk.editLabel`. The layout effect ties the focus to
 * the life of the form: the field takes it on mount, and the chart is prepared for it on unmount.
 */
import { type FormEvent, type KeyboardEvent, useLayoutEffect, useRef, useState } from 'react';
import type { DrawingDesk, LabelEdit } from '#chart-tools/drawings/createDrawingDesk';
import { LONGEST_LABEL } from '#engines/drawings/textLabel';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { takeLostFocus } from '#ui/keepFocusNear';
import './labelEditor.css';

interface LabelEditorProps {
  readonly desk: DrawingDesk;
  readonly label: LabelEdit;
}

/** Field for a text on the chart, at its place. */
export function LabelEditor({ desk, label }: LabelEditorProps) {
  const t = useTranslate();
  const field = useRef<HTMLInputElement>(null);
  // `label.text` is only the starting value. A later change of it does not replace what the user
  // has typed while the editor stays mounted.
  const [text, setText] = useState(label.text);
  const cancel = () => desk.editLabel(null);

  useLayoutEffect(() => {
    field.current?.select();
    // The press that opened the editor may take the focus away again.
    const timer = setTimeout(() => field.current?.focus());
    // The chart is looked up while the field is still in the page, because React may have cleared
    // the ref by the time of the cleanup. A `tabIndex` of -1 lets scripts focus it without making
    // it a Tab stop.
    const chart = field.current?.closest<HTMLElement>('.chart-stage') ?? null;
    if (chart) chart.tabIndex = -1;
    return () => {
      clearTimeout(timer);
      // The nearest button would be pressed by the next Space.
      takeLostFocus(chart);
    };
  }, []);

  function save(event: FormEvent): void {
    event.preventDefault();
    if (text.trim() !== '') desk.saveLabel(text);
  }
  function press(event: KeyboardEvent): void {
    if (event.key !== 'Enter' && event.key !== 'Escape') return;
    // Handlers further up must not act on these two keys as well. Enter still submits the form, as
    // its default action is not prevented.
    event.stopPropagation();
    // While an input method is composing, Escape belongs to the composition and must not close the
    // editor.
    if (event.key === 'Escape' && !event.nativeEvent.isComposing) cancel();
  }

  // The place is held inside the container: an x of 3 becomes 8px, and in a container 600px wide
  // an x of 500 becomes 332px, which is 600 - 268.
  return (
    <div
      className="label-editor"
      role="dialog"
      aria-label={t('chartCard.textLabelPrompt')}
      style={{
        left: `min(max(8px, ${label.x}px), 100% - 268px)`,
        top: `min(max(8px, ${label.y}px), 100% - var(--room))`,
      }}
    >
      <form onSubmit={save}>
        <label className="input">
          <input
            ref={field}
            value={text}
            maxLength={LONGEST_LABEL}
            placeholder={t('chartCard.textLabelPlaceholder')}
            aria-label={t('chartCard.textLabelPrompt')}
            autoComplete="off"
            onChange={(event) => setText(event.target.value)}
            onKeyDown={press}
          />
        </label>
        <Button look="quiet" onClick={cancel}>
          {t('ui.cancel')}
        </Button>
        <Button type="submit" look="primary" disabled={text.trim() === ''}>
          {t('ui.save')}
        </Button>
      </form>
    </div>
  );
}
