create table maintenance (
    id integer primary key,
    end_time text not null
);

create table replies (
    account_id bigint not null references accounts (id) on delete cascade,
    path text not null,
    call_key text not null,
    reply bytea not null,
    at bigint not null,
    primary key (account_id, path, call_key)
);
create index replies_by_age on replies (at);
