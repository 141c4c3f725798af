export const originOf = ({ origin }: URL): string => origin;
