/*
 * Checks the comic words, speech bubbles and name plates that go with ships: when they appear, how
 * long they stay and whether they can be read. Most tests let a ship speak, hold a camera at a
 * known offset from it while frames run, and then compare screen rectangles. Ships and cameras
 * keep moving unless a test sets them again, so positions are written before each Host.Frame and
 * areas are read after it.
 */
using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Actors.Words;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Actors;

public sealed class ShipRemarkTests : MergeTrackTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(8)]
    public void Ships_have_their_comic_words_in_bends_and_when_they_overtake_but_not_all_the_time(int count)
    {
        LoadMergeTrack();
        var ships = new List<ActorLogicShip>();
        for (int i = 0; i < count; i++)
            ShipLaunches.ScheduleShipSpawn(ItemId.SHIP_01, Allegiance.Player, ships.Add);
        // Fetched once, with the inactive ones, before the ships fly. Only words that exist by now
        // are counted later on.
        var words = World.FindAll<ComicWord>(includeInactive: true);
        var shown = new HashSet<ComicWord>();
        int spoken = 0;
        const int seconds = 90;
        double end = Clock.Time + seconds;
        while (Clock.Time < end)
        {
            Host.Frame();
            // A word that has gone out is forgotten, so that it counts again when it is next
            // shown. While it stays visible, shown.Add returns false and it is not counted twice.
            shown.RemoveWhere(word => !word.Object.IsActive);
            spoken += words.Count(word => word.Object.IsActive && shown.Add(word));
        }
        // At least one word, and at most one per ship every five seconds on average: 18 for one
        // ship in 90 seconds, 144 for eight.
        Assert.InRange(spoken, 1, count * seconds / 5);
    }

    [Fact]
    public void Ships_that_fly_level_celebrate_again_and_again()
    {
        LoadMergeTrack();
        var place = TrackRoads.Road!.WayPoints[60];
        ActorLogicShip[] ships = [AddShip(place, Allegiance.Player), AddShip(place, Allegiance.Player)];
        int words = 0;
        // Counts how often the trigger flag is set on the first ship, not how many word objects
        // appear.
        ships[0].ActorDataShip.FlagShipChanged.Add((_, _, set) => words += set.HasFlag(ShipFlags.OnomatTrigger) ? 1 : 0);
        for (int frame = 0; frame < 120; frame++)
        {
            // Both ships are put back on the same spot before every frame. Otherwise they would
            // fly on and need not stay level.
            foreach (var ship in ships)
                ship.Position = place.Position + place.UpNormal * 3;
            Host.Frame();
        }
        Assert.True(words > 2, $"{words}");
    }

    [Fact]
    public void Words_of_ships_that_fly_level_can_both_be_read()
    {
        LoadMergeTrack();
        var place = TrackRoads.Road!.WayPoints[60];
        LookFrom(place.Position + Vector3.UnitY * 40).Depth = 1000;
        // Three words start at the same waypoint, so they would cover each other unless they are
        // laid out apart.
        for (int i = 0; i < 3; i++)
            ComicWord.Burst(PooledObjectType.WORD_SPEED, AddShip(place, Allegiance.Player));
        Host.Frame();
        var areas = Array.ConvertAll(World.FindAll<ComicWord>(), static word => word.TextPlace.Rect.GetScreenArea());
        Assert.Equal(3, areas.Length);
        Assert.False(areas[0].Overlaps(areas[1]) || areas[0].Overlaps(areas[2]) || areas[1].Overlaps(areas[2]));
    }

    [Fact]
    public void Who_fires_on_the_merge_track_has_something_to_say()
    {
        LoadMergeTrack();
        var ship = LaunchShip(ItemId.SHIP_01);
        Assert.Empty(World.FindAll<SpeechBubble>());
        // The pilot is kept from firing, so the bubble can only come from the FireTap below.
        ship.AttachWeapon(WeaponType.QUAKE, 1, isPilotToFire: false);
        Assert.True(ship.Weapon!.FireTap(null));
        Host.Frame();
        var remark = Assert.Single(World.FindAll<SpeechBubble>()).Transform;
        Assert.Equal(0, Vector3.Distance(ship.Position + ship.Up * 3, remark.Position), 0.001);
        float distance = Vector3.Distance(SceneCameras.ActiveCamera!.Transform.Position, remark.Position);
        // The remark grows with its distance from the camera: at 30 units its scale is 0.25 + 30 /
        // 40 = 1.
        Assert.Equal(0.25 + distance / 40, remark.LocalScale.X, 0.001);

        // Far away but with a narrow field of view. What counts here is the size on the screen, 4
        // to 7 percent of its height, and not the scale in the world.
        LookFrom(ship.Position + Vector3.UnitY * 400).FieldOfView = 8;
        Host.Advance(1);
        var speech = remark.Get<SpeechBubble>()!;
        Assert.Equal(1, speech.Fade!.Alpha);
        Assert.InRange(speech.Ground!.Rect.GetScreenArea().Height / Screen.Height, 0.04, 0.07);
        // The bubble is still fully opaque after about one second and must be gone after a little
        // more than four.
        Host.Advance(3.1);
        Assert.Empty(World.FindAll<SpeechBubble>());
    }

    /// <summary>
    /// The place is the ship's position across the screen, from 0 at the left edge to 1 at the
    /// right, so both cases lie close to an edge.
    /// </summary>
    [Theory]
    [InlineData(0.03f)]
    [InlineData(0.97f)]
    public void A_remark_can_be_read_as_long_as_its_ship_is_in_the_picture(float place)
    {
        LoadMergeTrack();
        var ship = LaunchShip(ItemId.SHIP_01);
        var camera = LookFrom(ship.Position + Vector3.UnitY * 60);
        camera.Depth = 1000;
        float width = camera.GetHorizontalViewportSize(ship.Position);
        ship.ShowSpeechBubble(positive: true);
        for (int frame = 0; frame < 60; frame++)
        {
            // Moving the camera one way shifts the ship the other way in the picture. For 0.97 the
            // camera goes 0.47 of the view's width to the left, which leaves the ship 0.47 to the
            // right of the centre.
            camera.Transform.Position = ship.Position + Vector3.UnitY * 60 - camera.Transform.Right * ((place - 0.5f) * width);
            Host.Frame();
        }
        var card = World.FindAll<SpeechBubble>().Single().Ground!.Rect.GetScreenArea();
        // The card must lie wholly within the screen's width and still span the ship's own place,
        // so it may be pushed inwards but not away from its ship.
        Assert.InRange(card.X, 0, Screen.Width - card.Width);
        Assert.InRange(place * Screen.Width, card.X, card.Max.X);
    }

    [Fact]
    public void A_remark_stays_below_what_lies_over_the_top_of_the_view()
    {
        LoadMergeTrack();
        var ceiling = Building.NewCanvas("Sign").Rect.Element("Title", Place.Top(200)).KeepsWordsOff(Edge.Top);
        var ship = LaunchShip(ItemId.SHIP_01);
        var camera = LookFrom(ship.Position + Vector3.UnitY * 60);
        camera.Depth = 1000;
        // The width of the view at the ship's distance, divided by the aspect, gives its height.
        // Lowering the camera by 0.29 of that puts the ship at about 0.79 of the screen's height.
        float height = camera.GetHorizontalViewportSize(ship.Position) / camera.Aspect;
        ship.ShowSpeechBubble(positive: true);
        for (int frame = 0; frame < 60; frame++)
        {
            // Just below the sign.
            camera.Transform.Position = ship.Position + Vector3.UnitY * 60 - camera.Transform.Up * (0.29f * height);
            Host.Frame();
        }
        var remark = World.FindAll<SpeechBubble>().Single();
        Assert.Equal(1, remark.Fade!.Alpha);
        // Screen Y grows upwards, so this compares the card's top with the sign's lower edge. The
        // card has to rest against the sign to within 3, neither covering it nor hanging far
        // below.
        Assert.InRange(remark.Ground!.Rect.GetScreenArea().Max.Y, ceiling.GetScreenArea().Y - 3, ceiling.GetScreenArea().Y + 3);
    }

    [Fact]
    public void Remarks_of_ships_that_fly_level_can_both_be_read()
    {
        LoadMergeTrack();
        var place = TrackRoads.Road!.WayPoints[60];
        ActorLogicShip[] ships = [AddShip(place, Allegiance.Player), AddShip(place, Allegiance.Enemy)];
        var camera = LookFrom(place.Position);
        camera.Depth = 1000;
        foreach (var ship in ships)
            ship.ShowSpeechBubble(positive: true);
        for (int frame = 0; frame < 60; frame++)
        {
            // The second ship is pinned to the first in each frame, so both remarks want the same
            // place all the time.
            ships[1].Position = ships[0].Position;
            camera.Transform.Position = ships[0].Position + Vector3.UnitY * 60;
            Host.Frame();
        }
        var cards = Array.ConvertAll(World.FindAll<SpeechBubble>(), static remark => remark.Ground!.Rect.GetScreenArea());
        Assert.Equal(2, cards.Length);
        // The cards must differ in height by more than one card, so they are stacked and cannot
        // overlap, whatever their X.
        Assert.True(MathF.Abs(cards[0].Y - cards[1].Y) > cards[0].Height);
    }

    /// <summary>The ship flies along under a button, from where its remark is free to where it is free again.</summary>
    [Fact]
    public void A_remark_glides_around_a_button_and_never_leaps()
    {
        LoadMergeTrack();
        var button = Building.NewCanvas("Page").Rect.Element("Button", Place.Centre(80, 80)).KeepsWordsOff();
        var ship = LaunchShip(ItemId.SHIP_01);
        var camera = LookFrom(ship.Position + Vector3.UnitY * 60);
        camera.Depth = 1000;
        float height = camera.GetHorizontalViewportSize(ship.Position) / camera.Aspect;
        ship.ShowSpeechBubble(positive: true);
        int framesCovered = 0;
        var last = Vector2.Zero;
        const int frames = 180;
        for (int frame = 0; frame < frames; frame++)
        {
            // Runs from -0.25 to just under +0.25 of the view's height. As the camera rises, the
            // ship sinks in the picture from about three quarters of the height to one quarter,
            // passing the button at the centre.
            float way = (frame / (float)frames - 0.5f) * 0.5f * height;
            camera.Transform.Position = ship.Position + Vector3.UnitY * 60 + camera.Transform.Up * way;
            Host.Frame();
            var card = World.FindFirst<SpeechBubble>()!.Ground!.Rect.GetScreenArea();
            // A few covered frames are allowed, since a card that glides aside may need a moment
            // to clear the button.
            framesCovered += card.Overlaps(button.GetScreenArea()) ? 1 : 0;
            // The first 30 frames are left out: last begins at zero, and the card may still be
            // finding its place. After that its centre may move less than 50 per frame.
            Assert.True(frame < 30 || Vector2.Distance(card.Centre, last) < 50, $"Leaps from {last} to {card.Centre}");
            last = card.Centre;
        }
        Assert.InRange(framesCovered, 0, 5);
    }

    /// <summary>
    /// A positive distance puts the camera before the ship and a negative one behind it, in both
    /// cases a little to the side.
    /// </summary>
    [Theory]
    [InlineData(20)]
    [InlineData(-20)]
    public void A_name_plate_that_turns_with_its_ship_can_be_read_from_before_and_from_behind(float ahead)
    {
        LoadMergeTrack();
        var ship = LaunchShip(ItemId.SHIP_01);
        ship.AddShipMarker(new PilotCard("Ann"));
        var camera = LookFrom(ship.Position + ship.Forward * ahead + ship.Transform.Right * 10);
        ship.Marker!.SeenBy = camera;
        Host.Frame();
        var plate = ship.Marker.Transform;
        // The absolute value lets the plate face along the ship or against it, as long as it stays
        // in line with the ship.
        Assert.Equal(1, MathF.Abs(Vector3.Dot(plate.Forward, ship.Forward)), 0.001);
        // Words read the right way round only when the plate's forward points away from the
        // camera, so the plate has to turn about between the two cases.
        Assert.True(Vector3.Dot(plate.Forward, plate.Position - camera.Transform.Position) > 0, "Its words are mirrored");
    }
}
