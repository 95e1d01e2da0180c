/*
 * Paints the background of both sides. AddTo fills the window with the opponent's ground, lays the
 * player's larger, tilted ground over its lower half, and adds stripes and moving streaks. The
 * grounds are drawn in white and grey, and a component on each sets its side's colour.
 */
using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Races.Versus;

/// <summary>The ground of both sides with the leaning cut between them, and light that passes.</summary>
internal static class VersusGround
{
    /// <summary>How far the cut leans, in degrees.</summary>
    public const float Turn = 7;

    /// <summary>Width of the ground: two screens side by side, and what its leaning leaves open at the sides.</summary>
    private const float WidestWindow = 6000;

    public static void AddTo(InterfaceRect page)
    {
        page.Panel("Opponent ground", Place.Fill().AcrossWindow(), ShapeStyle.Gradient(Color.White, Color.White.Darker(0.72f), 0))
            .Object.Add<SetColorBasedOnPlayerOrOpponent>();
        Stripes(page, "Opponent stripes");
        var lower = page.Panel(
            "Player ground",
            Place.Centre(WidestWindow, 1500, 0, 750),
            ShapeStyle.Gradient(Color.White.Darker(0.62f), Color.White, 0).WithShadow(26, 0.6f, 0)
        );
        lower.Object.Add<SetColorBasedOnPlayerOrOpponent>().IsPlayer = true;
        lower.Decoration("Edge", Place.Top(9), ShapeStyle.Plain(Color.White));
        // Moves the pivot to the middle of the upper edge, which then sits on the centre of the
        // page. The tilt turns about that point, so the cut still passes through the centre.
        lower.Pivot = new(0.5f, 1);
        lower.AnchoredPosition = new(0, 0);
        lower.LocalRotation = Rotations.Euler(0, 0, Turn);
        // The player's ground covers the first stripes on its half, so they are added once more on
        // top.
        Stripes(page, "Player stripes");
        for (int i = 0; i < 4; i++)
        {
            // The lanes lie 190, 310, 430 and 550 units from the centre, mirrored for the two
            // sides.
            Streak(page, -190 - i * 120, i, isPlayer: false);
            Streak(page, 190 + i * 120, i, isPlayer: true);
        }
    }

    /// <summary>Adds light that passes behind the ships, against their way.</summary>
    private static void Streak(InterfaceRect page, float y, int order, bool isPlayer)
    {
        // The lanes take 1.3, 1.7, 2.1 and 2.5 seconds, so their lights don't run in step.
        float seconds = 1.3f + order * 0.4f;
        float from = isPlayer ? VersusMotion.Beyond : -VersusMotion.Beyond;
        var fly = new ComicElementMotion(ComicMotionType.Translate, Curve.Linear(0, from, 1, -from))
        {
            Vector = Vector3.UnitX,
            Period = seconds,
        };
        var lane = page.Element($"{(isPlayer ? "Player" : "Opponent")} streak {order}", Place.Centre(420, 5, 0, y));
        // The lane is tilted and the light moves inside it, so it travels along the cut and not
        // level.
        lane.LocalRotation = Rotations.Euler(0, 0, Turn);
        lane.KeepsMoving(fly)
            .Decoration(
                "Light",
                Place.Fill(),
                ShapeStyle.Plain(KitRaces.LightOf(isPlayer).WithAlpha(0.35f), 2.5f).WithGlow(Color.White.WithAlpha(0.25f), 8)
            );
    }

    private static void Stripes(InterfaceRect page, string name)
    {
        // The remainder varies the widths without chance: 60, 73, 86, 99 and 72.
        for (int i = 0; i < 5; i++)
            page.Decoration(
                $"{name} {i}",
                Place.Left(60 + i * 13 % 40, -160 + i * 210, -40, -40),
                ShapeStyle.Plain(Color.White.WithAlpha(0.035f)).Leaning(0.4f)
            );
    }
}
