using Quennarvolt.Content.Tracks;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Shooting;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.DevTools.Shooting;

/// <summary>Tries weapons on a track of its own; the flask in the settings leads there, too.</summary>
internal static class ShootingScene
{
    public static void Register() => Scenes.Register(ScreenSettings.WeaponsScene, Build);

    private static IEnumerable<float> Build()
    {
        var track = new TrackBuilding(TrackLayouts.Find($"{TrackId.VEXHOLT}"));
        foreach (float progress in track.Steps())
            yield return progress;
        if (!InitialisationFacade.Exists)
            new SceneObject("Start-up").Add<InitialisationFacade>();
        new SceneObject("Rules").Add<RaceRules>();
        var range = new SceneObject("Shooting range").Add<ShootingRange>();
        (range.Road, range.Start) = (track.Road, track.Line[Stretch.Straight].From);
        var camera = new SceneObject("Range camera").Add<Camera>().Object.Add<RangeCamera>();
        camera.Range = range;
        var controls = Building.NewCanvas("Controls");
        controls.FillsWideWindow = true;
        var besideShip = ((InterfaceRect)controls.Transform).Element("Column", Place.Left(Canvas.DesignSize.X));
        ShootingControls.Build(besideShip, range, camera);
    }
}
