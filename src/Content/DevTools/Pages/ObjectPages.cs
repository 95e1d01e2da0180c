/*
 * Lets developers walk through the loaded scenes, from root objects to children, components,
 * fields and the elements of collections. Every page gets a function that finds its rows when
 * needed, which is what makes links back to a parent and objects that refer to each other possible
 * without endless recursion. The RowOf for values picks the kind of row by the value's type; its
 * order matters, because a string is also enumerable and has to be caught as a plain value first.
 * Objects can be destroyed while their page is open, so the closures test them again before use.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.DevTools.Drawing;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>All objects of the loaded scenes, with their components and what these hold, as deep as it goes.</summary>
internal static class ObjectPages
{
    /// <summary>
    /// Limit for the text of a plain value in its row, handed to Shorten.
    /// </summary>
    private const int LongestValue = 24;
    /// <summary>
    /// Limit for the rows of one collection. It also ends the walk through a sequence that would go
    /// on without end.
    /// </summary>
    private const int MostElements = 100;

    /// <summary>
    /// One group for each loaded scene, with its root objects sorted by name regardless of case.
    /// Only the roots get rows here; what is inside them appears on their own pages.
    /// </summary>
    public static DeveloperPage Make() =>
        new("cube-outline", "SCENE HIERARCHY", static () => Scenes.Loaded.Select(static scene => new DeveloperGroup(scene.Name, [.. scene.RootObjects.OrderBy(static root => root.Name, StringComparer.OrdinalIgnoreCase).Select(static root => RowOf(root.Transform))])))
        {
            // Adds up the transforms counted from each root of all loaded scenes, inactive ones
            // included, and writes the sum with group separators.
            State = static () => $"{Scenes.Loaded.SelectMany(static scene => scene.RootObjects).Sum(static root => root.Transform.GetChildComponentCount<Transform>(includeInactive: true, countMultiple: true)):N0}",
        };

    /// <summary>
    /// FindGroups is passed on without being called. That is essential: an object's page has rows
    /// for its parent and its children, whose pages have rows for this object again, so finding
    /// them all here would never end.
    /// </summary>
    private static PageRow RowOf(Transform transform)
    {
        // Kept for the closures below, which test it as a bool before reading from it. The title
        // and the name of the row are fixed now, while the state is asked anew and reads "off" for
        // an object that is inactive or gone.
        var shown = transform.Object;
        return new(new DeveloperPage("cube-outline", $"SCENE HIERARCHY: {PathOf(transform)}", FindGroups) { State = () => shown && shown.IsActive ? shown.Tag : "off" }) { Name = shown.Name };

        IEnumerable<DeveloperGroup> FindGroups()
        {
            // The object's scene may be gone since the page was opened.
            if (!shown)
                yield break;
            // Switching the object changes the label of its own row, hence ChangesPage. The facts
            // below are closures that give an empty text or "no" once the object is gone.
            yield return new(
                "Object",
                new ActionRow(shown.IsActive ? "[ON]" : "[OFF]", () => shown.SetActive(!shown.IsActive)) { ChangesPage = true },
                new FactRow("Place", () => shown ? Write(transform.Position, decimalPlaces: 2) : ""),
                new FactRow("Turned", () => shown ? Write(MathHelper.WrapAngles(transform.Euler), decimalPlaces: 1) : ""),
                new FactRow("In the picture", () => FindAreaOf(shown)),
                new FactRow("Found by name", () => DescribeReference(shown)),
                new TextFieldRow("Tag, to find it and its parts again", () => shown ? shown.Tag : "", tag => Tag(shown, tag)),
                new FlagRow("Marked in 3D LINES", () => WorldLines.Marked == shown, isMarked => WorldLines.Marked = isMarked ? shown : null),
                new ActionRow("Paint its meshes in one colour", () => Paint(shown)) { LeavesMenu = true }
            );
            // Only objects with a Camera component get this group.
            if (shown.TryGet(out Camera? camera))
                yield return new("Camera", new ActionRow("Show in the window what it sees", camera.ShowInGameWindow) { LeavesMenu = true });
            // Needs a road to snap to, and leaves out the rectangles of the interface, which don't
            // lie in the world.
            if (TrackManager.Roads.Count > 0 && transform is not InterfaceRect)
                yield return new(
                    "On the nearest road",
                    new ActionRow("Put it there as it is turned", () => PutOnRoad(shown, isAligned: false)),
                    new ActionRow("Put it in the middle, along the road", () => PutOnRoad(shown, isAligned: true))
                );
            // The parent's ordinary row under a shorter name. Root objects have no parent and so
            // no such group.
            if (transform.Parent.OrNone() is { } parent)
                yield return new("Around it", RowOf(parent) with { Name = "^" });
            // The title compares the transforms counted without the inactive ones with ChildCount,
            // but the rows list all direct children, so that one that is off can be found and
            // switched on.
            if (transform.ChildCount > 0)
                yield return new($"Inside: {transform.GetChildComponentCount<Transform>(includeInactive: false, countMultiple: false)} of {transform.ChildCount} are on", [.. transform.Children.Select(RowOf)]);
            // Each component leads to a page of its fields through FieldsRow.
            yield return new("Components", [.. shown.Components.Select(RowOf)]);
        }
    }

    /// <summary>Such as "/Ship/Engine".</summary>
    private static string PathOf(Transform transform) => $"{(transform.Parent.OrNone() is { } parent ? PathOf(parent) : "")}/{transform.Object.Name}";

    /// <summary>
    /// The invariant culture keeps the decimal sign a point, so that commas only part the three
    /// numbers: at two places, 1.234, 5 and -0.5 are written as "1.23, 5, -0.5".
    /// </summary>
    private static string Write(Vector3 value, int decimalPlaces)
    {
        var rounded = MathHelper.RoundToPrecision(value, decimalPlaces);
        return string.Create(CultureInfo.InvariantCulture, $"{rounded.X}, {rounded.Y}, {rounded.Z}");
    }

    /// <summary>The part of the picture that the object's meshes cover.</summary>
    private static string FindAreaOf(SceneObject shown)
    {
        // Without a main camera there is no picture to measure against.
        if (!shown || RenderList.MainCamera is not { } camera)
            return "no";
        var bounds = shown.FindMeshBounds();
        // A size of zero is taken to mean that no mesh was found, and it is tested before the
        // transform, which could move the box but not give it an extent.
        if (bounds.HalfSize == Vector3.Zero)
            return "no meshes";
        // The mesh bounds are in the object's own space, while the camera works on places in the
        // world.
        var place = shown.Transform.LocalToWorld.TransformBounds(bounds);
        // X and Y of this area are pixels, and Z tells how far the box lies in front of the
        // camera, with zero or less meaning behind it.
        var area = camera.WorldToScreenBounds(place);
        // If even the farthest point has no positive depth, the whole box is behind the camera.
        // Otherwise it is merely beside the picture.
        if (!camera.AreBoundsInView(place))
            return area.Max.Z <= 0 ? "no, behind the camera" : "no, outside of it";
        // An object that reaches behind the camera has no outline.
        if (area.Min.Z <= 0)
            return "around the camera";
        // Cuts the area to the screen, so that only the visible part is measured. On a screen 1920
        // wide, an area from -100 to 300 becomes 0 to 300 and is reported as 300 px wide at 0. The
        // Z values only fill the vectors and are not used afterwards.
        var (from, to) = (Vector3.Max(area.Min, Vector3.Zero), Vector3.Min(area.Max, new(Screen.Width, Screen.Height, area.Max.Z)));
        return $"{to.X - from.X:0} x {to.Y - from.Y:0} px at {from.X:0}, {from.Y:0}";
    }

    /// <summary>The name by which code finds the object, and which of its components is meant.</summary>
    private static string DescribeReference(SceneObject shown) =>
        !shown || !shown.TryGet(out SceneObjectReference? reference) ? "no"
        : SceneObjectReference.DoesReferenceExactlyMatchType(reference, typeof(SceneObject)) ? reference.ReferenceName
        : $"{reference.ReferenceName}, as {reference.Component!.GetType().Name}";

    /// <summary>
    /// Goes through the object's descendants too, and does nothing if the object went away while
    /// the text was being typed.
    /// </summary>
    private static void Tag(SceneObject shown, string tag)
    {
        if (shown)
            shown.SetTagRecursively(tag);
    }

    /// <summary>
    /// The one flag decides both things: true moves the object to the middle and turns it along the
    /// road, false leaves its sideways place and its rotation alone.
    /// </summary>
    private static void PutOnRoad(SceneObject shown, bool isAligned)
    {
        if (!shown)
            return;
        // Reuses the component if the object has one already, so repeated presses don't pile up
        // snappers. The component stays on the object afterwards.
        var snapper = shown.GetOrAdd<SnapToTrackPath>();
        (snapper.SnapToCentre, snapper.SetRotation) = (isAligned, isAligned);
        // Comes after both settings, so that the snapping follows this press and not the one
        // before.
        snapper.Snap();
    }

    /// <summary>Paints an object in one colour, so that it is found in the world.</summary>
    private static void Paint(SceneObject shown)
    {
        if (!shown)
            return;
        // Uses the object's own setter if it has one, and overwrites the material set there. A new
        // material is made on each press.
        var paint = shown.GetOrAdd<MeshMaterialSetter>();
        (paint.MaterialToSet, paint.Set) = (new Material("found") { Tint = Pal.Hot }, true);
    }

    /// <summary>
    /// Starts the path that the fields below extend, such as "/Ship/Engine/Motor" for a component
    /// Motor. The component is tested as a bool before the proxy is asked, as it may have been
    /// destroyed.
    /// </summary>
    private static PageRow RowOf(Component component) =>
        FieldsRow($"# {component.GetType().Name}", $"{PathOf(component.Transform)}/{component.GetType().Name}", component) with { State = () => component && InitialisationProxy.IsProxied(component) ? "start-up job" : "" };

    /// <summary>A row for a value. One that is more than a plain value leads to a page of its own.</summary>
    private static DeveloperRow RowOf(string name, string path, Func<object?> get) =>
        get() switch
        {
            null or string or bool or IFormattable or Delegate or PlatformObject { IsAlive: false } => new FactRow(name, () => $"{get() ?? "none"}".Shorten(LongestValue)),
            Color colour => new FactRow(name, () => get() is Color now ? now.ToRGBHash() : colour.ToRGBHash()),
            Transform transform => RowOf(transform) with { Name = name },
            SceneObject shown => RowOf(shown.Transform) with { Name = name },
            IEnumerable elements => ElementsRow(name, path, elements),
            var owner => FieldsRow(name, path, owner),
        };

    /// <summary>A row that leads to the fields of an object. Some of them can be changed there.</summary>
    public static PageRow FieldsRow(string name, string path, object owner) =>
        PartsRow(name, path, owner, () => FieldsOf(owner.GetType()).Select(field => RowOf(field, path, owner)));

    /// <summary>A row that leads to the parts of a value.</summary>
    private static PageRow PartsRow(string name, string path, object value, Func<IEnumerable<DeveloperRow>> findParts) =>
        new(new DeveloperPage("cog", $"{path} ({value.GetType().Name})", () => [new("", [new TextRow($"{value}"), .. findParts()])]) { BackText = "<--", HasRefresh = true }) { Name = name };

    /// <summary>A row for a field. If it is marked with the texts that it can have, developers choose one.</summary>
    public static DeveloperRow RowOf(FieldInfo field, string path, object owner) =>
        field.GetCustomAttribute<StringSetAttribute>() is { } texts ? ChoiceRow(field, owner, texts) : RowOf(NameOf(field), $"{path}.{NameOf(field)}", () => field.GetValue(owner));

    /// <summary>
    /// Gives one action per permitted text, each writing straight into the field of the owner. If
    /// the attribute has no set, the list is empty and the value can only be read.
    /// </summary>
    private static PageRow ChoiceRow(FieldInfo field, object owner, StringSetAttribute texts) =>
        new(
            new DeveloperPage(
                "format-list-bulleted",
                NameOf(field),
                () => [new("Choose", [.. (texts.StringSet ?? []).Select(text => new ActionRow(text, () => field.SetValue(owner, text)))])]
            )
            {
                // Reads the field again each time, so the row shows the new text after a choice.
                State = () => $"{field.GetValue(owner)}",
            }
        );

    /// <summary>
    /// Every element goes through RowOf again, so lists inside lists work, with paths such as
    /// "Slots[3]". The cast to a nullable object lets empty elements through, which then read
    /// "none". With the limit of 100, the last index shown is 99. Each row keeps the element found
    /// when the rows were built.
    /// </summary>
    private static PageRow ElementsRow(string name, string path, IEnumerable elements) =>
        PartsRow(name, path, elements, () => elements.Cast<object?>().Take(MostElements).Select((element, index) => RowOf($"Element {index}", $"{path}[{index}]", () => element)));

    /// <summary>Name of a field as people read it: "&lt;Level&gt;k__BackingField" belongs to the property Level.</summary>
    private static string NameOf(FieldInfo field) => field.Name.Trim('<').Split('>')[0].TrimStart('_');

    /// <summary>The fields of a component, without those of the platform's own base classes, which say nothing about it.</summary>
    private static IEnumerable<FieldInfo> FieldsOf(Type type)
    {
        // DeclaredOnly fits the climb below: reflection doesn't return the private fields of base
        // classes for a derived type, so each class is asked for its own. Without the flag,
        // inherited public fields would turn up more than once.
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        // Begins with the most derived class. For components the climb ends before Component;
        // other objects never meet it and end at null, after the topmost base class.
        for (var at = type; at != typeof(Component) && at is not null; at = at.BaseType)
            foreach (var field in at.GetFields(own))
                yield return field;
    }
}
