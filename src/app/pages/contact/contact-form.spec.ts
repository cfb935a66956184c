import { TestBed } from '@angular/core/testing';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { ContactRequest } from '@app/records/cms/contact-request';
import { Location } from '@app/records/location';
import { environment } from '@environments/environment';
import { answerNext } from '@testing/answer-next';
import { startApp } from '@testing/start-app';
import { toasts } from '@testing/toasts';
import { locationOption, toContactRequest } from './contact-request';
import { ContactUsFormComponent } from './contact-us-form.component';

const answers = {
  firstName: 'Ana',
  lastName: 'Ruiz',
  emailAddress: 'ana@example.com',
  phoneNumber: '',
  eventDate: '',
  location: '',
  contactReason: '1',
  messageContent: 'Hello',
};

describe('the message', () => {
  const address = { city: 'Columbus', address1: '1 Mill Street', address2: 'Suite 2' };
  const location = { locationID: '101', name: 'Riverside', address } as Location;
  const text = 'Columbus - Riverside (1 Mill Street, Suite 2)';

  it.each([
    ['', { location_id: '' }],
    ['No Location', { location_id: 'No Location' }],
    [locationOption(location, false).value, { location_id: '101', Location: text }],
    [
      locationOption(location, true).value,
      { location_id: '101', Location: 'Columbus - Riverside (1 Mill Street)' },
    ],
    [
      locationOption({ ...location, address: { ...location.address, city: null } }, true).value,
      { location_id: '101', Location: 'Riverside (1 Mill Street)' },
    ],
  ])('names the restaurant of "%s"', (chosen, expected) => {
    const { location_id, ...rest } = toContactRequest({ ...answers, location: chosen });
    expect({ location_id, ...('Location' in rest && { Location: rest.Location }) }).toEqual(expected);
    expect(locationOption(location, true).text).toBe(text);
  });
});

async function openForm() {
  const page = TestBed.createComponent(ContactUsFormComponent);
  await page.whenStable();
  const form: HTMLElement = page.nativeElement;
  document.body.append(form);
  const fill = (name: string, value: string) => {
    const field = form.querySelector<HTMLInputElement>(`[formControlName="${name}"]`);
    if (!field) return;
    field.value = value;
    field.dispatchEvent(new Event(field.localName === 'select' ? 'change' : 'input'));
  };
  return {
    form,
    fill: (changes: Partial<typeof answers> = {}) => {
      const { location: _, ...rest } = { ...answers, ...changes };
      Object.entries(rest).forEach(([name, value]) => fill(name, value));
    },
    submit: () => form.querySelector('form')!.dispatchEvent(new Event('submit')),
    errors: () => [...form.querySelectorAll('.error')].map(({ textContent }) => textContent),
  };
}

const sent = async (brand: string): Promise<ContactRequest[]> =>
  (await fetch(`${environment.domainAPI}/${brand}/custom/orvanta/contact`)).json();

it('keeps what was typed when the message is refused, and begins anew when it was sent', async () => {
  await startApp();
  const page = await openForm();
  page.submit();
  await vi.waitFor(() => expect(page.errors()).toContain('First Name Required'));

  const sentence = 'Something went wrong with the submission, please try again.';
  for (const [emailAddress, toast] of [
    ['unwanted@example.com', sentence],
    ['blocked@example.com', `${sentence} Message from server: This address has written too often.`],
  ]) {
    page.fill({ emailAddress });
    page.submit();
    await vi.waitFor(() => expect(toasts()).toContain(toast));
  }

  // Without a connection nobody has answered.
  vi.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new TypeError('Failed to fetch'));
  page.submit();
  await vi.waitFor(() => expect(toasts().at(-1)).toBe(sentence));

  await vi.waitFor(() => expect(page.form.querySelectorAll('optgroup option').length).toBeGreaterThan(1));
  page.fill();
  page.submit();
  await vi.waitFor(() => expect(toasts().at(-1)).toMatch(/^Thank you/));
  expect(page.form.querySelector('textarea')!.value).toBe('');
  expect(page.errors()).toEqual([]);
  expect(await sent('brinworth')).toMatchObject([{ Name: 'Ana Ruiz', inquiry_id: '1', location_id: '' }]);
});

it('asks for no reason if the brand has none to choose from', async () => {
  await answerNext({ call: 'contact_form', status: 200, body: { data: [] } });
  await startApp();
  const page = await openForm();
  expect(page.form.textContent).not.toContain('Reason');
  page.fill();
  page.submit();
  await vi.waitFor(() => expect(toasts().at(-1)).toMatch(/^Thank you/));
});

it('sends one message however often it is pressed while reCAPTCHA is at work', async () => {
  const data = { enabled: true, site_key: 'key' };
  await answerNext({ call: 'recaptcha_configuration', status: 200, body: { data } });
  const tokens: ((token: string) => void)[] = [];
  const grecaptcha = {
    ready: (go: () => void) => go(),
    execute: () => new Promise<string>((resolve) => tokens.push(resolve)),
  };
  Object.assign(window, { grecaptcha });
  const scripts = { provide: ScriptLoaderService, useValue: { load: async () => {}, unload: () => {} } };
  await startApp({ providers: [scripts] });
  const page = await openForm();
  const before = (await sent('brinworth')).length;

  page.fill();
  const button = page.form.querySelector<HTMLElement>('button.wide')!;
  page.submit();
  await vi.waitFor(() => expect(button.ariaBusy ?? button.getAttribute('aria-busy')).toBe('true'));
  page.submit();
  await vi.waitFor(() => expect(tokens).toHaveLength(2));
  tokens.forEach((give) => give('token'));
  await vi.waitFor(() => expect(toasts().at(-1)).toMatch(/^Thank you/));
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(page.errors()).toEqual([]);
  expect((await sent('brinworth')).length).toBe(before + 1);
});
