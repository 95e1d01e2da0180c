using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tables.Championship;

/// <summary>A track for races, and the class of ships that is built on its merge grid.</summary>
public sealed class Track
{
    public TrackId Id { get; init; }

    public string NameNode => field ??= $"TRACKS.{Id}.NAME";

    public string Name => LocalisedTexts.Instance.GetString(NameNode);

    public string SceneName => field ??= SceneOf($"{Id}");

    public Location Location { get; init; }

    /// <summary>The speaker's welcome.</summary>
    public string SoundGroupWelcomeVO { get; init; } = "";

    public ShipClass MergeModeShipClass { get; init; }

    public Sprite? MergeTrackSelectSprite => AssetLibrary.Find<Sprite>($"{Id} LARGE");

    public Sprite? Icon => AssetLibrary.Find<Sprite>(Id.ToString());

    /// <summary>Null for the first track.</summary>
    public Track? PrevTrack => GameData.Instance.TrackData.GetTrack(Id - 1);

    /// <summary>The best ship that is built on its merge grid.</summary>
    public Ship LastShip => GameData.Instance.ShipData.GetLastShipInClass(MergeModeShipClass)!;

    public static string SceneOf(string track) => $"Track{track[0]}{track[1..].ToLowerInvariant()}";

    public static Track? GetTrackFromCurrentlyLoadedScene() =>
        Array.Find(GameData.Instance.TrackData.Tracks, track => track.SceneName == Scenes.Active?.Name);
}
