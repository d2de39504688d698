/*
 * Offers the modes of the chosen exchange as segments and writes the choice into the draft, which
 * the parent owns. The other parts of the draft are copied, so typed keys survive a change of
 * mode.
 */
import type { ConnectableExchange } from '#records/exchangeKeys';
import { FieldFrame } from '#ui/FieldFrame';
import { Segmented } from '#ui/Segmented';
import { type KeyDraft, modeOn, modesOf } from './keyDraft';

interface ModeChoiceProps {
  readonly label: string;
  readonly exchange: ConnectableExchange | undefined;
  readonly draft: KeyDraft;
  readonly onChange: (draft: KeyDraft) => void;
  readonly disabled?: boolean;
}

/** Choice between the modes of an exchange, such as live and demo. Hidden if there is only one. */
export function ModeChoice({ label, exchange, draft, onChange, disabled }: ModeChoiceProps) {
  // Without an exchange, or without listed modes, this is just `live`, so nothing is drawn. The
  // selected segment comes from `modeOn`, not from `draft.mode`, which this exchange may not have.
  const modes = modesOf(exchange);
  if (modes.length < 2) return null;
  return (
    <FieldFrame label={label}>
      {(control) => (
        <Segmented
          {...control}
          segments={modes.map((mode) => ({ value: mode, label: mode.toUpperCase() }))}
          value={modeOn(exchange, draft)}
          onChange={(mode) => onChange({ ...draft, mode })}
          disabled={disabled}
        />
      )}
    </FieldFrame>
  );
}
