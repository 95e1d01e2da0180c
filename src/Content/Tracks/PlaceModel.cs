using GameDefines;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>A track with its road, land and scenery. Made on all cores in about half a second, from any thread.</summary>
public sealed class PlaceModel
{
    private readonly ModelPart[] _parts;

    public PlaceModel(PlaceDesign design, TrackLine line)
    {
        Design = design;
        Line = line;
        var land = new Land(design, line);
        var frame = new RoadFrame(line);
        IEnumerable<Func<IEnumerable<ModelPart>>> jobs =
        [
            .. new RoadBuilder(frame, design, new RoadTextures(design), land).Jobs(),
            .. land.Jobs(),
            .. new StartStraight(design, line, land).Jobs(),
            .. new Surroundings(design, frame, land).Jobs(),
        ];
        _parts = [.. jobs.AsParallel().SelectMany(job => job())];
    }

    public PlaceDesign Design { get; }

    public TrackLine Line { get; }

    public static PlaceModel Of(eTrackID track) =>
        new(PlaceDesigns.Find(track.ToString()), TrackPlotter.Plot(TrackLayouts.Find(track.ToString())));

    /// <summary>Puts the place into the scene that is being built, with its light.</summary>
    public SceneObject AddToScene()
    {
        Atmosphere.Current = Design.Air;
        var place = new SceneObject(Design.Id);
        foreach (var part in _parts)
            part.AddTo(place);
        Airships.AddTo(place, Line);
        if (Design.Air.Storm > 0)
            new SceneObject("Lightning", place.Transform).Add<Lightning>();
        return place;
    }
}
