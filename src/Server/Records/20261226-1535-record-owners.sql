-- A name belongs to its account like everything else. SQLite adds a reference only to a new table.
alter table record_names rename to unowned_names;
drop index record_names_by_name;

create table record_names (
    record_id bigint not null references online_records (id) on delete cascade,
    account_id bigint not null references accounts (id) on delete cascade,
    name_key text $bytewise$ not null
);
insert into record_names (record_id, account_id, name_key) select record_id, account_id, name_key from unowned_names;
drop table unowned_names;

create unique index record_names_by_record on record_names (record_id);
create unique index record_names_by_account on record_names (account_id, name_key);
create index record_names_by_name on record_names (name_key, record_id desc);
