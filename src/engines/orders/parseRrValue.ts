/** The reward for a risk of 1, as it is typed; null unless it is from 1 to 10. */
export function parseRrValue(text: string | null | undefined): number | null {
  const reward = Number.parseFloat(text ?? '');
  return reward >= 1 && reward <= 10 ? reward : null;
}
