using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.Sound;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Tracks;

/// <summary>Whoever adds a track reads here what it still lacks, and where that belongs.</summary>
public sealed class NewTrackTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Every_track_is_complete()
    {
        var missing =
            from id in Enumerable.Range(0, (int)TrackId.NUM_TRACKS).Select(static id => (TrackId)id)
            from part in FindMissing(id)
            select $"{id} lacks {part}";

        if (string.Join('\n', missing) is { Length: > 0 } list)
            Assert.Fail(list);
    }

    private static IEnumerable<string> FindMissing(TrackId id)
    {
        var layout = TrackLayouts.All.FirstOrDefault(layout => layout.Id == $"{id}");
        if (layout is null)
            yield return "its plan, a file in src/Content/Tracks/Layouts and an entry in TrackLayouts";
        else
            foreach (var stretch in Enum.GetValues<Stretch>())
            {
                if (RaceRoute.AllOn(TrackPlotter.Plot(layout)).All(race => race.Name != $"{stretch}"))
                    yield return $"a race over its {stretch} in src/Content/Tables/routes.json; tools/RaceBalance finds a fair grid";
                if (LocalisationFacade.Instance.GetString($"SECTIONS.{id}.{stretch}") is "")
                    yield return $"a name for its {stretch} under SECTIONS.{id} in src/Content/Texts/localisation.json";
            }

        if (PlaceDesigns.All.FirstOrDefault(place => place.Id == $"{id}") is not { } design)
            yield return "its air, land and buildings, a file in src/Content/Tracks/Places and an entry in PlaceDesigns";
        else if (design.OnMap == Vector2.Zero)
            yield return "its spot on the world map, OnMap in its PlaceDesign";

        const string tables = "src/Content/Tables/tracks.json and achievements.json";
        if (GameData.Instance.TrackData.GetTrack(id) is not { } track || GameData.Instance.AchievementData.AchievementsByTrack.Length <= (int)id)
        {
            yield return $"its entries in {tables}";
            yield break;
        }
        if (track.Name is "")
            yield return $"its name under TRACKS.{id} in src/Content/Texts/localisation.json";
        if (GameData.Instance.TrackData.Tracks.Count(other => other.MergeModeShipClass == track.MergeModeShipClass) > 1)
            yield return $"a class of ships of its own in {tables}";
        if (!Bank.Sounds.ContainsKey(track.SoundGroupWelcomeVO))
            yield return $"its name for the speaker, {track.SoundGroupWelcomeVO}, in Lines of tools/SoundStudio";
    }
}
