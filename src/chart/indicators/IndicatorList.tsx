/*
 * Lists the indicators in the order of INDICATORS, each with a switch and a button for its
 * settings form. A switch reports to the parent, which owns `on`, while changed settings go
 * straight into the config of the slot. The config read here then brings the new entries back to
 * the form and to the label.
 */
import { Check, Settings } from 'lucide-react';
import { useState } from 'react';
import type { ChartSlot } from '#core/stores/replayStore';
import { INDICATORS } from '#engines/indicators/indicators';
import { useTranslate } from '#i18n/useTranslate';
import { Icon } from '#ui/Icon';
import { IconButton } from '#ui/IconButton';
import { IndicatorSettingsForm } from './IndicatorSettingsForm';
import { indicatorConfig, useIndicatorConfig } from './indicatorConfigs';
import { indicatorLabel } from './indicatorLabel';

interface IndicatorListProps {
  readonly slot: ChartSlot;
  readonly on: ReadonlySet<string>;
  readonly onToggle: (key: string) => void;
}

/** All indicators, each with its switch and settings. One settings form is open at a time. */
export function IndicatorList({ slot, on, onToggle }: IndicatorListProps) {
  const t = useTranslate();
  const config = useIndicatorConfig(slot);
  // Holds one key, so opening a form closes the one before. It does not depend on `on`: an
  // indicator can be set up while it is off.
  const [openKey, setOpenKey] = useState<string | null>(null);
  return (
    <ul>
      {INDICATORS.map((indicator) => {
        const { key } = indicator;
        // Also part of the settings button's label, because that button has just an icon and would
        // otherwise be named the same in each row.
        const label = indicatorLabel(indicator, config);
        const isOpen = key === openKey;
        // The form gets an empty list if the config has nothing for this key. Its changes are
        // written under this key alone.
        return (
          <li key={key}>
            <div className="row">
              <button type="button" className="toggle" aria-pressed={on.has(key)} onClick={() => onToggle(key)}>
                <span className="mark">{on.has(key) && <Icon of={Check} size="s" />}</span>
                {label}
              </button>
              <IconButton
                icon={Settings}
                label={`${t('chartCard.indicatorSettingsTitle')}: ${label}`}
                tooltip={t('chartCard.indicatorSettingsTitle')}
                pressed={isOpen}
                aria-expanded={isOpen}
                onClick={() => setOpenKey(isOpen ? null : key)}
              />
            </div>
            {isOpen && (
              <IndicatorSettingsForm
                indicator={indicator}
                entries={config[key] ?? []}
                onChange={(entries) => indicatorConfig(slot).setState({ [key]: entries })}
              />
            )}
          </li>
        );
      })}
    </ul>
  );
}
