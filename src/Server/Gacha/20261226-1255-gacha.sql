-- A player at the gacha. The points belong to the gacha that the player's game has last been told of.
create table gacha_players (
    account_id bigint primary key references accounts (id) on delete cascade,
    event_id integer not null,
    points integer not null default 0,
    free_used integer not null default 0,
    video_day integer not null default 0,
    video_draws integer not null default 0
);
