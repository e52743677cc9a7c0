-- The hub processes. "bands" holds the players of each band of ratings, joined by commas.
create table hubs (
    number integer primary key,
    address text not null,
    alive_at bigint not null,
    players integer not null,
    bands text not null
);

-- What a hub needs to take a game up again, or to tell a player how it ended. stage: 0 not begun, 1 running, 2 ended.
create table hub_games (
    play_id text primary key,
    hub integer not null,
    account0_id bigint not null references accounts (id) on delete cascade,
    account1_id bigint not null references accounts (id) on delete cascade,
    stage integer not null,
    setup text not null,
    progress text,
    at bigint not null
);
create index hub_games_by_account0 on hub_games (account0_id);
create index hub_games_by_account1 on hub_games (account1_id);
create index hub_games_open on hub_games (hub) where stage < 2;
create index hub_games_by_time on hub_games (at);

-- Where each player sat last. The game is missing from hub_games when nothing came of it.
create table hub_seats (
    account_id bigint primary key references accounts (id) on delete cascade,
    hub integer not null,
    play_id text not null
);
