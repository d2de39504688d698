export function formatDrawingPrice(price: number): string {
  const size = Math.abs(price);
  return price.toFixed(size >= 1000 ? 2 : size >= 1 ? 4 : size >= 0.01 ? 6 : 8);
}

/** A minus comes with the number itself. */
export const withSign = (value: number, text: string): string => (value >= 0 ? `+${text}` : text);
