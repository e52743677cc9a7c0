/*
 * Names the sounds SoundManager can play; it builds each path from the member's name, so renaming
 * a member means renaming its file.
 */
namespace Shogi.Game.Ui;

/// <summary>The music and the effects, each in a file of its name below assets/sounds.</summary>
public static class SoundName
{
    public enum Bgm
    {
        BGM_Title,
        BGM_Taikyoku,
        BGM_StackShogiTitle,
        BGM_StackShogiPlay,
    }

    /// <summary>
    /// SoundManager.CallSE takes these as plain numbers counted from 0, so a member inserted in the
    /// middle shifts the number of those after it.
    /// </summary>
    public enum Se
    {
        SE_Button,
        SE_Koma,
        SE_Win,
        SE_Lose,
        SE_Zevovu_1,
        SE_Zevovu_2,
        SE_Event_Drawer,
        SE_Daily_Stamp,
        SE_Avatar_Change,
        SE_Item_Get,
        SE_Omikuji,
        SE_Senkei,
        SE_Furikoma,
        SE_Shishiodoshi,
        SE_KinkiKoma,
        SE_MinaseKoma,
        SE_ReleasePiece,
        SE_PromoteStackShogi,
        SE_Gacha_Wait,
        SE_Gacha_Open_Box,
        SE_Gacha_Appear_Item,
        SE_Gacha_Open_Item,
        SE_Gacha_Promote,
        SE_OnlineBattleStart,
        SE_CompleteBuildCastle,
    }
}
