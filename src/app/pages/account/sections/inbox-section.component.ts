import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ModeService } from '@app/core/mode/mode.service';
import { PageService } from '@app/core/navigation/page.service';
import { NotificationService } from '@app/core/platform/notification.service';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { SectionComponent } from '@app/core/ui/section.component';
import { countUnread } from '@app/integrations/records/inbox-message';
import { AppStore } from '@app/actions/app-store';
import { InboxCardComponent } from '@app/pages/loyalty/inbox/inbox-card.component';
import { switchMap, timer } from 'rxjs';

/** The loyalty program's messages, and beside them the notifications of the phone. */
@Component({
  selector: 'app-inbox-section',
  imports: [EmptyStateComponent, InboxCardComponent, NgTemplateOutlet, SectionComponent],
  templateUrl: './inbox-section.component.html',
  styleUrl: './inbox-section.component.scss',
})
export class InboxSectionComponent {
  private readonly notificationService = inject(NotificationService);
  protected readonly mode = inject(ModeService);

  protected readonly messages = inject(AppStore).selectSignal(({ user }) => user.inboxMessages);
  protected readonly notifications = toSignal(this.notificationService.notifications$, { initialValue: [] });
  protected readonly tab = signal<'Notifications' | 'Messages'>('Notifications');

  constructor() {
    inject(PageService).initialization('Messages', '');
    timer(0, 1000)
      .pipe(
        switchMap(() => this.notificationService.updateNotifications()),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  protected get tabs() {
    return [
      { name: 'Notifications' as const, unread: this.notificationService.getUnreadNotificationCount() },
      { name: 'Messages' as const, unread: countUnread(this.messages()) },
    ];
  }
}
