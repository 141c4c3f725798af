grammar Formula;

// The formula of a new field is empty.
root: expression? EOF;

// What stands first binds closest.
expression
  : FIELD                                                                         # FieldReference
  | TEXT                                                                          # Text
  | NUMBER                                                                        # Number
  | BOOLEAN                                                                       # Boolean
  | NAME '(' (expression (',' expression)*)? ')'                                  # FunctionCall
  | '(' expression ')'                                                            # Parentheses
  | '-' expression                                                                # Negation
  | expression operator = ('*' | '/' | '%') expression                            # Operation
  | expression operator = ('+' | '-') expression                                  # Operation
  | expression operator = '&' expression                                          # Operation
  | expression operator = ('=' | '!=' | '<>' | '<' | '<=' | '>' | '>=') expression # Operation
  | expression operator = '&&' expression                                         # Operation
  | expression operator = '||' expression                                         # Operation
  ;

// A backslash lets a name hold a closing brace, and a text its own quote.
FIELD: '{' ('\\' . | ~[\\}])+ '}';
TEXT: '"' ('\\' . | ~[\\"])* '"' | '\'' ('\\' . | ~[\\'])* '\'';
NUMBER: ([0-9]+ ('.' [0-9]*)? | '.' [0-9]+) ([eE] [+-]? [0-9]+)?;
BOOLEAN: [tT] [rR] [uU] [eE] | [fF] [aA] [lL] [sS] [eE];
NAME: [a-zA-Z] [a-zA-Z0-9_]*;

WHITE_SPACE: [\p{White_Space}]+ -> skip;
COMMENT: ('/*' .*? '*/' | '//' ~[\r\n]*) -> skip;

// Leaves nothing for the lexer to drop: the parser reports what no other rule knows.
UNKNOWN: .;
