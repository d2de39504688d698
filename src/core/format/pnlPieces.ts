/** A part of a message and its look. All pieces together are the message. */
interface MessagePiece {
  readonly text: string;
  readonly kind: 'gain' | 'loss' | 'plain';
}

/** Replaces the service's long dashes with dots, which read more calmly. */
export const dashToDot = (text: string | null | undefined): string => (text ?? '').replace(/\s+—\s+/g, ' · ');

/** Sets the first "PnL +12.5" of a message apart, and replaces dashes with dots. */
export function pnlPieces(text: string | null | undefined): readonly MessagePiece[] {
  const message = dashToDot(text);
  const [found, label = '', amount = ''] = /(PnL\s+)([+-][\d.,]+)/.exec(message) ?? [];
  if (found === undefined) return [{ text: message, kind: 'plain' }];
  const start = message.indexOf(found) + label.length;
  const pieces: readonly MessagePiece[] = [
    { text: message.slice(0, start), kind: 'plain' },
    { text: amount, kind: amount.startsWith('-') ? 'loss' : 'gain' },
    { text: message.slice(start + amount.length), kind: 'plain' },
  ];
  return pieces.filter((piece) => piece.text !== '');
}
