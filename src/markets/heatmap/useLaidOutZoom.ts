import { useEffect, useState } from 'react';

const REST_MS = 120;

/**
 * Zoom that the tiles are laid out for. While the user zooms, the browser only scales the painted map. Once the zoom
 * rests, the tiles are laid out again and get sharp.
 */
export function useLaidOutZoom(zoom: number): number {
  const [laidOut, setLaidOut] = useState(zoom);
  // When zooming out, an ever larger part of the large layer would have to be painted.
  if (zoom < laidOut / 2) setLaidOut(zoom);
  useEffect(() => {
    const resting = setTimeout(() => setLaidOut(zoom), REST_MS);
    return () => clearTimeout(resting);
  }, [zoom]);
  return laidOut;
}
