using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races.Hud;

/// <summary>Shows how far both ships have come. The flag at the end has the leader's colour until both are there.</summary>
public sealed class RaceProgressBar : Component
{
    private const float BarWidthMin = 5;
    private const float ShipBeyondBar = 3;
    private const float LeaderPulse = 1.25f;

    // Distances on the bar to the finish marker between which a ship fades away.
    private const float FadeBegins = 85;
    private const float FadeEnds = 60;

    public Graphic PlayerBar = null!;
    public Graphic OpponentBar = null!;

    /// <summary>Pictures of the ships, at the ends of their bars.</summary>
    public Graphic PlayerShip = null!;
    public Graphic OpponentShip = null!;
    public Graphic FinishMarker = null!;

    /// <summary>Width of a bar that has reached the finish.</summary>
    public float FullWidth;

    private int _leader;

    protected override void OnEnabled() => Show(0, 0);

    protected override void OnUpdate()
    {
        if (RaceSession.Round is { PlayerShip.Fight: { } ours, OpponentShip.Fight: { } theirs })
            Show(ours.Progress, theirs.Progress);
    }

    private void Show(float player, float opponent)
    {
        // Above 0 the player leads, below 0 the opponent.
        int leader = player.CompareTo(opponent);
        Move(PlayerBar, PlayerShip, player);
        Move(OpponentBar, OpponentShip, opponent);
        FinishMarker.Color = leader == 0 ? Color.White : GameColors.OfSide(leader > 0);
        if (Maths.OppositeSidesOfZero(_leader, leader))
        {
            Tweening.PingScale(leader > 0 ? PlayerShip : OpponentShip, LeaderPulse, 0.3f);
            Sounds.Play(SoundGroups.GuiShipSelectTokenPlace);
        }
        _leader = leader;
    }

    private void Move(Graphic bar, Graphic ship, float share)
    {
        float width = Scalars.Lerp(BarWidthMin, FullWidth, share);
        bar.Rect.Size = bar.Rect.Size with { X = width };
        ship.Rect.AnchoredPosition = ship.Rect.AnchoredPosition with { X = bar.Rect.AnchoredPosition.X + width + ShipBeyondBar };
        ship.SetAlpha(Scalars.InverseLerp(FadeEnds, FadeBegins, FullWidth - width));
    }
}
