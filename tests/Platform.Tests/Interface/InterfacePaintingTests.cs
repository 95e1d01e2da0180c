/*
 * Checks what reaches the paint list after a frame: colours, clips, order and triangle counts.
 * Tests build elements, run Host.Frame and read PaintList.Current, often through Painted, which
 * turns the vertices back into one entry per box. Marker sets up elements that stand in the world
 * and are seen through a Camera. The list is kept when nothing changed, so new output needs a
 * change first.
 */
using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Tests.Interface;

public sealed class InterfacePaintingTests : InterfaceTest
{
    private static readonly ShapeStyle Red = ShapeStyle.Plain(new Color(1, 0, 0));
    private static readonly ShapeStyle Blue = ShapeStyle.Plain(new Color(0, 0, 1));

    /// <summary>
    /// Alphas multiply down the tree, 0.5 * 0.5 = 0.25, and a canvas with its own sorting still
    /// inherits them. Its order of 3 puts the blue box last. At alpha 0 no box is painted, not even
    /// a transparent one.
    /// </summary>
    [Fact]
    public void Groups_fade_what_is_below_them_also_where_it_has_a_canvas_of_its_own()
    {
        var group = Root.Element<FadeGroup>("group", Place.Fill());
        group.Alpha = 0.5f;
        var card = group.Rect.Panel("card", Place.Fill(), Red);
        card.Object.Add<FadeGroup>().Alpha = 0.5f;
        var lifted = card.Panel("lifted", Place.Fill(), Blue).Object.Add<Canvas>();
        lifted.OverridesSorting = true;
        lifted.SortingOrder = 3;
        Host.Frame();
        Assert.Equal([0.25f, 0.25f], Painted().Select(box => MathF.Round(box.Color.A, 2)));
        Assert.Equal(1, Painted()[^1].Color.B);

        group.Alpha = 0;
        Host.Frame();
        Assert.Empty(Painted());
    }

    [Fact]
    public void Masks_clip_to_what_they_have_in_common()
    {
        var outer = Root.Element<Mask>("outer", Place.At(0, 0, 100, 100));
        var inner = outer.Rect.Element<Mask>("inner", Place.At(50, 50, 100, 100));
        inner.Softness = new Vector2(0, 8);
        inner.Rect.Panel("box", Place.Fill(), Red);
        inner.Rect.Panel("outside", Place.At(400, 0, 10, 10), Red);
        Root.Panel("free", Place.Fill(), Blue);
        Host.Frame();
        var commands = PaintList.Current!.Commands;
        // The masks share 50 to 100 on both axes, with y counted down from the top. The softness
        // of the inner mask carries over to the shared clip.
        Assert.Equal(new PaintClip(new Rect(50, 50, 50, 50), new Vector2(0, 8)), commands[0].Clip);
        Assert.Null(commands[1].Clip);
        Assert.Equal(2, Painted().Count);
    }

    [Fact]
    public void Nothing_shows_where_masks_have_nothing_in_common()
    {
        var outer = Root.Element<Mask>("outer", Place.At(0, 0, 100, 100));
        // The inner mask starts at 150.5, beyond the outer one's end at 100, so the shared area is
        // empty and must not pass for a missing clip.
        var inner = outer.Rect.Element<Mask>("inner", Place.At(150.5f, 0, 50, 50));
        inner.Rect.Panel("box", Place.Fill(), Red);
        Host.Frame();
        Assert.Empty(Painted());
    }

    [Fact]
    public void Elements_in_the_world_show_where_the_camera_sees_them_the_nearest_in_front()
    {
        var camera = new SceneObject("camera").Add<Camera>();
        var near = Marker(new Vector3(0, 0, 10), Red);
        Marker(new Vector3(0.5f, 0, 20), Blue);
        Marker(new Vector3(0, 0, -10), Blue);
        Host.Frame();

        // The far blue marker is painted first although it was made later, and the one behind the
        // camera is missing.
        Assert.Equal([0f, 1f], Painted().Select(box => box.Color.R));
        var area = near.GetScreenArea();
        Assert.Equal(new Vector2(360, 640), area.Centre);
        // At a distance of 10 the camera sees 20 * tan(30 degrees) = 11.55 units of height, so 2
        // units fill about 222 of 1280 pixels.
        Assert.Equal(2 / (20 * MathF.Tan(MathF.PI / 6)) * 1280, area.Height, 0.5f);
        Assert.Same(near.Object, HitTest.Foremost(new Vector2(360, 640)));

        camera.Transform.Position = new Vector3(0, 0, 11);
        Host.Frame();
        Assert.Equal([0f], Painted().Select(box => box.Color.R));
    }

