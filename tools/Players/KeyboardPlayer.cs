using System.Numerics;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Players;

/// <summary>A player without a mouse, who merges and buys on the track, and otherwise presses what the ring is around.</summary>
public sealed class KeyboardPlayer(HeadlessHost host)
{
    private const int MostSteps = 12;
    private const double SecondsBetweenKeys = 0.7;
    private const double SecondsToSettle = 1.5;

    /// <summary>What the player couldn't reach with arrows.</summary>
    public List<string> OutOfReach { get; } = [];

    public void Act()
    {
        // Who sees that it gets dark waits for what comes.
        if (!InterfaceEvents.IsEnabled || ScreenLayerDusk.IsSignGiven)
            host.Advance(SecondsBetweenKeys);
        else if (World.FindAll<ThumbButton>().Any(static button => button.Claims(Key.Space)))
            Press(Key.Space);
        else if (Focus.IsCarrying)
            // What was dropped takes its place, and the ring goes on from there.
            Press(Key.Confirm, SecondsToSettle);
        else if (IsOnTrack)
            Play();
        else if (Lessons.Current is null && (Focus.Current.OrNone() is { Role: FocusRole.Way } || IsOnPageWithoutRaces))
            Press(Key.Back);
        else
            Press(Key.Confirm);
    }

    private static bool IsOnPageWithoutRaces =>
        ScreenAchievements.Instance is { IsShowing: true }
        || ScreenLayerNavigationPanel.Instance.OrNone() is { ActiveTab: Feature.GARAGE or Feature.PROFILE or Feature.PREMIUM_STORE };

    private static bool IsOnTrack =>
        ScreenCharacterPopup.Instance is not { GoesWithTap: true }
        && MergeBoard.Instance.OrNone() is { IsAGridLoaded: true } board
        && Elements.CanReach(board.MergeSlots[0].Rect);

    private void Play()
    {
        if (MergeBoard.Instance!.FindDuplicates(notMax: true) is [var one, var other])
        {
            if (!GoTo(one))
                return;
            Press(Key.Confirm);
            if (GoTo(other))
                Press(Key.Confirm);
        }
        else if (ScreenLayerSpotlight.IsOn)
            Press(Key.Confirm);
        else if (ScreenLayerNavigationPanel.Instance!.BuyShipButton.CanBeUsed)
            Press(GameKeys.Buy);
        else if (Lessons.HasCompleted(LessonId.RaceMenu) && GoTo(ScreenLayerNavigationPanel.Instance.FindTab(Feature.RACE_AREA)!))
            Press(Key.Confirm);
        else
            host.Advance(SecondsBetweenKeys);
    }

    private bool GoTo(Component target)
    {
        for (int step = 0; step < MostSteps; step++)
        {
            if (Focus.IsShown && Focus.Current.OrNone()?.Object == target.Object)
                return true;
            var way = Focus.Current.OrNone() is { } from ? Elements.MiddleOf(target.Rect) - Elements.MiddleOf(from.Rect) : Vector2.Zero;
            // There may be nothing below a thing, but below its neighbour.
            bool isAside = MathF.Abs(way.X) > 40 && (MathF.Abs(way.Y) < 60 || step % 2 == 1);
            Press(isAside ? (way.X > 0 ? Key.Right : Key.Left) : (way.Y > 0 ? Key.Up : Key.Down), seconds: 0.1);
        }
        // A lesson or a popup may have come over the track meanwhile.
        if (IsOnTrack && InterfaceEvents.IsEnabled)
            OutOfReach.Add($"{target.Name} from {Focus.Current.OrNone()?.Name}");
        return false;
    }

    /// <summary>Where the player is, for whoever reads why it came to nothing.</summary>
    public static string Whereabouts =>
        $"{Lessons.Current} on {ScreenStack.Instance.CurrentScreen.OrNone()?.Name}, with the ring around {Focus.Current.OrNone()?.Object.Path}";

    private void Press(Key key, double seconds = SecondsBetweenKeys)
    {
        host.Press(key);
        host.Advance(seconds);
    }
}
