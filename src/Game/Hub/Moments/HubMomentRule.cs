namespace Quennarvolt.Game.Hub.Moments;

/// <summary>
/// When a moment may come. None comes while the player drags a ship or touches something; most wait until there is nothing else to do, and then
/// for a breath.
/// </summary>
internal sealed record HubMomentRule(HubMoment Moment)
{
    /// <summary>Seconds since the last moment, with nothing in front of the hub, before this one may come.</summary>
    public float Breath { get; init; } = 1;

    /// <summary>Seconds for which the player has to have touched nothing.</summary>
    public float Rest { get; init; } = 0.6f;

    /// <summary>Whether it may come now, between two touches, to somebody who never rests. Null: it waits for ever.</summary>
    public Func<bool>? IsGap { get; init; } = static () => true;

    /// <summary>Whether it takes the ships out of the player's reach.</summary>
    public bool IsPage { get; init; } = true;

    public Busy WaitsFor { get; init; } = Busy.Ad | Busy.Row | Busy.NewShip | Busy.ShipCamera | Busy.Warning | Busy.Shot | Busy.GoldenShip;

    /// <summary>The moments that come first if they are due, even if they have to wait themselves.</summary>
    public HubMoment[] After { get; init; } = [];

    /// <summary>Whether it comes after all that is more urgent and due.</summary>
    public bool KeepsOrder { get; init; }

    /// <summary>Whether it also comes while somebody has asked for calm.</summary>
    public bool ComesInCalm { get; init; }
}
