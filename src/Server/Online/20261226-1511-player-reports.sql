-- A player's complaint about the opponent, who is the account of the record. reason: its place in the game's list.
create table player_reports (
    record_id bigint primary key references online_records (id) on delete cascade,
    account_id bigint not null references accounts (id) on delete cascade,
    reason integer not null,
    description text not null,
    at bigint not null
);
create index player_reports_by_account on player_reports (account_id);
