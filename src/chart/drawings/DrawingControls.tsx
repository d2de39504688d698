/*
 * Puts the drawing tools and the panels for drawings into the named places of the chart. All parts
 * share one desk: they read its tool, selection and label, or act on it. DrawingControls itself
 * keeps just the name of the open settings panel, and Tools keeps whether the strip and the rail
 * are open. A request for settings opens the panel for the drawing's type, while editing a text
 * goes through the desk, whose label then brings up the editor.
 */
import { Pencil } from 'lucide-react';
import { useState } from 'react';
import { useStore } from 'zustand';
import { useConfirmDanger } from '#blocks/confirm-danger/useConfirmDanger';
import { useChartScene } from '#chart/ChartScene';
import { chartSettings, useChartSettings } from '#chart/settings/chartSettings';
import { useChartPrice } from '#chart/useChartPrice';
import { DrawingActions } from '#chart-tools/drawings/actions/DrawingActions';
import { DrawingBar } from '#chart-tools/drawings/bar/DrawingBar';
import { DrawingHint } from '#chart-tools/drawings/bar/DrawingHint';
import { DrawingRail } from '#chart-tools/drawings/bar/DrawingRail';
import { FinishPolyline } from '#chart-tools/drawings/bar/FinishPolyline';
import type { DrawingDesk } from '#chart-tools/drawings/createDrawingDesk';
import { drawingList } from '#chart-tools/drawings/drawingList';
import { fibSettings } from '#chart-tools/drawings/fibSettings';
import { labelPlace } from '#chart-tools/drawings/labelPlace';
import { FibPanel } from '#chart-tools/drawings/panels/FibPanel';
import { LabelEditor } from '#chart-tools/drawings/panels/LabelEditor';
import { StylePanel } from '#chart-tools/drawings/panels/StylePanel';
import { PutAt } from '#charting/places';
import type { Drawing, TextDrawing } from '#engines/drawings/Drawing';
import type { FibConfigs } from '#engines/drawings/fibConfig';
import { useTranslate } from '#i18n/useTranslate';
import { IconButton } from '#ui/IconButton';
import { usePhoneWidth } from '#ui/usePhoneWidth';

interface DrawingControlsProps {
  readonly desk: DrawingDesk;
}

/** Controls for drawings: the tools, and the actions for selected drawings. */
export function DrawingControls({ desk }: DrawingControlsProps) {
  const { host, slot } = useChartScene();
  // One value names the open panel, so the style panel and a Fibonacci panel can't be open
  // together. Losing the selection removes the actions but does not reset this.
  const [panel, setPanel] = useState<'style' | keyof FibConfigs | null>(null);
  const closePanel = () => setPanel(null);
  // As a boolean it stays true when the selection goes from one drawing to two, so that change
  // alone renders nothing here.
  const hasSelection = useStore(desk, ({ selected }) => selected.length > 0);
  const label = useStore(desk, (state) => state.label);
  const isDrawing = useStore(desk, ({ tool }) => tool !== null);
  const isPhone = usePhoneWidth();

  // The two Fibonacci types are also keys of FibConfigs, so the type itself names the panel. Every
  // other type opens the style panel.
  const openSettings = ({ type }: Drawing) => setPanel(type === 'fibonacci' || type === 'fibext' ? type : 'style');
  function editText({ id, time, price, text }: TextDrawing): void {
    closePanel();
    // The space turns time and price into a point on the chart. Without one the editor has no
    // place, so no edit starts, although the panel is already closed.
    const at = host.space;
    // The editor's place is worked out from a point 16 further along y than the price: a price at
    // 200 gives 216. The id in `of` also makes the editor's key, so another text gets a fresh
    // editor.
    if (at) desk.editLabel({ of: id, text, ...labelPlace({ x: at.x(time), y: at.y(price) + 16 }) });
  }

  // A Fibonacci panel that is hidden on a phone while a tool is active stays named in `panel`, so
  // it comes back when the tool is put away.
  return (
    <>
      <Tools desk={desk} />
      <PutAt place="hint" order={30}>
        <DrawingHint desk={desk} />
      </PutAt>
      <PutAt place="stage">
        <FinishPolyline desk={desk} />
        {label && <LabelEditor key={JSON.stringify(label.of)} desk={desk} label={label} />}
      </PutAt>
      {hasSelection && (
        <PutAt place="hint" order={50}>
          <Actions desk={desk} onSettings={openSettings} />
        </PutAt>
      )}
      {panel === 'style' && <StylePanel desk={desk} onClose={closePanel} onEditText={editText} />}
      {/* On a phone the panel would cover the place where the user draws. */}
      {panel && panel !== 'style' && !(isPhone && isDrawing) && (
        <FibPanel which={panel} settings={fibSettings(slot)} onClose={closePanel} />
      )}
    </>
  );
}

