create table ranking_names (
    account_id bigint primary key references accounts (id) on delete cascade,
    name text not null,
    country text not null
);

-- period: a day such as 20260131 or a month such as 202601. Only days have a time, by which they are dropped; months stay.
create table ranking_wins (
    account_id bigint not null references accounts (id) on delete cascade,
    period integer not null,
    wins integer not null,
    at bigint,
    primary key (account_id, period)
);
create index ranking_wins_by_wins on ranking_wins (period, wins desc, account_id);
create index ranking_wins_by_time on ranking_wins (at);
