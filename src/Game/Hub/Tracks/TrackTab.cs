using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Tracks;

/// <summary>The mark of a track below the cards. It lights up while the track's card is in the middle.</summary>
public sealed class TrackTab : Component
{
    private const float AlphaBeside = Shares.Quarter;
    private const float FadeSeconds = 0.15f;

    public TrackSpot Card = null!;
    public Graphic Mark = null!;

    private float WantedAlpha => Card.IsCentred ? 1 : AlphaBeside;

    /// <summary>The same as a tap on the card.</summary>
    public void OnClicked() => Card.OnClicked();

    protected override void OnEnabled() => Mark.Alpha = WantedAlpha;

    protected override void OnUpdate() => Mark.Alpha = Scalars.MoveTowards(Mark.Alpha, WantedAlpha, Clock.Delta / FadeSeconds);
}
