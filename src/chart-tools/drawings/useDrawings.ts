/*
 * Gives a component the drawings of the pair the desk shows, and renders it again when either the
 * pair or its list changes.
 */
import { useStore } from 'zustand';
import type { Drawing } from '#engines/drawings/Drawing';
import type { DrawingDesk } from './createDrawingDesk';
import { drawingList } from './drawingList';

/** All drawings on the desk's pair. */
export function useDrawings(desk: DrawingDesk): readonly Drawing[] {
  // Read first, because it decides which list the next hook subscribes to.
  const symbol = useStore(desk, (state) => state.symbol);
  return useStore(drawingList(symbol), ({ drawings }) => drawings);
}
