import { Pipe, PipeTransform } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { openUrl } from '@app/core/navigation/open-url';
import { Feature } from '@app/records/cms/feature';
import { InboxMessage, countUnread } from '@app/records/inbox-message';

/**
 * Tells whether the page's address contains the text. The host is left out, since "menu.example.com" would
 * always match.
 */
@Pipe({ name: 'navLink', pure: false })
export class NavLinkPipe implements PipeTransform {
  private readonly url = openUrl();

  transform(path: string): boolean {
    return this.url().includes(path);
  }
}

@Pipe({ name: 'featuresFilter' })
export class FeaturesFilterPipe implements PipeTransform {
  transform(features: Feature[] | null | undefined, section: Feature['section']): Feature[] {
    return features?.filter((feature) => feature.section === section) ?? [];
  }
}

@Pipe({ name: 'unreadMessage', pure: false })
export class UnreadMessagePipe implements PipeTransform {
  transform(messages: InboxMessage[] | null | undefined): number {
    return countUnread(messages);
  }
}

@Pipe({ name: 'getFormControlFromParent' })
export class GetFormControlFromParentPipe implements PipeTransform {
  transform(name: string, form: FormGroup): FormControl {
    return form.controls[name] as FormControl;
  }
}
