/*
 * Tests the drawer by its handle's aria-expanded attribute and by which parts of the page are
 * inert. Each test creates its own fixture through `start`, either of the bare drawer or of a
 * small page whose signal stands for additions to a cart. The steps within a test build on each
 * other, since each one starts from the state that the last one left.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DrawerWrapperComponent } from './drawer-wrapper.component';

/**
 * The element with the id "root" ends the drawer's climb through its ancestors, so the header and
 * the Add button are what it covers.
 */
@Component({
  imports: [DrawerWrapperComponent],
  template: `
    <div id="root">
      <header></header>
      <main><button id="add">Add</button><app-drawer-wrapper [toggleCartSent]="additions()" /></main>
    </div>
  `,
})
class CartComponent {
  /**
   * The first binding flips the drawer open in ngOnChanges and ngOnInit flips it back, so here it
   * starts closed.
   */
  readonly additions = signal(0);
}

describe('DrawerWrapperComponent', () => {
  function start(component: typeof CartComponent | typeof DrawerWrapperComponent) {
    const fixture = TestBed.createComponent<unknown>(component);
    const handle = () => fixture.nativeElement.querySelector('section button') as HTMLElement;
    const isOpen = () => {
      fixture.detectChanges();
      return handle().getAttribute('aria-expanded') === 'true';
    };
    const drag = (...heights: number[]) => {
      // A plain Event has no touches, but the drawer's template reads `touches[0].pageY`.
      const touch = (type: string, pageY = 0) =>
        handle().dispatchEvent(Object.assign(new Event(type), { touches: [{ pageY }] }));
      touch('touchstart');
      heights.forEach((height) => touch('touchmove', height));
      touch('touchend');
    };
    return { fixture, handle, isOpen, drag };
  }

  it('starts open without a cart to follow', () => {
    expect(start(DrawerWrapperComponent).isOpen()).toBe(true);
  });

  it('has one state for additions, clicks, taps, drags and Escape', () => {
    const { fixture, handle, isOpen, drag } = start(CartComponent);
    expect(isOpen()).toBe(false);

    (fixture.componentInstance as CartComponent).additions.update((count) => count + 1);
    expect(isOpen()).toBe(true);
    handle().click();
    expect(isOpen()).toBe(false);
    // Without a move there is no direction, so the release counts as a tap and flips the drawer.
    drag();
    expect(isOpen()).toBe(true);

    // From 600 to 610 the finger moves down the page, which closes the drawer. In the next drag
    // the last step, from 620 to 615, goes up and opens it.
    drag(100, 600, 610);
    expect(isOpen()).toBe(false);
    drag(600, 620, 615);
    expect(isOpen()).toBe(true);

    document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' }));
    expect(isOpen()).toBe(false);
  });

  it('takes the focus from what it covers, until it closes or its page is left', async () => {
    const { fixture, handle } = start(CartComponent);
    const page: HTMLElement = fixture.nativeElement;
    const [header, add] = page.querySelectorAll<HTMLElement>('header, #add');
    const covered = () => [header, add].map(({ inert }) => !!inert);
    await fixture.whenStable();
    expect(covered()).toEqual([false, false]);

    add.focus();
    (fixture.componentInstance as CartComponent).additions.update((count) => count + 1);
    await fixture.whenStable();
    expect(covered()).toEqual([true, true]);
    expect(document.activeElement).toBe(handle());

    handle().click();
    await fixture.whenStable();
    expect(covered()).toEqual([false, false]);

    handle().click();
    await fixture.whenStable();
    expect(covered()).toEqual([true, true]);
    // Destroying the drawer while it is open runs the cleanup of its effect, which frees the page
    // again.
    fixture.destroy();
    expect(covered()).toEqual([false, false]);
  });
});
