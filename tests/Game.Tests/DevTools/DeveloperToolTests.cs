/*
 * Tries the developers' tools in scenes that are loaded directly, without the hub: the shooting
 * range, a track, the merge gallery and empty scenes with a few objects. The host registers the
 * tools through DeveloperTest.RegisterAll, and MenuInScene brings the menu where a test needs its
 * keys. Tests of the range load its scene and call WaitForRange before they touch the ship or its
 * weapon. Time passes only through the host, so each change is followed by frames before its
 * effect is read.
 */
using System.Numerics;
using Quennarvolt.Content.DevTools.Menu;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Assets;
using Quennarvolt.Game.DevTools.Drawing;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.DevTools.Profiling;
using Quennarvolt.Game.DevTools.Shooting;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tests.DevTools;

public sealed class DeveloperToolTests : IDisposable
{
    private readonly HeadlessHost _host = new(DeveloperTest.RegisterAll);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Every_weapon_at_every_level_can_be_tried_on_the_range()
    {
        GameModes.Current = GameModes.GameMode.PrinterRoom;
        Scenes.Load(SceneNames.ShootingRange);
        // The ship must not be there within the first 3.9 seconds, so false is the expected result
        // of this wait.
        Assert.False(_host.AdvanceUntil(() => World.FindFirst<ShootingRange>() is { Shooter: not null }, maxSeconds: 3.9));
        var range = WaitForRange();
        DeveloperPages.Find("3D LINES")();
        WorldLines.Marked = range.Shooter!.Object;
        _host.Frame();
        // Words in the 3D view come from a pool. Some were taken out during the frame, and all are
        // back after it.
        Assert.Equal((true, 0), (DebugFloatingTextPool.Instance.Usage!.MostOut > 0, DebugFloatingTextPool.Instance.Usage.Out));
        // There are exactly as many rounds as pairs of type and level, so the count at the end is
        // right only if no pair comes twice.
        var tried = new HashSet<(WeaponType, int)>();
        for (int type = 0; type < (int)WeaponType.NUM_WEAPONS; type++)
        {
            for (int level = 0; level < WeaponKind.HighestLevel; level++)
            {
                tried.Add((range.Type, range.Level));
                // The fire button does not take touches with every weapon or at every moment, and
                // it is tapped only when it does.
                if (World.FindFirst<WeaponFireControl>()!.ButtonGroup.TakesTouches)
                    _host.Tap("Fire");
                _host.Advance(3);
                _host.Tap("Higher level");
            }
            _host.Tap("Next weapon");
        }
        Assert.Equal((int)WeaponType.NUM_WEAPONS * WeaponKind.HighestLevel, tried.Count);
        _host.AssertNoErrors();
    }

    [Fact]
    public void Targets_on_the_range_shoot_back_and_pilots_and_the_weapon_itself_hit_them()
    {
        Scenes.Load(SceneNames.ShootingRange);
        var range = WaitForRange();
        range.TargetsShootBack = true;
        // A negative distance puts the target behind the ship, from where it fires at it.
        range.TargetAhead = -50;
        bool isHit = false;
        range.Shooter!.Damaged += _ => isHit = true;
        Assert.True(_host.AdvanceUntil(() => isHit, maxSeconds: 20));
        // The target is made harmless and moved ahead again, so what follows depends on the ship's
        // own fire.
        range.TargetsShootBack = false;
        range.TargetAhead = 60;
        // The count is taken anew before each way of firing, so hits from before don't pass for
        // new ones.
        int hits = range.HitCount;
        range.HasPlainPilot = true;
        Assert.True(_host.AdvanceUntil(() => range.HitCount > hits, maxSeconds: 60));
        range.HasPlainPilot = false;
        range.FiresByItself = true;
        hits = range.HitCount;
        Assert.True(_host.AdvanceUntil(() => range.HitCount > hits, maxSeconds: 60));
        // The check comes shortly after a hit, while the shake still turns the view.
        _host.Advance(0.05);
        Assert.NotEqual(Quaternion.Identity, range.Shake.Transform.LocalRotation);
        // Goes through the weapons until the missile is reached and then raises its level, one tap
        // per round.
        while (range.Type != WeaponType.MISSILE || range.Level != WeaponKind.HighestLevel)
            _host.Tap(range.Type == WeaponType.MISSILE ? "Higher level" : "Next weapon");
        Assert.True(_host.AdvanceUntil(() => range.ShotDownCount > 0, maxSeconds: 60));
        _host.AssertNoErrors();
    }

