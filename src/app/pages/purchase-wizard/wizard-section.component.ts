/*
 * Renders the steps of a section and gathers what they report. Each step says whether it is valid
 * and passes its form; from this the component works out whether the section is complete and hands
 * on the forms together. Completeness and the last reported amount flow back down to all steps, so
 * that one step can react to another.
 */
import { Component, OnInit, input, output, signal } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { WizardSection, WizardStep } from './wizard';
import { WizardStepComponent } from './wizard-step.component';

/** The steps of one section, whose forms start empty. The wizard creates a new one for each section. */
@Component({
  selector: 'app-wizard-section',
  imports: [WizardStepComponent],
  template: `
    @for (step of section().steps; track $index) {
      <app-wizard-step
        [step]="step"
        [index]="$index + 1"
        [flowType]="flowType()"
        [hideCartFunctionality]="hideCartFunctionality()"
        [sectionComplete]="isComplete()"
        [itemTotal]="itemTotal()"
        (stepStatus)="setStatus(step, $event)"
        (passData)="collect($index, $event)"
        (createItem)="createItem.emit($event)"
        (sendItemTotal)="itemTotal.set($event)"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--ov-space-2);
    }
  `,
  host: { role: 'group', tabindex: '-1', '[attr.aria-label]': 'section().title' },
})
export class WizardSectionComponent implements OnInit {
  readonly section = input.required<WizardSection>();
  readonly flowType = input('');
  readonly hideCartFunctionality = input(false);

  /** The forms in the order of the steps, once every step has passed one. */
  readonly sectionData = output<FormGroup[]>();
  readonly sectionComplete = output<boolean>();
  readonly createItem = output<number>();

  /**
   * Repeats the section's own flag as a signal, since the steps wouldn't notice a change of the
   * plain field.
   */
  protected readonly isComplete = signal(false);
  protected readonly itemTotal = signal(0);
  /**
   * Has gaps while steps that come earlier in the section haven't passed a form.
   */
  private readonly groups: FormGroup[] = [];

  /**
   * The flags live in objects that the parent owns, so they may still be true from an earlier
   * visit, while the forms are empty again.
   */
  ngOnInit(): void {
    const section = this.section();
    for (const part of [section, ...section.steps]) part.complete = false;
  }

  /**
   * With two steps, the first valid one emits false and the second true. If one turns invalid
   * later, false is emitted again.
   */
  protected setStatus(step: WizardStep, isValid: boolean): void {
    const section = this.section();
    step.complete = isValid;
    section.complete = section.steps.every(({ complete }) => complete);
    this.isComplete.set(section.complete);
    this.sectionComplete.emit(section.complete);
  }

  protected collect(index: number, group: FormGroup): void {
    this.groups[index] = group;
    // Goes through the steps, as every() skips the gaps of an array: if only the second of two
    // forms is there, the groups alone would seem complete. Once all are there, each further form
    // emits a new copy of the list.
    if (this.section().steps.every((_step, step) => this.groups[step]))
      this.sectionData.emit([...this.groups]);
  }
}
