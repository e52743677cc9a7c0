/*
 * Serves lessons and tips from memory and stores a player's first-day note. The constructor reads
 * and checks all the content once, so a changed file shows only after a new instance is built. Map
 * then ties the routes to the lists, and only the note touches the database.
 */
namespace Shogi.Server.Lessons;

/// <summary>What a learner fetches, and the note of a first day.</summary>
internal sealed class LessonActions : IActions
{
    private const string Folder = "lessons", TipsFile = "tips.json";

    private readonly List<Lesson> _lessons;
    private readonly List<TipsDto> _tips;

    public LessonActions(Content content)
    {
        Content.Check(Directory.Exists(content.PathOf(Folder)), Folder, "the folder", "it is missing");
        var files = Directory.EnumerateFiles(content.PathOf(Folder), "*.txt").Select(static path => $"{Folder}/{Path.GetFileName(path)}");
        // Sorted by id, as the file system promises no order and learners get the list as it
        // stands here.
        _lessons = [.. files.Select(file => Lesson.Read(file, content.Text(file))).OrderBy(static lesson => lesson.Row.id)];
        Content.CheckIds(_lessons, static lesson => lesson.Row.id, Folder);
        _tips = content.Read<List<TipsDto>>(TipsFile);
        Content.CheckIds(_tips, static tip => tip.id, TipsFile);
    }

    public void Map(Routes routes)
    {
        // The list carries only the rows; the moves and messages of a lesson are fetched one by
        // one through GetJosekiKifu.
        routes.Read("/JosekiLearn/GetJosekiLearn", _ => new JosekiListJson { JosekiList = [.. _lessons.Select(static lesson => lesson.Row)] });
        routes.Read("/JosekiLearn/GetJosekiKifu", GetJosekiKifu);
        routes.Read("/Tips/GetTips", _ => new TipsJson { TipsList = [.. _tips] });
        routes.Write("/FirstDayActivities/UpdateFirstDayActivities", UpdateFirstDayActivities);
    }

    private JosekiKifuJson GetJosekiKifu(Call call)
    {
        int id = call.Form.Int("id", 1);
        return new JosekiKifuJson { JosekiKifu = _lessons.Find(lesson => lesson.Row.id == id)?.Game ?? throw new Refusal("There is no such lesson") };
    }

    /// <summary>
    /// An account has one row, so a later note replaces the earlier one.
    /// </summary>
    private static Task UpdateFirstDayActivities(Call call) => call.Sql.Execute(
        "insert into first_days (account_id, activities) values (@Id, @activities) on conflict (account_id) do update set activities = excluded.activities",
        new { call.Caller.Id, activities = call.Form.Text("firstDayActivitiesData", 100) });
}
