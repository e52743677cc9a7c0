-- The latest record of each player under each name, so that a search costs the same however many games they have played.
-- name_key is the name in small letters. It is sorted by its bytes: all that begin alike then stand together.
create table record_names (
    record_id bigint primary key references online_records (id) on delete cascade,
    account_id bigint not null,
    name_key text $bytewise$ not null,
    unique (account_id, name_key)
);
create index record_names_by_name on record_names (name_key, record_id desc);

insert into record_names (record_id, account_id, name_key)
select max(id), account_id, lower(name) from online_records group by account_id, lower(name);
