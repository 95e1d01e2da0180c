using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Hud;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Players;

/// <summary>
/// A player who reads the introductions, launches in time, fires as soon as the weapon is ready and wants to see who won.
/// </summary>
public sealed class RacingPlayer(HeadlessHost host)
{
    private const double LongestRace = 600;

    /// <summary>The weapon's button is tapped, or held for so long.</summary>
    private const double HoldSeconds = 2;

    public int PerfectStarts { get; private set; }

    private static PerfectStartButton Start => World.FindFirst<PerfectStartButton>()!;

    /// <summary>Plays from the first loading screen to the results of the whole race. False if it doesn't end.</summary>
    public bool Race() => host.AdvanceUntil(Act, LongestRace);

    /// <summary>Does what is needed in this frame, if anything. True when the results are shown.</summary>
    public bool Act()
    {
        if (ScreenRaceResults.Instance is { IsShowing: true })
            return true;
        if (ScreenComicPopup.Instance is { IsShowing: true, IsTweening: false })
            host.Press(Key.Back);
        if (ScreenRace.Instance is not { IsShowing: true, IsLeaving: false } screen || RaceSession.Round is not { } round)
            return false;
        if (screen.RoundResultPanel is { Object.IsActiveInHierarchy: true, IsCounted: true })
            host.Tap("Round result/Continue");
        else if (round.SecondsToStart is > 0 and < 0.1f && Start.Current == PerfectStartButton.State.Perfect)
            Launch(round);
        else if (World.FindFirst<WeaponControl>() is { CanFire: true, Phase: WeaponPhase.Ready } control)
            Fire(control);
        return false;
    }

    private void Launch(Round round)
    {
        host.Press(Key.Confirm);
        if (round.PerfectPlayer)
            PerfectStarts++;
    }

    private void Fire(WeaponControl control)
    {
        if (control.IsHeldToFire)
            host.Press(Key.Space, HoldSeconds);
        else
            host.Tap("Weapon/Fire");
    }
}
