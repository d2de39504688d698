/*
 * Draws swatches from two maps of a label to the name of a CSS custom property. The colour is
 * resolved by `var()` in the browser, so a swatch follows the style sheet in force and no colour
 * value is repeated here.
 */
import { Section } from '#workbench/Section';

/**
 * The swatches appear in the order of these entries.
 */
const PLATE = {
  'Where it recedes': '--bg-0',
  Plate: '--bg-1',
  Raised: '--bg-2',
  Pressed: '--bg-3',
  Well: '--well',
  'Inner line': '--line',
  'Panel line': '--line-strong',
  'Control edge': '--edge',
} as const;

const MEANING = {
  'Yours: selection, focus': '--brand',
  'Gain, long': '--bull',
  'Loss, short': '--bear',
  'Needs attention': '--warn',
  'Source manual': '--source-manual',
  'Source auto': '--source-auto',
  'Source grid': '--source-grid',
  'Source DCA': '--source-dca',
} as const;

interface SwatchesProps {
  readonly of: Readonly<Record<string, string>>;
}

/**
 * The token is the React key, so it may occur once per map. A name the style sheet doesn't define
 * leaves its swatch transparent.
 */
function Swatches({ of: colours }: SwatchesProps) {
  return (
    <ul className="swatches">
      {Object.entries(colours).map(([name, token]) => (
        <li key={token}>
          <i style={{ background: `var(${token})` }} />
          <span>{name}</span>
          <span className="n mu">{token}</span>
        </li>
      ))}
    </ul>
  );
}

export function Colours() {
  return (
    <>
      <Section title="Plate">
        <Swatches of={PLATE} />
      </Section>
      <Section title="Colours that mean something">
        <Swatches of={MEANING} />
      </Section>
    </>
  );
}
