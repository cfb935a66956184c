import { Component, computed, inject, input, output } from '@angular/core';
import { SecretProductsPipe } from '@app/core/pipes/menu.pipes';
import { Category } from '@app/integrations/records/menu';
import { CategoryHeadingComponent } from '@app/pages/menu/components/category-heading/category-heading.component';
import { roleOf } from '@app/pages/ordering/products/listed-categories';
import { ProductCardComponent } from '@app/pages/ordering/products/product-card.component';
import { AppStore } from '@app/actions/app-store';

/** A category's products: one line that scrolls on phones, a grid elsewhere. */
@Component({
  selector: 'app-category-scroller',
  imports: [CategoryHeadingComponent, ProductCardComponent, SecretProductsPipe],
  templateUrl: './category-scroller.component.html',
  styleUrl: './category-scroller.component.scss',
})
export class CategoryScrollerComponent {
  private readonly store = inject(AppStore);

  readonly category = input.required<Category>();

  /** The guest wants the category's own page. */
  readonly clickCategory = output<void>();

  protected readonly user = this.store.selectSignal(({ user }) => user.user);
  protected readonly navbarSettings = this.store.selectSignal(({ app }) => app.navbarSettings);
  protected readonly role = computed(() => roleOf(this.user()));
}
