import { Type } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { WizardStepContent } from './wizard-step-content';

/** One of the ways through the wizard, such as buying an e-mailed card. */
export interface WizardFlowOption {
  name: string;
  key: string;
}

export interface WizardSection {
  title: string;
  steps: WizardStep[];
  /** Written by the wizard. */
  complete: boolean;
}

export interface WizardStep {
  title: string;
  component: Type<WizardStepContent>;
  /** Written by the wizard. */
  complete: boolean;
}

/** The forms of the current section, as soon as every step has passed one. */
export interface WizardSectionData {
  /** In the order of the steps. */
  groups: FormGroup[];
  /** The section's index. */
  id: number;
}
