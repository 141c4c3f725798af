// @ts-nocheck
import * as antlr from "antlr4ng";
import { Token } from "antlr4ng";

import { FormulaVisitor } from "./FormulaVisitor";

// for running tests with parameters, TODO: discuss strategy for typed parameters in CI
// eslint-disable-next-line no-unused-vars
type int = number;


/**
 * Turns the tokens of a formula into a tree. `root` is the entry and reads one optional expression
 * up to the end of the input; `expression` reads an operand and then, in a loop, the operators
 * that follow, calling itself for operands and arguments. Precedence is a number passed to
 * `expression`, from 6 for `*`, `/` and `%` down to 1 for `||`. The prediction tables in the
 * static fields are shared between parsers, while the position and the current context belong to
 * one parser, which therefore serves one token stream at a time.
 */
export class FormulaParser extends antlr.Parser {
    /**
     * Tokens that are fixed signs have no name of their own: T__n has the type n + 1, and its text
     * stands in `literalNames` at that index, so T__3 is type 4, the minus. The numbers also occur
     * bare in the methods below, so they cannot be changed here alone.
     */
    public static readonly T__0 = 1;
    public static readonly T__1 = 2;
    public static readonly T__2 = 3;
    public static readonly T__3 = 4;
    public static readonly T__4 = 5;
    public static readonly T__5 = 6;
    public static readonly T__6 = 7;
    public static readonly T__7 = 8;
    public static readonly T__8 = 9;
    public static readonly T__9 = 10;
    public static readonly T__10 = 11;
    public static readonly T__11 = 12;
    public static readonly T__12 = 13;
    public static readonly T__13 = 14;
    public static readonly T__14 = 15;
    public static readonly T__15 = 16;
    public static readonly T__16 = 17;
    public static readonly T__17 = 18;
    public static readonly FIELD = 19;
    public static readonly TEXT = 20;
    public static readonly NUMBER = 21;
    public static readonly BOOLEAN = 22;
    public static readonly NAME = 23;
    /**
     * No rule accepts WHITE_SPACE, COMMENT or UNKNOWN, so a token of these types that the parser
     * gets to see is a syntax error.
     */
    public static readonly WHITE_SPACE = 24;
    public static readonly COMMENT = 25;
    public static readonly UNKNOWN = 26;
    /**
     * The rule numbers are indexes into `ruleNames`, and `sempred` gets them to find the rule
     * whose condition is asked for.
     */
    public static readonly RULE_root = 0;
    public static readonly RULE_expression = 1;

    public static readonly literalNames = [
        null, "'('", "','", "')'", "'-'", "'*'", "'/'", "'%'", "'+'", "'&'", 
        "'='", "'!='", "'<>'", "'<'", "'<='", "'>'", "'>='", "'&&'", "'||'"
    ];

    /**
     * The 19 nulls stand for index 0, which is no token type, and for the 18 signs, so that FIELD
     * falls on its type 19.
     */
    public static readonly symbolicNames = [
        null, null, null, null, null, null, null, null, null, null, null, 
        null, null, null, null, null, null, null, null, "FIELD", "TEXT", 
        "NUMBER", "BOOLEAN", "NAME", "WHITE_SPACE", "COMMENT", "UNKNOWN"
    ];
    public static readonly ruleNames = [
        "root", "expression",
    ];

    public get grammarFileName(): string { return "Formula.g4"; }
    public get literalNames(): (string | null)[] { return FormulaParser.literalNames; }
    public get symbolicNames(): (string | null)[] { return FormulaParser.symbolicNames; }
    public get ruleNames(): string[] { return FormulaParser.ruleNames; }
    public get serializedATN(): number[] { return FormulaParser._serializedATN; }

    protected createFailedPredicateException(predicate?: string, message?: string): antlr.FailedPredicateException {
        return new antlr.FailedPredicateException(this, predicate, message);
    }

