import { defineLiveActivity } from '@/device/live-activity';

interface StatusProps {
  title: string;
  state: string;
  /** A picture of Nuvik. A cup and saucer stand in for it. */
  nuvikUri?: string;
}

/** Tells on the lock screen that Nuvik is at work, and on how many chats. */
export const StatusActivity = defineLiveActivity<StatusProps>('NuvikStatus', {
  banner: ['icon', 'title', 'state'],
  compactLeading: ['icon'],
  compactTrailing: ['state'],
  minimal: ['icon'],
  expandedLeading: ['icon', 'title'],
  expandedTrailing: ['state'],
});

/** A system that still knows these from an older version asks for their layout. */
export const LEGACY_ACTIVITIES = ['ChatActivity', 'ChatInbox'].map((name) => defineLiveActivity(name, { banner: [] }));