    [Theory]
    [InlineData(500, 5)]
    [InlineData(500, 20)]
    [InlineData(500, 60)]
    [InlineData(60, 20)]
    public void A_large_element_beside_the_camera_never_reaches_into_the_picture(float aside, float ahead)
    {
        // The element is 2 * 40 = 80 units wide and stands square to the line from the camera. For
        // (60, 20) its edges lie at about z 58 and z -18, so a part is behind the camera, where a
        // plain perspective division would mirror it into the picture.
        new SceneObject("camera").Add<Camera>();
        var position = new Vector3(aside, 0, ahead);
        var marker = Marker(position, Red).ParentRect!;
        marker.LocalScale = new Vector3(40);
        marker.LocalRotation = Rotations.Look(position, Vector3.UnitY);
        Host.Frame();
        Assert.Empty(Painted());
    }

    [Fact]
    public void A_frame_without_changes_keeps_the_picture()
    {
        var box = Root.Panel("box", Place.At(0, 0, 10, 10), Red);
        Host.Frame();
        // Emptying the list by hand shows whether the next frame paints: setting equal values must
        // leave it empty, and a real change must fill it again.
        PaintList.Current!.Clear();
        box.AnchoredPosition = box.AnchoredPosition;
        box.Get<Shape>()!.Style = Red;
        Host.Frame();
        Assert.Empty(Painted());
        box.LocalScale = new Vector3(2);
        Host.Frame();
        Assert.Single(Painted());
    }

    [Fact]
    public void While_a_picture_is_made_a_smaller_one_of_the_same_shows_if_it_is_there()
    {
        var (small, large) = (Picture(1), Picture(2, preview: Picture(1)));
        var image = Root.Element<Image>("view", Place.At(0, 0, 100, 100));
        image.Sprite = large;
        Assert.Equal([large.Texture], Pictures());

        // At four bytes a pixel, 4 bytes finish the small picture and 2 * 2 * 4 = 16 the large
        // one. Until then the small one is painted first, below the large one.
        image.Sprite = large = Picture(2, preview: small);
        ((ModelPicture)small.Texture).Finish("renderer", new byte[4]);
        Assert.Equal([small.Texture, large.Texture], Pictures());

        ((ModelPicture)large.Texture).Finish("renderer", new byte[16]);
        // A new colour makes the image paint again, so the next frame can leave out the preview.
        image.Color = Color.White.WithAlpha(0.5f);
        Assert.Equal([large.Texture], Pictures());

        static Sprite Picture(int size, Sprite? preview = null) =>
            new($"{size}", new ModelPicture($"{size}", size, static () => new ModelShot()) { Preview = preview });

        Texture?[] Pictures()
        {
            Host.Frame();
            return [.. PaintList.Current!.Commands.Select(static command => command.Picture)];
        }
    }

    /// <summary>
    /// The filling starts in the middle of a side and needs another triangle after each corner it
    /// passes, at 45, 135, 225 and 315 degrees. Half a turn passes two corners and takes 3
    /// triangles; 0.125 ends right at the first corner and takes 1.
    /// </summary>
    [Theory]
    [InlineData(0.125f, 1)]
    [InlineData(0.5f, 3)]
    [InlineData(1 / 3f, 2)]
    [InlineData(0.95f, 5)]
    public void A_radial_filling_covers_its_share(float amount, int triangles)
    {
        var image = Root.Element<Image>("timer", Place.At(0, 0, 100, 100));
        image.FillDirection = FillDirection.Radial;
        image.FillAmount = amount;
        Host.Frame();
        Assert.Equal(triangles * 3, PaintList.Current!.VertexCount);
    }

    [Fact]
    public void A_camera_shows_nothing_that_stands_on_a_layer_it_leaves_out()
    {
        var camera = new SceneObject("camera").Add<Camera>();
        Marker(new Vector3(0, 0, 20), Red).ParentRect!.Object.Layer = 3;
        Host.Frame();
        Assert.Single(Painted());
        camera.LayerMask &= ~(1u << 3);
        Host.Frame();
        Assert.Empty(Painted());
    }

    /// <summary>An element in the world, two units large.</summary>
    private static InterfaceRect Marker(Vector3 position, ShapeStyle style)
    {
        var canvas = Building.NewCanvas("marker");
        canvas.IsInWorld = true;
        var rect = canvas.Rect;
        rect.Size = new Vector2(2);
        rect.LocalScale = Vector3.One;
        rect.Position = position;
        // Callers get the face. The canvas, which they scale, turn or give a layer, is its
        // ParentRect.
        return rect.Panel("face", Place.Fill(), style);
    }

    /// <summary>All painted boxes from back to front, by the colour of their first corner.</summary>
    private static List<(Color Color, Vector2 Position)> Painted()
    {
        List<(Color, Vector2)> boxes = [];
        var vertices = PaintList.Current!.Vertices;
        // A box takes six vertices, so each step lands on the first corner of the next one.
        for (int i = 0; i < vertices.Length; i += 6)
        {
            // Red is packed into the lowest byte and alpha into the highest.
            uint fill = vertices[i].Fill;
            boxes.Add(
                (
                    new Color((fill & 255) / 255f, (fill >> 8 & 255) / 255f, (fill >> 16 & 255) / 255f, (fill >> 24) / 255f),
                    vertices[i].Position
                )
            );
        }
        return boxes;
    }
}
