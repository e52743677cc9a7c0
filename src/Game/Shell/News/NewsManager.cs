using Shogi.Game.Avatars;
using Shogi.Game.Store;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Shell;

/// <summary>Shows the server's news one after another: each once a run, until the player asks never to see it again.</summary>
public sealed class NewsManager : Component
{
    private const double Between = .1;

    private static readonly HashSet<int> ShownNewsList = [];

    private List<NewsDto> newsList = [];

    public enum NewsSpot { Title }

    public void Initialize(List<NewsDto> news) => newsList = news;

    /// <summary>Keeps only what is due at a spot, and sends for its pictures.</summary>
    public bool IsShowNews(NewsSpot spot)
    {
        newsList = newsList.FindAll(news => news?.spot == (int)spot && !ShownNewsList.Contains(news.id) && SaveData.GetShowNewsID(news.id) != 1);
        foreach (var news in newsList.Where(static news => news is { type: 1 or 2, header_image.Length: > 0 })) AddressableManager.Want(news.header_image);
        return newsList.Count > 0;
    }

    /// <param name="closeAction">Runs after the last item, or at once when there is none.</param>
    public void Open(Action closeAction)
    {
        if (newsList is not [var news, ..])
        {
            closeAction();
            return;
        }
        ShownNewsList.Add(news.id);
        var dialog = new NewsDialog(news);
        dialog.OpenOnce(() =>
        {
            if (dialog.NeverAgain) SaveData.SetShowNewsID(news.id, 1);
            After(Between, () =>
            {
                IsShowNews((NewsSpot)news.spot);
                Open(closeAction);
            });
        });
    }
}
