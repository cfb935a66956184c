import { DestroyRef, Directive, OnInit, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { debounceTime } from 'rxjs';
import { WizardStepContent } from './wizard-step-content';

/** The base of steps with a form. 300 ms after the guest's last change it tells the wizard about the form. */
@Directive()
export abstract class WizardFormStep extends WizardStepContent implements OnInit {
  abstract readonly form: FormGroup;

  protected readonly destroyRef = inject(DestroyRef);

  ngOnInit(): void {
    this.form.valueChanges
      .pipe(debounceTime(300), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.report());
  }

  protected report(): void {
    this.isValid.emit(this.form.valid);
    if (this.form.valid) this.passData.emit(this.form);
  }
}
