-- What each player wore when the game last told.
create table avatars (
    account_id bigint primary key references accounts (id) on delete cascade,
    hair integer not null,
    body integer not null,
    accessory1 integer not null,
    accessory2 integer not null,
    cushion integer not null,
    decoration integer not null,
    food integer not null,
    special integer not null,
    effect integer not null,
    type integer not null
);
