-- The missions that a player was last dealt, and for which day.
create table daily_missions (
    account_id bigint not null references accounts (id) on delete cascade,
    slot integer not null,
    day integer not null,
    mission_id integer not null,
    primary key (account_id, slot)
);

-- By the day of the report, which may be later than the mission's.
create table daily_mission_clears (
    account_id bigint not null references accounts (id) on delete cascade,
    day integer not null,
    mission_id integer not null,
    at bigint not null,
    primary key (account_id, day, mission_id)
);
create index daily_mission_clears_by_time on daily_mission_clears (at);

-- Bit n is set when the mission of slot n is cleared.
create table beginner_missions (
    account_id bigint not null primary key references accounts (id) on delete cascade,
    cleared integer not null
);
