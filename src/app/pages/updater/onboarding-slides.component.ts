/*
 * Supplies the slides from the store and the position within them, while `showOnboarding` opens
 * the component as a sheet and waits for `closed`.
 */
import { Component, inject, output, signal } from '@angular/core';
import { SanitizeHtmlPipe } from '@app/core/pipes/sanitize-html.pipe';
import { SheetService } from '@app/core/ui/sheet.service';
import { AppStore } from '@app/actions/app-store';

/** The brand's introduction to its phone app, one picture after the other. */
@Component({
  selector: 'app-onboarding-slides',
  imports: [SanitizeHtmlPipe],
  templateUrl: './onboarding-slides.component.html',
  styleUrl: './onboarding-slides.component.scss',
})
export class OnboardingSlidesComponent {
  readonly closed = output<void>();

  private readonly sheets = inject(SheetService);

  protected readonly slides = inject(AppStore).selectSignal(({ app }) => app.onboardingSlides ?? []);
  /** The slide on screen. */
  protected readonly current = signal(0);
  protected readonly round = Math.round;

  /**
   * Emits first, as Angular throws when a destroyed component emits. Without `closed`,
   * `showOnboarding` would never go on to store `seenOnboarding`.
   */
  close(): void {
    this.closed.emit();
    this.sheets.close();
  }
}
