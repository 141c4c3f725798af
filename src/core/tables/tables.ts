import type { LinkFieldCore } from '@/core/fields/link-field';

import type { TableDomain } from './table-domain';

const mapToObject = (tables: Map<string, TableDomain>) =>
  Object.fromEntries([...tables].map(([id, table]) => [id, table.toPlainObject()]));

/**
 * All tables that can be reached from one table through links. `visited` marks those that a walk along the links has
 * already seen.
 */
export class Tables implements Iterable<[string, TableDomain]> {
  readonly tableDomains: Map<string, TableDomain>;
  readonly visited: Set<string>;

  constructor(
    readonly entryTableId: string,
    tableDomains?: Iterable<[string, TableDomain]>,
    visited?: Iterable<string>,
  ) {
    this.tableDomains = new Map(tableDomains);
    this.visited = new Set(visited);
  }

  [Symbol.iterator]() {
    return this.tableDomains[Symbol.iterator]();
  }

  get size(): number {
    return this.tableDomains.size;
  }

  get isEmpty(): boolean {
    return this.size === 0;
  }

  addTable(tableId: string, table: TableDomain): void {
    this.tableDomains.set(tableId, table);
  }

  addTables(tables: Iterable<[string, TableDomain]>): void {
    for (const [id, table] of tables) this.addTable(id, table);
  }

  getTable(tableId: string): TableDomain | undefined {
    return this.tableDomains.get(tableId);
  }

  hasTable(tableId: string): boolean {
    return this.tableDomains.has(tableId);
  }

  removeTable(tableId: string): boolean {
    return this.tableDomains.delete(tableId);
  }

  mustGetTable(tableId: string): TableDomain {
    return this.mustGet('Table', tableId);
  }

  getLinkForeignTable(linkField: LinkFieldCore): TableDomain | undefined {
    return this.getTable(linkField.getForeignTableId());
  }

  mustGetLinkForeignTable(linkField: LinkFieldCore): TableDomain {
    return this.mustGet('Foreign table', linkField.getForeignTableId());
  }

  markVisited(tableId: string): void {
    this.visited.add(tableId);
  }

  isVisited(tableId: string): boolean {
    return this.visited.has(tableId);
  }

  getTableIds(): string[] {
    return [...this.tableDomains.keys()];
  }

  getTableDomainByIdsArray(): TableDomain[] {
    return [...this.tableDomains.values()];
  }

  getVisitedTableIds(): string[] {
    return [...this.visited];
  }

  getEntryTable(): TableDomain | undefined {
    return this.getTable(this.entryTableId);
  }

  mustGetEntryTable(): TableDomain {
    return this.mustGet('Entry table', this.entryTableId);
  }

  getTableListByIds(tableIds: string[]): TableDomain[] {
    return tableIds.map((id) => this.getTable(id)).filter((table) => !!table);
  }

  getForeignTables(): Map<string, TableDomain> {
    return this.pick((id) => !this.isEntryTable(id));
  }

  getForeignTableIds(): string[] {
    return [...this.getForeignTables().keys()];
  }

  isEntryTable(tableId: string): boolean {
    return tableId === this.entryTableId;
  }

  isForeignTable(tableId: string): boolean {
    return this.hasTable(tableId) && !this.isEntryTable(tableId);
  }

  filterTables(predicate: (table: TableDomain, tableId: string) => boolean): TableDomain[] {
    return [...this].filter(([id, table]) => predicate(table, id)).map(([, table]) => table);
  }

  mapTables<T>(change: (table: TableDomain, tableId: string) => T): T[] {
    return [...this].map(([id, table]) => change(table, id));
  }

  getAllRelatedTableIds(): Set<string> {
    return new Set(this.mapTables((table) => [...table.getAllForeignTableIds()]).flat());
  }

  getVisitedTables(): Map<string, TableDomain> {
    return this.pick((id) => this.isVisited(id));
  }

  getUnvisitedTables(): Map<string, TableDomain> {
    return this.pick((id) => !this.isVisited(id));
  }

  clear(): void {
    this.tableDomains.clear();
    this.visited.clear();
  }

  clone(): Tables {
    return new Tables(this.entryTableId, this.tableDomains, this.visited);
  }

  toPlainObject() {
    return {
      entryTableId: this.entryTableId,
      tables: mapToObject(this.tableDomains),
      foreignTables: mapToObject(this.getForeignTables()),
      visited: this.getVisitedTableIds(),
      size: this.size,
      isEmpty: this.isEmpty,
    };
  }

  private mustGet(role: string, tableId: string): TableDomain {
    const table = this.getTable(tableId);
    if (!table) throw new Error(`${role} ${tableId} not found`);
    return table;
  }

  private pick(isWanted: (tableId: string) => boolean): Map<string, TableDomain> {
    return new Map([...this].filter(([id]) => isWanted(id)));
  }
}
