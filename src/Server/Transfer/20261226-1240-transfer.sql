-- The one save that an account has handed in. Whoever changes it, its name or its uids locks this row first.
create table transfers (
    account_id bigint primary key references accounts (id) on delete cascade,
    password_hash text not null,
    data text not null,
    version integer not null,
    failures integer not null default 0,
    failed_at bigint not null default 0
);

-- A table of its own, so that of two who want the same name one is turned away by "on conflict", also when they rename.
create table transfer_names (
    name text primary key,
    account_id bigint not null references accounts (id) on delete cascade
);
create index transfer_names_by_account on transfer_names (account_id);

-- With an account and no secret: the owner's. With a secret: given to a receiver who has not confirmed yet.
-- Without an account: retired, and kept for ever, since its device may ask after any time.
create table transfer_uids (
    id $id$,
    hash text not null unique,
    account_id bigint references accounts (id) on delete cascade,
    secret_hash text
);
create index transfer_uids_by_account on transfer_uids (account_id);

-- What a device held before it took another save. A backup gets its replaced_at when a newer one comes.
create table transfer_backups (
    id $id$,
    account_id bigint not null references accounts (id) on delete cascade,
    data text not null,
    version integer not null,
    at bigint not null,
    replaced_at bigint
);
create index transfer_backups_by_account on transfer_backups (account_id);
create index transfer_backups_by_age on transfer_backups (replaced_at);

create table transfer_receipts (
    id $id$,
    account_id bigint not null references accounts (id) on delete cascade,
    language text not null,
    app_ver text not null,
    model text not null,
    at bigint not null
);
create index transfer_receipts_by_account on transfer_receipts (account_id);
create index transfer_receipts_by_age on transfer_receipts (at);
