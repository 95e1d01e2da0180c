using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Encounters;

/// <summary>When golden ships come to the player's track.</summary>
internal sealed class GoldenShipVisits
{
    private const float SecondsUntilOwed = 8;

    /// <summary>
    /// A visit that ended because the player left the track or closed the game isn't lost: the ship comes again soon. The very
    /// first one doesn't keep the player waiting either.
    /// </summary>
    private static readonly Saved<bool> _isOwed = Saved.Bool("GOLDEN_SHIP_OWED", initially: true);

    private float _untilNext = _isOwed.Value ? SecondsUntilOwed : GameData.Instance.GoldenShipSpawnTime;

    public GoldenShipVisits()
    {
        ControllerGoldenShip.Escaped += End;
        ControllerGoldenShip.Destroyed += () =>
        {
            GoldenShipPrize.Choose(MergeManager.Instance!.CurrentlyLoadedGrid).Drop();
            End();
        };
    }

    public bool IsDue => _untilNext <= 0 && MayCome;

    private static bool MayCome =>
        ControllerGoldenShip.Instance is { IsInPlay: false }
        && GoldenShipPrize.Waiting is null
        && ControllerProgression.IsFeatureUnlocked(Feature.SPY_SHIP);

    public void Begin()
    {
        _isOwed.Value = true;
        _untilNext = SecondsUntilOwed;
        ControllerGoldenShip.Instance!.Send(GameData.Instance.GoldenShipWarningTime);
    }

    public void Update()
    {
        if (ScreenHelper.HudOnTop && MayCome)
            _untilNext -= Clock.Delta;
    }

    private void End()
    {
        _isOwed.Value = false;
        _untilNext = GameData.Instance.GoldenShipSpawnTime;
    }
}
