/*
 * Turns the guide prices of a grid into chart lines, giving each the look that belongs to its
 * role.
 */
import type { ExtraPriceLine } from '#chart/ChartCardProps';
import type { GridGuide } from '#engines/bots/gridGuides';

const RED = '#ef4444';
const AMBER = '#f59e0b';

/**
 * The mapped type demands an entry for each role, so a new role fails to compile until it has a
 * look. A guide with a side replaces the title from here with "SL" and that side.
 */
const LOOKS: { readonly [Role in GridGuide['role']]: Omit<ExtraPriceLine, 'price'> } = {
  stop: { color: RED, title: 'SL', axisLabel: true },
  trailing: { color: AMBER },
  floor: { color: RED, width: 2, dashed: false, title: 'FLOOR', axisLabel: true },
  liquidation: { color: RED, title: 'LIQ≈', axisLabel: true },
};

/** Chart lines for the prices besides a grid's levels. */
export const guideLines = (guides: readonly GridGuide[]): readonly ExtraPriceLine[] =>
  guides.map(({ price, role, side }) => ({ ...LOOKS[role], price, ...(side && { title: `SL ${side}` }) }));
