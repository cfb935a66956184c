import {
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { AppStore } from '@app/actions/app-store';
import { ToastService } from '@app/core/messages/toast.service';
import { GiftCardOrder } from '@app/records/gift-card-order';
import { PromotionalContentComponent } from '@app/pages/promotions/promotional-content.component';
import { CurrentMember } from '@app/store/user/current-member';
import { filter, first, map, switchMap } from 'rxjs';
import { WizardFlowOption, WizardSection, WizardSectionData } from './wizard';
import { WizardBreadcrumbsComponent } from './wizard-breadcrumbs.component';
import { WizardCartComponent } from './wizard-cart.component';
import { WizardFlowComponent } from './wizard-flow.component';
import { WizardSectionComponent } from './wizard-section.component';

/**
 * Leads through the sections of a purchase, beside the cart. The page decides what each press does: it passes
 * the next section, an error or that it is at work. Its content stands below the steps, or in their place if
 * there are none yet.
 */
@Component({
  selector: 'app-purchase-wizard',
  imports: [
    PromotionalContentComponent,
    WizardBreadcrumbsComponent,
    WizardCartComponent,
    WizardFlowComponent,
    WizardSectionComponent,
  ],
  template: `
    <div id="wizardContainer" #container>
      <app-wizard-breadcrumbs [sections]="newSections()" [current]="newCurrent()" />
      <div class="steps">
        @if (promotion()?.giftcard_promotion_background) {
          <app-promotional-content promoSection="giftcard" [class.banner]="newCurrent() > 0" />
        }
        @if (flowTypes().length > 1 && newCurrent() === 0) {
          <app-wizard-flow
            [setFlowTypes]="flowTypes()"
            [flowType]="flowType()"
            (changeFlow)="changeFlow.emit($event)"
          />
        }
        <!-- Each section is created anew, so nothing of the one before stays. -->
        @for (section of shownSections(); track section) {
          <app-wizard-section
            [section]="section"
            [flowType]="flowType()"
            [hideCartFunctionality]="hideCartFunctionality()"
            [inert]="loading()"
            (sectionData)="sectionData.emit({ groups: $event, id: newCurrent() })"
            (sectionComplete)="isComplete.set($event)"
            (createItem)="createItem.emit($event)"
          />
        }
        <ng-content />
      </div>
      <app-wizard-cart
        [order]="order()"
        [orderType]="orderType()"
        [currencyCode]="currencyCode()"
        [calculateResponse]="slice()?.calculateResponse ?? null"
        [surcharge]="slice()?.surcharge ?? 0"
        [hideCartFunctionality]="hideCartFunctionality()"
        [loading]="loading()"
        [error]="error()"
        [showButton]="showButton()"
        [disableButton]="!isComplete() && !canSkip()"
        [buttonText]="buttonText()"
        (nextSection)="goOn()"
        (editCard)="editItem.emit()"
        (removeCard)="removeItem.emit($event)"
      />
    </div>
  `,
  styleUrl: './purchase-wizard.component.scss',
})
export class PurchaseWizardComponent {
  readonly flowTypes = input<WizardFlowOption[]>([]);
  readonly flowType = input('');
  /** The forms of a section stay as long as its record does. A new record starts with empty ones. */
  readonly newSections = input<WizardSection[]>([]);
  /** Index of the section that shows. */
  readonly newCurrent = input(0);
  /** The guest may go on without completing the section. */
  readonly canSkip = input(false);
  /** True if only one card can be bought. */
  readonly hideCartFunctionality = input(false);
  readonly orderType = input('');
  readonly order = input<GiftCardOrder | null>(null);
  readonly currencyCode = input('USD');
  /** Shows until the next press of the button. */
  readonly setError = input<string | null>(null);
  readonly showButton = input(true);
  readonly buttonText = input('');
  /** While the page is at work, the guest can change nothing. */
  readonly loading = input(false);

  readonly sectionData = output<WizardSectionData>();
  /** How many of the configured card the guest adds. */
  readonly createItem = output<number>();
  readonly editItem = output();
  /** Index of the card. */
  readonly removeItem = output<number>();
  /** The button was pressed in the section with this index. */
  readonly nextSection = output<number>();
  readonly changeFlow = output<string>();

  private readonly store = inject(AppStore);
  protected readonly promotion = this.store.selectSignal(({ app }) => app.promotionalContent);
  protected readonly slice = this.store.selectSignal(({ giftCardOrder }) => giftCardOrder);

  private readonly section = computed(() => this.newSections().at(this.newCurrent()));
  protected readonly shownSections = computed(() => [this.section()].filter((section) => !!section));
  protected readonly isComplete = linkedSignal({ source: this.section, computation: () => false });
  protected readonly error = linkedSignal(this.setError);
  private readonly container = viewChild.required<ElementRef<HTMLElement>>('container');

  constructor() {
    this.beginAnewWithoutMember();
    let current = 0;
    afterRenderEffect(() => {
      if (current === this.newCurrent()) return;
      current = this.newCurrent();
      const container = this.container().nativeElement;
      // On phones held sideways this also hides the bars, which the page opens with.
      container.scrollIntoView();
      // The button that led here may be grey now.
      container.querySelector<HTMLElement>('app-wizard-section')?.focus({ preventScroll: true });
    });
  }

  protected goOn(): void {
    this.error.set(null);
    this.nextSection.emit(this.newCurrent());
  }

  /**
   * Nobody else may pay with the card that a member has typed before signing out in another tab. The outcome of a
   * purchase stays on the page.
   */
  private beginAnewWithoutMember(): void {
    const router = inject(Router);
    const toasts = inject(ToastService);
    const loading$ = toObservable(this.loading);
    inject(CurrentMember)
      .gone$.pipe(
        switchMap(() => {
          const wasBuying = this.loading();
          return loading$.pipe(
            first((isLoading) => !isLoading),
            map(() => wasBuying),
          );
        }),
        filter(() => this.showButton()),
        takeUntilDestroyed(),
      )
      .subscribe((wasBuying) => {
        const refusal = wasBuying && this.setError();
        // It would vanish with the page before anybody has read it.
        if (refusal && !toasts.toasts().some(({ textOrTpl }) => textOrTpl === refusal))
          toasts.danger(refusal);
        void router.navigateByUrl(router.url, { onSameUrlNavigation: 'reload' });
      });
  }
}
