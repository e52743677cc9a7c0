using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>The names of the scenes. A feature leads to another one's screen by its name alone.</summary>
public static class Scene
{
    public const string Start = "_Start";
    public const string Title = nameof(Title);
    public const string NormalTikyokuSetup = nameof(NormalTikyokuSetup);
    public const string NormalGame = nameof(NormalGame);
    public const string Setting = nameof(Setting);
    public const string Record = nameof(Record);
    public const string KifuPlay = nameof(KifuPlay);
    public const string KifuplaySetUp = nameof(KifuplaySetUp);
    public const string Help = nameof(Help);
    public const string TumeshogiSetUp = nameof(TumeshogiSetUp);
    public const string TumeshogiGame = nameof(TumeshogiGame);
    public const string StageSelect = nameof(StageSelect);
    public const string KansouGame = nameof(KansouGame);
    public const string OnlineGame = nameof(OnlineGame);
    public const string MyPage = nameof(MyPage);
    public const string OnlineRecord = nameof(OnlineRecord);
    public const string OnlineKansouGame = nameof(OnlineKansouGame);
    public const string SenkeiRanking = nameof(SenkeiRanking);
    public const string OnlineSenkeiKifu = nameof(OnlineSenkeiKifu);
    public const string AvatarChange = nameof(AvatarChange);
    public const string AvatarShop = nameof(AvatarShop);
    public const string OnlineRanking = nameof(OnlineRanking);
    public const string AvatarTry = nameof(AvatarTry);
    public const string StackShogi = nameof(StackShogi);
    public const string Maintenance = nameof(Maintenance);
    public const string JosekiLearn = nameof(JosekiLearn);
    public const string DeleteAccount = nameof(DeleteAccount);

    /// <summary>The name that a <see cref="ShogiSingleton.SceneName"/> stands for.</summary>
    internal static string Numbered(int number) => Known(((ShogiSingleton.SceneName)number).ToString());

    /// <summary>Refuses a scene that the game hasn't, before anything has begun to cover the screen for it.</summary>
    internal static string Known(string name) => App.Current.Scenes.Registry.Has(name) ? name : throw new ArgumentException($"There is no scene {name}");
}
