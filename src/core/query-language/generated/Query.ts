// @ts-nocheck
import * as antlr from "antlr4ng";
import { Token } from "antlr4ng";

import { QueryVisitor } from "./QueryVisitor";

// for running tests with parameters, TODO: discuss strategy for typed parameters in CI
// eslint-disable-next-line no-unused-vars
type int = number;


/**
 * Parses a token stream into a tree of context objects, with one method per grammar rule. Parsing
 * begins at start(), which descends through expr, queryStatement and predicate to single tokens.
 * Each rule method creates its context, makes it current, matches tokens or calls other rules, and
 * goes back to the parent context at the end. A visitor then walks the tree through the accept
 * methods of the context classes. Token numbers, rule numbers, state numbers and _serializedATN
 * belong to one grammar, Query.g4, and changing one of them by hand breaks the others.
 */
export class Query extends antlr.Parser {
    /**
     * Token types must equal the numbers that the lexer gives its tokens. The rule methods partly
     * compare with bare numbers such as 21 or 26 and with bit masks, so a renumbered constant
     * would not reach them.
     */
    public static readonly COMMA = 1;
    public static readonly OPEN_PAREN = 2;
    public static readonly CLOSE_PAREN = 3;
    public static readonly OPEN_BRACKET = 4;
    public static readonly CLOSE_BRACKET = 5;
    public static readonly L_CURLY = 6;
    public static readonly R_CURLY = 7;
    public static readonly SIMPLE_IDENTIFIER = 8;
    public static readonly SINGLEQ_STRING_LITERAL = 9;
    public static readonly DOUBLEQ_STRING_LITERAL = 10;
    public static readonly INTEGER_LITERAL = 11;
    public static readonly NUMERIC_LITERAL = 12;
    public static readonly EQUAL_OPERATOR = 13;
    public static readonly NOT_EQUAL_OPERATOR = 14;
    public static readonly GT_OPERATOR = 15;
    public static readonly GTE_OPERATOR = 16;
    public static readonly LT_OPERATOR = 17;
    public static readonly LTE_OPERATOR = 18;
    public static readonly TRUE_SYMBOL = 19;
    public static readonly FALSE_SYMBOL = 20;
    public static readonly AND_SYMBOL = 21;
    public static readonly OR_SYMBOL = 22;
    public static readonly NOT_SYMBOL = 23;
    public static readonly NULL_SYMBOL = 24;
    public static readonly IS_SYMBOL = 25;
    public static readonly LS_NULL_SYMBOL = 26;
    public static readonly LS_NOT_NULL_SYMBOL = 27;
    public static readonly LIKE_SYMBOL = 28;
    public static readonly IN_SYMBOL = 29;
    public static readonly HAS_SYMBOL = 30;
    public static readonly NOT_LIKE_SYMBOL = 31;
    public static readonly NOT_IN_SYMBOL = 32;
    public static readonly WHITESPACE = 33;
    public static readonly NOT_EQUAL2_OPERATOR = 34;
    /**
     * A rule number is an index into ruleNames. The second argument of enterRule is twice this
     * number, for example 10 for compOp with rule number 5.
     */
    public static readonly RULE_start = 0;
    public static readonly RULE_expr = 1;
    public static readonly RULE_queryStatement = 2;
    public static readonly RULE_predicate = 3;
    public static readonly RULE_fieldIdentifier = 4;
    public static readonly RULE_compOp = 5;
    public static readonly RULE_isOp = 6;
    public static readonly RULE_likeOp = 7;
    public static readonly RULE_inOp = 8;
    public static readonly RULE_value = 9;
    public static readonly RULE_valueList = 10;
    public static readonly RULE_literal = 11;
    public static readonly RULE_stringLiteral = 12;
    public static readonly RULE_numberLiteral = 13;
    public static readonly RULE_booleanLiteral = 14;
    public static readonly RULE_nullLiteral = 15;

    /**
     * Indexed by token type, with null at index 0 because token types start at 1. A token without
     * one fixed spelling, such as an identifier, also has null here and shows up in messages under
     * its symbolic name.
     */
    public static readonly literalNames = [
        null, "','", "'('", "')'", "'['", "']'", "'{'", "'}'", null, null, 
        null, null, null, "'='", "'!='", "'>'", "'>='", "'<'", "'<='", null, 
        null, null, null, null, null, null, null, null, null, null, null, 
        null, null, null, "'<>'"
    ];

    /**
     * Must stay in step with the token constants: index 21 holds "AND_SYMBOL", as AND_SYMBOL is
     * 21.
     */
    public static readonly symbolicNames = [
        null, "COMMA", "OPEN_PAREN", "CLOSE_PAREN", "OPEN_BRACKET", "CLOSE_BRACKET", 
        "L_CURLY", "R_CURLY", "SIMPLE_IDENTIFIER", "SINGLEQ_STRING_LITERAL", 
        "DOUBLEQ_STRING_LITERAL", "INTEGER_LITERAL", "NUMERIC_LITERAL", 
        "EQUAL_OPERATOR", "NOT_EQUAL_OPERATOR", "GT_OPERATOR", "GTE_OPERATOR", 
        "LT_OPERATOR", "LTE_OPERATOR", "TRUE_SYMBOL", "FALSE_SYMBOL", "AND_SYMBOL", 
        "OR_SYMBOL", "NOT_SYMBOL", "NULL_SYMBOL", "IS_SYMBOL", "LS_NULL_SYMBOL", 
        "LS_NOT_NULL_SYMBOL", "LIKE_SYMBOL", "IN_SYMBOL", "HAS_SYMBOL", 
        "NOT_LIKE_SYMBOL", "NOT_IN_SYMBOL", "WHITESPACE", "NOT_EQUAL2_OPERATOR"
    ];
    /**
     * In the order of the RULE_ constants, so "valueList" is at index 10.
     */
    public static readonly ruleNames = [
        "start", "expr", "queryStatement", "predicate", "fieldIdentifier", 
        "compOp", "isOp", "likeOp", "inOp", "value", "valueList", "literal", 
        "stringLiteral", "numberLiteral", "booleanLiteral", "nullLiteral",
    ];

    public get grammarFileName(): string { return "Query.g4"; }
    public get literalNames(): (string | null)[] { return Query.literalNames; }
    public get symbolicNames(): (string | null)[] { return Query.symbolicNames; }
    public get ruleNames(): string[] { return Query.ruleNames; }
    public get serializedATN(): number[] { return Query._serializedATN; }

    /**
     * expr uses this when precpred fails although the prediction chose another operator.
     */
    protected createFailedPredicateException(predicate?: string, message?: string): antlr.FailedPredicateException {
        return new antlr.FailedPredicateException(this, predicate, message);
    }

