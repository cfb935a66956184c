import {
  AfterContentChecked,
  Component,
  Directive,
  ElementRef,
  OnInit,
  contentChild,
  inject,
  input,
} from '@angular/core';
import { NgControl, Validators } from '@angular/forms';
import { formFollower } from '@app/core/forms/draw-with';
import { SpeechService } from './speech.service';

let count = 0;

/** Answers with a shorter limit, such as a ZIP code, are complete when their field is full. */
const shortestText = 20;

/**
 * Marks an input, select or textarea, or a button that looks like one. In an `<app-field>` it is connected
 * with the label and the error.
 */
@Directive({
  selector: '[appInput]',
  host: {
    class: 'ov-input',
    '[id]': 'id()',
    '[attr.aria-required]': 'isRequired || null',
    '[attr.aria-invalid]': '!!field?.message || field?.isInvalid() || null',
    '[attr.aria-describedby]': 'field?.description',
    '(change)': 'countAsLeft()',
    '(input)': 'tellIfFull()',
  },
})
export class InputDirective implements OnInit {
  readonly id = input(`input-${count++}`);

  readonly ngControl = inject(NgControl, { optional: true, self: true });
  protected readonly field = inject(FieldComponent, { optional: true });
  private readonly element = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private readonly speech = inject(SpeechService);
  private wasFull = false;

  ngOnInit(): void {
    const { element } = this;
    // In a field with the focus the wheel would count the number up or down, and not scroll the page.
    if (element.type === 'number') element.addEventListener('wheel', () => element.blur(), { passive: true });
  }

  /** The browser cuts off what is too long, perhaps an allergy at the end of a pasted text. */
  get fullText(): string {
    const { value, maxLength } = this.element;
    return maxLength > shortestText && value.length >= maxLength
      ? `This field is full (${maxLength} characters). Please check that nothing is missing.`
      : '';
  }

  protected tellIfFull(): void {
    const { fullText } = this;
    // Keyboards that compose words report each letter, even if it doesn't fit.
    if (fullText && !this.wasFull) this.speech.say(fullText);
    this.wasFull = !!fullText;
  }

  /** A browser that fills in a form goes into no field, or only into the first one. Still each of them is done. */
  protected countAsLeft(): void {
    const control = this.ngControl?.control;
    if (control?.updateOn === 'blur') this.element.dispatchEvent(new Event('blur'));
    else if (this.element !== document.activeElement) control?.markAsTouched();
  }

  protected get isRequired(): boolean {
    return !!this.ngControl?.control?.hasValidator(Validators.required);
  }
}

/**
 * `<app-field label="Email" [errors]="{ required: 'Email required' }"><input appInput formControlName="email"
 * /></app-field>` shows an error once the guest has left the input. Around any other content, such as a
 * vendor's card field, it is a named group.
 */
@Component({
  selector: 'app-field',
  template: `
    <label [id]="id" [attr.for]="input()?.id()">{{ label() }}</label>
    <ng-content />
    @if (hint()) {
      <small [id]="id + '-hint'">{{ hint() }}</small>
    }
    @if (input()?.fullText; as text) {
      <small [id]="id + '-full'" class="error">{{ text }}</small>
    }
    @if (message) {
      <small [id]="id + '-error'" class="error">{{ message }}</small>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 4px;
      align-content: start;
      text-align: start;
    }

    label {
      font-size: 0.875em;
      font-weight: 600;
    }

    small {
      color: var(--ov-text-soft);
    }

    .error {
      color: var(--ov-danger-text);
      font-weight: 600;
    }
  `,
  host: { '[attr.role]': 'input() ? null : "group"', '[attr.aria-labelledby]': 'input() ? null : id' },
})
export class FieldComponent implements AfterContentChecked {
  readonly label = input.required<string>();
  readonly hint = input('');
  /**
   * The messages for the errors of the form control, by the validators' keys. The first one that applies
   * shows.
   */
  readonly errors = input<Record<string, string>>({});
  /** An error that doesn't come from a validator, for example the vendor's. */
  readonly error = input<string | null>(null);
  /** For a field whose error is shown outside of it. `describedBy` is the id of the element that shows it. */
  readonly isInvalid = input(false);
  readonly describedBy = input('');

  protected readonly id = `field-${count++}`;
  protected readonly input = contentChild(InputDirective);
  private readonly follow = formFollower();

  ngAfterContentChecked(): void {
    this.follow(this.input()?.ngControl?.control);
  }

  get message(): string | null {
    const control = this.input()?.ngControl?.control;
    const fault = control?.touched && Object.keys(this.errors()).find((key) => control.hasError(key));
    return fault ? this.errors()[fault] : this.error();
  }

  /** The ids of the elements that describe the input. */
  get description(): string | null {
    const parts = [
      this.hint() && `${this.id}-hint`,
      this.input()?.fullText && `${this.id}-full`,
      this.message && `${this.id}-error`,
      this.describedBy(),
    ];
    return parts.filter(Boolean).join(' ') || null;
  }
}
