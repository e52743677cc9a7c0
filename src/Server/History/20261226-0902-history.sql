create table history (
    id $id$,
    at bigint not null,
    account_id bigint not null references accounts (id) on delete cascade,
    action text not null,
    -- Only the summary of a day has one, and so takes the place of that day's earlier summary.
    day integer,
    fields text not null
);
create unique index history_by_account on history (account_id, day);
create index history_by_age on history (at);
