/*
 * Lists a fixed set of artifacts, page by page, for one demo user.
 */
import { ArtifactType } from '@/api/artifact/artifact-type';
import { listArtifactsRoute } from '@/api/artifact/list-artifacts';

import { demoId } from '../demo-id';
import { answer } from '../router';
import { users } from '../users';

const artifacts = [
  { artifactId: demoId('art', 1), name: 'Sales by region, 2026', type: ArtifactType.Html },
  { artifactId: demoId('art', 2), name: 'Notes on the trade fair', type: ArtifactType.Markdown },
  { artifactId: demoId('art', 3), type: ArtifactType.Html },
];

export const artifactAnswers = [
  answer(listArtifactsRoute, ({ session, context, query: { skip = 0, take = 50 } }) => {
    // Compares the user object itself: the first entry of users gets the list, and anybody else an
    // empty one.
    const own = session.user === users[0] ? artifacts : [];
    return context.json({ artifacts: own.slice(skip, skip + take) });
  }),
];
