import { readdirSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import react from '@vitejs/plugin-react';
import { defineConfig } from 'vitest/config';

const folder = (path: string) => fileURLToPath(new URL(path, import.meta.url));

/** `#core/…` stands for src/core/…; only our own rooms, since packages have names that begin with # too. */
const rooms = readdirSync(folder('src'), { withFileTypes: true })
  .filter((entry) => entry.isDirectory())
  .map((entry) => ({ find: `#${entry.name}`, replacement: folder(`src/${entry.name}`) }));

export default defineConfig(({ mode }) => ({
  plugins: [react()],
  resolve: { alias: [...rooms, { find: '#service', replacement: folder('service') }] },
  build: {
    outDir: mode === 'workbench' ? 'build/workbench' : 'build/client',
    emptyOutDir: true,
    target: 'es2022',
  },
  test: {
    include: ['src/**/*.test.{ts,tsx}', 'service/**/*.test.ts'],
    restoreMocks: true,
  },
}));
