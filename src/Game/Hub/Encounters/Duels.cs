using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Encounters;

/// <summary>When ships duel on the player's track. They find each other unnoticed; the player hears of it when they are ready.</summary>
internal sealed class Duels
{
    private const float SecondsUntilFirst = 30;

    private float _untilNext = SecondsUntilFirst;
    private float _untilFire;
    private bool _wasStaged;

    /// <summary>From the warning until the dust has settled.</summary>
    public bool IsOn { get; private set; }

    public bool IsDue => !IsOn && ControllerQte.Instance is { IsInPosition: true };

    /// <summary>The player was told of a duel, but its ships were merged away. Another one follows without a word.</summary>
    public bool IsOwed { get; private set; }

    /// <summary>The hand may point at it.</summary>
    private static bool IsWatched => Facades<ScreenFacade>.Instance.CurrentScreen is ScreenMainUI { IsTweening: false };

    public void Begin()
    {
        IsOn = true;
        ControllerQte.Instance!.Present();
        _untilFire = IsOwed ? 0 : GameData.Instance.QteWarningTime;
        IsOwed = _wasStaged = false;
    }

    public void Update()
    {
        _wasStaged |= ControllerQte.Instance is { IsStaged: true };
        if (ControllerQte.Instance is not { IsActive: true } duel)
            WaitForNext();
        else if (ControllerGoldenShip.Instance is { IsInPlay: true } || (duel is { IsReadyForInput: true, IsHeld: false } && !IsWatched))
            duel.Cancel();
        else if (IsOn && !duel.IsStaged && ScreenHelper.HudOnTop)
            WaitForFire(duel);
    }

    /// <summary>The player has left the hub.</summary>
    public void Cancel()
    {
        ControllerQte.Instance.OrNone()?.Cancel();
        IsOn = IsOwed = false;
    }

    private void WaitForNext()
    {
        if (IsOn)
        {
            IsOwed = !_wasStaged && ControllerGoldenShip.Instance is { IsInPlay: false };
            _untilNext = IsOwed ? 0 : GameData.Instance.QteStartTime;
        }
        IsOn = false;
        if (
            !ScreenHelper.HudOnTop
            || ControllerGoldenShip.Instance is not { IsInPlay: false }
            || !ControllerProgression.IsFeatureUnlocked(Feature.QTE)
        )
            return;
        _untilNext -= Clock.Delta;
        if (_untilNext <= 0 && DuelPair.Find() is { } pair)
            ControllerQte.Instance.OrNone()?.Begin(pair, GlobalDefines.QteWeapons.GetRandom());
    }

    /// <summary>Somebody who merges or buys quickly would miss it, and a ship under the player's finger comes first.</summary>
    private void WaitForFire(ControllerQte duel)
    {
        _untilFire -= Clock.Delta;
        if (_untilFire <= 0 && !HubMoments.AreHandsFull && !HubMoments.IsInFullSwing)
            duel.LetFire();
    }
}
