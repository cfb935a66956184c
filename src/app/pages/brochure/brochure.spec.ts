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
