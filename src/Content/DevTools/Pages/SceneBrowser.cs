/*
 * Walks through the objects of the loaded scenes in one developer page that changes its content
 * instead of opening others. FindGroups lists the root objects while nothing is chosen, and
 * otherwise the parent, children, components and facts of the chosen object. A press on an
 * object's row stores it in _current, and ChangesPage marks that the page has to show something
 * else. Components are handed to a ValueBrowser. Objects can be destroyed while their rows are
 * still shown, so delegates and helpers test them again before use.
 */
using System.Globalization;
using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.DevTools.Drawing;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>All objects of the loaded scenes. The page stays at the object that was last looked at, until that is gone.</summary>
internal sealed class SceneBrowser
{
    private const string Name = "SCENE HIERARCHY";

    private readonly ValueBrowser _component = new();
    /// <summary>
    /// The reference is weak so that the browser alone doesn't keep an object in memory. Setting it
    /// to null leads back to the list of roots.
    /// </summary>
    private readonly WeakReference<SceneObject?> _current = new(null);

    /// <summary>Null while the page lists the objects that lie in no other one.</summary>
    private SceneObject? Current => _current.TryGetTarget(out var current) ? current : null;

    /// <summary>
    /// The title follows the chosen object, but the state counts the transforms of all loaded
    /// scenes, inactive ones included, whatever is chosen.
    /// </summary>
    public DeveloperPage Make() =>
        new("cube-outline", Name, FindGroups)
        {
            Title = () => Current.OrNone() is { } shown ? $"{Name}: /{shown.Path}" : Name,
            State = static () =>
                $"{Scenes.Loaded.SelectMany(static scene => scene.RootObjects).Sum(static root => root.Transform.GetChildComponentCount<Transform>(includeInactive: true, countMultiple: true)):N0}",
        };

    private IEnumerable<DeveloperGroup> FindGroups()
    {
        if (Current.OrNone() is not { } shown)
        {
            // Names are sorted without regard to case, so "apple" comes before "Banana", which a
            // plain ordinal order would reverse.
            var roots = Scenes
                .Loaded.SelectMany(static scene => scene.RootObjects)
                .OrderBy(static root => root.Name, StringComparer.OrdinalIgnoreCase);
            yield return new("", [.. roots.Select(root => RowOf(root.Name, root))]);
            yield break;
        }
        // A root has no parent, so its "^" row gets null as target, and pressing that shows the
        // list of roots again. Children and components keep the order in which the object gives
        // them.
        var transform = shown.Transform;
        yield return new(
            "",
            [
                new ActionRow(shown.IsActive ? "[ON]" : "[OFF]", () => shown.SetActive(!shown.IsActive)) { ChangesPage = true },
                RowOf("^", transform.Parent?.Object),
                .. transform.Children.Select(child => RowOf(child.Object.Name, child.Object)),
                .. shown.Components.Select(RowOf),
            ]
        );
        // The transform is taken once, but each delegate tests the object first and gives an empty
        // text when it is gone, as reading the transform would then make no sense.
        yield return new(
            "Object",
            new FactRow("Place", () => shown ? Write(transform.Position, decimalPlaces: 2) : ""),
            new FactRow("Turned", () => shown ? Write(Maths.WrapAngles(transform.Euler), decimalPlaces: 1) : ""),
            new FactRow("As one turn", () => shown ? WriteTurn(transform.Rotation) : ""),
            new FactRow(
                "Inside",
                () =>
                    shown
                        ? $"{transform.GetChildComponentCount<Transform>(includeInactive: false, countMultiple: false)} of {transform.ChildCount} are on"
                        : ""
            ),
            new FactRow("In the picture", () => FindAreaOf(shown)),
            new FactRow("Found by name", () => DescribeReference(shown)),
            new TextFieldRow("Tag, to find it and its parts again", () => shown ? shown.Tag : "", tag => Tag(shown, tag)),
            new FlagRow("Marked in 3D LINES", () => WorldLines.Marked == shown, isMarked => WorldLines.Marked = isMarked ? shown : null),
            new ActionRow("Paint its meshes in one colour", () => Paint(shown)) { LeavesMenu = true }
        );
        if (shown.TryGet(out Camera? camera))
            yield return new("Camera", new ActionRow("Show in the window what it sees", camera.ShowInGameWindow) { LeavesMenu = true });
        // Offered only where the scene has roads, and not for interface elements, whose transform
        // is an InterfaceRect.
        if (TrackRoads.Roads.Count > 0 && transform is not InterfaceRect)
            yield return new(
                "On the nearest road",
                new ActionRow("Put it there as it is turned", () => PutOnRoad(shown, isAligned: false)),
                new ActionRow("Put it in the middle, along the road", () => PutOnRoad(shown, isAligned: true))
            );
    }

