namespace Quennarvolt.Game.Hub;

/// <summary>
/// When a moment may come. None comes while the player drags a ship or touches something, nor right after that; most wait until there is nothing
/// else to do, and then for a breath.
/// </summary>
internal sealed record HubMomentRule(HubMoment Moment)
{
    /// <summary>Seconds since the last moment, with nothing in front of the hub, before this one may come.</summary>
    public float Breath { get; init; } = 1;

    /// <summary>Seconds for which the player has to have touched nothing.</summary>
    public float Rest { get; init; } = 0.6f;

    /// <summary>
    /// Whether now is a gap in which it may come to somebody who never rests. By default that is between two merges: who presses again and again
    /// goes on with that. Null: it waits for ever.
    /// </summary>
    public Func<bool>? IsGap { get; init; } = static () => PlayerOnHub.HasPutShipDown;

    /// <summary>
    /// How long it gets dark before it takes the ships out of the player's reach. A hand that is on its way to one gets there in time, and then all
    /// else waits. 0 for what leaves the ships in reach.
    /// </summary>
    public float SecondsOfSign { get; init; } = PageSign.Length;

    public Busy WaitsFor { get; init; } = Busy.Ad | Busy.Row | Busy.NewShip | Busy.ShipCamera | Busy.Warning | Busy.Shot | Busy.GoldenShip;

    /// <summary>The moments that come first if they are due, even if they have to wait themselves.</summary>
    public HubMoment[] After { get; init; } = [];

    /// <summary>Whether it comes after all that is more urgent and due.</summary>
    public bool KeepsOrder { get; init; }

    /// <summary>Whether it also comes while somebody has asked for calm.</summary>
    public bool ComesInCalm { get; init; }
}
