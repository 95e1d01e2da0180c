/*
 * Checks ViewFrustum against a plain but slow answer: random boxes are turned into the camera's
 * picture corner by corner, and any with a corner inside must be seen. The reverse isn't asked, as
 * a box can cross the picture without a corner in it.
 */
using System.Numerics;
using Quennarvolt.Platform.Desktop.Rendering;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Window.Tests;

public sealed class ViewFrustumTests
{
    /// <summary>
    /// Beyond the reach of all boxes below: camera and box lie at most 433 apart, and a corner at
    /// most 130 from there.
    /// </summary>
    private const float Far = 1000;

    [Fact]
    public void Whatever_has_a_corner_in_the_picture_is_seen_and_a_long_stand_behind_the_camera_is_not()
    {
        using var host = new HeadlessHost(static () => { });
        var camera = new SceneObject("camera").Add<Camera>();
        var stand = new Bounds(Vector3.Zero, new Vector3(100, 10, 10));
        Assert.False(new ViewFrustum(camera, Far, coveredBelow: 0).Sees(stand, Matrix4x4.CreateTranslation(0, 0, -40), out _));

        // The fixed seed gives the same boxes in each run. Another order of calls changes them
        // all.
        var random = new Random(3);
        camera.Transform.Position = Anywhere(50);
        camera.Transform.Rotation = Turned();
        var frustum = new ViewFrustum(camera, Far, coveredBelow: 0);
        int shown = 0;
        for (int i = 0; i < 5000; i++)
        {
            var bounds = new Bounds(Anywhere(5), Vector3.Abs(Anywhere(20)));
            var model =
                Matrix4x4.CreateScale(Vector3.Abs(Anywhere(3)))
                * Matrix4x4.CreateFromQuaternion(Turned())
                * Matrix4x4.CreateTranslation(Anywhere(200));
            if (!HasCornerInPicture(camera, bounds, model))
                continue;
            shown++;
            Assert.True(frustum.Sees(bounds, model, out _), $"{bounds} {model}");
        }
        // Guards the loop itself: enough boxes were tested, and at least 1000 were left out.
        Assert.InRange(shown, 100, 4000);

        Vector3 Anywhere(float reach) =>
            new Vector3(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * 2 * reach;

        // W is never negative, which loses no rotation, as a quaternion and its negative turn
        // alike.
        Quaternion Turned() => Quaternion.Normalize(new Quaternion(Anywhere(1), random.NextSingle()));
    }

    private static bool HasCornerInPicture(Camera camera, Bounds bounds, Matrix4x4 model)
    {
        for (int i = 0; i < 8; i++)
        {
            // Bits of i choose the signs: 5 gives (1, -1, 1).
            var side = new Vector3((i & 1) * 2 - 1, (i & 2) - 1, (i & 4) / 2 - 1);
            var corner = Vector3.Transform(bounds.Centre + side * bounds.HalfSize, model);
            var point = Vector4.Transform(corner, camera.View * camera.Projection);
            // Comparing with W spares the division and leaves out points behind the camera.
            if (point.W > camera.Near && MathF.Abs(point.X) < point.W && MathF.Abs(point.Y) < point.W)
                return true;
        }
        return false;
    }
}
