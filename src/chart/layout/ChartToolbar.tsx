/*
 * Fills the toolbar from a few action objects and the properties of the scene. Snapshot and CSV
 * export are each offered three times: in a menu for narrow charts, as buttons for wide ones, and
 * in the settings popover. An embedded chart keeps only the pair button and the timeframe menu.
 */
import { Camera, Download, EllipsisVertical, Maximize, Minimize } from 'lucide-react';
import type { MouseEvent } from 'react';
import { useChartScene } from '#chart/ChartScene';
import { downloadCandleCsv, takeChartSnapshot } from '#chart/export/chartExports';
import { ChartSettingsPopover } from '#chart/settings/ChartSettingsPopover';
import { PutAt } from '#charting/places';
import { useTranslate } from '#i18n/useTranslate';
import { IconButton } from '#ui/IconButton';
import { Menu } from '#ui/overlays/Menu';
import { MenuItem } from '#ui/overlays/MenuItem';
import { PairButton } from './PairButton';
import { TimeframeMenu } from './TimeframeMenu';
import './chartToolbar.css';

/** Ignores the second click of a double click. */
const once = (act: () => void) => (event: MouseEvent) => {
  // `detail` counts the clicks in a row: 1 for the first, 2 for the second. A press of Enter or
  // Space gives 0 and therefore still acts.
  if (event.detail < 2) act();
};

/** Controls in the toolbar that belong to no other layer. Where there is little room, some move into a menu. */
export function ChartToolbar() {
  const t = useTranslate();
  const scene = useChartScene();
  const { isFullscreen, toggleFullscreen, props } = scene;
  // Icon, label and action are kept together so that the places offering them can't drift apart.
  // The label also serves as the key in the menu, so the labels must differ.
  const snapshot = { icon: Camera, label: t('chartCard.snapshotTitle'), act: () => takeChartSnapshot(scene) };
  const csv = { icon: Download, label: t('chartCard.downloadCsvTitle'), act: () => downloadCandleCsv(scene) };
  // Icon and label name what a click will do next, not the present state; the button tells that by
  // `pressed`.
  const fullscreen = {
    icon: isFullscreen ? Minimize : Maximize,
    label: t(isFullscreen ? 'chartCard.exitFullscreenTitle' : 'chartCard.fullscreenTitle'),
    act: toggleFullscreen,
  };
  // Without `onSelectSymbol` the pair can't be changed here, so its button is left out. The
  // `order` numbers have gaps, such as the one from 20 to 60, where controls of other layers fit
  // in.
  return (
    <>
      {props.onSelectSymbol && (
        <PutAt place="toolbar" order={10}>
          <PairButton onSelectSymbol={props.onSelectSymbol} />
        </PutAt>
      )}
      <PutAt place="toolbar" order={20}>
        <TimeframeMenu />
      </PutAt>
      {!props.embedded && (
        <>
          <PutAt place="toolbar" order={60}>
            <span className="gap" />
            <i className="separator" />
          </PutAt>
          <PutAt place="toolbar" order={90}>
            {props.toolbarExtra}
          </PutAt>
          <PutAt place="toolbar" order={110}>
            <Menu
              align="end"
              trigger={
                <IconButton icon={EllipsisVertical} label={t('chartCard.ikonLainnya')} className="where-narrow" />
              }
            >
              {[snapshot, csv].map(({ icon, label, act }) => (
                <MenuItem key={label} icon={icon} onClick={act}>
                  {label}
                </MenuItem>
              ))}
            </Menu>
          </PutAt>
          <PutAt place="toolbar" order={120}>
            <IconButton
              icon={snapshot.icon}
              label={snapshot.label}
              className="where-wide"
              onClick={once(snapshot.act)}
            />
            <IconButton icon={csv.icon} label={csv.label} className="where-wide" onClick={once(csv.act)} />
          </PutAt>
          <PutAt place="toolbar" order={140}>
            <ChartSettingsPopover actions={[fullscreen, snapshot, csv]} />
          </PutAt>
          <PutAt place="toolbar" order={150}>
            <IconButton
              icon={fullscreen.icon}
              label={fullscreen.label}
              pressed={isFullscreen}
              className="fullscreen-btn"
              onClick={once(fullscreen.act)}
            />
          </PutAt>
        </>
      )}
    </>
  );
}
