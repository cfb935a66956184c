/*
 * Checks that a custom element hands its `items` to the component, both when they were set before
 * the tag was defined and when they change after the start.
 */
import { ApplicationRef } from '@angular/core';
import { Feature } from '@app/records/cms/feature';
import { FeaturedContainerComponent } from '@app/pages/home/featured-container.component';
import { startApp } from '@testing/start-app';
import { componentElement } from './component-element';

it('shows what it was given, also before its tag was defined', async () => {
  const app = await startApp();
  // On an unknown tag, `items` is a plain property of the element. It would hide the class's
  // setter, so the constructor has to delete it and set the value again.
  const element = Object.assign(document.createElement('early-features'), { items: [] as Feature[] });
  element.items = [{ main_heading: 'Twelve tacos' } as Feature];
  document.body.append(element);

  const load = async () => FeaturedContainerComponent;
  customElements.define('early-features', componentElement(app.inject(ApplicationRef), load, ['items']));
  await vi.waitFor(() => expect(element.textContent).toContain('Twelve tacos'));

  // This reaches the running component only if that plain property is gone.
  element.items = [{ main_heading: 'Five churros' } as Feature];
  await vi.waitFor(() => expect(element.textContent).toContain('Five churros'));
});
