create table tsume_plays (
    difficulty integer not null,
    stage integer not null,
    failed bigint not null,
    played bigint not null,
    primary key (difficulty, stage)
);

-- The highest stage that a player has solved in a set.
create table tsume_progress (
    account_id bigint not null references accounts (id) on delete cascade,
    difficulty integer not null,
    stage integer not null,
    primary key (account_id, difficulty)
);

-- How many players have solved stage 100 * hundreds, counted as they get there, so that reading costs the same however many they are.
-- Hundreds 0 counts everybody who has solved anything.
create table tsume_reach (
    difficulty integer not null,
    hundreds integer not null,
    players integer not null,
    primary key (difficulty, hundreds)
);

create table tsume_favorites (
    account_id bigint not null primary key references accounts (id) on delete cascade,
    favorites_num integer not null,
    stage_1 text not null,
    stage_3 text not null,
    stage_5 text not null
);
