// @ts-nocheck
import { AbstractParseTreeVisitor } from "antlr4ng";


import { RootContext } from "./FormulaParser";
import { FieldReferenceContext } from "./FormulaParser";
import { TextContext } from "./FormulaParser";
import { NumberContext } from "./FormulaParser";
import { BooleanContext } from "./FormulaParser";
import { FunctionCallContext } from "./FormulaParser";
import { ParenthesesContext } from "./FormulaParser";
import { NegationContext } from "./FormulaParser";
import { OperationContext } from "./FormulaParser";


/**
 * This interface defines a complete generic visitor for a parse tree produced
 * by `FormulaParser`.
 *
 * @param <Result> The return type of the visit operation. Use `void` for
 * operations with no return type.
 */
export class FormulaVisitor<Result> extends AbstractParseTreeVisitor<Result> {
    /**
     * Visit a parse tree produced by `FormulaParser.root`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitRoot?: (ctx: RootContext) => Result;
    /**
     * Visit a parse tree produced by the `FieldReference`
     * labeled alternative in `FormulaParser.expression`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitFieldReference?: (ctx: FieldReferenceContext) => Result;
    /**
     * Visit a parse tree produced by the `Text`
     * labeled alternative in `FormulaParser.expression`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitText?: (ctx: TextContext) => Result;
    /**
     * Visit a parse tree produced by the `Number`
     * labeled alternative in `FormulaParser.expression`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitNumber?: (ctx: NumberContext) => Result;
    /**
     * Visit a parse tree produced by the `Boolean`
     * labeled alternative in `FormulaParser.expression`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitBoolean?: (ctx: BooleanContext) => Result;
    /**
     * Visit a parse tree produced by the `FunctionCall`
     * labeled alternative in `FormulaParser.expression`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitFunctionCall?: (ctx: FunctionCallContext) => Result;
    /**
     * Visit a parse tree produced by the `Parentheses`
     * labeled alternative in `FormulaParser.expression`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitParentheses?: (ctx: ParenthesesContext) => Result;
    /**
     * Visit a parse tree produced by the `Negation`
     * labeled alternative in `FormulaParser.expression`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitNegation?: (ctx: NegationContext) => Result;
    /**
     * Visit a parse tree produced by the `Operation`
     * labeled alternative in `FormulaParser.expression`.
     * @param ctx the parse tree
     * @return the visitor result
     */
    visitOperation?: (ctx: OperationContext) => Result;
}

