/*
 * Shows the text sizes, weights and shades together, including digits of different widths that
 * must line up in a column.
 */
import { Figure } from '#ui/Figure';
import { Section } from '#workbench/Section';

/**
 * The samples stay in English, so unlike its neighbours this needs no language.
 */
export function Type() {
  return (
    <Section title="Type">
      <div className="types">
        <Figure text="$24,816.42" className="hero" />
        <Figure text="64,218.40" className="xl b" />
        <span className="lg b">Dialog title 15</span>
        <span>Body 13, the size of almost everything</span>
        <span className="sm mu">Label 12 → ↗ ↘ ≈ ≤ ✓</span>
        <span className="n">1,111.11 8,888.88 figures keep their column</span>
        <span>
          Text one <span className="f2">two</span> <span className="mu">three</span>
        </span>
      </div>
    </Section>
  );
}
