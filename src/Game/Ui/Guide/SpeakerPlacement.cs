using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>
/// Finds room for somebody who speaks. That is the usual place if it hides nothing important, else the free place that is most
/// like it. If no place is free, it is the one that hides least.
/// </summary>
internal sealed class SpeakerPlacement
{
    /// <summary>Width of the empty edges of a speaker's picture.</summary>
    private const float Air = 24;

    /// <summary>How far the speaker's name stands out over the edge of the balloon.</summary>
    private const float Tag = 16;

    /// <summary>How much worse it is to hide what the player has to touch than anything else.</summary>
    private const float WeightOfTouched = 10;

    /// <summary>How much worse it is that a speaker or the words stand out of the window.</summary>
    private const float WeightOfWindow = 100;

    /// <summary>Sizes for speakers. The text could hardly be read in a smaller one.</summary>
    private static readonly float[] _scales = [1, 0.8f, 0.72f];

    private readonly InterfaceRect _stage;
    private readonly Rect _person;
    private readonly Rect _balloon;
    private readonly Rect _window;
    private readonly Rect? _touched;
    private readonly bool[] _sides;
    private readonly List<Rect> _ledges = [];
    private readonly List<Rect> _sights = [];
    private readonly List<Rect> _views = [];

    private SpeakerPlacement(UICharacterPanel speaker, Rect? touched)
    {
        _stage = speaker.Rect;
        _person = WithoutAir(Mirror(AreaOnStage(speaker.Person), speaker.IsMirrored));
        _balloon = Mirror(AreaOnStage(speaker.Balloon), speaker.IsMirrored).GrownBy(Tag);
        var page = _stage.ParentRect!;
        _window = page.WindowArea();
        _touched = touched;
        _sides = [speaker.PrefersRight, !speaker.PrefersRight];
        foreach (var (area, ledge) in Ledge.AreasOn(page))
            (
                ledge.IsView ? _views
                : ledge.StaysInSight ? _sights
                : _ledges
            ).Add(area);
    }

    /// <param name="Foot">The middle of the stage's lower edge.</param>
    /// <param name="IsMirrored">The balloon stands on the left of the speaker.</param>
    private readonly record struct Spot(Vector2 Foot, float Scale, bool IsMirrored)
    {
        public Rect AreaOf(Rect part)
        {
            var area = Mirror(part, IsMirrored);
            return Rect.FromCorners(Foot + area.Min * Scale, Foot + area.Max * Scale);
        }
    }

    /// <param name="touched">What the player has to touch, in the coordinates of a popup's page.</param>
    public static void Take(UICharacterPanel speaker, Rect? touched)
    {
        var place = new SpeakerPlacement(speaker, touched);
        var spot = place.FindAll().MinBy(place.Hidden);
        place._stage.LocalPosition = new Vector3(spot.Foot, 0);
        place._stage.LocalScale = new Vector3(spot.Scale);
        speaker.IsMirrored = spot.IsMirrored;
    }

    /// <summary>All places, the better ones first.</summary>
    private IEnumerable<Spot> FindAll()
    {
        foreach (var side in FindSides())
        {
            foreach (float edge in EdgesBelow(side, _ledges))
                yield return At(side, edge);
            yield return At(side, _window.Y);
        }
        foreach (var side in FindSides())
        foreach (float edge in EdgesBelow(side, _sights))
            yield return At(side, edge);
        if (_touched is { } touched)
            foreach (var side in FindSides())
            foreach (float edge in EdgesBelow(side, [touched]))
                yield return At(side, edge);
    }

    private static Spot At(Spot side, float edge) => side with { Foot = side.Foot with { Y = edge } };

    /// <summary>Upper edges that can hide where the stage cuts the speaker off.</summary>
    private IEnumerable<float> EdgesBelow(Spot side, List<Rect> things)
    {
        float person = side.AreaOf(_person).Centre.X;
        return things.Where(thing => thing.X <= person && thing.Max.X >= person).Select(static thing => thing.Max.Y).OrderDescending();
    }

    /// <summary>The middle of the page and both ends of the window.</summary>
    private IEnumerable<Spot> FindSides() =>
        from scale in _scales
        let half = _stage.Width * scale / 2
        from x in (float[])[0, _window.Max.X - half, _window.X + half]
        from isMirrored in _sides
        select new Spot(new Vector2(x, 0), scale, isMirrored);

    /// <summary>How much a speaker would hide at a place: the area, of which more important parts count several times.</summary>
    private float Hidden(Spot spot)
    {
        var (person, balloon) = (spot.AreaOf(_person), spot.AreaOf(_balloon));
        float hidden = Math.Max(0, Math.Max(person.Max.Y, balloon.Max.Y) - _window.Max.Y) * _window.Width * WeightOfWindow;
        if (_touched is { } touched)
            hidden += (Overlap(person, touched) + Overlap(balloon, touched)) * WeightOfTouched;
        foreach (var sight in _sights.Concat(_views))
            hidden += Overlap(person, sight) + Overlap(balloon, sight);
        return hidden;
    }

    private static float Overlap(Rect one, Rect other)
    {
        // Elements may touch without an overlap.
        var size = Vector2.Min(one.Max, other.Max) - Vector2.Max(one.Min, other.Min) - Vector2.One;
        return Math.Max(0, size.X) * Math.Max(0, size.Y);
    }

    /// <summary>Mirrors a part at the middle of the stage.</summary>
    private static Rect Mirror(Rect part, bool isMirrored) => isMirrored ? part with { X = -part.X - part.Width } : part;

    private static Rect WithoutAir(Rect person) => new(person.X + Air, person.Y, person.Width - 2 * Air, person.Height - Air);

    private static Rect AreaOnStage(InterfaceRect part)
    {
        var (area, place) = (part.Area, part.LocalPosition);
        return area with { X = area.X + place.X, Y = area.Y + place.Y };
    }
}