    /// <param name="target">What the page shows after a press. Null: the objects that lie in no other one.</param>
    private ActionRow RowOf(string name, SceneObject? target) =>
        new(name, () => _current.SetTarget(target))
        {
            ChangesPage = true,
            State = () =>
                !target ? ""
                : target.IsActive ? target.Tag
                : "off",
        };

    /// <summary>
    /// The path is put together at the press, not when the row is made, so it fits an object that
    /// was renamed or moved in between.
    /// </summary>
    private ActionRow RowOf(Component component) =>
        new($"# {component.GetType().Name}", () => _component.View($"/{component.Object.Path}/{component.GetType().Name}", component))
        {
            State = () => component && InitialisationProxy.IsProxied(component) ? "start-up job" : "",
        };

    /// <summary>
    /// The invariant culture keeps the dot as decimal sign, so that commas only part the numbers:
    /// 1.234, 5 and -0.5 with two places become "1.23, 5, -0.5".
    /// </summary>
    private static string Write(Vector3 value, int decimalPlaces)
    {
        var rounded = Maths.RoundToPrecision(value, decimalPlaces);
        return string.Create(CultureInfo.InvariantCulture, $"{rounded.X}, {rounded.Y}, {rounded.Z}");
    }

    private static string WriteTurn(Quaternion rotation)
    {
        var (axis, degrees) = Rotations.ToAxisAndAngle(rotation);
        return $"{degrees:0.#} degrees around {Write(axis, decimalPlaces: 2)}";
    }

    /// <summary>The part of the picture that the object's meshes cover.</summary>
    private static string FindAreaOf(SceneObject shown)
    {
        if (!shown || RenderList.MainCamera is not { } camera)
            return "no";
        // The bounds are in the object's own space, and are turned into world space before the
        // camera projects them. A size of zero along all axes is taken to mean that there are no
        // meshes.
        var bounds = shown.FindMeshBounds();
        if (bounds.HalfSize == Vector3.Zero)
            return "no meshes";
        var place = shown.Transform.LocalToWorld.TransformBounds(bounds);
        var area = camera.WorldToScreenBounds(place);
        // Z is the depth before the camera. If even the farthest point has a depth of 0 or less,
        // the whole object lies behind it; otherwise it is only beside the picture.
        if (!camera.AreBoundsInView(place))
            return area.Max.Z <= 0 ? "no, behind the camera" : "no, outside of it";
        // An object that reaches behind the camera has no outline.
        if (area.Min.Z <= 0)
            return "around the camera";
        // Cuts the outline to the window, leaving the far depth as it is. On a screen 1000 wide,
        // an outline from -50 to 200 across and 100 to 300 upwards is written as "200 x 200 px at
        // 0, 100".
        var (from, to) = (Vector3.Max(area.Min, Vector3.Zero), Vector3.Min(area.Max, new(Screen.Width, Screen.Height, area.Max.Z)));
        return $"{to.X - from.X:0} x {to.Y - from.Y:0} px at {from.X:0}, {from.Y:0}";
    }

    /// <summary>The name by which code finds the object, and which of its components is meant.</summary>
    private static string DescribeReference(SceneObject shown) =>
        !shown || !shown.TryGet(out SceneObjectReference? reference) ? "no"
        : SceneObjectReference.DoesReferenceExactlyMatchType(reference, typeof(SceneObject)) ? reference.ReferenceName
        : $"{reference.ReferenceName}, as {reference.Component!.GetType().Name}";

    /// <summary>
    /// The tag is written to the object and all below it, replacing the tags that its parts had,
    /// though the row only shows the object's own.
    /// </summary>
    private static void Tag(SceneObject shown, string tag)
    {
        if (shown)
            shown.SetTagRecursively(tag);
    }

    private static void PutOnRoad(SceneObject shown, bool isAligned)
    {
        if (!shown)
            return;
        // The component stays on the object and is used again at the next press. One flag governs
        // both centring and turning, so the object either keeps its place across the road and its
        // rotation or loses both.
        var snapper = shown.GetOrAdd<SnapToTrackPath>();
        (snapper.SnapToCentre, snapper.SetRotation) = (isAligned, isAligned);
        // The nearest road is sought from where the object is now, so this has to come before Snap
        // moves it.
        snapper.TrackPathOverride = AuthoringPages.FindNearestRoad(shown.Transform.Position);
        snapper.Snap();
    }

    /// <summary>Paints an object in one colour, so that it is found in the world.</summary>
    private static void Paint(SceneObject shown)
    {
        if (!shown)
            return;
        // A tuple assigns from left to right, so the material is in place before Set becomes true.
        var paint = shown.GetOrAdd<MeshMaterialSetter>();
        (paint.MaterialToSet, paint.Set) = (new Material("found") { Tint = Palette.Hot }, true);
    }
}
