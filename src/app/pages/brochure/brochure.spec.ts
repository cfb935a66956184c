import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, RouterOutlet } from '@angular/router';
import { startApp } from '@testing/start-app';

@Component({ imports: [RouterOutlet], template: '<router-outlet />' })
class FrameComponent {}

const head = (selector: string, attribute: string) =>
  document.querySelector(selector)?.getAttribute(attribute);

it('names each page in its head and in the header bar, whatever came before', async () => {
  const app = await startApp();
  TestBed.createComponent(FrameComponent);
  const router = app.inject(Router);
  const brand = app.store.snapshot.app.mainSettings!.seo_title;

  for (const [path, tab, title, backRoute, robots] of [
    ['/locations/riverside', 'Brinworth Riverside', 'location details', '/locations', 'index, follow'],
    ['/about', `Our fire | ${brand}`, 'Our fire', '', 'index, follow'],
    ['/winter', `Winter is coming in | ${brand}`, 'Winter is coming in', '', 'noindex, nofollow'],
    ['/nowhere', brand, 'missing page', '', 'noindex, nofollow'],
    ['/', brand, 'Welcome', '', 'index, follow'],
  ]) {
    await router.navigateByUrl(path!);
    await vi.waitFor(() => expect(document.title).toBe(tab));
    expect(app.store.snapshot.app).toMatchObject({ title, backRoute });
    expect(head('link[rel="canonical"]', 'href')).toBe(location.origin + router.url);
    expect(head('meta[name="robots"]', 'content')).toBe(robots);
  }
});

it('follows the links of a long page from the root, and within the page', async () => {
  await startApp();
  const frame = TestBed.createComponent(FrameComponent);
  const page: HTMLElement = frame.nativeElement;
  document.body.append(page);
  const router = TestBed.inject(Router);
  await router.navigateByUrl('/harvest');
  await frame.whenStable();

  const scroll = vi.fn();
  page.querySelector('#squash')!.scrollIntoView = scroll;
  page.querySelector<HTMLElement>('a[href="#squash"]')!.click();
  expect(scroll).toHaveBeenCalledTimes(1);
  expect(router.url).toBe('/harvest');

  page.querySelector<HTMLElement>('.call a')!.click();
  await vi.waitFor(() => expect(router.url).toBe('/locations'));
});
