/** The kind of a link, seen from the table that holds the link field towards the foreign table. */
export enum Relationship {
  OneOne = 'oneOne',
  ManyMany = 'manyMany',
  OneMany = 'oneMany',
  ManyOne = 'manyOne',
}

/** The same link seen from the foreign table. */
export const RelationshipRevert: Record<Relationship, Relationship> = {
  [Relationship.OneOne]: Relationship.OneOne,
  [Relationship.ManyMany]: Relationship.ManyMany,
  [Relationship.OneMany]: Relationship.ManyOne,
  [Relationship.ManyOne]: Relationship.OneMany,
};

export const isMultiValueLink = (relationship: Relationship) =>
  relationship === Relationship.ManyMany || relationship === Relationship.OneMany;
