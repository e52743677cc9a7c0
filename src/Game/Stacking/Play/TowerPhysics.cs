using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Joints;
using Shogi.Game.Art.Pieces;

namespace Shogi.Game.Stacking;

/// <summary>The board and the pieces that were let go, as bodies of wood. Nothing else knows the physics library.</summary>
public sealed class TowerPhysics
{
    public const int StepsASecond = 120;
    public const float BoardWidth = 3.56f;

    private const float BoardHeight = .78f, Gravity = 9.81f * .5f, Friction = 1.4f;

    /// <summary>Bodies keep this far from each other, so outlines are made that much smaller. The foot is drawn a little thicker.</summary>
    private const float Skin = .008f, Foot = .03f;

    private readonly World _world = new(new Vector2(0, -Gravity));
    private readonly Dictionary<StackShogiPiece, Body> _bodies = [];
    private List<(StackShogiPiece Upper, StackShogiPiece? Lower)> _touching = [];
    private SolverIterations _iterations = new() { VelocityIterations = 24, PositionIterations = 8, TOIVelocityIterations = 24, TOIPositionIterations = 20 };

    public TowerPhysics() =>
        _world.CreateBody(new Vector2(0, -BoardHeight / 2 - Skin)).CreateRectangle(BoardWidth, BoardHeight, 1, Vector2.Zero).Friction = Friction;

    /// <summary>In the order in which they were let go.</summary>
    public List<StackShogiPiece> Pieces { get; } = [];

    /// <summary>Nothing has moved for a while, and nothing will until it is touched.</summary>
    public bool IsAsleep => !Pieces.Exists(piece => _bodies[piece].Awake);

    public void Add(StackShogiPiece piece, float density)
    {
        var shape = PieceShape.Of(piece.Code);
        float half = shape.Width / 2 - Skin, top = shape.Height / 2 - Skin, side = shape.ShoulderX * shape.Width - Skin, shoulder = -shape.ShoulderY * shape.Height - Skin;
        var body = _bodies[piece] = _world.CreateBody(new Vector2(piece.X, piece.Y), piece.Angle, BodyType.Dynamic);
        body.CreatePolygon(new Vertices([new(0, top), new(-side, shoulder), new(-half, -top - Foot), new(half, -top - Foot), new(side, shoulder)]), density).Friction = Friction;
        // Wood doesn't roll far.
        (body.LinearDamping, body.AngularDamping, body.Tag) = (.6f, 6, piece);
        Pieces.Add(piece);
    }

    /// <summary>What was glued to it comes loose, and what lay on it falls.</summary>
    public void Remove(StackShogiPiece piece)
    {
        _bodies.Remove(piece, out var body);
        _world.Remove(body);
        Pieces.Remove(piece);
        foreach (var other in _bodies.Values) other.Awake = true;
    }

    /// <summary>Holds two pieces together as they lie now.</summary>
    public void Glue(StackShogiPiece one, StackShogiPiece other)
    {
        var (a, b) = (_bodies[one], _bodies[other]);
        for (var edge = a.JointList; edge is not null; edge = edge.Next)
            if (edge.Other == b) return;
        var middle = (a.Position + b.Position) / 2;
        _world.Add(new WeldJoint(a, b, middle, middle, useWorldCoordinates: true));
    }

    public bool IsFaster(StackShogiPiece piece, float speed) => _bodies[piece].LinearVelocity is var now && Math.Max(Math.Abs(now.X), Math.Abs(now.Y)) > speed;

    public IEnumerable<StackShogiPiece> Touching(StackShogiPiece piece) =>
        _touching.Select(pair => pair.Upper == piece ? pair.Lower : pair.Lower == piece ? pair.Upper : null).OfType<StackShogiPiece>().Where(_bodies.ContainsKey);

    /// <summary>Lets one step pass and tells what has begun to touch: the piece that was let go later, and the other one or none for the board.</summary>
    public List<(StackShogiPiece Upper, StackShogiPiece? Lower)> Step()
    {
        if (IsAsleep) return [];
        _world.Step(1f / StepsASecond, ref _iterations);
        foreach (var (piece, body) in _bodies)
        {
            (piece.X, piece.Y, piece.Angle) = (body.Position.X, body.Position.Y, body.Rotation);
            // Following a body between two steps is costly, and only a quick one could sink in.
            body.IsBullet = IsFaster(piece, .5f);
        }
        var before = _touching;
        _touching = [];
        foreach (var contact in _world.ContactList)
        {
            if (!contact.IsTouching) continue;
            var (a, b) = (contact.FixtureA.Body.Tag as StackShogiPiece, contact.FixtureB.Body.Tag as StackShogiPiece);
            _touching.Add(Pieces.IndexOf(a!) > Pieces.IndexOf(b!) ? (a!, b) : (b!, a));
        }
        return [.. _touching.Except(before)];
    }
}
