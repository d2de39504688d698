/**
 * Heading of a numbered section, with the title and a smaller line beside it.
 */
interface PlanSectionHeaderProps {
  readonly n: string;
  readonly title: string;
  readonly sub: string;
}

export const PlanSectionHeader = ({ n, title, sub }: PlanSectionHeaderProps) => (
  <header className="plan-section">
    <b>{n}</b>
    <h2>{title}</h2>
    <small>{sub}</small>
  </header>
);
