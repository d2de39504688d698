/*
 * Renders a text input and, on request, a select, both fully controlled by the parent. Nothing is
 * stored here: each edit passes a copy of `value` with one field replaced to `onChange`, and the
 * new text shows only once the parent hands that copy back as `value`.
 */
import { useTranslate } from '#i18n/useTranslate';
import type { CaptureMoment } from '#records/journal';
import { Select } from '#ui/overlays/Select';

/**
 * Each entry is both the stored value and the label in the select, so changing a word here changes
 * what is saved.
 */
const MOMENTS = ['entry', 'exit', 'mid', 'other'] as const;

/**
 * Limits what a user can type; a longer caption set from code is still shown whole.
 */
const MOST_LETTERS = 120;

export interface Caption {
  readonly caption: string;
  /** Moment of the trade that the picture shows. */
  readonly moment: CaptureMoment | null;
}

interface CaptionFieldsProps {
  readonly value: Caption;
  readonly onChange: (value: Caption) => void;
  readonly placeholder: string;
  /**
   * Hides the select when false; `moment` still travels unchanged with each caption edit.
   */
  readonly hasMoment: boolean;
  readonly disabled?: boolean;
  readonly autoFocus?: boolean;
}

/** Inputs for the caption and the moment of a picture. */
export function CaptionFields(props: CaptionFieldsProps) {
  const { value, onChange, placeholder, hasMoment, disabled, autoFocus } = props;
  const t = useTranslate();
  return (
    <div className="caption-fields">
      <label className="input">
        <input
          aria-label={placeholder}
          placeholder={placeholder}
          maxLength={MOST_LETTERS}
          value={value.caption}
          disabled={disabled}
          // biome-ignore lint/a11y/noAutofocus: the field opens where the user has just pressed "Edit"
          autoFocus={autoFocus}
          onChange={({ target }) => onChange({ ...value, caption: target.value })}
        />
      </label>
      {hasMoment && (
        <Select
          aria-label={t('attachGallery.moment')}
          choices={MOMENTS.map((moment) => ({ value: moment, label: moment }))}
          value={value.moment}
          disabled={disabled}
          onChange={(moment) => onChange({ ...value, moment })}
        />
      )}
    </div>
  );
}
