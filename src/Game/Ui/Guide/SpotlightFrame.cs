using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>The frame around what is lit. Each side of it keeps its distance, unless the line would cross out words there.</summary>
public sealed class SpotlightFrame : Component
{
    public const float LineWidth = 5;

    /// <summary>The least room between the line and words, which have some room around them already.</summary>
    private const float Air = 1;

    /// <summary>With less room than this, the line leaves its usual distance.</summary>
    private const float UsualAir = 4;

    /// <summary>Lets words lie exactly as far away as they have to.</summary>
    private const float RoundingError = 0.01f;

    private const float Nearest = 2;
    private const float Farthest = 60;

    /// <summary>Words come and change, but not in each frame.</summary>
    private const float SecondsBetweenLooks = 0.25f;

    private readonly float[] _distances = new float[Enum.GetValues<Edge>().Length];
    private readonly List<Label> _labels = [];
    private readonly List<Rect> _words = [];
    private float _usualDistance;
    private float _secondsToNextLook;

    /// <summary>Begins to frame something else.</summary>
    internal void Begin(float distance)
    {
        _usualDistance = distance;
        Array.Fill(_distances, distance);
        _secondsToNextLook = 0;
    }

    /// <param name="target">What it frames, on the page of the spotlight.</param>
    internal void Surround(Rect target)
    {
        var window = this.Rect.ParentRect!.RoomForFrames();
        _secondsToNextLook -= Clock.UnscaledDelta;
        if (_secondsToNextLook <= 0)
        {
            _secondsToNextLook = SecondsBetweenLooks;
            ReadWords();
            foreach (var side in Enum.GetValues<Edge>())
                _distances[(int)side] = FindDistance(target, window, side);
        }
        var min = target.Min - new Vector2(DistanceAt(Edge.Left), DistanceAt(Edge.Bottom));
        var max = target.Max + new Vector2(DistanceAt(Edge.Right), DistanceAt(Edge.Top));
        this.Rect.Cover(Rect.FromCorners(min, max).CutTo(window));

        float DistanceAt(Edge side) => _distances[(int)side] + LineWidth;
    }

    /// <summary>Notes where there are words on the screens, but for those of a speaker, who stands before the frame.</summary>
    private void ReadWords()
    {
        var page = this.Rect.ParentRect!;
        _words.Clear();
        page.Parent!.Object.GetAllInChildren(_labels);
        foreach (var label in _labels)
            if (
                label.Text.Length > 0
                && !label.Transform.IsBelowOrSame(ScreenCharacterPopup.Instance!.Transform)
                && label.WordsOn(page) is { IsEmpty: false } area
            )
                _words.Add(area);
        _labels.Clear();
    }

    /// <summary>The present distance if the line is free there or nowhere, else the free one that is most like the usual one.</summary>
    private float FindDistance(Rect target, Rect window, Edge side)
    {
        var from = Turn(target, side);
        float farthest = MathF.Min(Farthest, Turn(window, side).Max.Y - from.Max.Y - LineWidth);
        float present = _distances[(int)side];
        if (IsFree(present, present == _usualDistance ? UsualAir : Air))
            return present;
        float best = float.PositiveInfinity;
        foreach (var word in _words)
        {
            var place = Turn(word, side);
            Consider((place.Y - from.Max.Y - LineWidth) / 2);
            Consider(place.Max.Y - from.Max.Y + Air);
        }
        return float.IsFinite(best) ? best : present;

        void Consider(float distance)
        {
            if (
                distance >= Nearest
                && distance <= farthest
                && MathF.Abs(distance - _usualDistance) < MathF.Abs(best - _usualDistance)
                && IsFree(distance, Air)
            )
                best = distance;
        }

        bool IsFree(float distance, float air)
        {
            float y = from.Max.Y + MathF.Min(distance, farthest);
            var line = new Rect(from.X - _usualDistance, y, from.Width + 2 * _usualDistance, LineWidth).GrownBy(air - RoundingError);
            foreach (var word in _words)
                if (Turn(word, side).Overlaps(line))
                    return false;
            return true;
        }
    }

    /// <summary>Turns an area so that this side of the frame is above it.</summary>
    private static Rect Turn(Rect area, Edge side) =>
        side switch
        {
            Edge.Top => area,
            Edge.Bottom => area with { Y = -area.Max.Y },
            Edge.Right => new(area.Y, area.X, area.Height, area.Width),
            Edge.Left => new(area.Y, -area.Max.X, area.Height, area.Width),
        };
}
