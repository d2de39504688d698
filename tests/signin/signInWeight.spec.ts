/*
 * Weighs the sign-in page of the built client and fails with the list of figures not reached.
 */
import { weighSignInPage } from '#scripts/weighSignInPage.mjs';
import { expect, test } from '#tests/fixtures';

test('the sign-in page loads little, and nothing that is not needed yet', async ({ page }) => {
  const { figures } = await weighSignInPage(page, `${process.env.BUILD_FOLDER}/client`);
  expect(figures.filter((figure) => !figure.isReached)).toEqual([]);
});
