import { startApp } from '@testing/start-app';
import { PageService } from './page.service';

it('names a page in the header bars, but not to search engines', async () => {
  const app = await startApp();

  app.inject(PageService).initialization('Login', '/');

  expect(app.store.snapshot.app).toMatchObject({ title: 'Login', backRoute: '/' });
  expect(document.title).toBe(app.store.snapshot.app.mainSettings?.seo_title);
  expect(document.querySelector('meta[name="robots"]')).toMatchObject({ content: 'noindex, nofollow' });
});
