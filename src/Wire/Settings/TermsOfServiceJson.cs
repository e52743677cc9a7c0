/*
 * Packs the terms as one nested object, null when unset.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class TermsOfServiceJson : MessagePackObjectBase
{
    [Key(1)] public TermsOfServiceDto? termsOfServiceDto { get; set; }
}
