-- The gacha that the player's game was told of before this one, with its points.
alter table gacha_players add column other_event_id integer not null default 0;
alter table gacha_players add column other_points integer not null default 0;