    /**
     * The network and the lookup tables are the shared ones, so what one parse has learned speeds
     * up the next; the cache for prediction contexts is new for each parser.
     */
    public constructor(input: antlr.TokenStream) {
        super(input);
        this.interpreter = new antlr.ParserATNSimulator(this, FormulaParser._ATN, FormulaParser.decisionsToDFA, new antlr.PredictionContextCache());
    }
    /**
     * Reads a whole formula. An empty one is valid and gives a context without an expression. A
     * syntax error is reported and recovered from by the error handler, and the caller still gets
     * a tree, perhaps an incomplete one. So whoever needs to know of errors has to listen for them
     * or ask the parser for their number.
     */
    public root(): RootContext {
        let localContext = new RootContext(this.context, this.state);
        this.enterRule(localContext, 0, FormulaParser.RULE_root);
        let _la: number;
        try {
            this.enterOuterAlt(localContext, 1);
            {
            // The state numbers are places in the network built from `_serializedATN`. The error
            // handler uses them to work out which tokens were expected, so they are set before the
            // token is looked at or matched.
            this.state = 5;
            this.errorHandler.sync(this);
            _la = this.tokenStream.LA(1);
            // Tests whether the token can begin an expression: the bits of 16252946 are 1, 4 and
            // 19 to 23, that is `(`, `-`, FIELD, TEXT, NUMBER, BOOLEAN and NAME. The first half
            // confines the type to 0 to 31, as a shift counts modulo 32 and EOF, being -1, would
            // otherwise be taken for bit 31.
            if ((((_la) & ~0x1F) === 0 && ((1 << _la) & 16252946) !== 0)) {
                {
                this.state = 4;
                this.expression(0);
                }
            }

            this.state = 7;
            // Requires that nothing is left behind the expression, so `1 2` is a syntax error.
            this.match(FormulaParser.EOF);
            }
        }
        catch (re) {
            if (re instanceof antlr.RecognitionException) {
                this.errorHandler.reportError(this, re);
                this.errorHandler.recover(this, re);
            } else {
                throw re;
            }
        }
        finally {
            this.exitRule();
        }
        return localContext;
    }

