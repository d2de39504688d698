/*
 * Shows the chart's settings in a popover behind an icon button. On phones the caller's actions
 * come first, as buttons that close the popover when pressed. The settings rows and the notice
 * follow at every width.
 */
import { SlidersHorizontal } from 'lucide-react';
import { KitNotice } from '#blocks/charting-kit/KitNotice';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import type { Drawing } from '#ui/Icon';
import { IconButton } from '#ui/IconButton';
import { Popover } from '#ui/overlays/Popover';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import { ChartSettingsRows } from './ChartSettingsRows';
import './chartSettings.css';

interface Action {
  /**
   * The label is also the React key of the button, so no two actions may share one.
   */
  readonly icon: Drawing;
  readonly label: string;
  readonly act: () => void;
}

interface ChartSettingsPopoverProps {
  /** Actions that have no button of their own on phones. */
  readonly actions: readonly Action[];
}

export function ChartSettingsPopover({ actions }: ChartSettingsPopoverProps) {
  const t = useTranslate();
  const isPhone = usePhoneWidth();
  // Serves as the popover's title and as the label of its trigger, which shows only an icon.
  const title = t('chartCard.chartSettingsTitle');
  return (
    <Popover title={title} align="end" wide trigger={<IconButton icon={SlidersHorizontal} label={title} />}>
      {(close) => (
        <div className="chart-settings">
          {isPhone && (
            <div className="actions">
              {actions.map(({ icon, label, act }) => (
                <Button
                  key={label}
                  icon={icon}
                  onClick={() => {
                    // Closing comes first, so that it can't undo something the action opens in its
                    // place.
                    close();
                    act();
                  }}
                >
                  {label}
                </Button>
              ))}
            </div>
          )}
          <ChartSettingsRows />
          <KitNotice />
        </div>
      )}
    </Popover>
  );
}