/**
 * The rail and the strip get the same `bar` props, so both clear drawings and change the cursor
 * through the same handlers. An embedded chart has the rail but not the two buttons, so the strip
 * can't be opened there.
 */
function Tools({ desk }: DrawingControlsProps) {
  const t = useTranslate();
  const { slot, props } = useChartScene();
  const settings = useChartSettings(slot);
  const confirm = useConfirmDanger();
  const [hasStrip, setStrip] = useState(false);
  const [hasRail, setRail] = useState(false);

  async function clear(): Promise<void> {
    // Kept from before the question, because the desk may have another symbol once the user
    // answers.
    const { symbol } = desk.getState();
    // An empty list needs no question, as nothing would be lost. The desk is still cleared in that
    // case.
    const isEmpty = drawingList(symbol).getState().drawings.length === 0;
    const isMeant =
      isEmpty ||
      (await confirm({
        title: t('chartCard.clearDrawingsTitle'),
        sub: symbol,
        confirmLabel: t('chartCard.clearDrawingsConfirm'),
        consequences: [t('chartCard.clearDrawingsConsequence')],
      }));
    // The chart may show another pair by now.
    if (isMeant && desk.getState().symbol === symbol) desk.clear();
  }
  const bar = {
    desk,
    onClear: clear,
    cursor: {
      mode: settings.cursor,
      // Goes to the settings of the slot instead of local state, so ChartDrawings gets the new
      // cursor through useChartSettings and styles the host with it.
      onMode: (cursor: typeof settings.cursor) => chartSettings(slot).setState({ cursor }),
      hasTooltip: settings.hasTooltip,
      onTooltip: (hasTooltip: boolean) => chartSettings(slot).setState({ hasTooltip }),
    },
  };

  // In both buttons `detail` counts clicks in quick succession. The second click of a double click
  // has 2 and is ignored, so it does not close what the first one opened. A press from the
  // keyboard has 0 and passes.
  return (
    <>
      <PutAt place="rail">
        <DrawingRail {...bar} isOpen={hasRail} onOpen={setRail} />
      </PutAt>
      {!props.embedded && (
        <PutAt place="toolbar" order={50}>
          <IconButton
            icon={Pencil}
            label={t(hasStrip ? 'chartCard.drawToolsClose' : 'chartCard.drawToolsOpen')}
            className="chart-mobile-tools-trigger"
            pressed={hasStrip}
            onClick={({ detail }) => detail < 2 && setStrip(!hasStrip)}
          />
          <IconButton
            icon={Pencil}
            label={t(hasRail ? 'chartCard.drawToolsClose' : 'chartCard.drawToolsOpen')}
            className="chart-rail-trigger"
            pressed={hasRail}
            onClick={({ detail }) => detail < 2 && setRail(!hasRail)}
          />
        </PutAt>
      )}
      {hasStrip && (
        <PutAt place="strip" order={10}>
          {/* biome-ignore lint/a11y/useSemanticElements: a fieldset is for forms */}
          <div role="group" className="drawing-bar drawing-strip" aria-label={t('chartCard.railTools')}>
            <DrawingBar {...bar} side="bottom" onChosen={() => setStrip(false)} />
          </div>
        </PutAt>
      )}
    </>
  );
}

interface ActionsProps extends DrawingControlsProps {
  readonly onSettings: (drawing: Drawing) => void;
}

/** A component of its own, so that a new price renders nothing else. */
function Actions({ desk, onSettings }: ActionsProps) {
  const scene = useChartScene();
  const { pair, exchange, code } = scene;
  const market = { pair: pair.sym, exchange, code, livePrice: useChartPrice(scene) };
  return <DrawingActions desk={desk} market={market} onSettings={onSettings} />;
}
