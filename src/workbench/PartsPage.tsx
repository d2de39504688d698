import type { ComponentType } from 'react';
import { switchLanguage } from '#i18n/catalogue';
import { useLanguage } from '#i18n/useTranslate';
import { Logo } from '#ui/Logo';
import { Segmented } from '#ui/Segmented';
import { ThemeToggle } from '#ui/ThemeToggle';
import './parts/parts.css';

/** A section is a file in `parts/` that exports its component; they stand in the order of their names. */
const files = import.meta.glob<Readonly<Record<string, ComponentType>>>('./parts/*.tsx', { eager: true });
const sections = Object.values(files).flatMap((exported) => Object.entries(exported));

/** Every part of the look in all its states. */
export default function PartsPage() {
  return (
    <>
      <header className="parts-bar">
        <Logo />
        <h1>Parts</h1>
        <LanguageChoice />
        <ThemeToggle />
      </header>
      <main className="plate parts">
        {sections.map(([name, Part]) => (
          <Part key={name} />
        ))}
      </main>
    </>
  );
}

function LanguageChoice() {
  return (
    <Segmented
      label="Language"
      segments={[
        { value: 'id', label: 'ID' },
        { value: 'en', label: 'EN' },
      ]}
      value={useLanguage()}
      onChange={switchLanguage}
    />
  );
}
