/*
 * Gives derived tests a host on the hub with one ship in play; the constructor puts the ship into
 * the first slot before it calls Start, so that the hub finds it there.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Hub;

/// <summary>A player on the hub, with one ship that flies.</summary>
public abstract class OneShipOnHub : IDisposable
{
    protected OneShipOnHub()
    {
        MergeGrid.Of(TrackId.VEXHOLT)[0] = new(ItemId.SHIP_03, MergeSlotState.InPlay);
        Start();
    }

    protected HeadlessHost Host { get; } = new(GameContent.Register);

    public void Dispose()
    {
        Host.AssertNoErrors();
        Host.Dispose();
    }

    protected void Start()
    {
        Host.StartOnHub();
        Host.Advance(0.5);
    }
}
