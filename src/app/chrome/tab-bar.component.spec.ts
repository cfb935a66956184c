import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { startApp } from '@testing/start-app';
import { TabBarComponent } from './tab-bar.component';

it.each([
  ['brinworth', ['Home', 'Order', 'More']],
  ['solmasa', ['Home', 'Tacos', 'Rewards', 'More']],
] as const)('gives %s a tab for each thing that it offers', async (brand, titles) => {
  const app = await startApp({ brand });
  await app.inject(Router).navigateByUrl('/locations');
  const { nativeElement: bar } = TestBed.createComponent(TabBarComponent);

  const tabs: HTMLElement[] = [...bar.querySelectorAll('button')];
  expect(tabs.map((tab) => tab.textContent.trim())).toEqual(titles);
  expect(bar.querySelector('[aria-current]').textContent.trim()).toBe(titles[1]);
});
