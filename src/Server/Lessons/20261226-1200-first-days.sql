create table first_days (
    account_id bigint primary key references accounts (id) on delete cascade,
    activities text not null
);
