/*
 * Stores a player's whole outfit as one row per account, replacing the earlier one with each
 * update.
 */
namespace Shogi.Server.Avatars;

/// <summary>Keeps what each player wears. Who owns what is the game's own knowledge, so no part is refused.</summary>
internal sealed class AvatarActions : IActions
{
    public void Map(Routes routes) => routes.Write("/Avatar/UpdateAvatar", Update);

    private static Task Update(Call call)
    {
        // The property names below are also the names of the SQL parameters, so renaming one means
        // changing the statement too. The account comes from the caller and not from the form, so
        // a player can change only their own row.
        var form = call.Form;
        var worn = new
        {
            call.Caller.Id,
            hair = form.Int("hair"),
            body = form.Int("body"),
            accessory1 = form.Int("accessory1"),
            accessory2 = form.Int("accessory2"),
            cushion = form.Int("cushion"),
            decoration = form.Int("decoration"),
            food = form.Int("food"),
            special = form.Int("special"),
            effect = form.Int("effect"),
            type = form.Int("type"),
        };
        // The first update inserts and later ones overwrite all ten values; nothing of the old
        // outfit is merged in. The conflict clause needs account_id to be unique in the table.
        return call.Sql.Execute("""
            insert into avatars (account_id, hair, body, accessory1, accessory2, cushion, decoration, food, special, effect, type)
            values (@Id, @hair, @body, @accessory1, @accessory2, @cushion, @decoration, @food, @special, @effect, @type)
            on conflict (account_id) do update set hair = @hair, body = @body, accessory1 = @accessory1, accessory2 = @accessory2, cushion = @cushion,
                decoration = @decoration, food = @food, special = @special, effect = @effect, type = @type
            """, worn);
    }
}
