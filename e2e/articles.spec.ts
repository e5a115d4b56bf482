/*
 * Fills in the budget simulator as a student, checks the balance and the colour of the chart, and
 * reloads the page. The inputs and the balance must then be there again, while the chart is not
 * drawn.
 */
import { expect, test } from './fixtures';
import { createPlan, returnWith } from './records';

test("a month's budget is worked out, drawn, and there again after a restart", async ({ page }) => {
  await returnWith(page, 'student', [createPlan('student')]);
  const openSimulator = async () => {
    await page.getByRole('button', { name: 'メニュー' }).click();
    await page.locator('ion-menu').getByText('暮らしの特集・連載').click();
    await page.getByRole('button', { name: 'simulator' }).click();
  };
  await openSimulator();
  const allowance = page.getByLabel('仕送り金額');
  const food = page.getByLabel('1日のごはん代');
  const calculate = page.getByRole('button', { name: '1ヶ月の収支を計算する' });
  const balance = page.getByText('あなたの1ヶ月の収支（①収入-②支出）は');
  await allowance.fill('100000');
  const rejection = page.getByText('半角数字(最大7桁)で入力してください。');
  // The key adds one character behind the 100000, where fill would replace the whole value.
  // Backspace takes only that one away, so the calculation below starts from 100000 again.
  await allowance.press('e');
  await expect(rejection).toBeVisible();
  await allowance.press('Backspace');
  await expect(rejection).toBeHidden();
  await page.getByText('内訳別に細かく入力する').last().click();
  await food.fill('1500');
  await expect(page.locator('canvas')).toHaveCount(0);
  await calculate.click();
  // 1500 a day for 30 days are 45,000, and 100,000 less 45,000 leaves 55,000.
  await expect(balance).toContainText('55,000円');
  const ring = page.locator('canvas').last();
  // The whole ring has the colour of the food.
  const colour = () =>
    ring.evaluate((canvas: HTMLCanvasElement) => {
      // Reads one pixel on the vertical middle line, a tenth of the height above the lower edge.
      // With a height of 300 that is y = 270, which lies on the ring and not in its hole.
      const side = Math.round(canvas.height / 10);
      const { data } = canvas
        .getContext('2d')!
        .getImageData(canvas.width / 2, canvas.height - side, 1, 1);
      return [...data].join();
    });
  // Asked repeatedly, since the pixel has its final colour only when the chart has been drawn this
  // far.
  await expect.poll(colour).toBe('0,138,138,255');

  await page.reload();
  await openSimulator();
  await expect(allowance).toHaveValue('100000');
  await expect(food).toHaveValue('1500');
  await expect(balance).toContainText('55,000円');
  await expect(calculate).toBeEnabled();
  await expect(page.locator('canvas')).toHaveCount(0);
});
