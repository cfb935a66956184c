import { ChangeDetectorRef, Component, inject, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MobileService } from '@app/core/mode/mobile.service';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { LoyaltyLocation } from '@app/records/user';
import { NgbTypeahead } from '@ng-bootstrap/ng-bootstrap/typeahead';
import { Observable, debounceTime, distinctUntilChanged, map, merge, Subject, tap } from 'rxjs';

/** The restaurant that a member likes best: a list on phones, a search elsewhere. */
@Component({
  selector: 'app-favorite-location',
  imports: [FieldComponent, InputDirective, NgbTypeahead, ReactiveFormsModule],
  template: `
    <app-field [label]="label()" [errors]="{ required: 'Favorite location required.' }">
      @if (mobile.isMobile) {
        <select appInput [formControl]="control()" [compareWith]="isSame">
          <option [ngValue]="null" disabled>{{ placeholder() }}</option>
          @for (location of locations(); track location.locationID) {
            <option [ngValue]="location">{{ location.name }}</option>
          }
        </select>
      } @else {
        <input
          appInput
          #field
          autocomplete="off"
          container="body"
          popupClass="ov-suggestions"
          [placeholder]="placeholder()"
          [formControl]="control()"
          [editable]="false"
          [inputFormatter]="formatter"
          [resultFormatter]="formatter"
          [ngbTypeahead]="search"
          (focus)="opened$.next(field.value)"
          (click)="opened$.next(field.value)"
        />
      }
    </app-field>
  `,
})
export class FavoriteLocationComponent {
  readonly control = input.required<FormControl<LoyaltyLocation | null>>();
  readonly locations = input.required<LoyaltyLocation[]>();
  readonly label = input('Favorite Location*');
  readonly placeholder = input.required<string>();

  protected readonly mobile = inject(MobileService);
  private readonly component = inject(ChangeDetectorRef);
  /** Opens the whole list before anything is typed. */
  protected readonly opened$ = new Subject<string>();
  /** The member's favorite is another object than the one in the list. */
  protected readonly isSame = (one: LoyaltyLocation | null, other: LoyaltyLocation | null) =>
    one?.locationID === other?.locationID;
  protected readonly formatter = ({ name }: LoyaltyLocation) => name;

  protected readonly search = (text$: Observable<string>) =>
    merge(text$.pipe(debounceTime(200), distinctUntilChanged()), this.opened$).pipe(
      map((text) =>
        this.locations().filter(({ name }) => name.toLowerCase().includes(text.trim().toLowerCase())),
      ),
      // The field tells whether its list is open. Without a result the list closes, but the field isn't drawn anew.
      tap(() => this.component.markForCheck()),
    );
}
