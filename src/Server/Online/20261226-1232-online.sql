-- What a player's game has last said of them.
create table profiles (
    account_id bigint primary key references accounts (id) on delete cascade,
    name text not null,
    rank integer not null,
    rate integer not null,
    count_all integer not null,
    count_win integer not null,
    win_consective integer not null,
    tactics integer not null,
    log_battle text not null,
    icon text not null,
    battle_card integer not null,
    at bigint not null
);

-- What a player thought of the opponent, who is the account of the record.
create table opponent_ratings (
    record_id bigint primary key references online_records (id) on delete cascade,
    account_id bigint not null references accounts (id) on delete cascade,
    good boolean not null
);
create index opponent_ratings_by_account on opponent_ratings (account_id);
