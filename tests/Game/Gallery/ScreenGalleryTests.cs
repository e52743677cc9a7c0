using Shogi.Game.Ui;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Plays up to every screen and dialog in every language, has it proofread, and fails if one has no page.</summary>
public class ScreenGalleryTests
{
    [Fact]
    public void EveryScreenIsShownAndCanBeRead()
    {
        ScreenPage[] pages = [.. Album.Sheets<IScreenSheet>().SelectMany(static sheet => sheet.Pages)];
        Assert.Distinct(pages.Select(static page => page.Name));
        List<string> faults = [];
        foreach (var dress in Dress.All.SkipLast(Album.Saves ? 0 : 1))
        {
            ScreenPage[] wanted = [.. pages.Where(page => Album.Wants(dress.Name, page.Name))];
            HashSet<string> shown = [];
            foreach (var page in wanted) faults.AddRange(Play(page, dress, shown).Select(fault => $"{dress.Name}/{page.Name}: {fault}"));
            if (wanted.Length == pages.Length) faults.AddRange(Subjects().Except(shown).Select(static subject => $"{subject} has no page in Gallery/Screens"));
        }
        if (faults.Count > 0) Assert.Fail(string.Join('\n', faults));
    }

    private static List<string> Play(ScreenPage page, Dress dress, HashSet<string> shown)
    {
        try
        {
            using var camera = new Camera(dress, page.Name);
            page.Play(camera);
            shown.UnionWith(camera.Subjects);
            return camera.Faults ?? ["takes no picture"];
        }
        // One page that can't be reached must not hide what is wrong with the others.
        catch (Exception exception) { return [exception.ToString()]; }
    }

    /// <summary>Every scene, and every kind of dialog that isn't there only to be derived from.</summary>
    private static IEnumerable<string> Subjects()
    {
        Type[] dialogs = [.. typeof(Features).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(DialogOpenClose)))];
        return [.. Features.Scenes().Names, .. dialogs.Where(type => !dialogs.Any(other => other.BaseType == type)).Select(static type => type.FullName!)];
    }
}