    /**
     * The simulator answers the adaptivePredict calls. It works on the static network and the
     * static decision tables, so what one parser learns about lookahead speeds up the next one.
     * The prediction context cache is new for each parser.
     */
    public constructor(input: antlr.TokenStream) {
        super(input);
        this.interpreter = new antlr.ParserATNSimulator(this, Query._ATN, Query.decisionsToDFA, new antlr.PredictionContextCache());
    }
    /**
     * Parses a whole query: one expression that must reach the end of the input. The returned
     * context is no proof of valid input, since syntax errors are caught inside the rule methods
     * and passed to the error handler. A caller that has to reject bad queries must listen for
     * these reports.
     */
    public start(): StartContext {
        // The context takes the parser's present context and state as its parent and invoking
        // state. enterRule overwrites both, so this must come first. The other rule methods keep
        // the same order.
        let localContext = new StartContext(this.context, this.state);
        this.enterRule(localContext, 0, Query.RULE_start);
        try {
            this.enterOuterAlt(localContext, 1);
            {
            this.state = 32;
            this.expr(0);
            this.state = 33;
            // Without EOF the expression would just stop at the first token it can't continue
            // with, and leftover input, such as a second condition without an operator, would be
            // ignored.
            this.match(Query.EOF);
            }
        }
        catch (re) {
            // Only syntax errors are handled here. The default handler reports the error and then
            // skips tokens until one that can follow this rule, so that the calling rule can go
            // on. Other exceptions pass through.
            if (re instanceof antlr.RecognitionException) {
                this.errorHandler.reportError(this, re);
                this.errorHandler.recover(this, re);
            } else {
                throw re;
            }
        }
        finally {
            // Runs on success and failure alike, so that the parser's context and state are those
            // of the caller again.
            this.exitRule();
        }
        return localContext;
    }

