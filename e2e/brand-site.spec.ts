import { brands } from '../sample-backend/brands/brands';
import { expect, expectNothingCutOff, journey } from './journey';

for (const brand of brands) {
  journey(`a guest of ${brand.name} finds its restaurants`, async ({ page, visit }) => {
    const { main_settings: settings, theme_colors: themes } = brand.collections;
    const restaurants = brand.restaurants.filter(({ isLive }) => isLive);

    await visit('/', brand);
    await expect(page).toHaveTitle(settings.title);
    await expect(page.getByAltText(/logo/).or(page.getByAltText(brand.name)).first()).toBeVisible();
    await expect(page.getByRole('heading', { level: 1 })).toHaveText(settings.slogan!);
    const orderButton = page.getByRole('link', { name: 'Order Now' });
    await expect(orderButton).toHaveCSS('background-color', toRGB(themes[0].primary_color!));
    await expectNothingCutOff(page);

    await orderButton.click();
    const [first] = restaurants;
    await page.getByPlaceholder('Search by City or ZIP').fill(first.city);
    await page.getByRole('option').first().click();
    const card = page.getByRole('listitem').filter({ hasText: first.name });
    await expect(card).toContainText(first.street);
    await expectNothingCutOff(page);

    const content = (await page.content()).toLowerCase();
    for (const { name } of brands.filter((other) => other !== brand)) {
      expect(content).not.toContain(name.toLowerCase());
    }

    await card.getByRole('button', { name: 'Order Now' }).click();
    await expect(page).toHaveURL(new RegExp(`/menu/${first.slug}$`));
    await expect(page.getByRole('banner')).toContainText(first.name.replace(`${brand.name} `, ''));
  });
}

function toRGB(hex: string): string {
  const [red, green, blue] = hex.match(/\w\w/g)!.map((part) => parseInt(part, 16));
  return `rgb(${red}, ${green}, ${blue})`;
}
