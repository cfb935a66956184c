/*
 * Draws the tabs of the categories and marks the active one. A click marks its tab, scrolls to the
 * category's section if the page has one, and then tells the parent. The mark also moves the bar
 * itself: an effect brings the active tab to its middle after rendering. Sections are found by
 * their slug, while tabs are compared by the category's ID.
 */
import {
  Component,
  DestroyRef,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { leadTo } from '@app/core/ui/lead-to';
import { Category, categorySlug } from '@app/records/menu';
import { listedCategories } from '@app/pages/ordering/products/listed-categories';
import { AppStore } from '@app/actions/app-store';

/** The tabs of the menu's categories. They stay at the top of the page and lead to its sections. */
@Component({
  selector: 'app-category-jump-nav',
  template: `
    @if (navbarSettings(); as settings) {
      <nav aria-label="Categories">
        <ul #bar [class.container]="mode.mode === 'desktop' && settings.fixed_navbar_width">
          @for (category of tabs(); track $index + category.name + category.categoryID) {
            @let isActive = category.categoryID === activeCategory()?.categoryID;
            <li [id]="'nav-' + slugOf(category)">
              <button
                type="button"
                class="header-font"
                [class.active]="isActive"
                [attr.aria-current]="isActive || null"
                (click)="scroll(category)"
              >
                {{ category.name }}
              </button>
            </li>
          }
        </ul>
      </nav>
    }
  `,
  styleUrl: './category-jump-nav.component.scss',
  host: { '[class.desktop]': "mode.mode === 'desktop'" },
})
export class CategoryJumpNavComponent {
  private readonly store = inject(AppStore);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly mode = inject(ModeService);
  /**
   * The tab's ID has the prefix 'nav-', as the bare slug belongs to the section that scroll()
   * looks up.
   */
  protected readonly slugOf = categorySlug;

  /** All categories of the menu. */
  readonly categories = input.required<Category[]>();
  /** The category on the screen, if it isn't the first one. */
  readonly openCategory = input<Category | null>();

  readonly clickCategory = output<Category>();

  private readonly user = this.store.selectSignal(({ user }) => user.user);
  private readonly showFullMenu = this.store.selectSignal(({ menu }) => menu.showFullMenu);
  protected readonly navbarSettings = this.store.selectSignal(({ app }) => app.navbarSettings);
  /**
   * May be shorter than the list of categories, so the active category needn't have a tab.
   */
  protected readonly tabs = computed(() =>
    listedCategories(this.categories(), this.user(), this.showFullMenu()),
  );

  private readonly clickedCategory = signal<Category | null>(null);
  /**
   * The guest's last click wins over the open category, and the first category stands in if there
   * is neither. A click is kept as long as the bar exists, even if openCategory changes later.
   */
  protected readonly activeCategory = computed<Category | undefined>(
    () => this.clickedCategory() ?? this.openCategory() ?? this.categories()[0],
  );
  /**
   * Undefined while the store has no navbar settings, since the list isn't drawn then.
   */
  private readonly bar = viewChild<ElementRef<HTMLElement>>('bar');

  constructor() {
    // Scrolls to the open category's tab, which may be hidden beyond the edge of a phone.
    afterRenderEffect(() => {
      const bar = this.bar()?.nativeElement;
      // The position also counts for the list's children, because each tab draws exactly one item
      // in the same order. Another element among them would shift it.
      const position = this.tabs().findIndex(
        ({ categoryID }) => categoryID === this.activeCategory()?.categoryID,
      );
      // Without a match the position is -1, which finds no child, and the bar stays where it is.
      const tab = bar?.children[position] as HTMLElement | undefined;
      // Puts the tab in the middle: one of 100px at 500px in a bar of 300px gives 500 - (300 -
      // 100) / 2 = 400. For the first tabs the result can be negative, which the browser takes as
      // 0.
      if (bar && tab) bar.scrollLeft = tab.offsetLeft - (bar.clientWidth - tab.clientWidth) / 2;
    });
  }

  protected scroll(category: Category): void {
    this.clickedCategory.set(category);
    // Null if the page has no section for this category. Then nothing scrolls, but the tab is
    // marked and the parent is told all the same.
    const section = document.getElementById(categorySlug(category));
    // The element that scrolls. The focus moves with preventScroll, so that the browser doesn't
    // jump to the section by itself.
    const menu = section?.closest('app-menu-block');
    if (section && menu) leadTo(() => section, menu, this.destroyRef);
    // Moves the keyboard's focus to the section.
    section?.focus({ preventScroll: true });
    this.clickCategory.emit(category);
  }
}
