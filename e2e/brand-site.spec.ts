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
    const cards = page.getByRole('listitem').filter({ has: page.getByRole('link', { name: 'View Menu' }) });
    await expect(cards.getByRole('heading')).toHaveText(restaurants.map(({ name }) => name));
    await expect(cards.first()).toContainText(restaurants[0].street);

    const content = (await page.content()).toLowerCase();
    for (const { name } of brands.filter((other) => other !== brand)) {
      expect(content).not.toContain(name.toLowerCase());
    }
  });
}

function toRGB(hex: string): string {
  const [red, green, blue] = hex.match(/\w\w/g)!.map((part) => parseInt(part, 16));
  return `rgb(${red}, ${green}, ${blue})`;
}
