using System.Numerics;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Ui.Loading;

/// <summary>The golden ship while the game loads: it hovers in its own light, and streaks of light pass behind it.</summary>
internal sealed class FlyingShip : Component
{
    private const float SecondsOfASwing = 2.4f;
    private const float Height = 8;
    private const float Degrees = 2;

    private const int StreakCount = 3;
    private const float SecondsBetweenStreaks = 0.5f;
    private const float StreakWay = 1100;

    /// <summary>Direction that lies behind the ship in its picture.</summary>
    private static readonly Vector2 Astern = Vector2.Normalize(new Vector2(1, 0.86f));

    public InterfaceRect Ship = null!;
    public InterfaceRect[] Streaks = [];

    /// <summary>The ship rests until this shows; null for a ship that always flies.</summary>
    public SceneObject? Loading;

    private float _time;

    /// <summary>Adds the ship above the middle of the page.</summary>
    public static void AddTo(InterfaceRect page)
    {
        page.Light(Place.Centre(760, 520, 0, -170), Palette.Player.WithAlpha(0.35f), 260);
        var sky = page.Element("Flight", Place.Centre(620, 620, 0, -190));
        var flying = sky.Object.Add<FlyingShip>();
        flying.Streaks = [.. Enumerable.Range(0, StreakCount).Select(_ => AddStreak(sky))];
        flying.Ship = sky.Image("Ship", Place.Fill(), AssetLibrary.Find<Sprite>(ShipPictures.Golden + " LARGE")).Rect;
    }

    protected override void OnUpdate()
    {
        if (Loading.OrNone() is { IsActiveInHierarchy: false })
            return;
        _time += Clock.UnscaledDelta;
        float swing = MathF.Sin(_time / SecondsOfASwing * MathF.Tau);
        Ship.AnchoredPosition = new Vector2(0, swing * Height);
        Ship.LocalEuler = new Vector3(0, 0, swing * Degrees);
        for (int i = 0; i < Streaks.Length; i++)
            Pass(Streaks[i], i, (_time / SecondsBetweenStreaks + i) / StreakCount);
    }

    private static InterfaceRect AddStreak(InterfaceRect sky)
    {
        var streak = sky.Panel("Streak", Place.Centre(260, 5), ShapeStyle.Plain(Color.White.WithAlpha(0.5f), 2.5f));
        streak.LocalRotation = Rotations.Along(Astern);
        streak.Object.Add<FadeGroup>().Alpha = 0;
        return streak;
    }

    /// <summary>Lets a streak of light pass, each time on another line.</summary>
    private static void Pass(InterfaceRect streak, int number, float passes)
    {
        float progress = Maths.Wrap01(passes);
        float aside = (MathF.Floor(passes) * StreakCount + number) * 0.618f % 1 * 2 - 1;
        var place = Astern * ((progress - 0.5f) * StreakWay) + Vectors.Perpendicular(Astern) * (aside * 260);
        streak.AnchoredPosition = place;
        streak.Get<FadeGroup>()!.Alpha = MathF.Sin(progress * MathF.PI);
    }
}