    [Fact]
    public void What_needs_the_game_around_it_is_not_offered_in_a_scene_alone()
    {
        Scenes.Load("Round VEXHOLT");
        new SceneObject("Menu").Add<MenuInScene>();
        _host.Advance(1);
        _host.Press(GameKeys.DeveloperMenu);
        _host.Advance(1);
        // The rows of the scene loader are left out, since they would leave the scene this test is
        // about.
        var pages = DeveloperPages.RowsOf(DeveloperPages.First).OfType<PageRow>().Where(static row => row.Name != "SCENE LOADER");
        // The rows are gathered in an array before the first is pressed, so a button that changes
        // the pages cannot disturb the loop.
        foreach (
            var row in pages
                .SelectMany(static page => page.Page.Groups())
                .SelectMany(static group => group.Rows)
                .OfType<ActionRow>()
                .Where(static row => row.LeavesMenu)
                .ToArray()
        )
        {
            row.Do();
            _host.Frame();
        }
        // Only exceptions count here. A button may well answer with a warning or an error when the
        // game around it is absent.
        Assert.DoesNotContain(_host.Problems, static problem => problem.Level == LogLevel.Exception);
    }

    [Fact]
    public void The_panel_of_the_range_follows_the_weapon_and_the_speed_and_its_button_can_be_held()
    {
        Scenes.Load(SceneNames.ShootingRange);
        var range = WaitForRange();
        var control = World.FindFirst<WeaponFireControl>()!;
        Choose(WeaponType.CANNON);
        Assert.Equal(("CANNON", "Lvl 1"), (control.TypeText.Text, control.LevelText.Text));
        Assert.Equal((false, false), (control.Charge.IsActive, control.Lock.IsActive));
        int full = ((WeaponCannon)range.Shooter!.Weapon!).ShotsLeft;
        Assert.StartsWith($"Ammo = {full:N2}/{full:N2}\n\n", control.InfoText.Text);
        // After two seconds neither the full number nor one less is shown, so holding the key has
        // fired more than one shot.
        _host.Press(Key.Space, 2);
        Assert.DoesNotContain($"Ammo = {full:N2}/", control.InfoText.Text);
        Assert.DoesNotContain($"Ammo = {full - 1:N2}/", control.InfoText.Text);

        // With the dummy switched, the rocket has to hit although the brain of the ship has no
        // valid target. The second tap below switches it back.
        _host.Tap("Dummy switch");
        Choose(WeaponType.ROCKET);
        range.TargetAhead = 120;
        int hits = range.HitCount;
        _host.Press(Key.Space, 0.1);
        Assert.True(_host.AdvanceUntil(() => range.HitCount > hits, 5));
        Assert.False(range.Shooter!.Brain!.HasTargetValid);
        _host.Tap("Dummy switch");

        range.TargetAhead = 250;
        Choose(WeaponType.LEECH);
        Assert.True(_host.AdvanceUntil(() => control.InfoText.Text.Contains("Has Chain = False\n"), 10));
        // With this weapon the button shows the lock in place of the word for firing.
        Assert.Equal((false, true), (control.FireText.IsActive, control.Lock.IsActive));
        range.Shooter!.RemoveWeapon();
        _host.Frame();
        Assert.False(control.Buttons.IsActive);

        DeveloperPages.Find("Time/x0.25")();
        _host.Frame();
        // Single also makes sure that the speed is written in just one such label.
        Assert.Single(World.FindAll<Label>(), static label => label.Object.Path.EndsWith("World/Number") && label.Text == "0.25");

        void Choose(WeaponType weapon)
        {
            // Steps through the types until the wanted one comes, and would never end for a type
            // that the range does not offer.
            while (range.Type != weapon)
                range.ChangeType(1);
            _host.Advance(0.1);
        }
    }

