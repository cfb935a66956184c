import { DirectusService } from '@app/core/cms/directus.service';
import { HandoffType } from '@app/records/handoff-type';
import { answerNext } from '@testing/answer-next';
import { TestApp, startApp } from '@testing/start-app';
import { Observable, firstValueFrom } from 'rxjs';
import { OloProviderService } from './olo/olo-provider.service';

const { pickup } = HandoffType;
const olo = (app: TestApp) => app.inject(OloProviderService);

const reads: [string, string, (app: TestApp) => Observable<unknown>][] = [
  ['menu', 'restaurants/102/menu', (app) => olo(app).getMenuByHandoffType('102', pickup)],
  ['option list', 'modifiers', (app) => olo(app).getProduct('102', pickup, null, null, '1101')],
  ['CMS record', 'items/brochure_content', (app) => app.inject(DirectusService).getBrochureContent()],
];

it.each(reads)('neither uses nor remembers an odd answer to a %s', async (_subject, call, read) => {
  const app = await startApp();
  await answerNext({ call, status: 200, body: {} });
  await answerNext({ call, status: 200, body: { message: 'Out of order' } });

  await expect(firstValueFrom(read(app))).rejects.toThrow();
  await expect(firstValueFrom(read(app))).rejects.toThrow();
  expect(await firstValueFrom(read(app))).toBeTruthy();
});
