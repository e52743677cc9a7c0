-- What an account has used of its daily share of something.
create table allowances (
    account_id bigint not null references accounts (id) on delete cascade,
    kind text not null,
    day integer not null,
    used bigint not null,
    primary key (account_id, kind)
);

-- Only replies that hand something over are kept any more. Others could hold a whole save and its uid.
delete from replies where path not in (
    '/UserEvent/GetUserEventMaster', '/UserEvent/CheckShiShiodoshiReward', '/UserEvent/PresentMaterial', '/CupEvent/ReceivedReward',
    '/OnlineTag/UpdateOnlineTagLikeGET', '/Gacha/DrawGacha', '/Gacha/ExchangeRevolution', '/Present/GetPresent');
