/*
 * Walks the ids of both enums, tracks and ship classes, and gathers each gap in their content into
 * one failure message. Two iterators named FindMissing, one per enum, look through designs,
 * tables, texts, sprites and sounds and yield a line for each gap, with the place where it is
 * filled. They read shared instances such as GameData.Instance, so the host has to register the
 * game content before the test starts.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.Hub.Tracks;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Sound;

namespace Quennarvolt.Game.Tests.Tracks;

/// <summary>Tells developers who add a track what it still lacks, and where that belongs.</summary>
public sealed class NewTrackTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Every_track_is_complete()
    {
        // NUM_TRACKS and NUM_CLASSES are exclusive upper bounds, so ids are taken to run from 0
        // without holes. Filling the array also runs the lazy iterators to their end, so the
        // tables have been read before the errors are checked.
        string[] missing =
        [
            .. Enumerable
                .Range(0, (int)TrackId.NUM_TRACKS)
                .SelectMany(static id => FindMissing((TrackId)id).Select(part => $"{(TrackId)id} lacks {part}")),
            .. Enumerable
                .Range(0, (int)ShipClass.NUM_CLASSES)
                .SelectMany(static id => FindMissing((ShipClass)id).Select(part => $"Class {(ShipClass)id} lacks {part}")),
        ];

        // A table with a mistake stays empty, and everything would seem to lack its entry.
        _host.AssertNoErrors();
        // Joined by line breaks, so one run shows the whole list of work.
        if (missing.Length > 0)
            Assert.Fail(string.Join('\n', missing));
    }

    private static IEnumerable<string> FindMissing(TrackId id)
    {
        // The else branches wait for the step before: a track without a design gets no word about
        // its map spot or races. The separate ifs below report on their own, so one track can
        // yield several lines. IsOnMap compares X with that of each lower id, not just the
        // neighbour.
        if (TrackDesigns.All.FirstOrDefault(track => track.Id == id) is not { } design)
            yield return "its plan, air, land and buildings: a file in src/Content/Tracks/Places and an entry in TrackDesigns; its races come next";
        else if (!IsOnMap(design))
            yield return $"its spot on the world map: OnMap in its TrackDesign, within {WorldMap.Width} x {WorldMap.Height} and to the right of the track before it";
        else if (
            Enum.GetNames<Stretch>().Except(RaceRoute.AllOn(TrackPlotter.Plot(design)).Select(static race => race.Name)).ToArray() is
            { Length: > 0 } left
        )
            yield return $"races over {string.Join(", ", left)} in src/Content/Tables/routes.json. Begin with those of another track: RaceRouteTests tells which don't fit, "
                + $"`dotnet run -c Release --project tools/RaceBalance -- grid 500 {id}` finds each _leftPlaceAhead";
        if (LocalisedTexts.Instance.GetString($"TRACKS.{id}.NAME") is "")
            yield return $"NAME and DESC under TRACKS.{id} in src/Content/Texts/localisation.json";

        // The lists are indexed by track id, so track 3 needs a length of at least 4.
        if (GameData.Instance.AchievementData.AchievementsByTrack.Length <= (int)id)
            yield return "a list of achievements at the end of src/Content/Tables/achievements.json";
        // The class is compared with lower ids alone, so of two tracks that share one, the later
        // gets the message.
        if (GameData.Instance.TrackData.GetTrack(id) is not { } track)
            yield return "its line in src/Content/Tables/tracks.json, with a new ShipClass: no two tracks breed the same ships";
        else if (GameData.Instance.TrackData.Tracks.Any(other => other.Id < id && other.MergeModeShipClass == track.MergeModeShipClass))
            yield return "a ShipClass of its own in src/Content/Tables/tracks.json";
        else if (track.SoundGroupWelcomeVO != $"VO_TRACK_{id}")
            yield return $"_soundGroupWelcomeVO in its line of src/Content/Tables/tracks.json: VO_TRACK_{id}";
        else if (
            LocalisedTexts.Instance.GetString($"LOCATION_{track.Location}") is ""
            || AssetLibrary.TryFind<Sprite>($"LOCATION_{track.Location}") is null
        )
            yield return $"its country: LOCATION_{track.Location} in src/Content/Texts/localisation.json, and its flag in SignPictures";
        // Independent of the _soundGroupWelcomeVO check: the table may name the sound while the
        // bank has no such key.
        if (!Bank.Sounds.ContainsKey($"VO_TRACK_{id}"))
            yield return $"its name for the speaker: VO_TRACK_{id} in SpokenLines of tools/SoundStudio, then `dotnet run --project tools/SoundStudio -- voice`";
    }

    /// <summary>Keys lead over the map from one track to the next.</summary>
    private static bool IsOnMap(TrackDesign design) =>
        design.OnMap is { X: > 0 and < WorldMap.Width, Y: > 0 and < WorldMap.Height }
        && TrackDesigns.All.All(other => other.Id >= design.Id || other.OnMap.X < design.OnMap.X);

    private static IEnumerable<string> FindMissing(ShipClass shipClass)
    {
        // An empty array is a valid result and marks a class that has no ships yet.
        Ship[] ships = Array.FindAll(GameData.Instance.ShipData.Ships, ship => ship.Class == shipClass);
        if (ships.Length == 0)
            yield return "its ships: their shape in ShipDesign, their ids in ItemId, their names and colours in TeamShips, their prices in ShipTable of tools/EconomyBalance, "
                + "then `dotnet run --project tools/EconomyBalance -- tables`";
        // Any is false on an empty array, so the length is tested as well, and a class without
        // ships gets this line too.
        if (ships.Length == 0 || ships.Any(static ship => ship.DisplayName is "" || ship.Description is ""))
            yield return "Name and Description of each ship under Ships in src/Content/Texts/localisation.json";
        // Indexed by class: class 2 needs at least 3 entries.
        if (GameData.Instance.ShipLevelInfo.Length <= (int)shipClass)
            yield return "what its upgrades cost, the next line of _shipLevelInfo in src/Content/Tables/game_data.json";
        // Silent for a class without ships, as there are no ids to look up.
        if (ships.Any(static ship => BlueprintLibrary.GetBlueprint($"{ship.ItemId}") is null))
            yield return "how each ship flies, by its id in src/Content/Tables/actors.json";
    }
}
