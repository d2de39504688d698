/*
 * Lays out a titled section whose `KeyValue` children form one description list.
 */
import type { ReactNode } from 'react';

interface FactsProps {
  readonly title: string;
  /** `KeyValue`s */
  readonly children: ReactNode;
}

export const Facts = ({ title, children }: FactsProps) => (
  <section>
    <h3>{title}</h3>
    <dl>{children}</dl>
  </section>
);
