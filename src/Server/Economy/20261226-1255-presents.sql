-- The operator's presents; one without an account is for everybody.
create table presents (
    id $id$,
    account_id bigint references accounts (id) on delete cascade,
    kind integer not null,
    amount integer not null,
    description text not null,
    starts_at bigint not null,
    ends_at bigint not null
);
create index presents_by_account on presents (account_id, ends_at);
create index presents_by_end on presents (ends_at);

-- What each player has received. It outlives the present, and its key lets nothing be handed over twice.
create table present_receipts (
    account_id bigint not null references accounts (id) on delete cascade,
    present_id integer not null,
    kind integer not null,
    amount integer not null,
    description text not null,
    at bigint not null,
    primary key (account_id, present_id)
);
