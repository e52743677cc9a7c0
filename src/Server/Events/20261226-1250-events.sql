-- One player's side of a game among strangers that the hub has seen, and what it has been counted for. result: 0 won, 1 lost, 2 drawn.
create table event_games (
    id $id$,
    account_id bigint not null references accounts (id) on delete cascade,
    result integer not null,
    moves integer not null,
    in_ranking boolean not null default false,
    in_cup boolean not null default false,
    boosted boolean not null default false,
    at bigint not null
);
create index event_games_by_account on event_games (account_id, at);
create index event_games_by_time on event_games (at);

create table fountain_totals (
    event_id integer primary key,
    points integer not null
);

-- A player's points in one lap. Steps up to paid_points have been handed over.
create table fountain_shares (
    account_id bigint not null references accounts (id) on delete cascade,
    event_id integer not null,
    lap integer not null,
    points integer not null,
    paid_points integer not null default 0,
    end_paid boolean not null default false,
    at bigint not null,
    primary key (account_id, event_id, lap)
);
create index fountain_shares_by_time on fountain_shares (at);

-- final_rank: 0 until the prize is collected, -1 after too few games.
create table cup_entrants (
    account_id bigint not null references accounts (id) on delete cascade,
    event_id integer not null,
    name text not null,
    avatar text not null,
    games integer not null,
    points integer not null,
    final_rank integer not null default 0,
    at bigint not null,
    primary key (account_id, event_id)
);
create index cup_entrants_by_points on cup_entrants (event_id, points desc, account_id);
create index cup_entrants_by_time on cup_entrants (at);

create table drawer_finds (
    account_id bigint not null references accounts (id) on delete cascade,
    event_id integer not null,
    opened integer not null,
    item_id integer not null,
    amount integer not null,
    bought boolean not null,
    name text not null,
    at bigint not null,
    primary key (account_id, event_id, opened)
);
create index drawer_finds_by_time on drawer_finds (at);
