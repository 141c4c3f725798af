// @ts-nocheck
import { AbstractParseTreeVisitor } from "antlr4ng";


import { StartContext } from "./Query";
import { QueryExprContext } from "./Query";
import { ParenQueryExprContext } from "./Query";
import { BinaryExprContext } from "./Query";
import { PrimaryExprPredicateContext } from "./Query";
import { PrimaryExprIsContext } from "./Query";
import { PrimaryExprCompareContext } from "./Query";
import { PredicateExprLikeContext } from "./Query";
import { PredicateExprInContext } from "./Query";
import { PredicateExprHasContext } from "./Query";
import { PredicateExprEqArrayContext } from "./Query";
import { FieldIdentifierContext } from "./Query";
import { CompOpContext } from "./Query";
import { IsOpContext } from "./Query";
import { LikeOpContext } from "./Query";
import { InOpContext } from "./Query";
import { ValueContext } from "./Query";
import { ValueListContext } from "./Query";
import { LiteralContext } from "./Query";
import { StringLiteralContext } from "./Query";
import { NumberLiteralContext } from "./Query";
import { BooleanLiteralContext } from "./Query";
import { NullLiteralContext } from "./Query";


/**
 * This interface defines a complete generic visitor for a parse tree produced
 * by `Query`.
 *
 * @param <Result> The return type of the visit operation. Use `void` for
 * operations with no return type.
 */
export class QueryVisitor<Result> extends AbstractParseTreeVisitor<Result> {
    /**
     * Visit a parse tree produced by `Query.start`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitStart?: (ctx: StartContext) => Result;
    /**
     * Visit a parse tree produced by the `QueryExpr`
     * labeled alternative in `Query.expr`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitQueryExpr?: (ctx: QueryExprContext) => Result;
    /**
     * Visit a parse tree produced by the `ParenQueryExpr`
     * labeled alternative in `Query.expr`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitParenQueryExpr?: (ctx: ParenQueryExprContext) => Result;
    /**
     * Visit a parse tree produced by the `BinaryExpr`
     * labeled alternative in `Query.expr`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitBinaryExpr?: (ctx: BinaryExprContext) => Result;
    /**
     * Visit a parse tree produced by the `PrimaryExprPredicate`
     * labeled alternative in `Query.queryStatement`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitPrimaryExprPredicate?: (ctx: PrimaryExprPredicateContext) => Result;
    /**
     * Visit a parse tree produced by the `PrimaryExprIs`
     * labeled alternative in `Query.queryStatement`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitPrimaryExprIs?: (ctx: PrimaryExprIsContext) => Result;
    /**
     * Visit a parse tree produced by the `PrimaryExprCompare`
     * labeled alternative in `Query.queryStatement`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitPrimaryExprCompare?: (ctx: PrimaryExprCompareContext) => Result;
    /**
     * Visit a parse tree produced by the `PredicateExprLike`
     * labeled alternative in `Query.predicate`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitPredicateExprLike?: (ctx: PredicateExprLikeContext) => Result;
    /**
     * Visit a parse tree produced by the `PredicateExprIn`
     * labeled alternative in `Query.predicate`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitPredicateExprIn?: (ctx: PredicateExprInContext) => Result;
    /**
     * Visit a parse tree produced by the `PredicateExprHas`
     * labeled alternative in `Query.predicate`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitPredicateExprHas?: (ctx: PredicateExprHasContext) => Result;
    /**
     * Visit a parse tree produced by the `PredicateExprEqArray`
     * labeled alternative in `Query.predicate`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitPredicateExprEqArray?: (ctx: PredicateExprEqArrayContext) => Result;
    /**
     * Visit a parse tree produced by `Query.fieldIdentifier`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitFieldIdentifier?: (ctx: FieldIdentifierContext) => Result;
    /**
     * Visit a parse tree produced by `Query.compOp`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitCompOp?: (ctx: CompOpContext) => Result;
    /**
     * Visit a parse tree produced by `Query.isOp`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitIsOp?: (ctx: IsOpContext) => Result;
    /**
     * Visit a parse tree produced by `Query.likeOp`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitLikeOp?: (ctx: LikeOpContext) => Result;
    /**
     * Visit a parse tree produced by `Query.inOp`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitInOp?: (ctx: InOpContext) => Result;
    /**
     * Visit a parse tree produced by `Query.value`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitValue?: (ctx: ValueContext) => Result;
    /**
     * Visit a parse tree produced by `Query.valueList`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitValueList?: (ctx: ValueListContext) => Result;
    /**
     * Visit a parse tree produced by `Query.literal`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitLiteral?: (ctx: LiteralContext) => Result;
    /**
     * Visit a parse tree produced by `Query.stringLiteral`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitStringLiteral?: (ctx: StringLiteralContext) => Result;
    /**
     * Visit a parse tree produced by `Query.numberLiteral`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitNumberLiteral?: (ctx: NumberLiteralContext) => Result;
    /**
     * Visit a parse tree produced by `Query.booleanLiteral`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitBooleanLiteral?: (ctx: BooleanLiteralContext) => Result;
    /**
     * Visit a parse tree produced by `Query.nullLiteral`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitNullLiteral?: (ctx: NullLiteralContext) => Result;
}

