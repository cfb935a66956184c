import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DialogService } from '@app/core/ui/dialog.service';
import { AppStore } from '@app/actions/app-store';
import { filter, switchMap } from 'rxjs';
import { remembered } from '@app/core/storage/remembered';

/** Shows the brand's pop-up once on each device, on the first home page that opens. */
export function greetWithPromotion(): void {
  const dialogs = inject(DialogService);
  const page = inject(DestroyRef);
  const isNew = () => !remembered.hasEverSeenPopup.get() && !remembered.hasSeenPopup.get();

  inject(AppStore)
    .whenSet(({ app }) => app.promotionalContent)
    .pipe(
      filter((promotion) => promotion.popup_active && isNew()),
      switchMap(async (promotion) => {
        const { PromotionModalComponent } = await import('./promotion-modal.component');
        return { promotion, PromotionModalComponent };
      }),
      takeUntilDestroyed(),
    )
    .subscribe({
      next: async ({ promotion, PromotionModalComponent }) => {
        const dialog = await dialogs.open(PromotionModalComponent, {
          unless: () => page.destroyed,
          inputs: {
            eyebrowText: promotion.popup_eyebrow_text,
            headingText: promotion.popup_heading_text,
            headingColor: promotion.popup_heading_color,
            subheadingText: promotion.popup_subheading_text,
            bodyText: promotion.popup_body_text,
            imageUrl: promotion.popup_image?.data?.full_url,
            buttonText: promotion.popup_button_text,
            buttonLink: promotion.popup_button_link,
          },
        });
        if (!dialog) return;
        remembered.hasEverSeenPopup.set(true);
        remembered.hasSeenPopup.set(true);
      },
      // It is tried again on the next visit.
      error: () => {},
    });
}
