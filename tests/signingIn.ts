import type { Page } from '@playwright/test';
import { TOTP } from 'otpauth';
import { PEOPLE } from '#service/people/people';
import { type Service, screenOf } from './fixtures';

/** Heading of the sign-in page. */
export const signInPage = (page: Page) => page.getByRole('heading', { name: 'Masuk ke Corvane' });

/** Dashboard, to which a sign-in leads. */
export const dashboard = (page: Page) => screenOf(page, 'Dashboard');

/** Fills in the sign-in form and submits it. */
export async function enter(page: Page, email: string, password = 'corvane-demo'): Promise<void> {
  await page.getByLabel('Email').fill(email);
  await page.getByLabel('Kata sandi').fill(password);
  await page.getByRole('button', { name: 'Masuk' }).click();
}

export async function signOut(page: Page): Promise<void> {
  await page.getByRole('banner').getByRole('button', { name: 'Akun' }).click();
  await page.getByRole('menuitem', { name: 'Keluar' }).click();
}

/** Current code of the ready-made user with a second factor. */
export function currentCode(service: Service): string {
  const { totpKey } = PEOPLE.find(({ profile }) => profile.id === 'secure') ?? {};
  return new TOTP({ secret: totpKey ?? '' }).generate({ timestamp: service.now() });
}

export async function answerCode(page: Page, code: string): Promise<void> {
  const dialog = page.getByRole('dialog', { name: 'Verifikasi dua langkah' });
  await dialog.getByLabel('Kode').fill(code);
  await dialog.getByRole('button', { name: 'Verifikasi' }).click();
}