    /**
     * Reads an expression whose operators have at least the precedence `_p`; 0 lets in all of
     * them. For `1+2*3` the outer call reads 1 and `+` and calls `expression(6)`, which takes
     * `2*3` since `*` has 6. For `1*2+3` the inner call is `expression(7)`, which returns with 2
     * alone, and the outer loop goes on with `+`.
     */
    public expression(): ExpressionContext;
    public expression(_p: number): ExpressionContext;
    public expression(_p?: number): ExpressionContext {
        if (_p === undefined) {
            _p = 0;
        }

        // Kept because `this.context` moves while the expression grows: operation contexts are
        // hung on this same parent, and the end of the method returns to it.
        let parentContext = this.context;
        let parentState = this.state;
        let localContext = new ExpressionContext(this.context, parentState);
        let previousContext = localContext;
        let _startState = 2;
        // Puts `_p` on the stack of precedences, with which `precpred` compares;
        // `unrollRecursionContexts` in the `finally` takes it off.
        this.enterRecursionRule(localContext, 2, FormulaParser.RULE_expression, _p);
        let _la: number;
        try {
            let alternative: number;
            this.enterOuterAlt(localContext, 1);
            {
            this.state = 33;
            this.errorHandler.sync(this);
            switch (this.tokenStream.LA(1)) {
            case FormulaParser.FIELD:
                {
                // The general context is replaced by the one for this kind, which takes over its
                // parent and start. `this.context` must point to the new one before `match`, which
                // adds the token to the current context. The other cases do the same.
                localContext = new FieldReferenceContext(localContext);
                this.context = localContext;
                previousContext = localContext;

                this.state = 10;
                this.match(FormulaParser.FIELD);
                }
                break;
            case FormulaParser.TEXT:
                {
                localContext = new TextContext(localContext);
                this.context = localContext;
                previousContext = localContext;
                this.state = 11;
                this.match(FormulaParser.TEXT);
                }
                break;
            case FormulaParser.NUMBER:
                {
                localContext = new NumberContext(localContext);
                this.context = localContext;
                previousContext = localContext;
                this.state = 12;
                this.match(FormulaParser.NUMBER);
                }
                break;
            case FormulaParser.BOOLEAN:
                {
                localContext = new BooleanContext(localContext);
                this.context = localContext;
                previousContext = localContext;
                this.state = 13;
                this.match(FormulaParser.BOOLEAN);
                }
                break;
            // A name needs parentheses behind it, even without arguments; a bare name is a syntax
            // error.
            case FormulaParser.NAME:
                {
                localContext = new FunctionCallContext(localContext);
                this.context = localContext;
                previousContext = localContext;
                this.state = 14;
                this.match(FormulaParser.NAME);
                this.state = 15;
                this.match(FormulaParser.T__0);
                this.state = 24;
                this.errorHandler.sync(this);
                _la = this.tokenStream.LA(1);
                if ((((_la) & ~0x1F) === 0 && ((1 << _la) & 16252946) !== 0)) {
                    {
                    this.state = 16;
                    this.expression(0);
                    this.state = 21;
                    this.errorHandler.sync(this);
                    _la = this.tokenStream.LA(1);
                    // Type 2 is the comma. After it an expression is required, so `F(1,)` is a
                    // syntax error.
                    while (_la === 2) {
                        {
                        {
                        this.state = 17;
                        this.match(FormulaParser.T__1);
                        this.state = 18;
                        this.expression(0);
                        }
                        }
                        this.state = 23;
                        this.errorHandler.sync(this);
                        _la = this.tokenStream.LA(1);
                    }
                    }
                }

                this.state = 26;
                this.match(FormulaParser.T__2);
                }
                break;
            case FormulaParser.T__0:
                {
                localContext = new ParenthesesContext(localContext);
                this.context = localContext;
                previousContext = localContext;
                this.state = 27;
                this.match(FormulaParser.T__0);
                this.state = 28;
                // Starting again at 0 lets the weak operators in, which keeps the sum of `(1+2)*3`
                // together.
                this.expression(0);
                this.state = 29;
                this.match(FormulaParser.T__2);
                }
                break;
            case FormulaParser.T__3:
                {
                localContext = new NegationContext(localContext);
                this.context = localContext;
                previousContext = localContext;
                this.state = 31;
                this.match(FormulaParser.T__3);
                this.state = 32;
                // No operator has the precedence 7, so the minus takes in a single operand: `-2*3`
                // is read as `(-2)*3`.
                this.expression(7);
                }
                break;
            default:
                throw new antlr.NoViableAltException(this);
            }
            // The operand ends at the token last consumed. This has to be set before the loop, in
            // which the operand may become the child of an operation.
            this.context!.stop = this.tokenStream.LT(-1);
            this.state = 55;
            this.errorHandler.sync(this);
            // Decision 5 is whether another operator follows that this call may take: 1 goes on, 2
            // ends the expression. The predictor asks `sempred`, so an operator weaker than `_p`
            // ends the loop and is left for an outer call.
            alternative = this.interpreter.adaptivePredict(this.tokenStream, 5, this.context);
            while (alternative !== 2 && alternative !== antlr.ATN.INVALID_ALT_NUMBER) {
                if (alternative === 1) {
                    if (this.parseListeners != null) {
                        this.triggerExitRuleEvent();
                    }
                    previousContext = localContext;
                    {
                    this.state = 53;
                    this.errorHandler.sync(this);
                    // Decision 4 picks the level of the operator, from 1 for the strongest to 6
                    // for the weakest; alternative n has the precedence 7 - n.
                    switch (this.interpreter.adaptivePredict(this.tokenStream, 4, this.context) ) {
                    case 1:
                        {
                        // The new context gets the parent of the whole expression, and the push
                        // makes the tree read so far its first child. In this way `1-2-3` grows to
                        // `(1-2)-3`.
                        localContext = new OperationContext(new ExpressionContext(parentContext, parentState));
                        this.pushNewRecursionContext(localContext, _startState, FormulaParser.RULE_expression);
                        this.state = 35;
                        // Guards the alternative with the same condition as `sempred`. The
                        // exception is a RecognitionException and so ends in the `catch` below.
                        if (!(this.precpred(this.context, 6))) {
                            throw this.createFailedPredicateException("this.precpred(this.context, 6)");
                        }
                        this.state = 36;
                        // Noted before it is consumed, so that a visitor can later tell the
                        // operators of this level apart.
                        (localContext as OperationContext)._operator = this.tokenStream.LT(1);
                        _la = this.tokenStream.LA(1);
                        // 224 has the bits 5, 6 and 7, the types of `*`, `/` and `%`.
                        if(!((((_la) & ~0x1F) === 0 && ((1 << _la) & 224) !== 0))) {
                            (localContext as OperationContext)._operator = this.errorHandler.recoverInline(this);
                        }
                        else {
                            // Tells the handler that a token fitted, which ends its recovery, so
                            // that the next error is reported again.
                            this.errorHandler.reportMatch(this);
                            this.consume();
                        }
                        this.state = 37;
                        // One more than the precedence of the operator: a second operator of the
                        // same level is left to the loop and not taken by the right operand, which
                        // gives grouping to the left.
                        this.expression(7);
                        }
                        break;
                    case 2:
                        {
                        localContext = new OperationContext(new ExpressionContext(parentContext, parentState));
                        this.pushNewRecursionContext(localContext, _startState, FormulaParser.RULE_expression);
                        this.state = 38;
                        if (!(this.precpred(this.context, 5))) {
                            throw this.createFailedPredicateException("this.precpred(this.context, 5)");
                        }
                        this.state = 39;
                        (localContext as OperationContext)._operator = this.tokenStream.LT(1);
                        _la = this.tokenStream.LA(1);
                        // Type 4 is `-` and 8 is `+`. This minus stands behind an operand; one at
                        // the start of an expression is a negation.
                        if(!(_la === 4 || _la === 8)) {
                            (localContext as OperationContext)._operator = this.errorHandler.recoverInline(this);
                        }
                        else {
                            this.errorHandler.reportMatch(this);
                            this.consume();
                        }
                        this.state = 40;
                        this.expression(6);
                        }
                        break;
                    case 3:
                        {
                        localContext = new OperationContext(new ExpressionContext(parentContext, parentState));
                        this.pushNewRecursionContext(localContext, _startState, FormulaParser.RULE_expression);
                        this.state = 41;
                        if (!(this.precpred(this.context, 4))) {
                            throw this.createFailedPredicateException("this.precpred(this.context, 4)");
                        }
                        this.state = 42;
                        // `&` is alone on its level, so `match` suffices and returns the token. It
                        // binds weaker than `+`: `1&2+3` is `1&(2+3)`.
                        (localContext as OperationContext)._operator = this.match(FormulaParser.T__8);
                        this.state = 43;
                        this.expression(5);
                        }
                        break;
                    case 4:
                        {
                        localContext = new OperationContext(new ExpressionContext(parentContext, parentState));
                        this.pushNewRecursionContext(localContext, _startState, FormulaParser.RULE_expression);
                        this.state = 44;
                        if (!(this.precpred(this.context, 3))) {
                            throw this.createFailedPredicateException("this.precpred(this.context, 3)");
                        }
                        this.state = 45;
                        (localContext as OperationContext)._operator = this.tokenStream.LT(1);
                        _la = this.tokenStream.LA(1);
                        // 130048 has the bits 10 to 16, the comparisons from `=` to `>=`. They
                        // share one level, so `1<2<3` is read as `(1<2)<3`.
                        if(!((((_la) & ~0x1F) === 0 && ((1 << _la) & 130048) !== 0))) {
                            (localContext as OperationContext)._operator = this.errorHandler.recoverInline(this);
                        }
                        else {
                            this.errorHandler.reportMatch(this);
                            this.consume();
                        }
                        this.state = 46;
                        this.expression(4);
                        }
                        break;
                    case 5:
                        {
                        localContext = new OperationContext(new ExpressionContext(parentContext, parentState));
                        this.pushNewRecursionContext(localContext, _startState, FormulaParser.RULE_expression);
                        this.state = 47;
                        if (!(this.precpred(this.context, 2))) {
                            throw this.createFailedPredicateException("this.precpred(this.context, 2)");
                        }
                        this.state = 48;
                        (localContext as OperationContext)._operator = this.match(FormulaParser.T__16);
                        this.state = 49;
                        this.expression(3);
                        }
                        break;
                    case 6:
                        {
                        localContext = new OperationContext(new ExpressionContext(parentContext, parentState));
                        this.pushNewRecursionContext(localContext, _startState, FormulaParser.RULE_expression);
                        this.state = 50;
                        if (!(this.precpred(this.context, 1))) {
                            throw this.createFailedPredicateException("this.precpred(this.context, 1)");
                        }
                        this.state = 51;
                        (localContext as OperationContext)._operator = this.match(FormulaParser.T__17);
                        this.state = 52;
                        // The right operand still takes `&&`, which has the precedence 2, so
                        // `a||b&&c` is read as `a||(b&&c)`.
                        this.expression(2);
                        }
                        break;
                    }
                    }
                }
                this.state = 57;
                this.errorHandler.sync(this);
                alternative = this.interpreter.adaptivePredict(this.tokenStream, 5, this.context);
            }
            }
        }
        catch (re) {
            if (re instanceof antlr.RecognitionException) {
                this.errorHandler.reportError(this, re);
                this.errorHandler.recover(this, re);
            } else {
                throw re;
            }
        }
        finally {
            // Runs after an error too. It takes the precedence off the stack, hangs the finished
            // expression on the parent and makes that the current context again; otherwise the
            // caller would go on in the wrong place.
            this.unrollRecursionContexts(parentContext);
        }
        return localContext;
    }

