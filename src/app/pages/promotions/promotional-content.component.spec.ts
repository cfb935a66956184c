/*
 * Checks the promotions as the guest gets them, with the app started against the sample backend.
 * One test covers which place shows what and how clicks on links are handled, the other what is
 * left of a text after cleaning. Both start the app before they create the component, which reads
 * its content from the store.
 */
import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { UtilityService } from '@app/core/utility/utility.service';
import { brinworth } from '@sample-backend/brands/brinworth/brinworth';
import { answerNext } from '@testing/answer-next';
import { startApp } from '@testing/start-app';
import { PromoSection, PromotionalContentComponent } from './promotional-content.component';

/**
 * The place is bound while the component is created, because promoSection is a required input and
 * can't be read before it has a value.
 */
async function show(promoSection: PromoSection) {
  const bindings = [inputBinding('promoSection', () => promoSection)];
  const fixture = TestBed.createComponent(PromotionalContentComponent, { bindings });
  await fixture.whenStable();
  return fixture.nativeElement as HTMLElement;
}

it('shows the promotion of its place, whose links the app follows', async () => {
  const app = await startApp();
  // The mock keeps the app from really following the link and records the calls.
  const follow = vi.spyOn(app.inject(UtilityService), 'handleDynamicLink').mockReturnValue();

  expect((await show('upsell')).textContent).toBe('');
  const block = await show('confirm');
  // The wide and the narrow version are both in the document, and only styles hide one of them, so
  // two pictures are found.
  expect([...block.querySelectorAll('img')].map(({ alt }) => alt)).toEqual([
    'promotional image',
    'mobile promotional image',
  ]);

  // Without its picture the text stands alone.
  block.querySelector('img')!.dispatchEvent(new Event('error'));
  expect(block.querySelector('img')!.hidden).toBe(true);

  block.querySelector('h2')!.click();
  // The heading lies outside of any link, so the click must pass without effect.
  expect(follow).not.toHaveBeenCalled();
  // It has to bubble to reach the listener on the host element. It has to be cancelable, too, or
  // defaultPrevented would stay false whatever the component does.
  const click = new MouseEvent('click', { bubbles: true, cancelable: true });
  block.querySelector('a')!.dispatchEvent(click);
  expect(follow).toHaveBeenCalledExactlyOnceWith('/catering');
  expect(click.defaultPrevented).toBe(true);
});

it('keeps the look of a text, but neither scripts nor handlers nor unsafe links', async () => {
  const written = [
    '<script>alert(1)</script><template><p style="color: red">No</p></template>',
    '<custom-frame style="color: red"><h2 class="lead" style="color: #fff" onclick="alert(1)">White</h2></custom-frame>',
    // The editor's own classes look like our marks.
    '<p class="1">Plain</p><p class="0 2" style="text-align: right">Right</p>',
    '<a href="javascript:alert(1)" style="font-size: 2rem">Large</a>',
  ];
  const data = { ...brinworth.collections.promotional_content, menu_promotion_text: written.join('') };
  // Must come before startApp, so that the app gets this content instead of the sample's own.
  await answerNext({ call: 'promotional_content', status: 200, body: { data } });
  await startApp();
  const block = await show('menu');
  // The text is expected twice, once for each width. The unknown frame element goes, but the
  // heading inside it stays and has its own class and style back.
  expect([...block.querySelectorAll('.text')].map(({ innerHTML }) => innerHTML)).toEqual(
    Array(2).fill(
      '<h2 class="lead" style="color: #fff">White</h2>' +
        '<p class="1">Plain</p><p class="0 2" style="text-align: right">Right</p>' +
        '<a href="unsafe:javascript:alert(1)" style="font-size: 2rem">Large</a>',
    ),
  );
});
