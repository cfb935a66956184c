/*
 * Shows loyalty messages and device notifications under two tabs. The messages live in the store
 * and are read through `held`, while signals of the component tell whether a read is running, done
 * or failed. The constructor starts everything: it polls the notifications and finds out whether
 * the program has messages at all. If the store still holds none after three seconds, `load` asks
 * for them, and it can be called again for another try.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ModeService } from '@app/core/mode/mode.service';
import { PageService } from '@app/core/navigation/page.service';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { NotificationService } from '@app/core/platform/notification.service';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { LoadFailureComponent } from '@app/core/ui/load-failure.component';
import { SectionComponent } from '@app/core/ui/section.component';
import { SkeletonCardComponent } from '@app/core/ui/skeleton-card.component';
import { countUnread } from '@app/records/inbox-message';
import { AppStore } from '@app/actions/app-store';
import { SetInboxMessages } from '@app/actions/user.actions';
import { InboxCardComponent } from '@app/pages/loyalty/inbox/inbox-card.component';
import { switchMap, timer } from 'rxjs';

type Tab = 'Notifications' | 'Messages';

/** The loyalty program's messages, and beside them the notifications of the phone. */
@Component({
  selector: 'app-inbox-section',
  imports: [
    EmptyStateComponent,
    InboxCardComponent,
    LoadFailureComponent,
    NgTemplateOutlet,
    SectionComponent,
    SkeletonCardComponent,
  ],
  templateUrl: './inbox-section.component.html',
  styleUrl: './inbox-section.component.scss',
})
export class InboxSectionComponent {
  private readonly store = inject(AppStore);
  private readonly notificationService = inject(NotificationService);
  protected readonly mode = inject(ModeService);

  private readonly held = this.store.selectSignal(({ user }) => user.inboxMessages);
  /** Null while they may still come. */
  protected readonly messages = computed(() => this.held() ?? (this.isRead() ? [] : null));
  /**
   * Decides what a null in the store means: still pending while this is false, an empty inbox once
   * it is true. Messages that are in the store win either way.
   */
  private readonly isRead = signal(false);
  protected readonly hasFailed = signal(false);
  protected readonly isLoading = signal(false);
  protected readonly notifications = computed(() => this.notificationService.notifications);
  protected readonly chosenTab = signal<Tab | null>(null);
  /** Browsers have no notifications, so their tab would say that the inbox is empty. */
  protected readonly tab = computed(
    () => this.chosenTab() ?? (this.notifications().length ? 'Notifications' : 'Messages'),
  );
  protected readonly tabs = computed((): { name: Tab; unread: number }[] => [
    { name: 'Notifications', unread: this.notificationService.getUnreadNotificationCount() },
    { name: 'Messages', unread: countUnread(this.messages()) },
  ]);

  constructor() {
    inject(PageService).initialization('Messages', '');
    // Refreshes at once and then every second. `switchMap` lets go of a refresh that is still
    // running at the next tick, so refreshes don't pile up.
    timer(0, 1000)
      .pipe(
        switchMap(() => this.notificationService.updateNotifications()),
        takeUntilDestroyed(),
      )
      .subscribe();
    inject(LoyaltyService)
      .getService()
      .pipe(takeUntilDestroyed())
      .subscribe((loyalty) => {
        // Without `getMessages` there is nothing to wait for, so the inbox may be called empty
        // right away.
        if (!loyalty?.getMessages) this.isRead.set(true);
      });
    // The start of the visit reads the messages. If it could not, this does.
    timer(3000)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.held() ?? this.load());
  }

  /**
   * A failed read leaves `isRead` false, so `messages` stays null instead of passing for an empty
   * inbox. `hasFailed` keeps its last value until the new answer is in.
   */
  protected async load(): Promise<void> {
    this.isLoading.set(true);
    const isRead = !!(await this.store.tryRun(new SetInboxMessages()));
    this.isRead.set(isRead);
    this.hasFailed.set(!isRead);
    this.isLoading.set(false);
  }
}