    /**
     * Parses conditions joined by AND or OR, with a loop and a precedence limit in place of left
     * recursion. _p is the lowest operator precedence that this call may take in. AND and OR share
     * precedence 2 and group from the left, so "a OR b AND c" becomes "(a OR b) AND c". Any other
     * grouping needs brackets.
     */
    public expr(): ExprContext;
    public expr(_p: number): ExprContext;
    public expr(_p?: number): ExprContext {
        if (_p === undefined) {
            _p = 0;
        }

        // Kept for later: each new BinaryExprContext is created with this parent and state, and
        // unrollRecursionContexts returns to the parent at the end.
        let parentContext = this.context;
        let parentState = this.state;
        let localContext = new ExprContext(this.context, parentState);
        let previousContext = localContext;
        let _startState = 2;
        // Pushes _p on the precedence stack, where precpred looks for it. Unlike enterRule it does
        // not yet hang the context into the parent, because the node that ends up on top is known
        // only after the last operator.
        this.enterRecursionRule(localContext, 2, Query.RULE_expr, _p);
        let _la: number;
        try {
            let alternative: number;
            this.enterOuterAlt(localContext, 1);
            {
            this.state = 41;
            this.errorHandler.sync(this);
            // One token is enough to choose the operand: an identifier opens a condition and "("
            // opens a nested expression.
            switch (this.tokenStream.LA(1)) {
            case Query.SIMPLE_IDENTIFIER:
                {
                // The general context is exchanged for the one of this alternative, which takes
                // over its parent, invoking state and start token. this.context must be set by
                // hand, since enterOuterAlt has already run for the old object.
                localContext = new QueryExprContext(localContext);
                this.context = localContext;
                previousContext = localContext;

                this.state = 36;
                this.queryStatement();
                }
                break;
            case Query.OPEN_PAREN:
                {
                localContext = new ParenQueryExprContext(localContext);
                this.context = localContext;
                previousContext = localContext;
                this.state = 37;
                this.match(Query.OPEN_PAREN);
                this.state = 38;
                // Starts again at precedence 0, so the inside of the brackets is grouped on its
                // own, whatever operators stand around them.
                this.expr(0);
                this.state = 39;
                this.match(Query.CLOSE_PAREN);
                }
                break;
            default:
                throw new antlr.NoViableAltException(this);
            }
            this.context!.stop = this.tokenStream.LT(-1);
            this.state = 48;
            this.errorHandler.sync(this);
            // Decision 1 is whether the expression goes on: alternative 1 takes another operator
            // and operand, alternative 2 leaves the loop. The answer depends on the precedence
            // stack: inside expr(3) an AND or OR gives 2, as it belongs to the caller.
            alternative = this.interpreter.adaptivePredict(this.tokenStream, 1, this.context);
            while (alternative !== 2 && alternative !== antlr.ATN.INVALID_ALT_NUMBER) {
                if (alternative === 1) {
                    // Listeners get the exit event of the finished left operand before it becomes
                    // a child of the new node.
                    if (this.parseListeners != null) {
                        this.triggerExitRuleEvent();
                    }
                    previousContext = localContext;
                    {
                    {
                    // The tree grows upwards: pushNewRecursionContext makes what was parsed so far
                    // the first child of the new node. For "a AND b OR c" the node for "a AND b"
                    // becomes the left side of the OR node.
                    localContext = new BinaryExprContext(new ExprContext(parentContext, parentState));
                    this.pushNewRecursionContext(localContext, _startState, Query.RULE_expr);
                    this.state = 43;
                    // Checks that precedence 2 is not below the value on top of the stack. It
                    // holds in expr(0) and fails in expr(3).
                    if (!(this.precpred(this.context, 2))) {
                        throw this.createFailedPredicateException("this.precpred(this.context, 2)");
                    }
                    this.state = 44;
                    // Must be read before consume() moves the stream on. If the token is neither
                    // AND (21) nor OR (22), the token that the error handler returns takes its
                    // place.
                    (localContext as BinaryExprContext)._op = this.tokenStream.LT(1);
                    _la = this.tokenStream.LA(1);
                    if(!(_la === 21 || _la === 22)) {
                        (localContext as BinaryExprContext)._op = this.errorHandler.recoverInline(this);
                    }
                    else {
                        this.errorHandler.reportMatch(this);
                        this.consume();
                    }
                    this.state = 45;
                    // 3 is one above the operators' precedence, so the right operand is a single
                    // condition or a bracketed expression, and a following operator is left to
                    // this loop. With 2 here the operators would group from the right.
                    this.expr(3);
                    }
                    }
                }
                this.state = 50;
                this.errorHandler.sync(this);
                alternative = this.interpreter.adaptivePredict(this.tokenStream, 1, this.context);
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
            // Pops the precedence pushed at entry and hangs the topmost node into the parent.
            // Without this the expression would be missing from the tree.
            this.unrollRecursionContexts(parentContext);
        }
        return localContext;
    }
    /**
     * Parses one condition on a field. Each of the three alternatives begins with a field
     * identifier, so one token can't tell them apart and decision 2 looks further ahead.
     */
    public queryStatement(): QueryStatementContext {
        let localContext = new QueryStatementContext(this.context, this.state);
        this.enterRule(localContext, 4, Query.RULE_queryStatement);
        try {
            this.state = 59;
            this.errorHandler.sync(this);
            // The second token settles the choice unless it is "=", which occurs in alternatives 1
            // and 3. Then the third token decides: "(" leads to predicate with its value list, a
            // literal to the plain comparison.
            switch (this.interpreter.adaptivePredict(this.tokenStream, 2, this.context) ) {
            case 1:
                // enterOuterAlt puts this object in the place of the general context among the
                // parent's children. Without that step the tree would keep the general one, and a
                // visitor could not see which alternative was parsed.
                localContext = new PrimaryExprPredicateContext(localContext);
                this.enterOuterAlt(localContext, 1);
                {
                this.state = 51;
                this.predicate();
                }
                break;
            case 2:
                // isOp consumes the complete test as one token, so no value and no NULL_SYMBOL is
                // matched after it.
                localContext = new PrimaryExprIsContext(localContext);
                this.enterOuterAlt(localContext, 2);
                {
                this.state = 52;
                this.fieldIdentifier();
                this.state = 53;
                this.isOp();
                }
                break;
            case 3:
                // value() takes one literal and no bracketed list. "!=" before "(" is therefore a
                // syntax error, while "=" before "(" is a predicate.
                localContext = new PrimaryExprCompareContext(localContext);
                this.enterOuterAlt(localContext, 3);
                {
                this.state = 55;
                this.fieldIdentifier();
                this.state = 56;
                this.compOp();
                this.state = 57;
                this.value();
                }
                break;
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
     * Parses LIKE with a single value, and IN, HAS and "=" with a bracketed list. After the
     * identifier each alternative has operator tokens of its own, so two tokens settle the choice.
     */
    public predicate(): PredicateContext {
        let localContext = new PredicateContext(this.context, this.state);
        this.enterRule(localContext, 6, Query.RULE_predicate);
        try {
            this.state = 77;
            this.errorHandler.sync(this);
            switch (this.interpreter.adaptivePredict(this.tokenStream, 3, this.context) ) {
            case 1:
                // LIKE takes any literal that value() accepts, so a number, a boolean or null
                // passes the parser too.
                localContext = new PredicateExprLikeContext(localContext);
                this.enterOuterAlt(localContext, 1);
                {
                this.state = 61;
                this.fieldIdentifier();
                this.state = 62;
                this.likeOp();
                this.state = 63;
                this.value();
                }
                break;
            case 2:
                localContext = new PredicateExprInContext(localContext);
                this.enterOuterAlt(localContext, 2);
                {
                this.state = 65;
                this.fieldIdentifier();
                this.state = 66;
                this.inOp();
                this.state = 67;
                this.valueList();
                }
                break;
            case 3:
                // HAS is matched here directly, so it is a token child of this context and not
                // wrapped in a rule of its own as IN is.
                localContext = new PredicateExprHasContext(localContext);
                this.enterOuterAlt(localContext, 3);
                {
                this.state = 69;
                this.fieldIdentifier();
                this.state = 70;
                this.match(Query.HAS_SYMBOL);
                this.state = 71;
                this.valueList();
                }
                break;
            case 4:
                // queryStatement sends "=" here when a list follows, so this alternative doesn't
                // have to deal with a bare literal.
                localContext = new PredicateExprEqArrayContext(localContext);
                this.enterOuterAlt(localContext, 4);
                {
                this.state = 73;
                this.fieldIdentifier();
                this.state = 74;
                this.match(Query.EQUAL_OPERATOR);
                this.state = 75;
                this.valueList();
                }
                break;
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
     * Wraps a single identifier token. The parser does not check whether such a field exists. With
     * the default handler, match() may repair a small slip by dropping one wrong token or making
     * up the missing one, and throws otherwise.
     */
    public fieldIdentifier(): FieldIdentifierContext {
        let localContext = new FieldIdentifierContext(this.context, this.state);
        this.enterRule(localContext, 8, Query.RULE_fieldIdentifier);
        try {
            this.enterOuterAlt(localContext, 1);
            {
            this.state = 79;
            this.match(Query.SIMPLE_IDENTIFIER);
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
     * Takes one of seven comparison tokens: types 13 to 18 and the second spelling of "not equal",
     * type 34.
     */
    public compOp(): CompOpContext {
        let localContext = new CompOpContext(this.context, this.state);
        this.enterRule(localContext, 10, Query.RULE_compOp);
        let _la: number;
        try {
            this.enterOuterAlt(localContext, 1);
            {
            this.state = 81;
            _la = this.tokenStream.LA(1);
            // A set test in one number. Subtracting 13 maps the types to bits, and 2097215 is 63 +
            // 2097152, that is bits 0 to 5 and bit 21. For ">" (15) the bit is 2 and the test
            // passes, for IN (29) it is 16 and fails. The first half rejects differences outside 0
            // to 31, such as the one for EOF, because a JavaScript shift uses just the low five
            // bits of its count.
            if(!(((((_la - 13)) & ~0x1F) === 0 && ((1 << (_la - 13)) & 2097215) !== 0))) {
            this.errorHandler.recoverInline(this);
            }
            else {
                // reportMatch ends the handler's recovery mode, so that a later error is reported
                // again and not suppressed as a consequence of the last one.
                this.errorHandler.reportMatch(this);
                this.consume();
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
            this.exitRule();
        }
        return localContext;
    }
    /**
     * Types 26 and 27 are the plain and the negated null test. Since a lone IS_SYMBOL is not
     * accepted, the lexer has to deliver the whole phrase as one token.
     */
    public isOp(): IsOpContext {
        let localContext = new IsOpContext(this.context, this.state);
        this.enterRule(localContext, 12, Query.RULE_isOp);
        let _la: number;
        try {
            this.enterOuterAlt(localContext, 1);
            {
            this.state = 83;
            _la = this.tokenStream.LA(1);
            if(!(_la === 26 || _la === 27)) {
            this.errorHandler.recoverInline(this);
            }
            else {
                this.errorHandler.reportMatch(this);
                this.consume();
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
            this.exitRule();
        }
        return localContext;
    }
    /**
     * The negated form is a token of its own (31), not NOT_SYMBOL followed by LIKE_SYMBOL, so the
     * two words must already be joined in the token stream.
     */
    public likeOp(): LikeOpContext {
        let localContext = new LikeOpContext(this.context, this.state);
        this.enterRule(localContext, 14, Query.RULE_likeOp);
        let _la: number;
        try {
            this.enterOuterAlt(localContext, 1);
            {
            this.state = 85;
            _la = this.tokenStream.LA(1);
            if(!(_la === 28 || _la === 31)) {
            this.errorHandler.recoverInline(this);
            }
            else {
                this.errorHandler.reportMatch(this);
                this.consume();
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
            this.exitRule();
        }
        return localContext;
    }
    /**
     * Works like likeOp with the types 29 and 32. The value list after it is matched by predicate,
     * not here.
     */
    public inOp(): InOpContext {
        let localContext = new InOpContext(this.context, this.state);
        this.enterRule(localContext, 16, Query.RULE_inOp);
        let _la: number;
        try {
            this.enterOuterAlt(localContext, 1);
            {
            this.state = 87;
            _la = this.tokenStream.LA(1);
            if(!(_la === 29 || _la === 32)) {
            this.errorHandler.recoverInline(this);
            }
            else {
                this.errorHandler.reportMatch(this);
                this.consume();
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
            this.exitRule();
        }
        return localContext;
    }
    /**
     * Adds a level between an operator and its literal. LIKE and the comparisons go through it,
     * while valueList calls literal() directly, so the items of a list have no ValueContext.
     */
    public value(): ValueContext {
        let localContext = new ValueContext(this.context, this.state);
        this.enterRule(localContext, 18, Query.RULE_value);
        try {
            this.enterOuterAlt(localContext, 1);
            {
            this.state = 89;
            this.literal();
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
     * Parses "(", literals separated by commas and ")". An empty list is valid. A trailing comma
     * is not, because a literal must follow each comma.
     */
    public valueList(): ValueListContext {
        let localContext = new ValueListContext(this.context, this.state);
        this.enterRule(localContext, 20, Query.RULE_valueList);
        let _la: number;
        try {
            this.enterOuterAlt(localContext, 1);
            {
            this.state = 91;
            this.match(Query.OPEN_PAREN);
            this.state = 100;
            this.errorHandler.sync(this);
            _la = this.tokenStream.LA(1);
            // Tests for the first token of a literal. 18357760 has the bits 9 to 12 (strings and
            // numbers), 19 and 20 (booleans) and 24 (null). Bit 3 is not set, so for "()" the
            // closing bracket is matched at once. The first half keeps out types from 32 up, whose
            // shift would wrap around, and EOF, which is negative.
            if ((((_la) & ~0x1F) === 0 && ((1 << _la) & 18357760) !== 0)) {
                {
                this.state = 92;
                this.literal();
                this.state = 97;
                this.errorHandler.sync(this);
                _la = this.tokenStream.LA(1);
                // Type 1 is the comma. For three literals the loop runs twice, as the first one is
                // read before it.
                while (_la === 1) {
                    {
                    {
                    this.state = 93;
                    this.match(Query.COMMA);
                    this.state = 94;
                    this.literal();
                    }
                    }
                    this.state = 99;
                    this.errorHandler.sync(this);
                    _la = this.tokenStream.LA(1);
                }
                }
            }

            this.state = 102;
            this.match(Query.CLOSE_PAREN);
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
     * Chooses the kind of literal by its first token alone, since no two kinds share one. Nothing
     * is converted: a number or a string stays a token until the tree is read.
     */
    public literal(): LiteralContext {
        let localContext = new LiteralContext(this.context, this.state);
        this.enterRule(localContext, 22, Query.RULE_literal);
        try {
            this.state = 108;
            this.errorHandler.sync(this);
            switch (this.tokenStream.LA(1)) {
            case Query.SINGLEQ_STRING_LITERAL:
            case Query.DOUBLEQ_STRING_LITERAL:
                this.enterOuterAlt(localContext, 1);
                {
                this.state = 104;
                this.stringLiteral();
                }
                break;
            case Query.INTEGER_LITERAL:
            case Query.NUMERIC_LITERAL:
                this.enterOuterAlt(localContext, 2);
                {
                this.state = 105;
                this.numberLiteral();
                }
                break;
            case Query.TRUE_SYMBOL:
            case Query.FALSE_SYMBOL:
                this.enterOuterAlt(localContext, 3);
                {
                this.state = 106;
                this.booleanLiteral();
                }
                break;
            case Query.NULL_SYMBOL:
                this.enterOuterAlt(localContext, 4);
                {
                this.state = 107;
                this.nullLiteral();
                }
                break;
            default:
                // sync() returns without a check while the handler is still recovering from an
                // earlier error, so a token that begins no literal can arrive here.
                throw new antlr.NoViableAltException(this);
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
     * Types 9 and 10 are the two quote styles. The context keeps the token as it came, so the
     * style can still be told apart later.
     */
    public stringLiteral(): StringLiteralContext {
        let localContext = new StringLiteralContext(this.context, this.state);
        this.enterRule(localContext, 24, Query.RULE_stringLiteral);
        let _la: number;
        try {
            this.enterOuterAlt(localContext, 1);
            {
            this.state = 110;
            _la = this.tokenStream.LA(1);
            if(!(_la === 9 || _la === 10)) {
            this.errorHandler.recoverInline(this);
            }
            else {
                this.errorHandler.reportMatch(this);
                this.consume();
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
            this.exitRule();
        }
        return localContext;
    }
    /**
     * Accepts type 11 or 12. A sign is not handled here: a minus would have to be part of the
     * token itself.
     */
    public numberLiteral(): NumberLiteralContext {
        let localContext = new NumberLiteralContext(this.context, this.state);
        this.enterRule(localContext, 26, Query.RULE_numberLiteral);
        let _la: number;
        try {
            this.enterOuterAlt(localContext, 1);
            {
            this.state = 112;
            _la = this.tokenStream.LA(1);
            if(!(_la === 11 || _la === 12)) {
            this.errorHandler.recoverInline(this);
            }
            else {
                this.errorHandler.reportMatch(this);
                this.consume();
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
            this.exitRule();
        }
        return localContext;
    }
    /**
     * Matches type 19 or 20. The truth value is not stored as a boolean but shows in which token
     * accessor of the context gives a node.
     */
    public booleanLiteral(): BooleanLiteralContext {
        let localContext = new BooleanLiteralContext(this.context, this.state);
        this.enterRule(localContext, 28, Query.RULE_booleanLiteral);
        let _la: number;
        try {
            this.enterOuterAlt(localContext, 1);
            {
            this.state = 114;
            _la = this.tokenStream.LA(1);
            if(!(_la === 19 || _la === 20)) {
            this.errorHandler.recoverInline(this);
            }
            else {
                this.errorHandler.reportMatch(this);
                this.consume();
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
            this.exitRule();
        }
        return localContext;
    }
    /**
     * Null as a value, in a comparison, after LIKE or in a list. The null test of a field goes
     * through isOp instead.
     */
    public nullLiteral(): NullLiteralContext {
        let localContext = new NullLiteralContext(this.context, this.state);
        this.enterRule(localContext, 30, Query.RULE_nullLiteral);
        try {
            this.enterOuterAlt(localContext, 1);
            {
            this.state = 116;
            this.match(Query.NULL_SYMBOL);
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
     * Called by the simulator during prediction to evaluate a predicate by its number. Rule 1 is
     * expr, the one rule with a predicate. For other rules the answer is true.
     */
    public override sempred(localContext: antlr.ParserRuleContext | null, ruleIndex: number, predIndex: number): boolean {
        switch (ruleIndex) {
        case 1:
            return this.expr_sempred(localContext as ExprContext, predIndex);
        }
        return true;
    }
    /**
     * The predicate reads this.context and the precedence stack, not the context passed in. It has
     * to give the same answer as the check inside expr, so the 2 must agree in both places.
     */
    private expr_sempred(localContext: ExprContext | null, predIndex: number): boolean {
        switch (predIndex) {
        case 0:
            return this.precpred(this.context, 2);
        }
        return true;
    }

    /**
     * The state network of the grammar as plain numbers, unpacked by _ATN. The state values that
     * the rule methods set refer to this network, and prediction and error handling look them up
     * in it, so the table and the methods must come from the same grammar. It must stand before
     * decisionsToDFA, whose initializer needs it while the class is being set up.
     */
    public static readonly _serializedATN: number[] = [
        4,1,34,119,2,0,7,0,2,1,7,1,2,2,7,2,2,3,7,3,2,4,7,4,2,5,7,5,2,6,7,
        6,2,7,7,7,2,8,7,8,2,9,7,9,2,10,7,10,2,11,7,11,2,12,7,12,2,13,7,13,
        2,14,7,14,2,15,7,15,1,0,1,0,1,0,1,1,1,1,1,1,1,1,1,1,1,1,3,1,42,8,
        1,1,1,1,1,1,1,5,1,47,8,1,10,1,12,1,50,9,1,1,2,1,2,1,2,1,2,1,2,1,
        2,1,2,1,2,3,2,60,8,2,1,3,1,3,1,3,1,3,1,3,1,3,1,3,1,3,1,3,1,3,1,3,
        1,3,1,3,1,3,1,3,1,3,3,3,78,8,3,1,4,1,4,1,5,1,5,1,6,1,6,1,7,1,7,1,
        8,1,8,1,9,1,9,1,10,1,10,1,10,1,10,5,10,96,8,10,10,10,12,10,99,9,
        10,3,10,101,8,10,1,10,1,10,1,11,1,11,1,11,1,11,3,11,109,8,11,1,12,
        1,12,1,13,1,13,1,14,1,14,1,15,1,15,1,15,0,1,2,16,0,2,4,6,8,10,12,
        14,16,18,20,22,24,26,28,30,0,8,1,0,21,22,2,0,13,18,34,34,1,0,26,
        27,2,0,28,28,31,31,2,0,29,29,32,32,1,0,9,10,1,0,11,12,1,0,19,20,
        114,0,32,1,0,0,0,2,41,1,0,0,0,4,59,1,0,0,0,6,77,1,0,0,0,8,79,1,0,
        0,0,10,81,1,0,0,0,12,83,1,0,0,0,14,85,1,0,0,0,16,87,1,0,0,0,18,89,
        1,0,0,0,20,91,1,0,0,0,22,108,1,0,0,0,24,110,1,0,0,0,26,112,1,0,0,
        0,28,114,1,0,0,0,30,116,1,0,0,0,32,33,3,2,1,0,33,34,5,0,0,1,34,1,
        1,0,0,0,35,36,6,1,-1,0,36,42,3,4,2,0,37,38,5,2,0,0,38,39,3,2,1,0,
        39,40,5,3,0,0,40,42,1,0,0,0,41,35,1,0,0,0,41,37,1,0,0,0,42,48,1,
        0,0,0,43,44,10,2,0,0,44,45,7,0,0,0,45,47,3,2,1,3,46,43,1,0,0,0,47,
        50,1,0,0,0,48,46,1,0,0,0,48,49,1,0,0,0,49,3,1,0,0,0,50,48,1,0,0,
        0,51,60,3,6,3,0,52,53,3,8,4,0,53,54,3,12,6,0,54,60,1,0,0,0,55,56,
        3,8,4,0,56,57,3,10,5,0,57,58,3,18,9,0,58,60,1,0,0,0,59,51,1,0,0,
        0,59,52,1,0,0,0,59,55,1,0,0,0,60,5,1,0,0,0,61,62,3,8,4,0,62,63,3,
        14,7,0,63,64,3,18,9,0,64,78,1,0,0,0,65,66,3,8,4,0,66,67,3,16,8,0,
        67,68,3,20,10,0,68,78,1,0,0,0,69,70,3,8,4,0,70,71,5,30,0,0,71,72,
        3,20,10,0,72,78,1,0,0,0,73,74,3,8,4,0,74,75,5,13,0,0,75,76,3,20,
        10,0,76,78,1,0,0,0,77,61,1,0,0,0,77,65,1,0,0,0,77,69,1,0,0,0,77,
        73,1,0,0,0,78,7,1,0,0,0,79,80,5,8,0,0,80,9,1,0,0,0,81,82,7,1,0,0,
        82,11,1,0,0,0,83,84,7,2,0,0,84,13,1,0,0,0,85,86,7,3,0,0,86,15,1,
        0,0,0,87,88,7,4,0,0,88,17,1,0,0,0,89,90,3,22,11,0,90,19,1,0,0,0,
        91,100,5,2,0,0,92,97,3,22,11,0,93,94,5,1,0,0,94,96,3,22,11,0,95,
        93,1,0,0,0,96,99,1,0,0,0,97,95,1,0,0,0,97,98,1,0,0,0,98,101,1,0,
        0,0,99,97,1,0,0,0,100,92,1,0,0,0,100,101,1,0,0,0,101,102,1,0,0,0,
        102,103,5,3,0,0,103,21,1,0,0,0,104,109,3,24,12,0,105,109,3,26,13,
        0,106,109,3,28,14,0,107,109,3,30,15,0,108,104,1,0,0,0,108,105,1,
        0,0,0,108,106,1,0,0,0,108,107,1,0,0,0,109,23,1,0,0,0,110,111,7,5,
        0,0,111,25,1,0,0,0,112,113,7,6,0,0,113,27,1,0,0,0,114,115,7,7,0,
        0,115,29,1,0,0,0,116,117,5,24,0,0,117,31,1,0,0,0,7,41,48,59,77,97,
        100,108
    ];

    private static __ATN: antlr.ATN;
    /**
     * Unpacks the table on first use and keeps the result for all parsers. The first use is the
     * initializer of decisionsToDFA, so the work is done when the class is loaded.
     */
    public static get _ATN(): antlr.ATN {
        if (!Query.__ATN) {
            Query.__ATN = new antlr.ATNDeserializer().deserialize(Query._serializedATN);
        }

        return Query.__ATN;
    }


    /**
     * Joins the two name tables for messages. It must stand after both of them, because static
     * fields are set up in the order of the text.
     */
    private static readonly vocabulary = new antlr.Vocabulary(Query.literalNames, Query.symbolicNames, []);

    public override get vocabulary(): antlr.Vocabulary {
        return Query.vocabulary;
    }

    /**
     * One table per decision, in decision order, because adaptivePredict takes its number as the
     * index. The tables are filled while parsing and stay for the life of the class, so repeated
     * query shapes need less work.
     */
    private static readonly decisionsToDFA = Query._ATN.decisionToState.map( (ds: antlr.DecisionState, index: number) => new antlr.DFA(ds, index) );
}

/**
 * The root of the tree. The accessors search the children by type when they are called, and
 * nothing is stored in fields.
 */
export class StartContext extends antlr.ParserRuleContext {
    public constructor(parent: antlr.ParserRuleContext | null, invokingState: number) {
        super(parent, invokingState);
    }
    public expr(): ExprContext {
        // The "!" holds for input without syntax errors. After an error the child can be missing,
        // and getRuleContext then returns null in spite of the declared type. The same goes for
        // the other accessors with "!".
        return this.getRuleContext(0, ExprContext)!;
    }
    public EOF(): antlr.TerminalNode {
        return this.getToken(Query.EOF, 0)!;
    }
    public override get ruleIndex(): number {
        return Query.RULE_start;
    }
    /**
     * Visitor methods are optional. If this one is missing, the visitor goes on to the children,
     * so it needs methods just for the nodes that matter to it. The other accept methods work in
     * the same way.
     */
    public override accept<Result>(visitor: QueryVisitor<Result>): Result | null {
        if (visitor.visitStart) {
            return visitor.visitStart(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}


/**
 * Base of the three expression forms. An object of exactly this class can stay in the tree when no
 * operand was recognized. It has no accept of its own, so no specific visitor method is called for
 * it.
 */
export class ExprContext extends antlr.ParserRuleContext {
    public constructor(parent: antlr.ParserRuleContext | null, invokingState: number) {
        super(parent, invokingState);
    }
    public override get ruleIndex(): number {
        // The three forms all report this number. They are told apart by class or by visitor
        // method, not by ruleIndex.
        return Query.RULE_expr;
    }
    public override copyFrom(ctx: ExprContext): void {
        super.copyFrom(ctx);
    }
}
export class QueryExprContext extends ExprContext {
    public constructor(ctx: ExprContext) {
        super(ctx.parent, ctx.invokingState);
        // Copies the parent, the invoking state and the start token from the general context, so
        // that the new object can take its place.
        super.copyFrom(ctx);
    }
    public queryStatement(): QueryStatementContext {
        return this.getRuleContext(0, QueryStatementContext)!;
    }
    public override accept<Result>(visitor: QueryVisitor<Result>): Result | null {
        if (visitor.visitQueryExpr) {
            return visitor.visitQueryExpr(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}
/**
 * Keeps the brackets as a node of their own. The grouping is already in the shape of the tree, so
 * a visitor can simply pass on the result of expr().
 */
export class ParenQueryExprContext extends ExprContext {
    public constructor(ctx: ExprContext) {
        super(ctx.parent, ctx.invokingState);
        super.copyFrom(ctx);
    }
    public OPEN_PAREN(): antlr.TerminalNode {
        return this.getToken(Query.OPEN_PAREN, 0)!;
    }
    public expr(): ExprContext {
        return this.getRuleContext(0, ExprContext)!;
    }
    public CLOSE_PAREN(): antlr.TerminalNode {
        return this.getToken(Query.CLOSE_PAREN, 0)!;
    }
    public override accept<Result>(visitor: QueryVisitor<Result>): Result | null {
        if (visitor.visitParenQueryExpr) {
            return visitor.visitParenQueryExpr(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}
/**
 * An AND or OR with two operands. A chain of three conditions gives two of these nodes, the one
 * for the first operator being the left child of the other.
 */
export class BinaryExprContext extends ExprContext {
    /**
     * The operator token, set by expr. Comparing its type with AND_SYMBOL and OR_SYMBOL tells the
     * two apart.
     */
    public _op?: Token | null;
    public constructor(ctx: ExprContext) {
        super(ctx.parent, ctx.invokingState);
        super.copyFrom(ctx);
    }
    /**
     * Without an index both operands come as an array. Index 0 is the left one and index 1 the
     * right one, and an index without an operand gives null.
     */
    public expr(): ExprContext[];
    public expr(i: number): ExprContext | null;
    public expr(i?: number): ExprContext[] | ExprContext | null {
        if (i === undefined) {
            return this.getRuleContexts(ExprContext);
        }

        return this.getRuleContext(i, ExprContext);
    }
    public AND_SYMBOL(): antlr.TerminalNode | null {
        return this.getToken(Query.AND_SYMBOL, 0);
    }
    public OR_SYMBOL(): antlr.TerminalNode | null {
        return this.getToken(Query.OR_SYMBOL, 0);
    }
    public override accept<Result>(visitor: QueryVisitor<Result>): Result | null {
        if (visitor.visitBinaryExpr) {
            return visitor.visitBinaryExpr(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}


/**
 * Base of the three kinds of condition. queryStatement() replaces it by a subclass once the
 * prediction is made, so the general class remains in the tree only if no alternative was chosen.
 */
export class QueryStatementContext extends antlr.ParserRuleContext {
    public constructor(parent: antlr.ParserRuleContext | null, invokingState: number) {
        super(parent, invokingState);
    }
    public override get ruleIndex(): number {
        return Query.RULE_queryStatement;
    }
    public override copyFrom(ctx: QueryStatementContext): void {
        super.copyFrom(ctx);
    }
}
export class PrimaryExprPredicateContext extends QueryStatementContext {
    public constructor(ctx: QueryStatementContext) {
        super(ctx.parent, ctx.invokingState);
        super.copyFrom(ctx);
    }
    public predicate(): PredicateContext {
        return this.getRuleContext(0, PredicateContext)!;
    }
    public override accept<Result>(visitor: QueryVisitor<Result>): Result | null {
        if (visitor.visitPrimaryExprPredicate) {
            return visitor.visitPrimaryExprPredicate(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}
/**
 * A null test. There is no value child, and whether the test is negated must be read from isOp().
 */
export class PrimaryExprIsContext extends QueryStatementContext {
    public constructor(ctx: QueryStatementContext) {
        super(ctx.parent, ctx.invokingState);
        super.copyFrom(ctx);
    }
    public fieldIdentifier(): FieldIdentifierContext {
        return this.getRuleContext(0, FieldIdentifierContext)!;
    }
    public isOp(): IsOpContext {
        return this.getRuleContext(0, IsOpContext)!;
    }
    public override accept<Result>(visitor: QueryVisitor<Result>): Result | null {
        if (visitor.visitPrimaryExprIs) {
            return visitor.visitPrimaryExprIs(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}
/**
 * Field, operator and one literal, in this fixed order. A condition with the literal on the left
 * side is a syntax error.
 */
export class PrimaryExprCompareContext extends QueryStatementContext {
    public constructor(ctx: QueryStatementContext) {
        super(ctx.parent, ctx.invokingState);
        super.copyFrom(ctx);
    }
    public fieldIdentifier(): FieldIdentifierContext {
        return this.getRuleContext(0, FieldIdentifierContext)!;
    }
    public compOp(): CompOpContext {
        return this.getRuleContext(0, CompOpContext)!;
    }
    public value(): ValueContext {
        return this.getRuleContext(0, ValueContext)!;
    }
    public override accept<Result>(visitor: QueryVisitor<Result>): Result | null {
        if (visitor.visitPrimaryExprCompare) {
            return visitor.visitPrimaryExprCompare(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}


/**
 * Base of the four forms below, which differ in their operator and in whether value() or
 * valueList() holds the right side.
 */
export class PredicateContext extends antlr.ParserRuleContext {
    public constructor(parent: antlr.ParserRuleContext | null, invokingState: number) {
        super(parent, invokingState);
    }
    public override get ruleIndex(): number {
        return Query.RULE_predicate;
    }
    public override copyFrom(ctx: PredicateContext): void {
        super.copyFrom(ctx);
    }
}
export class PredicateExprLikeContext extends PredicateContext {
    public constructor(ctx: PredicateContext) {
        super(ctx.parent, ctx.invokingState);
        super.copyFrom(ctx);
    }
    public fieldIdentifier(): FieldIdentifierContext {
        return this.getRuleContext(0, FieldIdentifierContext)!;
    }
    public likeOp(): LikeOpContext {
        return this.getRuleContext(0, LikeOpContext)!;
    }
    public value(): ValueContext {
        return this.getRuleContext(0, ValueContext)!;
    }
    public override accept<Result>(visitor: QueryVisitor<Result>): Result | null {
        if (visitor.visitPredicateExprLike) {
            return visitor.visitPredicateExprLike(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}
/**
 * The parser accepts an empty list, so a reader of this node can meet IN without any value.
 */
export class PredicateExprInContext extends PredicateContext {
    public constructor(ctx: PredicateContext) {
        super(ctx.parent, ctx.invokingState);
        super.copyFrom(ctx);
    }
    public fieldIdentifier(): FieldIdentifierContext {
        return this.getRuleContext(0, FieldIdentifierContext)!;
    }
    public inOp(): InOpContext {
        return this.getRuleContext(0, InOpContext)!;
    }
    public valueList(): ValueListContext {
        return this.getRuleContext(0, ValueListContext)!;
    }
    public override accept<Result>(visitor: QueryVisitor<Result>): Result | null {
        if (visitor.visitPredicateExprIn) {
            return visitor.visitPredicateExprIn(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}
/**
 * Unlike LIKE and IN, this form has no negated token.
 */
export class PredicateExprHasContext extends PredicateContext {
    public constructor(ctx: PredicateContext) {
        super(ctx.parent, ctx.invokingState);
        super.copyFrom(ctx);
    }
    public fieldIdentifier(): FieldIdentifierContext {
        return this.getRuleContext(0, FieldIdentifierContext)!;
    }
    public HAS_SYMBOL(): antlr.TerminalNode {
        return this.getToken(Query.HAS_SYMBOL, 0)!;
    }
    public valueList(): ValueListContext {
        return this.getRuleContext(0, ValueListContext)!;
    }
    public override accept<Result>(visitor: QueryVisitor<Result>): Result | null {
        if (visitor.visitPredicateExprHas) {
            return visitor.visitPredicateExprHas(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}
/**
 * An "=" whose right side is a list. It is a separate class from PrimaryExprCompareContext, so a
 * visitor that handles equality has to cover both.
 */
export class PredicateExprEqArrayContext extends PredicateContext {
    public constructor(ctx: PredicateContext) {
        super(ctx.parent, ctx.invokingState);
        super.copyFrom(ctx);
    }
    public fieldIdentifier(): FieldIdentifierContext {
        return this.getRuleContext(0, FieldIdentifierContext)!;
    }
    public EQUAL_OPERATOR(): antlr.TerminalNode {
        return this.getToken(Query.EQUAL_OPERATOR, 0)!;
    }
    public valueList(): ValueListContext {
        return this.getRuleContext(0, ValueListContext)!;
    }
    public override accept<Result>(visitor: QueryVisitor<Result>): Result | null {
        if (visitor.visitPredicateExprEqArray) {
            return visitor.visitPredicateExprEqArray(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}


export class FieldIdentifierContext extends antlr.ParserRuleContext {
    public constructor(parent: antlr.ParserRuleContext | null, invokingState: number) {
        super(parent, invokingState);
    }
    public SIMPLE_IDENTIFIER(): antlr.TerminalNode {
        return this.getToken(Query.SIMPLE_IDENTIFIER, 0)!;
    }
    public override get ruleIndex(): number {
        return Query.RULE_fieldIdentifier;
    }
    public override accept<Result>(visitor: QueryVisitor<Result>): Result | null {
        if (visitor.visitFieldIdentifier) {
            return visitor.visitFieldIdentifier(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}


/**
 * There is one token child, so six of the seven accessors return null. "!=" and "<>" are different
 * tokens with different accessors, and code that looks for inequality has to ask for both.
 */
export class CompOpContext extends antlr.ParserRuleContext {
    public constructor(parent: antlr.ParserRuleContext | null, invokingState: number) {
        super(parent, invokingState);
    }
    public EQUAL_OPERATOR(): antlr.TerminalNode | null {
        return this.getToken(Query.EQUAL_OPERATOR, 0);
    }
    public NOT_EQUAL_OPERATOR(): antlr.TerminalNode | null {
        return this.getToken(Query.NOT_EQUAL_OPERATOR, 0);
    }
    public GT_OPERATOR(): antlr.TerminalNode | null {
        return this.getToken(Query.GT_OPERATOR, 0);
    }
    public GTE_OPERATOR(): antlr.TerminalNode | null {
        return this.getToken(Query.GTE_OPERATOR, 0);
    }
    public LT_OPERATOR(): antlr.TerminalNode | null {
        return this.getToken(Query.LT_OPERATOR, 0);
    }
    public LTE_OPERATOR(): antlr.TerminalNode | null {
        return this.getToken(Query.LTE_OPERATOR, 0);
    }
    public NOT_EQUAL2_OPERATOR(): antlr.TerminalNode | null {
        return this.getToken(Query.NOT_EQUAL2_OPERATOR, 0);
    }
    public override get ruleIndex(): number {
        return Query.RULE_compOp;
    }
    public override accept<Result>(visitor: QueryVisitor<Result>): Result | null {
        if (visitor.visitCompOp) {
            return visitor.visitCompOp(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}


/**
 * Which accessor gives a node tells the plain test from the negated one. Both give null if the
 * operator could not be read.
 */
export class IsOpContext extends antlr.ParserRuleContext {
    public constructor(parent: antlr.ParserRuleContext | null, invokingState: number) {
        super(parent, invokingState);
    }
    public LS_NULL_SYMBOL(): antlr.TerminalNode | null {
        return this.getToken(Query.LS_NULL_SYMBOL, 0);
    }
    public LS_NOT_NULL_SYMBOL(): antlr.TerminalNode | null {
        return this.getToken(Query.LS_NOT_NULL_SYMBOL, 0);
    }
    public override get ruleIndex(): number {
        return Query.RULE_isOp;
    }
    public override accept<Result>(visitor: QueryVisitor<Result>): Result | null {
        if (visitor.visitIsOp) {
            return visitor.visitIsOp(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}


/**
 * For the negated form LIKE_SYMBOL() gives null, since that form is not built from the plain
 * token.
 */
export class LikeOpContext extends antlr.ParserRuleContext {
    public constructor(parent: antlr.ParserRuleContext | null, invokingState: number) {
        super(parent, invokingState);
    }
    public LIKE_SYMBOL(): antlr.TerminalNode | null {
        return this.getToken(Query.LIKE_SYMBOL, 0);
    }
    public NOT_LIKE_SYMBOL(): antlr.TerminalNode | null {
        return this.getToken(Query.NOT_LIKE_SYMBOL, 0);
    }
    public override get ruleIndex(): number {
        return Query.RULE_likeOp;
    }
    public override accept<Result>(visitor: QueryVisitor<Result>): Result | null {
        if (visitor.visitLikeOp) {
            return visitor.visitLikeOp(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}


export class InOpContext extends antlr.ParserRuleContext {
    public constructor(parent: antlr.ParserRuleContext | null, invokingState: number) {
        super(parent, invokingState);
    }
    public IN_SYMBOL(): antlr.TerminalNode | null {
        return this.getToken(Query.IN_SYMBOL, 0);
    }
    public NOT_IN_SYMBOL(): antlr.TerminalNode | null {
        return this.getToken(Query.NOT_IN_SYMBOL, 0);
    }
    public override get ruleIndex(): number {
        return Query.RULE_inOp;
    }
    public override accept<Result>(visitor: QueryVisitor<Result>): Result | null {
        if (visitor.visitInOp) {
            return visitor.visitInOp(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}


/**
 * Has one literal as its child, so a visitor without visitValue still reaches that literal through
 * visitChildren.
 */
export class ValueContext extends antlr.ParserRuleContext {
    public constructor(parent: antlr.ParserRuleContext | null, invokingState: number) {
        super(parent, invokingState);
    }
    public literal(): LiteralContext {
        return this.getRuleContext(0, LiteralContext)!;
    }
    public override get ruleIndex(): number {
        return Query.RULE_value;
    }
    public override accept<Result>(visitor: QueryVisitor<Result>): Result | null {
        if (visitor.visitValue) {
            return visitor.visitValue(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}


export class ValueListContext extends antlr.ParserRuleContext {
    public constructor(parent: antlr.ParserRuleContext | null, invokingState: number) {
        super(parent, invokingState);
    }
    public OPEN_PAREN(): antlr.TerminalNode {
        return this.getToken(Query.OPEN_PAREN, 0)!;
    }
    public CLOSE_PAREN(): antlr.TerminalNode {
        return this.getToken(Query.CLOSE_PAREN, 0)!;
    }
    /**
     * An empty list gives an empty array here, not null. Commas are not included, so the index
     * counts values: in "(1, 2)" index 1 is the 2.
     */
    public literal(): LiteralContext[];
    public literal(i: number): LiteralContext | null;
    public literal(i?: number): LiteralContext[] | LiteralContext | null {
        if (i === undefined) {
            return this.getRuleContexts(LiteralContext);
        }

        return this.getRuleContext(i, LiteralContext);
    }
    /**
     * For n values there are n - 1 commas, and none for an empty list.
     */
    public COMMA(): antlr.TerminalNode[];
    public COMMA(i: number): antlr.TerminalNode | null;
    public COMMA(i?: number): antlr.TerminalNode | null | antlr.TerminalNode[] {
    	if (i === undefined) {
    		return this.getTokens(Query.COMMA);
    	} else {
    		return this.getToken(Query.COMMA, i);
    	}
    }
    public override get ruleIndex(): number {
        return Query.RULE_valueList;
    }
    public override accept<Result>(visitor: QueryVisitor<Result>): Result | null {
        if (visitor.visitValueList) {
            return visitor.visitValueList(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}


/**
 * One of the four accessors gives a node and the other three give null. The literal null is such a
 * node too, so a null result from nullLiteral() means that the literal is of another kind.
 */
export class LiteralContext extends antlr.ParserRuleContext {
    public constructor(parent: antlr.ParserRuleContext | null, invokingState: number) {
        super(parent, invokingState);
    }
    public stringLiteral(): StringLiteralContext | null {
        return this.getRuleContext(0, StringLiteralContext);
    }
    public numberLiteral(): NumberLiteralContext | null {
        return this.getRuleContext(0, NumberLiteralContext);
    }
    public booleanLiteral(): BooleanLiteralContext | null {
        return this.getRuleContext(0, BooleanLiteralContext);
    }
    public nullLiteral(): NullLiteralContext | null {
        return this.getRuleContext(0, NullLiteralContext);
    }
    public override get ruleIndex(): number {
        return Query.RULE_literal;
    }
    public override accept<Result>(visitor: QueryVisitor<Result>): Result | null {
        if (visitor.visitLiteral) {
            return visitor.visitLiteral(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}


export class StringLiteralContext extends antlr.ParserRuleContext {
    public constructor(parent: antlr.ParserRuleContext | null, invokingState: number) {
        super(parent, invokingState);
    }
    public SINGLEQ_STRING_LITERAL(): antlr.TerminalNode | null {
        return this.getToken(Query.SINGLEQ_STRING_LITERAL, 0);
    }
    public DOUBLEQ_STRING_LITERAL(): antlr.TerminalNode | null {
        return this.getToken(Query.DOUBLEQ_STRING_LITERAL, 0);
    }
    public override get ruleIndex(): number {
        return Query.RULE_stringLiteral;
    }
    public override accept<Result>(visitor: QueryVisitor<Result>): Result | null {
        if (visitor.visitStringLiteral) {
            return visitor.visitStringLiteral(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}


/**
 * Integers and other numbers have separate accessors, so a reader can pick the fitting conversion.
 */
export class NumberLiteralContext extends antlr.ParserRuleContext {
    public constructor(parent: antlr.ParserRuleContext | null, invokingState: number) {
        super(parent, invokingState);
    }
    public INTEGER_LITERAL(): antlr.TerminalNode | null {
        return this.getToken(Query.INTEGER_LITERAL, 0);
    }
    public NUMERIC_LITERAL(): antlr.TerminalNode | null {
        return this.getToken(Query.NUMERIC_LITERAL, 0);
    }
    public override get ruleIndex(): number {
        return Query.RULE_numberLiteral;
    }
    public override accept<Result>(visitor: QueryVisitor<Result>): Result | null {
        if (visitor.visitNumberLiteral) {
            return visitor.visitNumberLiteral(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}


/**
 * Both accessors can give null after a syntax error, so a check of TRUE_SYMBOL() alone would then
 * read as false.
 */
export class BooleanLiteralContext extends antlr.ParserRuleContext {
    public constructor(parent: antlr.ParserRuleContext | null, invokingState: number) {
        super(parent, invokingState);
    }
    public TRUE_SYMBOL(): antlr.TerminalNode | null {
        return this.getToken(Query.TRUE_SYMBOL, 0);
    }
    public FALSE_SYMBOL(): antlr.TerminalNode | null {
        return this.getToken(Query.FALSE_SYMBOL, 0);
    }
    public override get ruleIndex(): number {
        return Query.RULE_booleanLiteral;
    }
    public override accept<Result>(visitor: QueryVisitor<Result>): Result | null {
        if (visitor.visitBooleanLiteral) {
            return visitor.visitBooleanLiteral(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}


/**
 * One token is possible here, so the presence of the node is all the information there is, and the
 * accessor's type has no null.
 */
export class NullLiteralContext extends antlr.ParserRuleContext {
    public constructor(parent: antlr.ParserRuleContext | null, invokingState: number) {
        super(parent, invokingState);
    }
    public NULL_SYMBOL(): antlr.TerminalNode {
        return this.getToken(Query.NULL_SYMBOL, 0)!;
    }
    public override get ruleIndex(): number {
        return Query.RULE_nullLiteral;
    }
    public override accept<Result>(visitor: QueryVisitor<Result>): Result | null {
        if (visitor.visitNullLiteral) {
            return visitor.visitNullLiteral(this);
        } else {
            return visitor.visitChildren(this);
        }
    }
}