    /**
     * Called by the predictor while it looks ahead, before `expression` has chosen an alternative.
     * Just that rule has conditions of this kind; other rule numbers pass.
     */
    public override sempred(localContext: antlr.ParserRuleContext | null, ruleIndex: number, predIndex: number): boolean {
        switch (ruleIndex) {
        case 1:
            return this.expression_sempred(localContext as ExpressionContext, predIndex);
        }
        return true;
    }
    /**
     * Condition n stands for the precedence 6 - n. This must agree with the checks in
     * `expression`, or the predictor would pick alternatives that then fail.
     */
    private expression_sempred(localContext: ExpressionContext | null, predIndex: number): boolean {
        switch (predIndex) {
        case 0:
            return this.precpred(this.context, 6);
        case 1:
            return this.precpred(this.context, 5);
        case 2:
            return this.precpred(this.context, 4);
        case 3:
            return this.precpred(this.context, 3);
        case 4:
            return this.precpred(this.context, 2);
        case 5:
            return this.precpred(this.context, 1);
        }
        return true;
    }

    /**
     * The states and transitions of the grammar as plain numbers. The state and decision numbers
     * in the methods above refer to it, so neither side can be edited alone. It has to stand
     * before `decisionsToDFA`, as static fields are set in the order of the text and that one
     * reads it through `_ATN`.
     */
    public static readonly _serializedATN: number[] = [
        4,1,26,59,2,0,7,0,2,1,7,1,1,0,3,0,6,8,0,1,0,1,0,1,1,1,1,1,1,1,1,
        1,1,1,1,1,1,1,1,1,1,1,1,5,1,20,8,1,10,1,12,1,23,9,1,3,1,25,8,1,1,
        1,1,1,1,1,1,1,1,1,1,1,1,1,3,1,34,8,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,
        1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,5,1,54,8,1,10,1,12,1,
        57,9,1,1,1,0,1,2,2,0,2,0,3,1,0,5,7,2,0,4,4,8,8,1,0,10,16,71,0,5,
        1,0,0,0,2,33,1,0,0,0,4,6,3,2,1,0,5,4,1,0,0,0,5,6,1,0,0,0,6,7,1,0,
        0,0,7,8,5,0,0,1,8,1,1,0,0,0,9,10,6,1,-1,0,10,34,5,19,0,0,11,34,5,
        20,0,0,12,34,5,21,0,0,13,34,5,22,0,0,14,15,5,23,0,0,15,24,5,1,0,
        0,16,21,3,2,1,0,17,18,5,2,0,0,18,20,3,2,1,0,19,17,1,0,0,0,20,23,
        1,0,0,0,21,19,1,0,0,0,21,22,1,0,0,0,22,25,1,0,0,0,23,21,1,0,0,0,
        24,16,1,0,0,0,24,25,1,0,0,0,25,26,1,0,0,0,26,34,5,3,0,0,27,28,5,
        1,0,0,28,29,3,2,1,0,29,30,5,3,0,0,30,34,1,0,0,0,31,32,5,4,0,0,32,
        34,3,2,1,7,33,9,1,0,0,0,33,11,1,0,0,0,33,12,1,0,0,0,33,13,1,0,0,
        0,33,14,1,0,0,0,33,27,1,0,0,0,33,31,1,0,0,0,34,55,1,0,0,0,35,36,
        10,6,0,0,36,37,7,0,0,0,37,54,3,2,1,7,38,39,10,5,0,0,39,40,7,1,0,
        0,40,54,3,2,1,6,41,42,10,4,0,0,42,43,5,9,0,0,43,54,3,2,1,5,44,45,
        10,3,0,0,45,46,7,2,0,0,46,54,3,2,1,4,47,48,10,2,0,0,48,49,5,17,0,
        0,49,54,3,2,1,3,50,51,10,1,0,0,51,52,5,18,0,0,52,54,3,2,1,2,53,35,
        1,0,0,0,53,38,1,0,0,0,53,41,1,0,0,0,53,44,1,0,0,0,53,47,1,0,0,0,
        53,50,1,0,0,0,54,57,1,0,0,0,55,53,1,0,0,0,55,56,1,0,0,0,56,3,1,0,
        0,0,57,55,1,0,0,0,6,5,21,24,33,53,55
    ];

