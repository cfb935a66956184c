import { Component, computed, inject } from '@angular/core';
import { visibleTo } from '@app/core/pipes/menu';
import { SpinnerComponent } from '@app/core/ui/spinner.component';
import { UserRole } from '@app/integrations/records/user-role';
import { MenuService } from '@app/pages/menu/menu.service';
import { AppStore } from '@app/store/catalogue/app-store';
import { KioskCategoryCardComponent } from './kiosk-category-card.component';
import { KioskScrollButtonComponent } from './kiosk-scroll-button.component';

/** The categories as tiles. */
@Component({
  selector: 'app-kiosk-menu-block',
  imports: [KioskCategoryCardComponent, KioskScrollButtonComponent, SpinnerComponent],
  template: `
    <section #area>
      <header><h2>Categories</h2></header>
      @if (menu()) {
        <div class="tiles">
          @for (category of categories(); track category.categoryID) {
            <app-kiosk-category-card
              [imageURL]="category.thumbnailImageURL"
              [title]="category.name"
              [description]="category.description"
              (clickedCard)="menuService.setCategory(category)"
            />
          }
        </div>
      } @else {
        <app-spinner />
      }
    </section>
    <app-kiosk-scroll-button [element]="area" />
  `,
  styleUrl: './kiosk-block.scss',
})
export class KioskMenuBlockComponent {
  private readonly store = inject(AppStore);
  protected readonly menuService = inject(MenuService);

  protected readonly menu = this.store.selectSignal(({ menu }) => menu.menu);
  private readonly user = this.store.selectSignal(({ user }) => user.user);
  protected readonly categories = computed(() => {
    const user = this.user();
    const role = user?.isGuest ? UserRole.guest : UserRole.all;
    const filled = this.menu()?.categories.filter(({ isHidden, products }) => !isHidden && products.length);
    return user ? visibleTo(filled, role) : [];
  });
}
