/*
 * Shows the pointer's group in the drawing bar: its button puts the drawing tool away, and its
 * menu sets how the pointer looks and whether values appear beside it. The group keeps no state.
 * The settings come in through `cursor`, and each choice goes back through its callbacks, so the
 * marks in the menu change only when the owner passes new values.
 */
import { MousePointer2, Plus } from 'lucide-react';
import { useTranslate } from '#i18n/useTranslate';
import type { Drawing as Icon } from '#ui/Icon';
import { MenuGroup } from '#ui/overlays/MenuGroup';
import { MenuItem } from '#ui/overlays/MenuItem';
import { MenuSeparator } from '#ui/overlays/MenuSeparator';
import { BarGroup } from './BarGroup';

type CursorMode = 'cross' | 'dot' | 'arrow';

/** Look of the pointer while no tool is chosen. */
export interface CursorChoice {
  readonly mode: CursorMode;
  readonly onMode: (mode: CursorMode) => void;
  /** Price and time beside the pointer. */
  readonly hasTooltip: boolean;
  /**
   * Gets the wanted setting, not a mere signal to switch: the menu passes the opposite of
   * `hasTooltip`.
   */
  readonly onTooltip: (hasTooltip: boolean) => void;
}

/**
 * Has the 24 × 24 box and the `currentColor` of the Lucide icons beside it, so that it scales and
 * takes its colour as they do.
 */
const DotIcon: Icon = ({ className }) => (
  <svg viewBox="0 0 24 24" className={className} aria-hidden="true" fill="none" stroke="currentColor" strokeWidth={1.6}>
    <circle cx={12} cy={12} r={8} strokeDasharray="3 3" />
    <circle cx={12} cy={12} r={3} fill="currentColor" stroke="none" />
  </svg>
);

/**
 * In the order of the menu. `as const` keeps each `mode` a literal, which `onMode` needs.
 */
const MODES = [
  { mode: 'cross', labelKey: 'chartToolbar.cursorCross', icon: Plus },
  { mode: 'dot', labelKey: 'chartToolbar.cursorDot', icon: DotIcon },
  { mode: 'arrow', labelKey: 'chartToolbar.cursorArrow', icon: MousePointer2 },
] as const;

interface CursorGroupProps {
  readonly cursor: CursorChoice;
  readonly side: 'bottom' | 'right';
  /**
   * True while no drawing tool is chosen.
   */
  readonly isActive: boolean;
  readonly putToolAway: () => void;
}

export function CursorGroup({ cursor, side, isActive, putToolAway }: CursorGroupProps) {
  const t = useTranslate();
  // The fallback is there for the type of `find`, since each `CursorMode` has an entry.
  const { icon } = MODES.find(({ mode }) => mode === cursor.mode) ?? MODES[0];
  return (
    <BarGroup
      name={t('chartToolbar.cursorGroup')}
      icon={icon}
      label={t('chartToolbar.cursorBtnTitle')}
      isActive={isActive}
      onClick={putToolAway}
      menu={{
        label: t('chartToolbar.cursorOptions'),
        title: t('chartToolbar.cursorOptions'),
        side,
        items: (
          <>
            <MenuGroup title={t('chartToolbar.cursorPopoverHead')}>
              {MODES.map((one) => (
                <MenuItem
                  key={one.mode}
                  icon={one.icon}
                  checked={one.mode === cursor.mode}
                  onClick={() => {
                    cursor.onMode(one.mode);
                    // The look applies only while no tool is chosen, so a tool in hand would hide
                    // the new choice. The tooltip item below leaves the tool alone and keeps the
                    // menu open.
                    putToolAway();
                  }}
                >
                  {t(one.labelKey)}
                </MenuItem>
              ))}
            </MenuGroup>
            <MenuSeparator />
            <MenuItem
              staysOpen
              checked={cursor.hasTooltip}
              title={t('chartToolbar.valueTooltipTitle')}
              onClick={() => cursor.onTooltip(!cursor.hasTooltip)}
            >
              {t('chartToolbar.valueTooltipLabel')}
            </MenuItem>
          </>
        ),
      }}
    />
  );
}
