/*
 * Draws the questions for new members from the form in `NewMemberForm`. The component holds no
 * answers itself: whatever else injects the same instance, such as the page that sends the
 * account, reads what was entered here.
 */
import { Component, inject, input } from '@angular/core';
import { drawWith } from '@app/core/forms/draw-with';
import { latestBirthday } from '@app/core/forms/birthday';
import { DateFieldComponent } from '@app/core/ui/date-field.component';
import { AdditionalFieldsComponent } from './additional-fields.component';
import { FavoriteLocationComponent } from './favorite-location.component';
import { NewMemberForm } from './new-member-form';

/** What the brand wants to know of new members, in the grid of their page. */
@Component({
  selector: 'app-member-questions',
  imports: [AdditionalFieldsComponent, DateFieldComponent, FavoriteLocationComponent],
  templateUrl: './member-questions.component.html',
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class MemberQuestionsComponent {
  readonly locationPlaceholder = input('Select favorite location');

  /**
   * `NewMemberForm` isn't provided in root, so a component or route above has to provide it. A
   * second provider in between would split the answers over two forms.
   */
  protected readonly member = inject(NewMemberForm);
  protected readonly form = this.member.form.controls;
  protected readonly latestBirthday = latestBirthday();

  constructor() {
    drawWith(this.form.birthday);
  }
}
