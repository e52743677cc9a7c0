using Shogi.Game.Ui;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Plays up to every screen and dialog in every language, has it proofread, and fails if one has no page.</summary>
public class ScreenGalleryTests
{
    public static TheoryData<string> Dresses =>
        [.. Dress.All.SkipLast(Album.Saves ? 0 : 1).Select(static dress => dress.Name).Where(static dress => Pages.Any(page => Album.Wants(dress, page.Name)))];

    private static ScreenPage[] Pages => [.. Album.Sheets<IScreenSheet>().SelectMany(static sheet => sheet.Pages)];

    [Theory(SkipTestWithoutData = true)]
    [MemberData(nameof(Dresses))]
    public void EveryScreenIsShownAndCanBeRead(string dress)
    {
        var pages = Pages;
        Assert.Distinct(pages.Select(static page => page.Name));
        List<string> faults = [];
        HashSet<string> shown = [];
        foreach (var page in pages.Where(page => Album.Wants(dress, page.Name)))
            faults.AddRange(Play(page, Dress.All.Single(one => one.Name == dress), shown).Select(fault => $"{dress}/{page.Name}: {fault}"));
        if (pages.All(page => Album.Wants(dress, page.Name)))
            faults.AddRange(Subjects().Except(shown).Select(static subject => $"{subject} has no page in Gallery/Screens"));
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
