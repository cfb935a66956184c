import { answerNext } from '@testing/answer-next';
import { startApp } from '@testing/start-app';

describe('[Location] Set Static Locations', () => {
  it('brings the restaurants that take orders, as vendor and brand describe them', async () => {
    const { store } = await startApp();

    const locations = store.snapshot.location.staticLocations ?? [];
    expect(locations.map(({ name }) => name)).toEqual([
      'Brinworth Riverside',
      'Brinworth Old Market',
      'Brinworth Northgate',
      'Brinworth University Row',
      'Brinworth Lakeside',
    ]);
    expect(locations[0]).toMatchObject({
      locationID: '101',
      address: { city: 'Columbus', state: 'OH' },
      supportsDriveThru: true,
      slugURL: 'riverside',
    });
  });

  it('gets over a vendor that fails five times', async () => {
    await answerNext({ call: 'vendor/olo/restaurants', count: 5 });

    const { store } = await startApp();

    expect(store.snapshot.location.staticLocations).toHaveLength(5);
  });
});
