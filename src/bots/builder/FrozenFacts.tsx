import { Lock } from 'lucide-react';
import { useTranslate } from '#i18n/useTranslate';
import { Icon } from '#ui/Icon';
import './frozenFacts.css';

interface FrozenFactsProps {
  /** Names and values. */
  readonly facts: readonly (readonly [label: string, value: string])[];
  /** The key of what says so about a name, its `label`. */
  readonly title: string;
}

/** What a bot keeps for good. */
export function FrozenFacts({ facts, title }: FrozenFactsProps) {
  const t = useTranslate();
  return (
    <ul className="frozen-facts some">
      {facts.map(([label, value]) => (
        <li key={label} title={t(title, { label })}>
          {label}: <b>{value}</b>
          <span className="vh"> 🔒</span>
          <Icon of={Lock} size="s" />
        </li>
      ))}
    </ul>
  );
}
