using System.Text.Json;
using System.Text.Json.Serialization;

namespace Shogi.Server.Hosting;

/// <summary>The files that an operator may edit. A feature reads and checks its own in its constructor, so that a mistake stops the start.</summary>
internal sealed class Content(ServerOptions options)
{
    private static readonly JsonSerializerOptions Json = new()
    {
        PropertyNameCaseInsensitive = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        AllowDuplicateProperties = false,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
    };

    public string PathOf(string file) => Path.Combine(options.ContentFolder, file);

    public string Text(string file)
    {
        try { return File.ReadAllText(PathOf(file)).ReplaceLineEndings("\n"); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { throw new ContentException(file, "the file", exception.Message); }
    }

    /// <summary>JSON, which may have comments. A member that the type doesn't have is a mistake.</summary>
    public T Read<T>(string file)
    {
        try { return JsonSerializer.Deserialize<T>(Text(file), Json) ?? throw new ContentException(file, "the file", "it is empty"); }
        catch (JsonException exception) { throw new ContentException(file, $"line {exception.LineNumber + 1}, {exception.Path}", exception.Message); }
    }

    public static void Check(bool holds, string file, string entry, string mistake)
    {
        if (!holds) throw new ContentException(file, entry, mistake);
    }

    /// <summary>Checks that no entry is null and no two have the same id.</summary>
    public static void CheckIds<T>(IEnumerable<T> entries, Func<T, int> id, string file)
    {
        HashSet<int> seen = [];
        foreach (var entry in entries)
        {
            Check(entry is not null, file, $"entry {seen.Count + 1}", "it is empty");
            if (!seen.Add(id(entry))) throw new ContentException(file, $"id {id(entry)}", "it stands twice");
        }
    }
}