    [Fact]
    public void Ships_fly_on_the_range_from_the_beginning_and_as_fast_as_the_developer_wants()
    {
        Scenes.Load(SceneNames.ShootingRange);
        var ship = WaitForRange().Shooter!.ActorDataShip;
        Assert.True(ship.CheckFlagShip(ShipFlags.ThrustersOn));
        float usual = ship.SpeedMax;
        // In the middle of its range from 0.1 to 1 the slider stands a little above the usual 0.5.
        _host.Tap("Ships/Slider");
        // The middle of the slider is (0.1 + 1) / 2 = 0.55, and 0.55 / 0.5 = 1.1.
        Assert.Equal(1.1f, ship.SpeedMax / usual, tolerance: 0.02f);
    }

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1920, 1080)]
    public void The_camera_of_the_range_turns_calmly_but_never_loses_the_ship(int width, int height)
    {
        _host.Resize(width, height);
        Scenes.Load(SceneNames.ShootingRange);
        var range = WaitForRange();
        var lens = World.FindFirst<RangeCamera>()!.GetInChildren<Camera>()!;
        for (int mode = 0; mode < 3; mode++)
        {
            // 45 * 60 = 2700 frames, which are 45 seconds for each of the three modes.
            for (int frame = 0; frame < 45 * 60; frame++)
            {
                _host.Frame();
                var seen = lens.WorldToViewport(range.Shooter!.Position);
                // X and Y between 0 and 1 lie within the picture. Z has to be checked as well,
                // because a point behind the camera can also fall into that range.
                Assert.True(seen is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 }, $"At {seen} after {frame / 60} s");
            }
            _host.Tap("Camera");
        }
    }

    [Fact]
    public void A_press_on_a_marked_object_tells_the_triangle_whose_front_is_there()
    {
        new SceneObject("camera").Add<Camera>();
        var sheet = new SceneObject("sheet");
        sheet.Transform.Position = new(0, 0, 10);
        Vertex[] corners =
        [
            .. new Vector3[] { new(-2, -2, 0), new(-2, 2, 0), new(2, 2, 0), new(2, -2, 0) }.Select(static corner => new Vertex
            {
                Position = corner,
            }),
        ];
        // Triangles 0 and 2 cover the same lower right half, but wind in opposite directions, so
        // just one of them faces the camera. Triangle 1 covers the upper left half.
        sheet.Add<MeshRenderer>().Mesh = new Mesh("sheet", corners, [0, 3, 2, 0, 1, 2, 0, 2, 3]);
        DeveloperPages.Find("3D LINES")();
        WorldLines.Marked = sheet;
        var reader = new SceneObject("reader").Add<TextReader>();
        // The point lies to the right of the diagonal, where triangles 0 and 2 are. Triangle 2 is
        // the one that shows its front.
        _host.TapAt(new Vector2(Screen.Width / 2 + 100, Screen.Height / 2 - 50));
        Assert.Equal(["triangle 2 of sheet"], reader.Texts.Where(static text => text.StartsWith("triangle", StringComparison.Ordinal)));
        _host.AssertNoErrors();
    }

    [Theory]
    [InlineData(false, MergeSlotState.Crate)]
    [InlineData(true, MergeSlotState.InPlay)]
    public void A_key_holds_the_grid_still_unless_it_writes_a_letter(bool isTyping, MergeSlotState expected)
    {
        Scenes.Load("MergeGallery");
        new SceneObject().Add<MenuInScene>();
        _host.Frame();
        var slot = MergeBoard.Instance!.MergeSlots[1];
        MergeBoard.Instance.AddCrate(GameData.Instance.GetShipData(ItemId.SHIP_03)!, CrateType.GOLD, slot);
        // While a text field is being edited, the key belongs to the text and must not stop the
        // grid.
        if (isTyping)
            slot.Rect.TextField("Name", Place.Fill(), "").EditAll();

        // Five seconds are enough for a crate to open. It is still a crate afterwards only if the
        // held key has stopped the grid.
        _host.Press(GameKeys.StopGrid, seconds: 5);

        Assert.Equal(expected, slot.State);
    }

    [Theory]
    [InlineData("WidgetGallery")]
    [InlineData("ShipLineup")]
    public void The_menu_opens_also_in_a_scene_without_screens(string scene)
    {
        Scenes.Load(scene);
        new SceneObject().Add<MenuInScene>();
        // Holding the key for half a second lowers the speed step by step to about 0.7.
        _host.Press(GameKeys.Slower, 0.5);
        Assert.Equal(0.7f, WorldSpeed.Chosen, 0.05f);
        _host.Press(GameKeys.NormalSpeed);
        Assert.Equal(1, WorldSpeed.Chosen);
        _host.Press(GameKeys.DeveloperMenu);
        // The screen may not exist at first, and the pattern takes null as not showing yet.
        Assert.True(_host.AdvanceUntil(static () => ScreenDeveloper.Instance is { IsShowing: true }, maxSeconds: 1));
        _host.Tap("FPS");
        _host.Press(GameKeys.DeveloperMenu);
        _host.Advance(0.5);
        Assert.False(ScreenDeveloper.Instance!.IsShowing);
        // The menu has to open a second time as well, after it was closed by the same key.
        _host.Press(GameKeys.DeveloperMenu);
        _host.Advance(0.5);
        Assert.True(ScreenDeveloper.Instance.IsShowing);
        _host.AssertNoErrors();
    }

    [Fact]
    public void A_press_on_the_frame_time_writes_all_that_is_measured_to_the_log()
    {
        DeveloperPages.Find("PROFILER")();
        _host.Advance(0.2);
        var written = new List<string>();
        Log.Written += entry => written.Add(entry.Message);
        _host.Tap("Frame time");
        // All measurements come in one entry. Each level is indented by two spaces, so four at the
        // start of a line mean something measured within a section below the root.
        string[] lines = Assert.Single(written).Split('\n');
        Assert.StartsWith("root:", lines[0]);
        Assert.Contains(lines, static line => line.StartsWith("  Objects:", StringComparison.Ordinal));
        Assert.Contains(lines, static line => line.StartsWith("    ", StringComparison.Ordinal));
    }

    [Fact]
    public void Measured_sections_that_find_no_room_below_the_others_stand_beside_them()
    {
        new SceneObject("busy").Add<Busy>();
        DeveloperPages.Find("PROFILER")();
        _host.Advance(0.2);
        var columns = World.FindFirst<FrameTimeOverlay>()!.Tree;
        // The last of the hundred sections must be in some column, so none of them was cut off to
        // make the columns fit.
        Assert.Contains(columns, static column => column.Text.Contains("Work 99:"));
        Assert.All(columns, static column => Assert.True(column.FitsIn));
    }

    [Fact]
    public void Two_snapshots_tell_what_has_come_and_what_has_gone()
    {
        AddObject("old");
        AssetLogger.SaveSnapshot(0);
        // The old mesh has to be gone before the comparison, and the frame lets the destruction
        // take effect.
        DestroyObject("old");
        _host.Frame();
        AddObject("new");
        // One new mesh is held by an object in the scene and one only by this variable, and both
        // must be counted, hence 2.
        var heldByCode = MakeMesh("new");
        // Nothing was saved under number 1, and the answer to that is null, not an empty
        // comparison.
        Assert.Null(AssetLogger.GetDiffWithSavedSnapshot(1));
        var changes = AssetLogger.GetDiffWithSavedSnapshot(0)!;
        Assert.Equal([("new", 2), ("old", -1)], changes.Assets.Select(static asset => (asset.Identity.Name, asset.Count)));
        string[] lines = changes.Describe(asDiff: true).Split('\n');
        Assert.Contains("Texture:     <color=#7F7F7F>    ±0</color> (<color=#7F7F7F>  ±0.0 B </color>)", lines);
        Assert.Contains(
            lines,
            static line =>
                line.StartsWith("<color=#FF0000>  +2 x</color>", StringComparison.Ordinal)
                && line.EndsWith("vertexCount: 3     subMeshCount: 1    name: new", StringComparison.Ordinal)
        );

        // Without this the mesh could be collected before the comparison, as nothing else uses the
        // variable, and the count would be 1.
        GC.KeepAlive(heldByCode);

        // What a method has in its hands counts as held until it returns.
        static void AddObject(string name) => new SceneObject(name).Add<MeshRenderer>().Mesh = MakeMesh(name);
        static void DestroyObject(string name) => World.FindAll<MeshRenderer>().Single(renderer => renderer.Name == name).Object.Destroy();
        static Mesh MakeMesh(string name) => new(name, [new Vertex(), new Vertex(), new Vertex()], [0, 1, 2]);
    }

    /// <summary>Waits until the range has a ship with a weapon.</summary>
    private ShootingRange WaitForRange()
    {
        // The weapon can come later than the ship, so waiting for the shooter alone would be too
        // short for tests that fire.
        Assert.True(_host.AdvanceUntil(static () => World.FindFirst<ShootingRange>() is { Shooter.Weapon: not null }));
        return World.FindFirst<ShootingRange>()!;
    }

    /// <summary>Reads the words in the 3D view, which last for one frame only.</summary>
    private sealed class TextReader : Component
    {
        /// <summary>
        /// A set, so words that are shown in several frames count once.
        /// </summary>
        public readonly HashSet<string> Texts = [];

        /// <summary>
        /// Runs after the updates of the frame, when the words are written, and before they go back
        /// to their pool.
        /// </summary>
        protected override void OnLateUpdate() =>
            Texts.UnionWith(World.FindAll<DebugFloatingText>().Select(static text => text.UiText.Text));
    }

    private sealed class Busy : Component
    {
        /// <summary>
        /// Measures a hundred empty sections in each frame, more than one column of the overlay can
        /// hold.
        /// </summary>
        protected override void OnUpdate()
        {
            for (int i = 0; i < 100; i++)
                using (Profiler.Measure($"Work {i}")) { }
        }
    }
}
