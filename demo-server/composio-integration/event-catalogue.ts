/*
 * Serves a fixed catalogue of apps and the events they can report. The small builders at the top
 * make each event with a JSON schema for its settings, and three handlers read the result: one
 * lists the apps, one the events of an app, one a single event. The last two go through findApp,
 * which refuses an unknown app. Nothing here changes the catalogue after it is built.
 */
import type { IConnectorEventType } from '@/api/composio-integration/event-type';
import { getComposioEventToolkitsRoute } from '@/api/composio-integration/get-composio-event-toolkits';
import { getComposioEventTypeRoute } from '@/api/composio-integration/get-composio-event-type';
import { getComposioEventTypesRoute } from '@/api/composio-integration/get-composio-event-types';
import { ConnectorEventKind } from '@/api/connector-event/connector-event';
import { HttpErrorCode } from '@/core/http-error';

import { answer, Refusal } from '../router';

/**
 * The extra keys are spread last, so they add to the schema or replace its type and title.
 */
const text = (title: string, more: object = {}) => ({ type: 'string', title, ...more });
/**
 * One object shared by three GitHub events, so a change here reaches them all.
 */
const repository = text('Repository', { description: 'With its owner', examples: ['okafor/visits'] });

/**
 * The list of required settings also decides highVolume: an event that demands no setting counts
 * as busy. With ['repository'] the flag is false; with the default empty list it is true. The
 * parameter is unknown because the Notion event passes true in place of a list, and that gives a
 * true flag too.
 */
const event = (
  slug: string,
  name: string,
  description: string,
  properties: object = {},
  required: unknown = [],
): IConnectorEventType => ({
  slug,
  name,
  description,
  kind: ConnectorEventKind.Webhook,
  config: { type: 'object', properties, required },
  highVolume: !Array.isArray(required) || required.length === 0,
});

/**
 * The entries differ on purpose of variety in their data: many kinds of settings, none at all, a
 * deprecated event, and an app without events.
 */
const apps: { slug: string; name: string; eventTypes: IConnectorEventType[] }[] = [
  {
    slug: 'github',
    name: 'GitHub',
    eventTypes: [
      event(
        'GITHUB_ISSUE_ADDED_EVENT',
        'New issue',
        'Somebody opens an issue in a repository',
        {
          repository,
          labels: {
            type: 'array',
            items: { type: 'string' },
            title: 'Labels',
            description: 'Only issues with all of these',
          },
          priority: text('Priority', { enum: ['low', 'normal', 'high'] }),
          comments: { type: 'integer', title: 'Comments at least', default: 0 },
          includeDrafts: { type: 'boolean', title: 'Include drafts' },
          fields: { type: 'object', title: 'Project fields' },
        },
        ['repository'],
      ),
      event(
        'GITHUB_COMMIT_EVENT',
        'New commit',
        'Somebody pushes to a branch',
        { repository, branch: text('Branch') },
        ['repository'],
      ),
      event('GITHUB_NOTIFICATION_EVENT', 'New notification', 'Anything that GitHub notifies the account of'),
      { ...event('GITHUB_STAR_EVENT', 'New star', 'Somebody stars a repository', { repository }), deprecated: true },
    ],
  },
  {
    slug: 'notion',
    name: 'Notion',
    eventTypes: [
      // This schema has the form of older ones.
      event('NOTION_PAGE_ADDED_EVENT', 'New page', 'Somebody adds a page', { parent: text('Below the page') }, true),
    ],
  },
  {
    slug: 'weather_archive',
    name: 'Weather Archive',
    eventTypes: [event('WEATHER_ARCHIVE_STORM_EVENT', 'Storm warning', 'A station of the account reports a storm')],
  },
  { slug: 'calendar', name: 'Calendar', eventTypes: [] },
];

/**
 * Throws for an unknown slug, so the handlers can use the result without a check. An app with no
 * events, such as the calendar, is found and yields an empty list, not an error.
 */
function findApp(toolkit: string) {
  const app = apps.find(({ slug }) => slug === toolkit);
  if (!app) throw new Refusal(HttpErrorCode.NOT_FOUND, 'App not found');
  return app;
}

/**
 * The list of an app leaves out deprecated events, but the lookup of a single one does not.
 * GITHUB_STAR_EVENT is therefore missing from the list and can still be read by its slug, for
 * instance by somebody who already holds it.
 */
export const eventCatalogueAnswers = [
  answer(getComposioEventToolkitsRoute, () => ({ toolkits: apps.map(({ slug, name }) => ({ slug, name })) })),

  answer(getComposioEventTypesRoute, ({ params }) => ({
    eventTypes: findApp(params.toolkit).eventTypes.filter(({ deprecated }) => !deprecated),
  })),

  answer(getComposioEventTypeRoute, ({ params }) => {
    // Searches only within the named app, so a Notion event asked for under “github” is not found.
    const eventType = findApp(params.toolkit).eventTypes.find(({ slug }) => slug === params.eventType);
    if (!eventType) throw new Refusal(HttpErrorCode.NOT_FOUND, 'Event type not found');
    return eventType;
  }),
];
