-- social_id is the hash of a key that only its user has.
create table social_links (
    social_id text primary key,
    account_id bigint not null references accounts (id) on delete cascade,
    rate integer not null,
    count_all integer not null default 0
);
create index social_links_by_account on social_links (account_id);
