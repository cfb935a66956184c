/*
 * Checks that a view still appears when its first download fails, using a loader that rejects once
 * and then gives the component.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LoadedViewDirective } from './loaded-view.directive';

@Component({ template: 'Menu' })
class ViewComponent {}

@Component({
  imports: [LoadedViewDirective],
  template: '<ng-container [appLoadedView]="load" />',
})
class PageComponent {
  /**
   * Only the first call rejects. Later calls fall through to the async function.
   */
  readonly load = vi.fn(async () => ViewComponent).mockRejectedValueOnce(new Error('The file is lost'));
}

it('shows the view, also if its file was lost at first', async () => {
  const page = TestBed.createComponent(PageComponent);
  page.autoDetectChanges();
  await vi.waitFor(() => expect(page.nativeElement.textContent).toBe('Menu'));
  expect(page.componentInstance.load).toHaveBeenCalledTimes(2);
});
