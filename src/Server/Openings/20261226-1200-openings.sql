-- One player's side of a game that the hub has stored. "report" is what that player's game said of it afterwards.
create table opening_games (
    id $id$,
    play_id text not null,
    account_id bigint not null references accounts (id) on delete cascade,
    at bigint not null,
    report text,
    unique (account_id, play_id)
);
create index opening_games_by_time on opening_games (at);

create table opening_uses (
    senkei_id integer not null,
    game_id bigint not null references opening_games (id) on delete cascade,
    primary key (senkei_id, game_id)
);
create index opening_uses_by_game on opening_uses (game_id);

-- Sums by day (20260131), so that a ranking costs the same however many games there are. senkei_id 0 counts all games.
create table opening_days (
    online boolean not null,
    day integer not null,
    senkei_id integer not null,
    games integer not null,
    wins integer not null,
    primary key (online, day, senkei_id)
);

create table rook_days (
    online boolean not null,
    day integer not null,
    ibisha integer not null,
    furibisha integer not null,
    primary key (online, day)
);
