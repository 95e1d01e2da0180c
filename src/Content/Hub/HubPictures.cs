using Quennarvolt.Content.Art.Props;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Hub;

/// <summary>The pictures of models that the hub shows as soon as the player is there.</summary>
internal static class HubPictures
{
    /// <summary>Has them drawn while the track loads, so that nobody waits for them.</summary>
    public static void MakeAhead(TrackId track)
    {
        var ships = Enumerable.Range(0, MergeGrid.NumSlots).Select(slot => MergeGrid.Of(track)[slot].Ship?.IconSprite);
        var data = GameData.Instance.TrackData.GetTrack(track);
        Sprite?[] others =
        [
            KnownShips.GetQuickBuyShip(data?.MergeModeShipClass ?? default).ShipRender,
            ProfileCustomisationData.GetAvatar(PlayersProfile.AvatarId, isSmall: true),
            PropPictures.Experience,
            PropPictures.Of(CurrencyUnit.CREDIT),
            PropPictures.Of(CurrencyUnit.GEM),
            data?.Icon,
        ];
        foreach (var picture in ships.Concat(others).Select(static sprite => sprite?.Texture).OfType<ModelPicture>().Distinct())
            picture.MakeAhead();
    }
}
