/*
 * Builds a full page with a title ribbon over turning rays, a round clock and a tile for each
 * printer, and gives the screen the parts it needs to animate them. AddClock stacks pulses, face
 * and rings, and AddCrate builds one tile. A tile's box isn't drawn during Build: AddCrate stores
 * a callback that leads to DrawBox. Pulses, face and rings depend on the same few constants, so
 * that they stay aligned.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Store.Offers;

/// <summary>A clock, from which coins fly to their counter, and below it the printers.</summary>
internal static class TimeWarpLayout
{
    private const float ClockSize = 540;
    /// <summary>
    /// All three rings use this number, so their segments lie exactly over each other.
    /// </summary>
    private const int Segments = 12;

    /// <summary>Number of pulses that can be on their way at once.</summary>
    private const int Pulses = 3;

    /// <summary>
    /// A corner radius of half the size, 270 of 540, turns the square into a circle.
    /// </summary>
    private static readonly ShapeStyle Face = ShapeStyle
        .Gradient(Color.Hex(0x5A34C8), Color.Hex(0x1B1248), ClockSize / 2, 6, Color.White)
        .WithGlow(Palette.Rarity[3].WithAlpha(0.8f), 50);

    /// <summary>
    /// The fill is clear, so only the border of 10 shows, at first as large as the clock's face.
    /// </summary>
    private static readonly ShapeStyle PulseRing = ShapeStyle.Gradient(Color.Clear, Color.Clear, ClockSize / 2, 10, Palette.Coin);

    /// <summary>
    /// In 0.6 seconds the ring grows from 540 to 702 across while it fades from 0.9 to nothing, so
    /// it ends invisible and needs no hiding.
    /// </summary>
    private static readonly AnimationClip Pulse = new AnimationClip("Pulse", 0.6f)
        .With("", Animated.Scale, 1, 1.3f)
        .With("", ObjectExtensions.SetAlpha, 0.9f, 0);

    /// <summary>
    /// The corner of 16 matches the card that DrawBox draws for a print, so the cover doesn't stick
    /// out at the corners.
    /// </summary>
    private static readonly ShapeStyle NotPrinted = ShapeStyle.Plain(Palette.Ink.WithAlpha(0.6f), 16);

    public static void Build(InterfaceRect page, ScreenTimeWarp screen)
    {
        page.Dim();
        page.TapAnywhere("Continue", screen.OnTap);
        // The dimming and the tap area above belong to the whole page. From here on the variable
        // means the composition, so the order of these lines matters.
        page = page.Composition();
        // The centre of the rays, -190 + 680 = 490, lies close to that of the clock, 228 + 270 =
        // 498.
        page.Rays(Place.TopCentre(-190, 1360, 1360), Palette.Rarity[3].Lighter(0.3f).WithAlpha(0.5f), 18).Object.Add<UIAnimSpin>().Rps =
            1 / 40f;
        var banner = page.Element("Banner", Place.Fill());
        banner.TitleRibbon(Place.TopCentre(138, 420, 72), "UI.WARP.ACTIVATED", size: 42);
        screen.Banner = banner.Object;
        AddClock(page, screen);
        var crates = page.Element("Printers", Place.Fill());
        screen.Crates = crates.Object;
        // The tiles end at 812 + 270 = 1082, so this text fits just below them.
        screen.NoCrates = crates
            .Text("No keys", Place.TopCentre(1088, 640, 34), "UI.WARP.NO_KEYS", TextStyles.Row.Sized(24), align: 0.5f)
            .Object;
        // The crates are in the order of the printers: the one at an index belongs to the printer
        // at the same index.
        screen.CrateOfPrinter = [.. Enumerable.Range(0, PlayersPrinters.Printers.Count).Select(index => AddCrate(crates, index))];
        screen.TapToContinueText = page.TapToContinue().Object;
        ScreenMotion.AddFade(screen, Motion.Dim, secondsOut: 0.5f);
    }

    private static void AddClock(InterfaceRect page, ScreenTimeWarp screen)
    {
        // The spread creates the pulses at once, before the clock. They therefore lie behind the
        // face and come into view only as they grow past its edge.
        screen.Pulses = [.. Enumerable.Range(1, Pulses).Select(index => AddPulse(page, index))];
        var clock = page.Decoration("Clock", Place.TopCentre(228, ClockSize, ClockSize), Face);
        screen.Face = clock.Object;
        // The dark track stays as it is, so the screen gets no reference to it. The two rings
        // added next cover the same band.
        AddRing(clock, "Way", Palette.Ink.WithAlpha(0.7f));
        screen.Hours = AddRing(clock, "Hours", Palette.Coin);
        screen.Flash = AddRing(clock, "Flash", Color.White);
        screen.TimeText = clock.Label("Time", Place.Centre(340, 120, 0, -12), "", TextStyles.Number.Shadowed(5).Sized(118), align: 0.5f);
        clock.Icon("Icon", Place.Centre(62, 62, 0, 84), "chevron-double-right", Palette.Cyan, shadow: 2);
    }

    private static ClipPlayer AddPulse(InterfaceRect page, int index)
    {
        var pulse = page.Decoration($"Pulse {index}", Place.TopCentre(228, ClockSize, ClockSize), PulseRing).Object;
        // Hidden until the clip plays and sets the alpha itself.
        pulse.SetAlpha(0);
        var player = pulse.Add<ClipPlayer>();
        // Each pulse has a player of its own, so that one can start while others are still fading;
        // the clip is shared.
        player.Clips = [Pulse];
        return player;
    }

    private static Ring AddRing(InterfaceRect clock, string name, Color color)
    {
        var ring = clock.Element<Ring>(name, Place.Fill(30));
        (ring.Color, ring.Thickness, ring.Segments, ring.TakesTouches) = (color, 52, Segments, false);
        return ring;
    }

    private static ScreenTimeWarpCrate AddCrate(InterfaceRect page, int index)
    {
        // With three printers the offsets are -226, 0 and 226, which leaves 14 between tiles 212
        // wide. Another number of printers needs another offset to stay centred.
        var tile = page.Element($"Printer {index + 1}", Place.TopCentre(812, 212, 270, (index - 1) * 226));
        var crate = tile.Element<ScreenTimeWarpCrate>("Box", Place.Fill());
        // The key is read when the crate calls this, not now, so each drawing shows the print that
        // the crate has at that moment.
        crate.Draw = room => DrawBox(room, crate.Print.Key);
        // Added after the box and before the bar and the check mark, so it darkens only the box.
        crate.Cover = tile.Decoration("Cover", Place.Fill(), NotPrinted);
        crate.Progress = tile.Bar("Progress", Place.Bottom(38, 20, 16, 16), Palette.PlayerTop, Palette.Player);
        crate.TimeRemainingText = crate.Progress.Rect.Label(
            "Text",
            Place.Fill(4, 0, 4, 0),
            "",
            TextStyles.Label.Shadowed().Sized(20),
            align: 0.5f
        );
        // The negative distances let the mark stick out over the tile's corner, by 8 to the right
        // and 10 at the top.
        var complete = tile.Element("Complete", Place.TopRight(-8, -10, 52, 52));
        complete.CheckMark(Place.Fill());
        crate.Complete = complete.Object;
        return crate;
    }

    /// <summary>
    /// Without a key the room gets a plain tile with a printer icon and a text in place of a box.
    /// </summary>
    private static void DrawBox(InterfaceRect room, Rarity? key)
    {
        if (key is { } rarity)
        {
            // The box is 176 wide in a tile of 212, which leaves 18 on each side.
            Prize
                .Box(rarity)
                .Thing(
                    room.Decoration("Card", Place.Fill(), Styles.Card(rarity.GetColor(), 16)).Element("Box", Place.TopCentre(14, 176, 176))
                );
            return;
        }
        var empty = room.Decoration("Card", Place.Fill(), KitRewards.Tile);
        empty.Icon("Inactive", Place.TopCentre(60, 90, 90), "printer-3d-nozzle", Palette.PanelLine);
        empty.Text("Text", Place.Bottom(60, 22, 12, 12), "UI.WARP.NO_PRINT", TextStyles.Label.Wrapping(), align: 0.5f).Color = Palette.Body;
    }
}
