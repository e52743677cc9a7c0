-- One player's side of a game that the hub has seen to its end. The opponent is the row with the same play_id and the other play_order,
-- which is missing once that account is deleted. result: 0 won, 1 lost, 2 drawn. reason: an EndReason of the rules.
create table online_records (
    id $id$,
    play_id text not null,
    play_order integer not null,
    account_id bigint not null references accounts (id) on delete cascade,
    name text not null,
    rank integer not null,
    rate integer not null,
    avatar text not null,
    platform integer not null,
    result integer not null,
    reason integer not null,
    by_absence boolean not null,
    among_friends boolean not null,
    komaoti_type integer not null,
    kifu text not null,
    play_count integer not null,
    play_time integer not null,
    senkei_id text not null,
    at bigint not null,
    unique (play_id, play_order)
);
create index online_records_by_account on online_records (account_id, id);
create index online_records_by_time on online_records (at);
