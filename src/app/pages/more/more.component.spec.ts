/*
 * Renders the page for guests and members of two brands, and compares the titles and their order
 * with the pages in the store. It then clicks one tile to see which link is passed on.
 */
import { TestBed } from '@angular/core/testing';
import { SignIn } from '@app/actions/user.actions';
import { UtilityService } from '@app/core/utility/utility.service';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { MoreComponent } from './more.component';

it.each([
  ['brinworth', '/', false, ['Login', 'Join Now']],
  ['brinworth', '/', true, ['Profile', 'Locations']],
  ['brinworth', '/?mode=tableside&location=101&tablenumber=5', false, []],
  ['solmasa', '/', true, ['Profile', 'Locations', 'Inbox']],
])(
  'leads guests of %s at %s (members: %s) to %j and the brand’s pages',
  async (brand, path, isMember, own) => {
    const app = await startApp({ brand, path });
    if (isMember) await run(app, new SignIn('ana@example.com', 'sample-password'));
    await app.settled();
    // The stub keeps the click from leading anywhere, as only its argument matters here.
    const follow = vi.spyOn(app.inject(UtilityService), 'handleDynamicLink').mockReturnValue();
    const page = TestBed.createComponent(MoreComponent);
    await page.whenStable();

    const tiles = [...(page.nativeElement as HTMLElement).querySelectorAll('button')];
    const pages = app.store.snapshot.app.customPages!.filter(
      (each) => each.show_on_side_menu || each.show_on_navbar,
    );
    const names = tiles.map(({ textContent }) => textContent.trim());
    expect(names).toEqual([...own, ...pages.map(({ title }) => title)]);
    // The app's own tiles come first, so this index is the brand's first tile: after Profile and
    // Locations it is 2, at a table 0.
    tiles[own.length].click();
    expect(follow).toHaveBeenCalledExactlyOnceWith(pages[0].cta_link || pages[0].slug);
  },
);
