/*
 * Checks that what a pilot says near the left or right edge of the view does not overlap the hub's
 * feature tiles. The test looks down on the player's ship with a camera of its own, moves it every
 * frame so that the ship keeps its place in the picture, and compares the bubble's card with the
 * active tiles in screen space.
 */
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Hub;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class RemarksOnTheHubTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.9f)]
    public void What_pilots_say_at_the_edge_of_the_view_does_not_hide_under_the_tiles(float place)
    {
        SamplePlayer.Champion.Create();
        _host.StartOnHub();
        _host.Advance(5);
        var ship = ActorRegister.Ships.First(static ship => ship.Allegiance == Allegiance.Player);
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Depth = 1000;
        camera.Transform.Rotation = Rotations.Look(-Vector3.UnitY, Vector3.UnitZ);
        InterfaceRect[] tiles =
        [
            .. ScreenMainUI.Instance!.FeatureButtons.Select(static tile => tile.Rect).Where(static tile => tile.Object.IsActive),
        ];
        Assert.NotEmpty(tiles);
        int framesSeen = 0;
        for (int frame = 0; frame < 120; frame++)
        {
            ship.ShowSpeechBubble(positive: true);
            float width = camera.GetHorizontalViewportSize(ship.Position);
            // The offset counts from the middle of the view: a place of 0.1 gives 0.4 of the width
            // to the left, 0.9 as much to the right. The camera then moves the opposite way, which
            // puts the ship there.
            var (aside, up) = ((place - 0.5f) * width, 0.25f * width / camera.Aspect);
            camera.Transform.Position = ship.Position + Vector3.UnitY * 60 - camera.Transform.Right * aside - camera.Transform.Up * up;
            _host.Frame();
            var remark = World.FindAll<SpeechBubble>().MinBy(remark => Vector3.Distance(remark.Transform.Position, ship.Position));
            // Skips frames with no bubble or with one that is still fading.
            if (remark is not { Fade.Alpha: 1 })
                continue;
            framesSeen++;
            var card = remark.Ground!.Rect.GetScreenArea();
            Assert.DoesNotContain(tiles, tile => tile.GetScreenArea().Overlaps(card));
        }
        // Guards against passing without having looked: more than 30 of the 120 frames must have
        // shown a full bubble.
        Assert.True(framesSeen > 30, $"{framesSeen}");
    }
}
