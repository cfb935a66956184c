import { Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { CustomIconComponent } from '@app/core/ui/custom-icon.component';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { LoadFailureComponent } from '@app/core/ui/load-failure.component';
import { SectionComponent } from '@app/core/ui/section.component';
import { CustomIcons } from '@app/records/cms/custom-icons';
import { ShownList } from './shown-list';

/** Frames what the member has of one kind, or says that there is none of it and how to come by some. */
@Component({
  selector: 'app-list-section',
  imports: [CustomIconComponent, EmptyStateComponent, LoadFailureComponent, RouterLink, SectionComponent],
  template: `
    <app-section [heading]="heading()" [isPage]="isPage()">
      <app-custom-icon
        icon
        color="var(--ov-accent-text)"
        [customIconKey]="iconKey()"
        [default]="icon()"
        [altText]="iconText()"
      />
      <ng-content select="[action]" ngProjectAs="[action]" />
      @if (list().hasFailed?.()) {
        <app-load-failure [isLoading]="!!list().isLoading?.()" (retry)="list().load?.()" />
      } @else if (list().entries()?.length === 0) {
        <app-empty-state role="status">
          <app-custom-icon [customIconKey]="iconKey()" [default]="icon()" [size]="48" />
          <h3>{{ emptyHeading() }}</h3>
          <p>{{ emptyText() }}</p>
          <a class="ov-primary-btn" [routerLink]="locations">Order Now</a>
        </app-empty-state>
      } @else {
        <ng-content />
      }
    </app-section>
  `,
})
export class ListSectionComponent {
  /** Its entries alone, where the section doesn't read them itself. */
  readonly list = input.required<Pick<ShownList<unknown>, 'entries'> & Partial<ShownList<unknown>>>();
  readonly heading = input.required<string>();
  readonly isPage = input(false);

  readonly iconKey = input.required<keyof CustomIcons>();
  /** The glyph's class where the brand has no picture of its own. */
  readonly icon = input.required<string>();
  readonly iconText = input.required<string>();

  readonly emptyHeading = input.required<string>();
  readonly emptyText = input.required<string>();

  protected readonly locations = pageSlug('locations');
}
