import { joinTexts, type Texts } from './joinTexts';

/**
 * Builds a dictionary from its files. A namespace is one file, or a folder with a file for each part of its screen.
 * Both are found by their names, so a new one needs no entry anywhere.
 */
export function joinNamespaces(files: Readonly<Record<string, Readonly<Record<string, Texts>>>>): Texts {
  const namespaces = new Map<string, readonly Texts[]>();
  for (const [path, exported] of Object.entries(files)) {
    const name = path.split('/')[1]?.replace(/\.ts$/, '') ?? path;
    namespaces.set(name, [...(namespaces.get(name) ?? []), ...Object.values(exported)]);
  }
  return Object.fromEntries([...namespaces].map(([name, parts]) => [name, joinTexts(...parts)]));
}
