namespace Shogi.Game.Tests.Wandering;

/// <summary>What the wanderer has learned of the way: which press leads where, and where it has seldom been. A place is a scene with its topmost dialog.</summary>
internal sealed class Chart
{
    /// <summary>A place is worth this much less for every press that lies before it.</summary>
    private const double Distance = .85;

    private readonly Dictionary<string, Place> _places = [];
    private readonly Dictionary<string, Way> _ways = [];
    private Place _here = new(1);
    private Way? _taken;
    private int _arrivals;

    /// <returns>How often it has been here.</returns>
    public int Arrive(string name, bool isScene)
    {
        if (!_places.TryGetValue(name, out var place)) _places[name] = place = new Place(isScene ? 12 : 1);
        _taken?.Ends[place] = _taken.Ends.GetValueOrDefault(place) + 1;
        (_here, _taken) = (place, null);
        if (++_arrivals % 10 == 0)
            foreach (var known in _places.Values) known.Worth = known.Ways.Select(way => Distance * way.Prospect / (1 + (known.Stays - way.LastSeen) / 20.0)).Append(known.Charm).Max();
        return ++place.Stays;
    }

    public void Take(string way)
    {
        if (!_ways.TryGetValue(way, out _taken)) _here.Ways.Add(_ways[way] = _taken = new Way());
        (_taken.Times, _taken.LastSeen) = (_taken.Times + 1, _here.Stays);
    }

    /// <summary>A way that hasn't been seen for long may be gone, and must not lure for ever.</summary>
    public void See(string way) => _ways.GetValueOrDefault(way)?.LastSeen = _here.Stays;

    public int Times(string way) => _ways.GetValueOrDefault(way)?.Times ?? 0;

    /// <summary>Above 1 when the way leads towards a place that deserves a visit more than this one.</summary>
    public double Lure(string way) => _ways.TryGetValue(way, out var known) ? Distance * known.Prospect / _here.Charm : 0;

    private sealed class Place(double size)
    {
        public int Stays { get; set; }
        public double Worth { get; set; }
        public List<Way> Ways { get; } = [];
        public double Charm => size / (size + Stays);
    }

    private sealed class Way
    {
        public int Times { get; set; }
        public int LastSeen { get; set; }
        public Dictionary<Place, int> Ends { get; } = [];
        public double Prospect => Ends.Sum(static end => end.Key.Worth * end.Value) / Times;
    }
}
