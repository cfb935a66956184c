import { CurrencyPipe, NgTemplateOutlet } from '@angular/common';
import {
  Component,
  DestroyRef,
  OnInit,
  TemplateRef,
  computed,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MobileService } from '@app/core/mode/mobile.service';
import { ModeService } from '@app/core/mode/mode.service';
import { ErrorService } from '@app/core/messages/error.service';
import { ToastService } from '@app/core/messages/toast.service';
import { BackButtonService } from '@app/core/navigation/back-button.service';
import { ProgressService } from '@app/core/navigation/progress.service';
import { afterPaint } from '@app/core/ui/after-paint';
import { DialogService } from '@app/core/ui/dialog.service';
import { FoodPictureDirective } from '@app/core/ui/food-picture.directive';
import { categoryOf } from '@app/core/utility/menu';
import { Category } from '@app/records/menu';
import { Product } from '@app/records/product';
import { AllergenIconsComponent } from './allergen-icons.component';
import { MenuService } from '@app/pages/ordering/menu.service';
import { ModifyDialogService } from '@app/pages/ordering/customize/dialog/modify-dialog.service';
import { hasOptions } from '@app/pages/ordering/customize/rules/chosen-options';
import { AgeRefusal } from '@app/pages/ordering/basket/basket-adder.service';
import { AppStore } from '@app/actions/app-store';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { Observable, finalize, firstValueFrom, skip, take } from 'rxjs';

/** One product of a list. The guest can add it, customize it or open its details. */
@Component({
  selector: 'app-product-card',
  imports: [AllergenIconsComponent, CurrencyPipe, FoodPictureDirective, NgTemplateOutlet, NgbTooltip],
  templateUrl: './product-card.component.html',
  styleUrls: ['./product-card.component.scss', '../no-image.scss'],
  host: {
    class: 'ov-card',
    '[class.list]': 'isListCard()',
    '[class.upsell]': 'isUpsell()',
    '[class.opening]': 'isOpening()',
    '[attr.aria-busy]': 'isOpening() || null',
    '[hidden]': '!product',
    '(click)': 'cardClicked()',
  },
})
export class ProductCardComponent implements OnInit {
  readonly productID = input.required<string>();
  /** Shown until the card has read the product with all options. */
  readonly productDetails = input<Product | null>();
  readonly category = input<Category | null>();
  readonly isListCard = input(false);
  /** The product is offered before the checkout. */
  readonly isUpsell = input(false);

  protected readonly menuService = inject(MenuService);
  private readonly store = inject(AppStore);
  private readonly destroyRef = inject(DestroyRef);
  private readonly modifyModalRef = inject(ModifyDialogService);
  private readonly mobile = inject(MobileService);
  private readonly mode = inject(ModeService);
  private readonly dialogs = inject(DialogService);
  private readonly errors = inject(ErrorService);
  private readonly toast = inject(ToastService);
  private readonly progress = inject(ProgressService);
  private readonly backButton = inject(BackButtonService);
  private readonly isTouchScreen = !!window.matchMedia?.('(hover: none)').matches;
  private readonly infoModal = viewChild.required<TemplateRef<unknown>>('infoModal');

  protected readonly textField = this.store.selectSignal(({ app }) => app.textField);
  protected readonly isOpening = signal(false);
  protected readonly addLoading = signal(false);
  /** The index of the preset whose button was pressed. */
  protected readonly configurationLoading = signal<number | null>(null);
  /** Null if the product couldn't be read. */
  private reading: Promise<void> | null = null;
  private readonly loadedProduct = signal<Product | null>(null);
  /** The presets of which this restaurant has all options. */
  protected readonly configurations = computed(() => {
    const product = this.loadedProduct();
    return product?.configurations?.filter(({ ids }) => hasOptions(product, ids)) ?? [];
  });

  ngOnInit(): void {
    this.readProduct();
  }

  protected get product(): Product | null {
    return this.loadedProduct() ?? this.productDetails() ?? null;
  }

  /** Kiosks, tables and tablets have touch screens, on which nothing can be hovered. */
  protected get hasMouse(): boolean {
    return !this.mobile.isMobile && this.mode.isWeb() && !this.isTouchScreen;
  }

  protected get cardLoading(): boolean {
    return !this.loadedProduct();
  }

  protected get isAdding(): boolean {
    return this.addLoading() || this.configurationLoading() !== null;
  }

  protected cardClicked(): void {
    // A disabled button lets the press through to the card.
    if (this.isAdding || this.isOpening()) return;
    if (this.product?.canModify == null) this.awaitOptions();
    else if (this.product.canModify) this.customizeClicked();
    else this.addToCartClicked();
  }

  protected addToCartClicked(): void {
    if (this.isAdding) return;
    this.addLoading.set(true);
    this.follow(this.menuService.addProductToCart(this.product!), () => this.addLoading.set(false));
  }

  protected addConfiguredClicked(brandOptionIDs: string[], index: number): void {
    if (this.isAdding) return;
    const configured = this.menuService.findConfiguredOptions(this.product!, brandOptionIDs);
    this.configurationLoading.set(index);
    this.follow(this.menuService.addConfiguredProductToCart(configured), () =>
      this.configurationLoading.set(null),
    );
  }

  protected async customizeClicked(): Promise<void> {
    if (this.isOpening()) return;
    this.isOpening.set(true);
    // Other dishes that still wait for their options see by this that one is opening.
    await this.progress.during(afterPaint());
    this.isOpening.set(false);
    this.menuService.customizeProduct(this.product!, this.category());
  }

  protected openInfoModal(event: Event): void {
    event.stopPropagation();
    this.dialogs.closeAll();
    this.dialogs.open(this.infoModal(), { windowClass: 'card-info-modal' });
  }

  private readProduct(): Promise<void> {
    const categoryID = this.category()?.categoryID ?? null;
    const answer = firstValueFrom(this.menuService.getProduct(categoryID, this.productID()));
    this.reading = answer.then((product) => {
      this.loadedProduct.set(product);
      if (product.canModify && product.showAsModal) this.modifyModalRef.loadAhead();
    });
    // Until a press reads it again, the card shows what its page knows of the product.
    this.reading.catch(() => (this.reading = null));
    return this.reading;
  }

  /** Goes on with a press when the options are there, unless the guest has left the page. */
  private async awaitOptions(): Promise<void> {
    const { coverCount } = this.backButton;
    this.isOpening.set(true);
    try {
      await (this.reading ?? this.readProduct());
    } catch (failure) {
      if (!this.destroyRef.destroyed) this.toast.danger(this.errors.productError(failure));
      return;
    } finally {
      this.isOpening.set(false);
    }
    if (this.destroyRef.destroyed) return;
    // What the guest has opened meanwhile stays.
    const isElsewhere = this.progress.isUnderWay() || this.backButton.coverCount > coverCount;
    if (!this.product!.canModify || !isElsewhere) this.cardClicked();
  }

  /** After a refusal the menu is read anew. If it still has this product, the restaurant may have changed that. */
  private awaitMenu(): void {
    this.store
      .select(({ menu }) => menu.menu)
      .pipe(skip(1), take(1), takeUntilDestroyed(this.destroyRef))
      .subscribe((menu) => categoryOf({ productID: this.productID() }, menu) && this.readProduct());
  }

  private follow(addition: Observable<unknown>, end: () => void): void {
    addition.pipe(finalize(end)).subscribe({
      error: (failure) => {
        // If the guest is too young, another message has already said so.
        if (failure instanceof AgeRefusal) return;
        this.toast.danger(this.errors.productError(failure));
        this.awaitMenu();
      },
    });
  }
}
