/*
 * Reads one alcoholic and one soft product by itself at four brands, so a mark that came out the
 * same for both products would fail.
 */
import { chooseProduct, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';

it.each(['brinworth', 'brinworth-itwercs', 'brinworth-novadine', 'brinworth-tastyigniter'])(
  'knows alcohol when a product is read by itself, at %s',
  async (brand) => {
    const app = await startApp({ brand });
    await startOrder(app);
    for (const [name, isAlcohol] of [
      ['Tannery Lager', true],
      ['Fountain Soda', false],
    ] as const) {
      expect(await chooseProduct(app, name)).toMatchObject({ name, isAlcohol });
    }
  },
);
