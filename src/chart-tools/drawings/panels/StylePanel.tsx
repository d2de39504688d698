/*
 * Edits the look of the drawing that was selected last, and renders nothing if it has no look to
 * choose. The colour field serves texts and lines alike, and below it come either the text
 * controls or the line controls. They keep no state: each choice goes to `desk.restyle`, and the
 * values shown are read from the selected drawing again on the next render.
 */
import type { DrawingDesk } from '#chart-tools/drawings/createDrawingDesk';
import { useSelectedDrawing } from '#chart-tools/drawings/useSelectedDrawing';
import type { Drawing, TextDrawing } from '#engines/drawings/Drawing';
import { shapeOf } from '#engines/drawings/drawingPoints';
import { snapFontSize, TEXT_FONT_SIZES } from '#engines/drawings/textLabel';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { ColorField } from '#ui/ColorField';
import { Segmented } from '#ui/Segmented';
import { DrawingPanel } from './DrawingPanel';
import { letterIcon, STYLE_ICONS, WIDTH_ICONS } from './lineIcons';

/**
 * Shown for a drawing without a colour, or with one that is not six hex digits. Showing it does
 * not write it to the drawing.
 */
const FIRST_COLOR = '#facc15';

/** `ColorField` takes no other notation. */
const isHexColor = (color: string | undefined): color is string => /^#[\da-f]{6}$/i.test(color ?? '');

interface StylePanelProps {
  readonly desk: DrawingDesk;
  /**
   * Called by the panel's own close control; the component does not hide itself otherwise, except
   * when there is nothing to style.
   */
  readonly onClose: () => void;
  readonly onEditText: (drawing: TextDrawing) => void;
}

/** Look of the selected drawing. Every choice shows at once. */
export function StylePanel({ desk, onClose, onEditText }: StylePanelProps) {
  const t = useTranslate();
  const drawing = useSelectedDrawing(desk);
  // The hooks stand above this return, so their order is the same with and without a selection.
  // Texts are let through before `shapeOf` is asked, since they have a panel of their own.
  if (!drawing || (drawing.type !== 'text' && !shapeOf(drawing.type).hasLineStyle)) return null;
  const { color } = drawing.style ?? {};
  const isText = drawing.type === 'text';
  return (
    <DrawingPanel
      label={t('chartCard.indicatorSettingsTitle')}
      title={t(isText ? 'chartCard.textStyleHead' : 'chartCard.lineStyleHead')}
      onClose={onClose}
    >
      <ColorField
        label={t('chartCard.indSetLabelColor')}
        value={isHexColor(color) ? color : FIRST_COLOR}
        onChange={(picked) => desk.restyle({ color: picked })}
      />
      {isText ? (
        <TextStyle desk={desk} drawing={drawing} onEditText={onEditText} />
      ) : (
        <LineStyle desk={desk} drawing={drawing} />
      )}
    </DrawingPanel>
  );
}

/**
 * Built once for the module, because `letterIcon` returns a new component on each call. React
 * would remount the icons if that happened in every render.
 */
const SIZES = TEXT_FONT_SIZES.map((size) => ({ size, icon: letterIcon(size) }));

interface TextStyleProps extends Pick<StylePanelProps, 'desk' | 'onEditText'> {
  readonly drawing: TextDrawing;
}

/**
 * The size goes through `snapFontSize` for display only, and the drawing changes when the user
 * picks a segment. Editing the words is left to the parent, which gets the whole drawing.
 */
function TextStyle({ desk, drawing, onEditText }: TextStyleProps) {
  const t = useTranslate();
  return (
    <>
      <Segmented
        label={t('chartCard.textSizeLabel')}
        segments={SIZES.map(({ size, icon }) => ({
          value: size,
          label: `${size}px`,
          title: `${size}px`,
          icon,
          hidesLabel: true,
        }))}
        value={snapFontSize(drawing.style?.fontSize)}
        onChange={(fontSize) => desk.restyle({ fontSize })}
      />
      <Button onClick={() => onEditText(drawing)}>{t('chartCard.textEditBtn')}</Button>
    </>
  );
}

interface LineStyleProps {
  readonly desk: DrawingDesk;
  readonly drawing: Drawing;
}

/**
 * Each control passes a single property to `desk.restyle`, so a choice of width says nothing about
 * the dashes, and the other way round.
 */
function LineStyle({ desk, drawing }: LineStyleProps) {
  const t = useTranslate();
  // These defaults fill in what a drawing leaves undefined, so one without a style shows 2px and
  // solid as chosen. Nothing is stored until the user picks.
  const { width = 2, lineStyle = 'solid' } = drawing.style ?? {};
  return (
    <>
      <Segmented
        label={t('chartCard.fibLineWidthLabel')}
        segments={WIDTH_ICONS.map((one) => ({
          value: one.width,
          label: `${one.width}px`,
          title: `${one.width}px`,
          icon: one.icon,
          hidesLabel: true,
        }))}
        value={width}
        onChange={(next) => desk.restyle({ width: next })}
      />
      <Segmented
        label={t('chartCard.fibLineTypeLabel')}
        segments={STYLE_ICONS.map(({ style, nameKey, icon }) => ({
          value: style,
          label: t(nameKey),
          title: t(nameKey),
          icon,
          hidesLabel: true,
        }))}
        value={lineStyle}
        onChange={(next) => desk.restyle({ lineStyle: next })}
      />
    </>
  );
}
