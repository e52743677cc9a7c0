/*
 * Holds the prices, rarities, texts and times of a gacha. GachaCost.Of works out what a draw costs
 * from the two draw prices, avatar_ticket_rate and draw_type, so a change to these changes the
 * sum.
 */
namespace Shogi.Wire;

/// <summary>A gacha in one language.</summary>
[MessagePackObject]
public sealed class MstGachaEventDto
{
    [Key(0)] public int id { get; set; }

    /// <summary>Avatar ids joined by _, four a page.</summary>
    [Key(1)] public string pick_up { get; set; } = "";

    [Key(2)] public int language { get; set; }
    [Key(3)] public string title_image_name { get; set; } = "";
    [Key(4)] public int one_draw_price { get; set; }
    /// <summary>
    /// The price of all ten draws together; GachaCost.Of doesn't multiply it.
    /// </summary>
    [Key(5)] public int ten_draw_price { get; set; }
    [Key(6)] public int exchange_revolution { get; set; }
    /// <summary>
    /// Avatar tickets that replace one diamond; 0 or less turns this off. With a rate of 5, a price
    /// of 10 and 23 tickets held, 4 diamonds are replaced, leaving 6 diamonds and 20 tickets to
    /// pay.
    /// </summary>
    [Key(7)] public int avatar_ticket_rate { get; set; }
    [Key(8)] public int max_rarity { get; set; }
    [Key(9)] public int silver_rarity { get; set; }
    [Key(10)] public int gold_rarity { get; set; }
    [Key(11)] public int rainbow_rarity { get; set; }
    [Key(12)] public int redundant_silver_zevovu { get; set; }
    [Key(13)] public int redundant_gold_zevovu { get; set; }
    [Key(14)] public int redundant_raibow_zevovu { get; set; }
    [Key(15)] public string gacha_description { get; set; } = "";
    [Key(16)] public int promote_effect_percent { get; set; }
    [Key(17)] public DateTime start_datetime { get; set; }
    [Key(18)] public DateTime gacha_end_datetime { get; set; }
    [Key(19)] public DateTime exchange_end_datetime { get; set; }
    [Key(20)] public string min_app_ver { get; set; } = "";
    [Key(21)] public int offer_revolution { get; set; }

    /// <summary>0 is paid in diamonds and avatar tickets, 1 in gacha tickets.</summary>
    [Key(22)] public int draw_type { get; set; }

    [Key(23)] public int video_gacha_count { get; set; }
}
