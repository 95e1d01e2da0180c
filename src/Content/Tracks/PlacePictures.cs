using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>Views of the tracks, as sprites by the names of tracks, cups and races.</summary>
public static class PlacePictures
{
    private const int Size = 256;
    private const int LargeSize = 512;
    private const int RacesInCup = 5;

    /// <summary>Where tracks and cups are seen from: the stands at the first straight, and a bend.</summary>
    private const float Start = 0.045f;
    private const float Bend = 0.19f;

    /// <summary>A place is built on all cores. Several at once would be no quicker, and take much memory.</summary>
    private static readonly Lock Building = new();

    public static void Register()
    {
        for (var track = TrackId.VEXHOLT; track < TrackId.NUM_TRACKS; track++)
        {
            var place = track;
            Register($"{place}", () => place, Start, Size);
            Register($"{place} LARGE", () => place, Start, LargeSize, preview: $"{place}");
        }
        for (var id = CupId.VEXHOLT_1; id < CupId.NUM_CUPS; id++)
        {
            var cup = id;
            Register($"{cup}", TrackOfCup, Bend + (int)cup * 0.061f, LargeSize);
            for (int race = 1; race <= RacesInCup; race++)
                Register($"CUPS.{cup}.RACE{race}.NAME", TrackOfCup, (race * 0.17f + (int)cup * 0.073f) % 1, LargeSize);

            TrackId TrackOfCup() => RaceRoute.OfBoss(cup).TrackId;
        }
    }

    /// <summary>The same view as on the picture of the track.</summary>
    internal static ModelShot ShotOf(TrackId track) => ShotOf(track, Start);

    /// <summary>Registers a view from a share of the lap.</summary>
    /// <param name="findTrack">Called when the picture is first asked for.</param>
    /// <param name="preview">Name of a smaller picture from the same place, if there is one.</param>
    private static void Register(string name, Func<TrackId> findTrack, float share, int size, string? preview = null) =>
        AssetLibrary.Register(
            name,
            () =>
            {
                var track = findTrack();
                var picture = new ModelPicture(name, size, () => ShotOf(track, share))
                {
                    Preview = preview is null ? null : AssetLibrary.Find<Sprite>(preview),
                };
                return new Sprite(name, picture);
            }
        );

    private static ModelShot ShotOf(TrackId track, float share)
    {
        using var turn = Building.EnterScope();
        var place = PlaceModel.Of(track);
        return place.ShotAt(place.Line.Length * share);
    }
}
