-- One row: the time by which old rows are dropped. It follows the clock slowly when that has jumped.
create table believed_time (
    id integer primary key,
    at bigint not null
);
