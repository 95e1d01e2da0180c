using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>
/// Room for somebody who speaks: the usual place if it hides nothing that has to stay in sight, else the free one that is most
/// like it. Where all are taken, the one that hides least.
/// </summary>
internal sealed class SpeakersPlace
{
    /// <summary>Nobody fills all of their picture.</summary>
    private const float Air = 24;

    /// <summary>The speaker's name stands out over the edge of the balloon.</summary>
    private const float Tag = 16;

    /// <summary>The player has to touch what is in the spotlight.</summary>
    private const float WeightOfSpotlight = 10;

    private static readonly float[] _scales = [1, 0.8f];

    private readonly InterfaceRect _stage;
    private readonly Rect _person;
    private readonly Rect _balloon;
    private readonly Rect _window;
    private readonly Rect? _bright;
    private readonly List<Rect> _ledges = [];
    private readonly List<Rect> _sights = [];

    private SpeakersPlace(UICharacterPanel speaker)
    {
        _stage = (InterfaceRect)speaker.Transform;
        _person = WithoutAir(AreaOnStage(speaker.Person));
        _balloon = AreaOnStage(speaker.Balloon).GrownBy(Tag);
        var page = _stage.ParentRect!;
        _window = page.WindowArea();
        _bright = ScreenLayerSpotlight.BrightPlace;
        foreach (var (area, staysInSight) in Ledge.AreasOn(page))
            (staysInSight ? _sights : _ledges).Add(area);
    }

    public static void Take(UICharacterPanel speaker)
    {
        var place = new SpeakersPlace(speaker);
        var (foot, scale) = place.FindAll().MinBy(place.Hidden);
        place._stage.LocalPosition = new Vector3(foot, 0);
        place._stage.LocalScale = new Vector3(scale);
    }

    /// <summary>The better ones first. The lower edge of the stage cuts people off, so something should be there.</summary>
    private IEnumerable<(Vector2 Foot, float Scale)> FindAll()
    {
        foreach (float scale in _scales)
            foreach (float x in Sides(scale))
            {
                foreach (var ledge in _ledges.Where(ledge => IsBelow(ledge, x + _person.Centre.X * scale)).OrderByDescending(static ledge => ledge.Max.Y))
                    yield return (new Vector2(x, ledge.Max.Y), scale);
                yield return (new Vector2(x, _window.Y), scale);
            }
        foreach (float scale in _scales)
            foreach (float x in Sides(scale))
                foreach (var sight in _bright is { } bright ? _sights.Prepend(bright) : _sights)
                    yield return (new Vector2(x, sight.Max.Y), scale);
    }

    /// <summary>In the middle of the page, and at both ends of the window.</summary>
    private IEnumerable<float> Sides(float scale)
    {
        float half = _stage.Width * scale / 2;
        return [0, _window.Max.X - half, _window.X + half];
    }

    private static bool IsBelow(Rect ledge, float x) => ledge.X <= x && ledge.Max.X >= x;

    private float Hidden((Vector2 Foot, float Scale) place)
    {
        var (person, balloon) = (At(_person), At(_balloon));
        float hidden = Math.Max(0, person.Max.Y - _window.Max.Y) * _window.Width;
        if (_bright is { } bright)
            hidden += (Overlap(person, bright) + Overlap(balloon, bright)) * WeightOfSpotlight;
        foreach (var sight in _sights)
            hidden += Overlap(person, sight) + Overlap(balloon, sight);
        return hidden;

        Rect At(Rect part) => Rect.FromCorners(place.Foot + part.Min * place.Scale, place.Foot + part.Max * place.Scale);
    }

    private static float Overlap(Rect one, Rect other)
    {
        // Neighbours may touch.
        var size = Vector2.Min(one.Max, other.Max) - Vector2.Max(one.Min, other.Min) - Vector2.One;
        return Math.Max(0, size.X) * Math.Max(0, size.Y);
    }

    private static Rect WithoutAir(Rect person) => new(person.X + Air, person.Y, person.Width - 2 * Air, person.Height - Air);

    private static Rect AreaOnStage(InterfaceRect part)
    {
        var (area, place) = (part.Area, part.LocalPosition);
        return area with { X = area.X + place.X, Y = area.Y + place.Y };
    }
}
