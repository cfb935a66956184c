import { Component, computed, inject, input } from '@angular/core';
import { SecretProductsPipe } from '@app/core/pipes/menu.pipes';
import { Category } from '@app/integrations/records/menu';
import { CategoryHeadingComponent } from '@app/pages/menu/components/category-heading/category-heading.component';
import { CategoryJumpNavComponent } from '@app/pages/menu/components/category-jump-nav/category-jump-nav.component';
import { OrderControlsComponent } from '@app/pages/menu/components/order-controls/order-controls.component';
import { roleOf } from '@app/pages/ordering/products/listed-categories';
import { MenuService } from '@app/pages/ordering/menu.service';
import { ProductCardComponent } from '@app/pages/ordering/products/product-card.component';
import { AppStore } from '@app/actions/app-store';

/** One category as a list, and the way to the others. */
@Component({
  selector: 'app-category-block',
  imports: [
    CategoryHeadingComponent,
    CategoryJumpNavComponent,
    OrderControlsComponent,
    ProductCardComponent,
    SecretProductsPipe,
  ],
  templateUrl: './category-block.component.html',
  styleUrl: './category-block.component.scss',
})
export class CategoryBlockComponent {
  private readonly store = inject(AppStore);
  protected readonly menuService = inject(MenuService);

  readonly category = input<Category | null>();

  protected readonly menu = this.store.selectSignal(({ menu }) => menu.menu);
  protected readonly user = this.store.selectSignal(({ user }) => user.user);
  protected readonly role = computed(() => roleOf(this.user()));
}
