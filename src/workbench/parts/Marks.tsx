/*
 * Sets the small marks next to each other for comparison: sides, tags in their tones, sources,
 * counts, a dot and the logo in two sizes.
 */
import { Badge } from '#ui/Badge';
import { Dot } from '#ui/Dot';
import { Logo } from '#ui/Logo';
import { Side } from '#ui/Side';
import { Source } from '#ui/Source';
import { Tag } from '#ui/Tag';
import { Section } from '#workbench/Section';

/**
 * Has no state or props. A tag's word and its tone are passed separately, so nothing ties PAUSED
 * to 'warn' but this markup. The counts 3 and 128 show a badge with one digit and with three.
 */
export function Marks() {
  return (
    <Section title="Tags and marks">
      <div className="some">
        <Side of="long" />
        <Side of="short" />
        <Tag>BYBIT</Tag>
        <Tag tone="bull">FILLED</Tag>
        <Tag tone="bear">ORPHAN</Tag>
        <Tag tone="warn">PAUSED</Tag>
        <Tag tone="brand">OPENING</Tag>
        <Tag outlined>3×</Tag>
      </div>
      <div className="some">
        <Source of="manual" />
        <Source of="auto" />
        <Source of="grid" />
        <Source of="dca" />
        <Badge count={3} />
        <Badge count={128} />
        <span className="row sm">
          <Dot tone="bull" /> Running
        </span>
      </div>
      <div className="some">
        <Logo size="big" />
        <Logo />
      </div>
    </Section>
  );
}
