import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { UtilityService } from '@app/core/utility/utility.service';
import { startApp } from '@testing/start-app';
import { PromoSection, PromotionalContentComponent } from './promotional-content.component';

async function show(promoSection: PromoSection) {
  const bindings = [inputBinding('promoSection', () => promoSection)];
  const fixture = TestBed.createComponent(PromotionalContentComponent, { bindings });
  await fixture.whenStable();
  return fixture.nativeElement as HTMLElement;
}

it('shows the promotion of its place, whose links the app follows', async () => {
  const app = await startApp();
  const follow = vi.spyOn(app.inject(UtilityService), 'handleDynamicLink').mockReturnValue();

  expect((await show('upsell')).textContent).toBe('');
  const block = await show('confirm');
  expect([...block.querySelectorAll('img')].map(({ alt }) => alt)).toEqual([
    'promotional image',
    'mobile promotional image',
  ]);

  // Without its picture the text stands alone.
  block.querySelector('img')!.dispatchEvent(new Event('error'));
  expect(block.querySelector('img')!.hidden).toBe(true);

  block.querySelector('h2')!.click();
  expect(follow).not.toHaveBeenCalled();
  const click = new MouseEvent('click', { bubbles: true, cancelable: true });
  block.querySelector('a')!.dispatchEvent(click);
  expect(follow).toHaveBeenCalledExactlyOnceWith('/catering');
  expect(click.defaultPrevented).toBe(true);
});
