/*
 * Builds the objects of a loot box opening once, from a LootBoxModel, and keeps them in fields for
 * the rest of the class to move and light. Build makes the box with its body, leaves and latches,
 * then the lights, the card and three spark bursts. AddShell also collects the renderers in
 * _shells, while AddInside and AddLight leave theirs out of it. What hangs below _box moves with
 * it; the card, the bursts and the other lights hang on the object itself and stay where they are
 * when the box moves.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Boxes;

/// <summary>The parts that the box and its card are made of.</summary>
internal sealed partial class LootBoxOpening
{
    /// <summary>
    /// Call it once for each object: it appends to _leaves, _latches and _shells without emptying
    /// them.
    /// </summary>
    private void Build(LootBoxModel model)
    {
        // Has to come first, as AddInside reads the design from this field.
        _model = model;
        _box = new SceneObject("Box", Transform).Transform;
        var middle = new SceneObject("Middle", _box).Transform;
        middle.LocalPosition = Vector3.UnitY;
        AddShell("Body", model.Body(), middle);
        AddInside(middle);
        var leaf = model.Leaf();
        // All leaves share one mesh and differ by their place alone. The index in _leaves is the
        // one that LeafTransform takes.
        for (int i = 0; i < model.Design.Leaves; i++)
        {
            var place = AddShell($"Leaf {i}", leaf, middle);
            place.LocalPosition = model.LeafTransform(i).Translation;
            _leaves.Add(place);
        }
        var latch = model.Latch();
        for (int i = 0; i < LootBoxModel.Latches; i++)
            _latches.Add(AddShell($"Latch {i}", latch, middle));

        // The column is the one light below _box, so it goes along when the box moves.
        _column = AddLight("Column", LightColumn, _box, new Vector3(0, 1.3f, 0));
        _rays = AddLight("Rays", Rays, Transform, new Vector3(0, CardHeight, RaysBehind));
        _moreRays = AddLight("More rays", Rays, Transform, new Vector3(0, CardHeight, RaysBehind + 0.1f));
        _wave = AddLight("Wave", Wave, Transform, new Vector3(0, 0.06f, 0));
        _floor = AddLight("Floor light", LightShapes.Pool("floor light"), Transform, new Vector3(0, 0.04f, 0));
        _floor.Transform.LocalScale = new Vector3(3.2f);
        _card = Transform.AddMesh("Card", CardMesh(model.Design), LootBoxModel.Material).Transform;

        _sparks = new SceneObject("Sparks", Transform).Add<SparkBurst>();
        _sparks.Transform.LocalPosition = new Vector3(0, 1.6f, 0);
        // A higher rank gives more, faster and longer-lived sparks: rank 0 has 60 at speed 9 for
        // 1.6 seconds, rank 2 has 120 at speed 11 for 1.9 seconds.
        int rank = model.Design.Rank;
        (_sparks.Count, _sparks.Speed, _sparks.Size, _sparks.Lifetime) = (60 + rank * 30, 9 + rank, 0.14f, 1.6f + rank * 0.15f);
        _sparks.Colors = [model.Design.Light, Color.White, model.Design.Wall.Lighter(0.3f)];
        // Made for every rank, so _rain is never null after Build. Up to and including FlyingRank
        // its count is 0.
        _rain = new SceneObject("Rain", Transform).Add<SparkBurst>();
        _rain.Transform.LocalPosition = new Vector3(0, 7.5f, 0);
        (_rain.Count, _rain.Speed, _rain.Gravity, _rain.Lift) = (rank > FlyingRank ? 150 : 0, 9, 3.4f, 0);
        (_rain.Size, _rain.Lifetime) = (0.12f, 2.2f);
        _rain.Colors = [Palette.Coin, Palette.Amber, Color.White];
        _dust = new SceneObject("Dust", Transform).Add<SparkBurst>();
        _dust.Colors = [model.Design.Light.Darker(0.5f)];
        (_dust.Speed, _dust.Lifetime, _dust.Gravity, _dust.Lift) = (5, 0.6f, 1, 0.1f);
    }

    /// <summary>Adds a part of the box whose lights charge up with it.</summary>
    private Transform AddShell(string name, Mesh mesh, Transform parent)
    {
        // The body, leaves and latches come through here. A part added directly with AddMesh isn't
        // in _shells and so doesn't charge up with them.
        var renderer = parent.AddMesh(name, mesh, LootBoxModel.Material);
        _shells.Add(renderer);
        return renderer.Transform;
    }

    /// <summary>Adds the light inside the box, bright from the first slit on.</summary>
    private void AddInside(Transform parent)
    {
        // The slab is 0.01 thick and ends 0.015 above the seam, so its underside clears the seam
        // by 0.005.
        const float top = LootBoxModel.Seam + 0.015f;
        var builder = new MeshBuilder();
        builder.Slab(top - 0.01f, top, 0.78f, 0.1f, MeshBuilder.Glowing(_model.Design.Light.Lighter(0.45f), 1));
        parent.AddMesh("Inside", builder.Build("inside"), LootBoxModel.Material);
    }

    private static MeshRenderer AddLight(string name, Mesh mesh, Transform parent, Vector3 place)
    {
        var renderer = parent.AddMesh(name, mesh, LightMaterial);
        renderer.Transform.LocalPosition = place;
        return renderer;
    }

    /// <summary>White lacquer with a frame and a hexagon in the box's colour, the same on both sides.</summary>
    private static Mesh CardMesh(LootBoxDesign design)
    {
        var builder = new MeshBuilder { Surface = Finish.Satin };
        var glow = MeshBuilder.Glowing(design.Light, 0.7f);
        // Matrices apply from left to right: the flat slab is first stood upright, then stretched
        // to 1.2 times its height. The other way round, the stretch would go into the thickness.
        // The hexagon is stretched as well.
        builder.Transform = Matrix4x4.CreateFromQuaternion(Rotations.Euler(90, 0, 0)) * Matrix4x4.CreateScale(1, 1.2f, 1);
        builder.Slab(-0.05f, 0.05f, 0.92f, 0.12f, Color.White);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Each layer begins where the one below ends, from 0.05 to 0.056 to 0.062, so no two
            // faces lie in the same plane and flicker.
            builder.Slab(side * 0.05f, side * 0.056f, 0.84f, 0.1f, design.Wall);
            builder.Slab(side * 0.056f, side * 0.062f, 0.74f, 0.08f, design.Wall.Deeper(0.6f));
            // Six segments make the hexagon. Its first ring, at 0.06, is sunk below the panel's
            // surface at 0.062 so that no gap shows, and the last ring has radius 0, which closes
            // the middle.
            builder.Lathe(
                Vector3.Zero,
                Vector3.UnitY * side,
                6,
                new(0.06f, 0.5f, Color.White),
                new(0.075f, 0.46f, Color.White),
                new(0.075f, 0.36f, design.Wall),
                new(0.09f, 0.3f, glow),
                new(0.1f, 0, glow)
            );
        }
        return builder.Build($"{design.Name} card", 20);
    }
}
