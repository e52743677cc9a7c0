/*
 * Builds a row with empty texts that Initialize fills from a server record.
 */
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Avatars;

/// <summary>A player of the server as a row, 656 x 150: figure, name and id.</summary>
public sealed class UserServerIconItem : UiCard
{
    private readonly AvatarItem _avatar;
    private readonly UiText _name, _id;

    public UserServerIconItem(float x, float y) : base(x, y, 656, 150)
    {
        _avatar = Add(new AvatarItem(20, 12, 108, 126));
        // The text starts at 152 and may take 484, so it ends at 636, 20 short of the row's edge.
        _name = Add(new UiText(152, 54, "", 28, font: Font.SansBold, max: 484) { Fit = TextFit.OneLine });
        _id = Add(new UiText(152, 98, "", 20, Tone.Soft, max: 484) { Fit = TextFit.OneLine });
    }

    public UserServerIconItem Initialize(OnlineDto record)
    {
        (_name.Text, _id.Text) = (record.name ?? "", record.generate_id ?? "");
        // The figure is read from the record's icon, even for the player's own row.
        _avatar.Initialize(AvatarManager.AvatarLoad(record.icon, 1));
        return this;
    }
}