    private static __ATN: antlr.ATN;
    /**
     * Builds the network on the first call and keeps it. That first call comes from
     * `decisionsToDFA` while the class is being set up.
     */
    public static get _ATN(): antlr.ATN {
        if (!FormulaParser.__ATN) {
            FormulaParser.__ATN = new antlr.ATNDeserializer().deserialize(FormulaParser._serializedATN);
        }

        return FormulaParser.__ATN;
    }


    private static readonly vocabulary = new antlr.Vocabulary(FormulaParser.literalNames, FormulaParser.symbolicNames, []);

    public override get vocabulary(): antlr.Vocabulary {
        return FormulaParser.vocabulary;
    }

    /**
     * One table for each decision, filled by the predictor as it meets new input and handed to the
     * parsers by the constructor.
     */
    private static readonly decisionsToDFA = FormulaParser._ATN.decisionToState.map( (ds: antlr.DecisionState, index: number) => new antlr.DFA(ds, index) );
}

/**
 * The top of the tree. `expression` gives null for an empty formula, so a visitor has to provide
 * for that.
 */
export class RootContext extends antlr.ParserRuleContext {
    public constructor(parent: antlr.ParserRuleContext | null, invokingState: number) {
        super(parent, invokingState);
    }
    public EOF(): antlr.TerminalNode {
        return this.getToken(FormulaParser.EOF, 0)!;
    }
    public expression(): ExpressionContext | null {
        return this.getRuleContext(0, ExpressionContext);
    }
    public override get ruleIndex(): number {
        return FormulaParser.RULE_root;
    }
    public override accept<Result>(visitor: FormulaVisitor<Result>): Result | null {
        // The methods of a visitor are optional: without one for this kind, the children are
        // visited and the result is what `visitChildren` makes of them. The `accept` methods below
        // work alike.
        if (visitor.visitRoot) {
            return visitor.visitRoot(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}


/**
 * The common base of the kinds of expression, and what `expression` starts with before the first
 * token has told the kind. If no operand can be read, this plain context stays in the tree; it has
 * no `accept` of its own, so no method for a special kind is called for it.
 */
export class ExpressionContext extends antlr.ParserRuleContext {
    public constructor(parent: antlr.ParserRuleContext | null, invokingState: number) {
        super(parent, invokingState);
    }
    public override get ruleIndex(): number {
        return FormulaParser.RULE_expression;
    }
    public override copyFrom(ctx: ExpressionContext): void {
        super.copyFrom(ctx);
    }
}
export class FieldReferenceContext extends ExpressionContext {
    public constructor(ctx: ExpressionContext) {
        super(ctx.parent, ctx.invokingState);
        // Takes over what the parser had already recorded in the replaced context, such as its
        // start token; the constructor call above passes on just the parent and the state.
        super.copyFrom(ctx);
    }
    public FIELD(): antlr.TerminalNode {
        return this.getToken(FormulaParser.FIELD, 0)!;
    }
    public override accept<Result>(visitor: FormulaVisitor<Result>): Result | null {
        if (visitor.visitFieldReference) {
            return visitor.visitFieldReference(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}
/**
 * Gives out the token as it was read; turning it into a value is up to the visitor. The same goes
 * for numbers and booleans.
 */
export class TextContext extends ExpressionContext {
    public constructor(ctx: ExpressionContext) {
        super(ctx.parent, ctx.invokingState);
        super.copyFrom(ctx);
    }
    public TEXT(): antlr.TerminalNode {
        return this.getToken(FormulaParser.TEXT, 0)!;
    }
    public override accept<Result>(visitor: FormulaVisitor<Result>): Result | null {
        if (visitor.visitText) {
            return visitor.visitText(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}
export class NumberContext extends ExpressionContext {
    public constructor(ctx: ExpressionContext) {
        super(ctx.parent, ctx.invokingState);
        super.copyFrom(ctx);
    }
    public NUMBER(): antlr.TerminalNode {
        return this.getToken(FormulaParser.NUMBER, 0)!;
    }
    public override accept<Result>(visitor: FormulaVisitor<Result>): Result | null {
        if (visitor.visitNumber) {
            return visitor.visitNumber(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}
export class BooleanContext extends ExpressionContext {
    public constructor(ctx: ExpressionContext) {
        super(ctx.parent, ctx.invokingState);
        super.copyFrom(ctx);
    }
    public BOOLEAN(): antlr.TerminalNode {
        return this.getToken(FormulaParser.BOOLEAN, 0)!;
    }
    public override accept<Result>(visitor: FormulaVisitor<Result>): Result | null {
        if (visitor.visitBoolean) {
            return visitor.visitBoolean(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}
/**
 * The parser checks neither the name nor the number of arguments, so both are left to whoever
 * visits the tree.
 */
export class FunctionCallContext extends ExpressionContext {
    public constructor(ctx: ExpressionContext) {
        super(ctx.parent, ctx.invokingState);
        super.copyFrom(ctx);
    }
    public NAME(): antlr.TerminalNode {
        return this.getToken(FormulaParser.NAME, 0)!;
    }
    /**
     * Without an index come the arguments in their order, an empty array for `F()`; with one, a
     * single argument, or null behind the last.
     */
    public expression(): ExpressionContext[];
    public expression(i: number): ExpressionContext | null;
    public expression(i?: number): ExpressionContext[] | ExpressionContext | null {
        if (i === undefined) {
            return this.getRuleContexts(ExpressionContext);
        }

        return this.getRuleContext(i, ExpressionContext);
    }
    public override accept<Result>(visitor: FormulaVisitor<Result>): Result | null {
        if (visitor.visitFunctionCall) {
            return visitor.visitFunctionCall(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}
export class ParenthesesContext extends ExpressionContext {
    public constructor(ctx: ExpressionContext) {
        super(ctx.parent, ctx.invokingState);
        super.copyFrom(ctx);
    }
    public expression(): ExpressionContext {
        return this.getRuleContext(0, ExpressionContext)!;
    }
    public override accept<Result>(visitor: FormulaVisitor<Result>): Result | null {
        if (visitor.visitParentheses) {
            return visitor.visitParentheses(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}
/**
 * The class alone says that the operand is to be negated, so there is no member for the minus.
 */
export class NegationContext extends ExpressionContext {
    public constructor(ctx: ExpressionContext) {
        super(ctx.parent, ctx.invokingState);
        super.copyFrom(ctx);
    }
    public expression(): ExpressionContext {
        return this.getRuleContext(0, ExpressionContext)!;
    }
    public override accept<Result>(visitor: FormulaVisitor<Result>): Result | null {
        if (visitor.visitNegation) {
            return visitor.visitNegation(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}
/**
 * Serves the binary operators of all six levels; `_operator` tells which one it is. Expression 0
 * is the left operand, because the push in `expression` makes it the first child, and 1 is the
 * right.
 */
export class OperationContext extends ExpressionContext {
    public _operator?: Token | null;
    public constructor(ctx: ExpressionContext) {
        super(ctx.parent, ctx.invokingState);
        super.copyFrom(ctx);
    }
    public expression(): ExpressionContext[];
    public expression(i: number): ExpressionContext | null;
    public expression(i?: number): ExpressionContext[] | ExpressionContext | null {
        if (i === undefined) {
            return this.getRuleContexts(ExpressionContext);
        }

        return this.getRuleContext(i, ExpressionContext);
    }
    public override accept<Result>(visitor: FormulaVisitor<Result>): Result | null {
        if (visitor.visitOperation) {
            return visitor.visitOperation(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}
