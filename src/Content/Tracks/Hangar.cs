using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>Makes the ships that fly on a merge track on other threads while the track is built, so that the game doesn't stop when they start.</summary>
internal sealed class Hangar
{
    private readonly ItemId[] _ships;
    private readonly Task<ShipModel[]> _models;

    public Hangar(TrackId track)
    {
        var grid = MergeGrid.Of(track);
        var onGrid = Enumerable.Range(0, GlobalDefines.NumMergeSlots).Select(slot => grid[slot].Item);
        // A new player has none yet and soon gets the first.
        _ships = [.. onGrid.Append(ItemId.SHIP_01).Distinct().Where(ship => ship != ItemId.UNDEFINED)];
        ShipDesign[] designs = [.. _ships.Select(ShipModels.DesignOf), .. TeamShips.Freight, TeamShips.Golden];
        _models = Task.Run(() => designs.AsParallel().Select(ShipModels.Of).ToArray());
    }

    public bool IsReady => _models.Wait(TrackBuilding.MillisecondsOfStep);

    /// <summary>From now on the game finds them.</summary>
    public void Open()
    {
        foreach (var ship in _ships)
            AssetLibrary.Find<SceneObject>(ship.ToString());
        RenderList.ExpectedTextures.AddRange(_models.Result.Select(model => model.Material.Texture!));
    }
}
