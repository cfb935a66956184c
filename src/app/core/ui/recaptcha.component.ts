import { Component, DestroyRef, OnDestroy, OnInit, inject, input, output } from '@angular/core';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { environment } from '@environments/environment';

interface Recaptcha {
  ready(callback: () => void): void;
  execute(siteKey: string, options: { action: string }): PromiseLike<string>;
}

/** Gets a token from reCAPTCHA when the form around it calls `execute()`. Guests only see its badge. */
@Component({ selector: 'app-recaptcha', template: '' })
export class RecaptchaComponent implements OnInit, OnDestroy {
  readonly siteKey = input.required<string>();
  /** The guest's action, such as "login". */
  readonly action = input.required<string>();
  readonly token = output<string>();

  private readonly scripts = inject(ScriptLoaderService);
  private readonly destroyRef = inject(DestroyRef);

  ngOnInit(): void {
    this.load().catch(() =>
      console.error('Error loading reCAPTCHA script:', 'Failed to load reCAPTCHA script'),
    );
  }

  /** Waits for the script, and loads it again if it got lost. */
  async execute(): Promise<void> {
    let token: string;
    try {
      await this.load();
      const { grecaptcha } = window as unknown as { grecaptcha: Recaptcha };
      await new Promise<void>((resolve) => grecaptcha.ready(resolve));
      token = await grecaptcha.execute(this.siteKey(), { action: this.action() });
    } catch (error) {
      console.error('Error executing reCAPTCHA:', error);
      return;
    }
    if (!this.destroyRef.destroyed) this.token.emit(token);
  }

  /**
   * Removes the script with its badge. Without the badge reCAPTCHA gives no more tokens, so the next form has
   * to load both.
   */
  ngOnDestroy(): void {
    this.scripts.unload(this.script);
    document.querySelector('.grecaptcha-badge')?.remove();
  }

  private load(): Promise<void> {
    return this.scripts.load(this.script, 'recaptcha-script');
  }

  private get script(): string {
    return `${environment.recaptchaScript}?render=${this.siteKey()}`;
  }
}
