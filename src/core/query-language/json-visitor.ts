import { AbstractParseTreeVisitor, type ParseTree } from 'antlr4ng';

import type { IFilterItem, IFilterSet, IFilterValue } from '@/core/filter/filter';

import * as Tree from './generated/Query';
import type { QueryVisitor } from './generated/QueryVisitor';

type ICondition = IFilterItem | IFilterSet;
type IResult = ICondition | IFilterValue;

const toGroup = (condition: ICondition, conjunction: IFilterSet['conjunction']): IFilterSet =>
  'conjunction' in condition ? condition : { filterSet: [condition], conjunction };

/** Turns the parse tree of a query into a record filter. */
export class JsonVisitor extends AbstractParseTreeVisitor<IResult> implements QueryVisitor<IResult> {
  protected override defaultResult() {
    return null;
  }

  visitStart(context: Tree.StartContext) {
    return toGroup(this.condition(context.expr()), 'and');
  }

  visitQueryExpr(context: Tree.QueryExprContext) {
    return this.condition(context.queryStatement());
  }

  visitParenQueryExpr(context: Tree.ParenQueryExprContext) {
    return this.condition(context.expr());
  }

  visitBinaryExpr(context: Tree.BinaryExprContext): IFilterSet {
    // In a long row of conditions, each holds the ones before it as its left side. The loop goes without recursion,
    // which could fill the stack.
    const rows = [context];
    let first: ParseTree = context.expr(0)!;
    for (; first instanceof Tree.BinaryExprContext; first = first.expr(0)!) rows.push(first);
    return rows.reduceRight<ICondition>((left, row) => this.join(left, row), this.condition(first)) as IFilterSet;
  }

  visitPrimaryExprPredicate(context: Tree.PrimaryExprPredicateContext) {
    return this.condition(context.predicate());
  }

  visitPrimaryExprIs(context: Tree.PrimaryExprIsContext) {
    return this.createResult(context.fieldIdentifier(), context.isOp().getText());
  }

  visitPrimaryExprCompare(context: Tree.PrimaryExprCompareContext) {
    return this.createResult(context.fieldIdentifier(), context.compOp().getText(), context.value());
  }

  visitPredicateExprLike(context: Tree.PredicateExprLikeContext) {
    return this.createResult(context.fieldIdentifier(), context.likeOp().getText(), context.value());
  }

  visitPredicateExprIn(context: Tree.PredicateExprInContext) {
    return this.createResult(context.fieldIdentifier(), context.inOp().getText(), context.valueList());
  }

  visitPredicateExprHas(context: Tree.PredicateExprHasContext) {
    return this.createResult(context.fieldIdentifier(), context.HAS_SYMBOL().getText(), context.valueList());
  }

  visitPredicateExprEqArray(context: Tree.PredicateExprEqArrayContext) {
    return this.createResult(context.fieldIdentifier(), context.EQUAL_OPERATOR().getText(), context.valueList());
  }

  createResult(
    field: Tree.FieldIdentifierContext,
    operator: string,
    value?: Tree.ValueContext | Tree.ValueListContext,
  ): IFilterItem {
    return {
      isSymbol: true,
      fieldId: this.visitFieldIdentifier(field),
      operator: operator === '<>' ? '!=' : operator.toUpperCase(),
      value: value ? (this.visit(value) as IFilterValue) : null,
    };
  }

  visitFieldIdentifier(context: Tree.FieldIdentifierContext) {
    return context.getText().replace(/[{}]/g, '');
  }

  visitValue(context: Tree.ValueContext) {
    return this.visit(context.literal());
  }

  visitValueList(context: Tree.ValueListContext) {
    return context.literal().map((literal) => this.visit(literal)) as IFilterValue;
  }

  visitStringLiteral(context: Tree.StringLiteralContext) {
    return context.getText().slice(1, -1);
  }

  visitNumberLiteral(context: Tree.NumberLiteralContext) {
    const text = context.getText();
    const value = Number(text);
    // The lexer accepts texts such as 1.5e--5 and 1e999, which are no numbers that a filter can hold.
    if (!Number.isFinite(value)) throw new Error(`unrecognized token: '${text}'`);
    return value;
  }

  visitBooleanLiteral(context: Tree.BooleanLiteralContext) {
    return context.getText().toUpperCase() === 'TRUE';
  }

  visitNullLiteral() {
    return null;
  }

  private join(left: ICondition, row: Tree.BinaryExprContext): IFilterSet {
    const conjunction = row.AND_SYMBOL() ? 'and' : 'or';
    const right = this.condition(row.expr(1)!);
    const group = toGroup(left, conjunction);
    if (group.conjunction !== conjunction) return { filterSet: [group, right], conjunction };

    const added = 'conjunction' in right && right.conjunction === conjunction ? right.filterSet : [right];
    group.filterSet.push(...added);
    return group;
  }

  private condition(tree: ParseTree) {
    return this.visit(tree) as ICondition;
  }
}
