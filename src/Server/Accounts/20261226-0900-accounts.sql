-- Whatever belongs to an account refers to it "on delete cascade": that is how a deletion finds it.
create table accounts (
    id $id$,
    generate_id text not null unique,
    status integer not null default 0,
    debug boolean not null default false,
    blocked boolean not null default false,
    language text not null default '',
    app_ver text not null default '',
    model text not null default '',
    play_games_id text not null default '',
    created_at bigint not null default 0,
    seen_at bigint not null default 0,
    deletion_asked_at bigint
);
create index accounts_by_deletion on accounts (deletion_asked_at) where deletion_asked_at is not null;

create table secrets (
    hash text primary key,
    account_id bigint not null references accounts (id) on delete cascade
);
create index secrets_by_account on secrets (account_id);

create table registrations (
    origin text not null,
    hour_at bigint not null,
    made integer not null,
    primary key (hour_at, origin)
);
