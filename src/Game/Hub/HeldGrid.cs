using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>Dims the ships while the hub takes no touches, as before the first duel, and answers players who try all the same.</summary>
internal sealed class HeldGrid
{
    /// <summary>Nobody notices a shorter time.</summary>
    private const float SecondsToNotice = 0.3f;

    private const float SecondsToDim = 0.2f;
    private const float Dimmed = 0.35f;

    private float _seconds;
    private float _alpha = 1;

    public bool IsHeld => _seconds > SecondsToNotice;

    public void Update()
    {
        // A spotlight shows by itself what can be touched.
        bool isBlocked = UIInputBlocker.IsInputBlocked && ScreenStack.IsHubUncovered && !ScreenLayerSpotlight.IsOn;
        _seconds = isBlocked ? _seconds + Clock.UnscaledDelta : 0;
        float alpha = Scalars.MoveTowards(_alpha, IsHeld ? Dimmed : 1, Clock.UnscaledDelta / SecondsToDim);
        if (alpha != _alpha)
            MergeBoard.Instance?.SetAlpha(_alpha = alpha);
        if (IsHeld && LastInput.IsNew && Duel.Instance is { IsActive: true })
            ScreenLayerNavigationPanel.Instance?.AskForPatience();
    }
}
