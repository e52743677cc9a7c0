-- The likes that a writer has earned, apart from the tags: they stay payable when a tag is deleted or goes with its game.
-- like_listed: like_count as the writer was last told it. like_get: the likes that have been paid.
create table earned_likes (
    account_id bigint primary key references accounts (id) on delete cascade,
    like_count integer not null default 0,
    like_listed integer not null default 0,
    like_get integer not null default 0
);
insert into earned_likes (account_id, like_count, like_listed, like_get)
select account_id, sum(like_count), sum(like_listed), sum(like_get) from tags group by account_id;

alter table tags drop column like_listed;
alter table tags drop column like_get;
