import type { Drawing, DrawingType } from '#engines/drawings/Drawing';

const STYLED: readonly DrawingType[] = [
  'trend',
  'ray',
  'extended',
  'rectangle',
  'channel',
  'pitchfork',
  'polyline',
  'brush',
];

/** Whether the user chooses colour, width and dashes of its line. */
export const hasLineStyle = ({ type }: Drawing): boolean => STYLED.includes(type);
