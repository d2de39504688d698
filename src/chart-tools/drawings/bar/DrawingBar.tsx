/*
 * Lays out the controls for drawing on a chart, from the pointer and the tool groups to the magnet
 * and the button that clears. The chosen tool, the magnet and the unfinished drawing live in the
 * desk, and the bar follows its store. A click on a tool goes to the desk, whose new state comes
 * back and marks the button as pressed. Only the memory of the last pick in each group belongs to
 * the bar, and clearing is left to the caller.
 */
import { Magnet, Trash2 } from 'lucide-react';
import { useState } from 'react';
import { useStore } from 'zustand';
import type { DrawingDesk } from '#chart-tools/drawings/createDrawingDesk';
import { useDrawings } from '#chart-tools/drawings/useDrawings';
import { type DrawingTool, TOOL_GROUPS, type ToolGroup, type ToolKey } from '#engines/drawings/DrawingTool';
import { DRAWING_TOOLS } from '#engines/drawings/drawingTools';
import { useTranslate } from '#i18n/useTranslate';
import { IconButton } from '#ui/IconButton';
import { MenuGroup } from '#ui/overlays/MenuGroup';
import { MenuItem } from '#ui/overlays/MenuItem';
import { BarGroup } from './BarGroup';
import { type CursorChoice, CursorGroup } from './CursorGroup';
import { TOOL_ICONS } from './toolIcons';
import './drawingBar.css';

/**
 * What `DrawingRail` takes from its own caller and passes on; it sets `side` itself.
 */
export interface DrawingBarProps {
  readonly desk: DrawingDesk;
  readonly cursor: CursorChoice;
  readonly onClear: () => void;
}

interface Placed extends DrawingBarProps {
  /** Side on which the menus open. */
  readonly side: 'bottom' | 'right';
  /** Called after a tool was chosen or put away. */
  readonly onChosen?: () => void;
}

/** Name of a tool: "Trend line" of "Trend line: drag, or click 2 points". */
const captionOf = ({ title }: DrawingTool) => title.split(': ', 1)[0] ?? title;

/**
 * The fallback is there for the type of `get`: the map is built from `DRAWING_TOOLS`, the same
 * list that fills the bar.
 */
const iconOf = ({ key }: DrawingTool) => TOOL_ICONS.get(key) ?? Trash2;

/** All tools in groups, of which each shows the one that was used last. */
export function DrawingBar({ desk, cursor, onClear, side, onChosen }: Placed) {
  const t = useTranslate();
  const active = useStore(desk, ({ tool }) => tool);
  const hasMagnet = useStore(desk, (state) => state.hasMagnet);
  // Reduced to yes or no, so that further points of a draft do not render the bar again.
  const isDrawing = useStore(desk, ({ draft }) => draft !== null);
  const hasDrawings = useDrawings(desk).length > 0;
  // A group is missing here until its first pick. The memory goes when the bar unmounts, as it
  // does when the rail is closed.
  const [lastPicked, setLastPicked] = useState<{ readonly [group in ToolGroup]?: ToolKey }>({});

  // Picking the tool that is already in hand puts it away, because `chooseTool` toggles. It is
  // remembered all the same, so its group goes on showing it.
  function pick({ group, key }: DrawingTool): void {
    setLastPicked({ ...lastPicked, [group]: key });
    desk.chooseTool(key);
    onChosen?.();
  }
  function putToolAway(): void {
    // Without a tool, `chooseTool` would only clear the selection.
    if (active !== null) desk.chooseTool(null);
    // Also called when there was no tool to put away, so that the owner of the bar hears of each
    // click on the pointer.
    onChosen?.();
  }

  return (
    <>
      <CursorGroup cursor={cursor} side={side} isActive={active === null} putToolAway={putToolAway} />
      {TOOL_GROUPS.map((group) => {
        // Keeps the order of `DRAWING_TOOLS`, so the first tool of a group there is the one it
        // shows at the start.
        const tools = DRAWING_TOOLS.filter((tool) => tool.group === group);
        const inHand = tools.find(({ key }) => key === active);
        // The tool in hand comes first, because the desk can be given a tool without `pick`, and
        // `lastPicked` would not know it. Example: a group shows its first tool, then the second
        // once that is picked, and still the second after it is put away.
        const current = inHand ?? tools.find(({ key }) => key === lastPicked[group]) ?? tools[0];
        // A group without tools gets no button.
        if (!current) return null;
        const caption = captionOf(current);
        // A single tool needs no menu, so its group has neither the caret nor the tooltip's suffix
        // about more options.
        const hasMore = tools.length > 1;
        return (
          <BarGroup
            key={group}
            name={group}
            icon={iconOf(current)}
            label={caption}
            tooltip={hasMore ? caption + t('chartToolbar.caretMoreOptionsSuffix') : caption}
            isActive={inHand !== undefined}
            onClick={() => pick(current)}
            menu={
              hasMore
                ? {
                    label: t('chartToolbar.groupToolsAria', { group }),
                    title: t('chartToolbar.groupMoreOptionsTitle', { group }),
                    side,
                    items: (
                      <MenuGroup title={group}>
                        {tools.map((tool) => (
                          <MenuItem
                            key={tool.key}
                            icon={iconOf(tool)}
                            checked={tool.key === active}
                            onClick={() => pick(tool)}
                          >
                            {captionOf(tool)}
                          </MenuItem>
                        ))}
                      </MenuGroup>
                    ),
                  }
                : undefined
            }
          />
        );
      })}
      <i className="divider" />
      <IconButton
        icon={Magnet}
        label={t('chartToolbar.magnetLabel')}
        tooltip={t(hasMagnet ? 'chartToolbar.magnetOnTitle' : 'chartToolbar.magnetOffTitle')}
        pressed={hasMagnet}
        onClick={desk.toggleMagnet}
      />
      <IconButton
        icon={Trash2}
        label={t('chartToolbar.clearAllTitle')}
        disabled={!hasDrawings && !isDrawing}
        onClick={onClear}
      />
    </>
  );
}
