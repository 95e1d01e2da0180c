using System.Numerics;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub.Flights;

/// <summary>The place that rewards of a kind fly to: the icon beside their number, or the button of what they are for.</summary>
public sealed class RewardCounter : InterfacePart
{
    private static readonly List<RewardCounter> Visible = [];

    public RewardKind Kind = null!;

    /// <summary>Plays when something lands. Null for a place that stays still.</summary>
    public ClipPlayer? Pulse;
    public string Sound = "";

    public Vector2 Point => Elements.MiddleOf(Rect);

    /// <summary>The counter that the player sees for that kind, or null.</summary>
    public static RewardCounter? Of(RewardKind kind) => Visible.FindLast(counter => counter.Kind == kind);

    /// <summary>Called for each icon that lands.</summary>
    /// <param name="isHeard">False for the later icons of a burst, whose sounds would rattle.</param>
    public void Count(bool isHeard)
    {
        Pulse.OrNone()?.RewindAndPlay();
        if (isHeard && Sound.Length > 0)
            Sounds.Play(Sound);
    }

    protected override void OnEnabled()
    {
        Visible.Add(this);
        Pulse.OrNone()?.SetToFirstFrameOfAnim();
    }

    protected override void OnDisabled() => Visible.Remove(this);
}
