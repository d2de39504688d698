export function formatDrawingPrice(price: number): string {
  const size = Math.abs(price);
  return price.toFixed(size >= 1000 ? 2 : size >= 1 ? 4 : size >= 0.01 ? 6 : 8);
}

/** Puts a plus before the text of a positive number. A negative one already has its minus. */
export const withSign = (value: number, text: string): string => (value >= 0 ? `+${text}` : text);
