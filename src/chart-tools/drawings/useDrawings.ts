import { useStore } from 'zustand';
import type { Drawing } from '#engines/drawings/Drawing';
import type { DrawingDesk } from './createDrawingDesk';
import { drawingList } from './drawingList';

/** Everything on the pair that the desk shows. */
export function useDrawings(desk: DrawingDesk): readonly Drawing[] {
  const symbol = useStore(desk, (state) => state.symbol);
  return useStore(drawingList(symbol), ({ drawings }) => drawings);
}
