using System.Collections;
using System.Numerics;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>Tells what to choose next. It sweeps over the page and away, and is gone at once if the player touches anything.</summary>
public sealed class PhaseBanner : Component, IKeyOwner
{
    private const float SweepSeconds = 0.22f;
    private const float StaySeconds = 0.8f;

    /// <summary>A place beyond the side of the widest window.</summary>
    private const float Away = 3000;

    public Label Text = null!;

    /// <summary>A press only makes the banner go, and the focus is marked again when it is gone.</summary>
    public bool Claims(Key key) => key is Key.Confirm or Key.Space;

    /// <summary>Shows the text. The routine ends when the banner is gone.</summary>
    public Routine Sweep(string text)
    {
        Text.Text = text;
        Object.SetActive(true);
        Sounds.Play(SoundGroups.GuiRewardCardSelect);
        return StartRoutine(ComeAndGo());
    }

    protected override void OnEnabled() => Focus.Add(this);

    protected override void OnDisabled() => Focus.Remove(this);

    private IEnumerator ComeAndGo()
    {
        var pass = StartRoutine(Pass());
        yield return Wait.For(() => pass.IsOver || LastInput.IsNew);
        Object.SetActive(false);
    }

    private IEnumerator Pass()
    {
        yield return Move(-Away, 0, Easing.EaseType.EaseOut);
        yield return Wait.UnscaledSeconds(StaySeconds);
        yield return Move(0, Away, Easing.EaseType.EaseIn);
    }

    private Routine Move(float from, float to, Easing.EaseType ease)
    {
        float height = Transform.LocalPosition.Y;
        return Tweening.TweenLocalPosition(
            this,
            new Vector3(to, height, 0),
            SweepSeconds,
            new Vector3(from, height, 0),
            new() { Ease = ease }
        );
    }
}
