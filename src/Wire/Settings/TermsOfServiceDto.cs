/*
 * Packs the terms in three languages; a text not set is empty, not null.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class TermsOfServiceDto
{
    [Key(0)] public string string_jp { get; set; } = "";
    [Key(1)] public string string_en { get; set; } = "";
    [Key(2)] public string string_cn { get; set; } = "";
}
