using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Wandering;

/// <summary>Looks over the wanderer's shoulder: notes where it has been, and what must never be.</summary>
internal sealed class Inspector : IDisposable
{
    private readonly World _world;
    private readonly Queue<string> _lastSteps = new();
    private readonly Dictionary<string, string> _faults = [];
    private readonly Dictionary<string, double> _lasting = [];
    private readonly Dictionary<string, int> _reached = [];
    private DateTime _looked;

    public Inspector(World world)
    {
        _world = world;
        Log.Written += Hear;
    }

    /// <summary>Each kind once, with the steps that led to it.</summary>
    public IReadOnlyCollection<string> Faults => _faults.Values;

    /// <summary>Of all steps so far: equal for two runs that went the same way.</summary>
    public uint Trail { get; private set; }

    public string Report
    {
        get
        {
            string[] sheets = [.. typeof(Features).Assembly.GetTypes().SelectMany(Sheets).Distinct()];
            var all = Features.Scenes().Names.Concat(sheets).Order(StringComparer.Ordinal).ToLookup(_reached.ContainsKey);
            return $"reached: {string.Join(' ', all[true].Select(name => $"{name}:{_reached[name]}"))}\nnot reached: {string.Join(' ', all[false])}";
        }
    }

    public bool HasReached(string name) => _reached.ContainsKey(name);

    public void Note(string step)
    {
        lock (_faults)
        {
            _lastSteps.Enqueue($"  {_world.Now:MM/dd HH:mm:ss} {_world.Sky} {step}");
            if (_lastSteps.Count > 25) _lastSteps.Dequeue();
        }
        foreach (char letter in step) Trail = Trail * 31 + letter;
    }

    /// <returns>False when the game can't be used any more.</returns>
    public bool Look(List<Node> shown, bool canAct)
    {
        var app = _world.Game.App;
        // A night's sleep is no waiting, and neither is a jump of the clock.
        double passed = Math.Clamp((_world.Now - _looked).TotalSeconds, 0, 5);
        _looked = _world.Now;
        foreach (string name in shown.SelectMany(static node => Sheets(node.GetType())).Append(app.Scenes.Active))
            _reached[name] = _reached.GetValueOrDefault(name) + 1;
        foreach (var item in Earnings.Purse.Where(static item => Balances.Of(item) < 0)) Complain($"The balance of {item} is below zero");
        if (app.Persistent.Children.Count > 30) Complain("Things pile up over the scenes");
        return !(Lasts("The screen stays dark", ScreenFadeManager.Instance.Alpha > 0 || SceneLoader.IsActive, 30)
            | Lasts("The cover waits for no request", shown.OfType<LoadingOverlay>().Any() && WebRequest.Unanswered == 0, 6)
            | Lasts("A dialog counts as open, and none is seen", DialogOpenClose.IsAnyOpen && !shown.OfType<DialogOpenClose>().Any(static dialog => dialog.IsOpen), 20)
            // A closed server is asked once a minute, and a press of Enter may do so again before anybody has looked.
            | Lasts($"Nothing can be pressed in {app.Scenes.Active}", !canAct, 130));

        bool Lasts(string what, bool holds, double limit)
        {
            if ((_lasting[what] = holds ? _lasting.GetValueOrDefault(what) + passed : 0) <= limit) return false;
            _lasting.Clear();
            Complain(what, string.Join(" | ", _world.Game.Texts()));
            return true;
        }
    }

    public void Complain(string what, string more = "")
    {
        lock (_faults)
        {
            string fault = $"FAULT {what}\n{more}\nafter\n{string.Join('\n', _lastSteps)}";
            if (_faults.TryAdd(what, fault) && !_world.Repeatable) Console.WriteLine(fault);
        }
    }

    public void Dispose() => Log.Written -= Hear;

    /// <summary>The kinds of dialog or cover that a node of this type is.</summary>
    private static IEnumerable<string> Sheets(Type type)
    {
        for (; type.IsSubclassOf(typeof(DialogOpenClose)) || type.IsSubclassOf(typeof(ModalLayer)); type = type.BaseType!)
            yield return type.IsNested ? $"{type.DeclaringType!.Name}.{type.Name}" : type.Name;
    }

    private void Hear(LogLevel level, string text)
    {
        string[] lines = text.Split('\n');
        if (level == LogLevel.Error) Complain(string.Join('\n', lines.Take(2)), string.Join('\n', lines.Skip(2).Take(12)));
    }
}
