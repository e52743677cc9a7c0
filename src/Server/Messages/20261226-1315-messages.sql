create table feedback (
    id $id$,
    account_id bigint not null references accounts (id) on delete cascade,
    at bigint not null,
    kind integer not null,
    comment text not null,
    app_ver text not null
);
create index feedback_by_account on feedback (account_id, at);
create index feedback_by_time on feedback (at);

create table install_referrers (
    account_id bigint primary key references accounts (id) on delete cascade,
    referrer text not null,
    clicked_at bigint not null,
    begun_at bigint not null
);

-- An account is played on one machine at a time, so it has one token.
create table push_tokens (
    account_id bigint primary key references accounts (id) on delete cascade,
    token text not null
);

-- after_id is the newest message at the time of subscribing: older ones were not meant for this player.
create table push_subscriptions (
    account_id bigint not null references accounts (id) on delete cascade,
    topic text not null,
    after_id bigint not null,
    primary key (account_id, topic)
);

create table push_messages (
    id $id$,
    topic text not null,
    title text not null,
    body text not null,
    at bigint not null
);
create index push_messages_by_topic on push_messages (topic, id);
create index push_messages_by_time on push_messages (at);
