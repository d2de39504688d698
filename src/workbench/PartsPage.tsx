import type { ComponentType } from 'react';
import { usePlace } from '#base/address';
import { switchLanguage } from '#i18n/catalogue';
import { useLanguage } from '#i18n/useTranslate';
import { Logo } from '#ui/Logo';
import { Segmented } from '#ui/Segmented';
import { ThemeToggle } from '#ui/ThemeToggle';
import './parts/parts.css';

/** Components that the files in `parts/` export, in the order of the files' names. Each is a section of the page. */
const files = import.meta.glob<Readonly<Record<string, ComponentType>>>('./parts/*.tsx', { eager: true });
const sections = Object.values(files).flatMap((exported) => Object.entries(exported));

/** Every part of the interface in all its states. `?only=Buttons,Rows` shows the sections of these files alone. */
export default function PartsPage() {
  const only = usePlace().query.get('only')?.split(',');
  return (
    <>
      <header className="parts-bar">
        <Logo />
        <h1>Parts</h1>
        <LanguageChoice />
        <ThemeToggle />
      </header>
      <main className="plate parts-plate">
        {sections
          .filter(([name]) => !only || only.includes(name))
          .map(([name, Part]) => (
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
