-- A tag can't be shown without its game, so it goes when that does. turn: the number of the game's moves before its position.
-- like_listed: like_count as its writer was last told it. like_get: the likes that have been paid.
create table tags (
    id $id$,
    record_id bigint not null references online_records (id) on delete cascade,
    account_id bigint not null references accounts (id) on delete cascade,
    name text not null,
    rank integer not null,
    turn integer not null,
    line text not null,
    comment text not null,
    like_count integer not null default 0,
    like_listed integer not null default 0,
    like_get integer not null default 0,
    at bigint not null
);
create index tags_by_record on tags (record_id);
create index tags_by_account on tags (account_id);
create index tags_by_time on tags (at, id);

create table tag_likes (
    tag_id bigint not null references tags (id) on delete cascade,
    account_id bigint not null references accounts (id) on delete cascade,
    primary key (tag_id, account_id)
);
create index tag_likes_by_account on tag_likes (account_id);

-- A report keeps what the tag said then, and stays when its writer changes or deletes it.
create table tag_reports (
    account_id bigint not null references accounts (id) on delete cascade,
    tag_id bigint not null,
    writer_id bigint not null references accounts (id) on delete cascade,
    name text not null,
    comment text not null,
    at bigint not null,
    primary key (account_id, tag_id)
);
create index tag_reports_by_writer on tag_reports (writer_id);
create index tag_reports_by_time on tag_reports (at);
