/*
 * Shows a toolbar for the drawing selected on the desk. Alert, execute and rectangle buttons
 * depend on the drawing's type, while duplicate, export, lock and delete are there for each one.
 * Common actions go straight to the desk, and settings are left to the caller.
 */
import { Copy, Lock, LockOpen, Settings, Trash2 } from 'lucide-react';
import type { DrawingDesk } from '#chart-tools/drawings/createDrawingDesk';
import { useSelectedDrawing } from '#chart-tools/drawings/useSelectedDrawing';
import type { Drawing } from '#engines/drawings/Drawing';
import { shapeOf } from '#engines/drawings/drawingPoints';
import { useTranslate } from '#i18n/useTranslate';
import { ActionButton } from './ActionButton';
import { AlertButton } from './AlertButton';
import type { DrawnMarket } from './DrawnMarket';
import { ExecuteButton } from './ExecuteButton';
import { ExportButton } from './ExportButton';
import { RectangleButtons } from './RectangleButtons';
import './drawingActions.css';

interface DrawingActionsProps {
  /**
   * Its duplicate, toggleLock and remove are passed as bare functions and called without
   * arguments, so they have to work without `this` and find the drawing themselves.
   */
  readonly desk: DrawingDesk;
  readonly market: DrawnMarket;
  readonly onSettings: (drawing: Drawing) => void;
}

/**
 * The three types listed have settings whatever their shape says. Others need a line style.
 */
const hasSettings = ({ type }: Drawing) => ['fibonacci', 'fibext', 'text'].includes(type) || shapeOf(type).hasLineStyle;

/** Actions for the selected drawing. */
export function DrawingActions({ desk, market, onSettings }: DrawingActionsProps) {
  const t = useTranslate();
  const drawing = useSelectedDrawing(desk);
  // Comes after the hooks, which React needs to run in the same order on each render.
  if (!drawing) return null;
  // Checking `type` also narrows `drawing`, as both are constants, so each special button gets its
  // own kind of drawing without a cast.
  const { type, locked } = drawing;
  return (
    <div className="drawing-actions">
      {/* biome-ignore lint/a11y/useSemanticElements: a fieldset is for forms */}
      <div role="group" aria-label={t('drawingTools.toolbarAria')}>
        {(type === 'horizontal' || type === 'hray') && <AlertButton line={drawing} market={market} />}
        {type === 'position' && <ExecuteButton position={drawing} market={market} />}
        {type === 'rectangle' && <RectangleButtons rectangle={drawing} market={market} />}
        <ActionButton icon={Copy} name="duplicate" isCommon onClick={desk.duplicate} />
        <ExportButton symbol={market.pair} />
        {hasSettings(drawing) && (
          <ActionButton icon={Settings} name="settings" isCommon onClick={() => onSettings(drawing)} />
        )}
        <ActionButton
          icon={locked ? Lock : LockOpen}
          name={locked ? 'unlock' : 'lock'}
          isCommon
          pressed={locked}
          onClick={desk.toggleLock}
        />
        <ActionButton icon={Trash2} name="delete" isCommon onClick={desk.remove} />
      </div>
    </div>
  );
}
