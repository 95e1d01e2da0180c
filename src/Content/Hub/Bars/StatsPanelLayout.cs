/*
 * Builds the hub's top strip and hands ScreenLayerStatsPanel the labels, buttons and objects that
 * it works with afterwards. Build is the entry: it lays the shade, lets BuildPilot add the
 * portrait, rank and experience bar, and calls BuildCurrency once for coins and once for gems.
 * Both helpers pass their icon to Count, which turns it into a RewardCounter with a pulse. Places
 * are plain numbers on the page, so neighbours depend on each other: moving one chip or sign means
 * checking those around it.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Hub.Flights;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Hub.Bars;

/// <summary>The top of the hub: the pilot with rank and experience, coins with what they grow by, and gems.</summary>
internal static class StatsPanelLayout
{
    /// <summary>
    /// Serves as both the clip's length and the jump's length, so the icon's scale has finished its
    /// way when the clip ends.
    /// </summary>
    private const float PulseSeconds = 0.3f;
    /// <summary>
    /// The lowest pieces, the pilot (16 + 88) and the brief signs (66 + 38), end at 104, which
    /// leaves 14 of shade below them.
    /// </summary>
    private const float ShadeHeight = 118;

    /// <summary>
    /// Shared by the gem chip and the touch area over it, so that what is seen and what can be
    /// pressed stay the same rectangle.
    /// </summary>
    private static readonly Place GemsPlace = Place.At(412, 18, 190, 46);

    /// <summary>
    /// One clip object serves the counters of coins, gems and experience, so a change to it shows
    /// on all three.
    /// </summary>
    private static readonly AnimationClip Pulse = new AnimationClip("Pulse", PulseSeconds).With(
        "",
        Animated.Scale,
        Motion.Jump(1.28f, PulseSeconds)
    );

    private static readonly ShapeStyle BoostTag = ShapeStyle
        .Gradient(Color.Hex(0xFF9A2E), Color.Hex(0xE0560C), 7, 2, Color.White)
        .WithGlow(Palette.Amber.WithAlpha(0.6f), 8)
        .Leaning(Styles.Lean);

    private static readonly ShapeStyle More = ShapeStyle.Gradient(Palette.GoodTop, Palette.Good, 8, 2, Color.White).WithShadow(3, 0.4f, 2);

    public static void Build(InterfaceRect page, ScreenLayerStatsPanel screen)
    {
        screen.IsLayer = true;
        page.TopShade(ShadeHeight, 0.35f).WhenWide(Place.Top(ShadeHeight));
        BuildPilot(page, screen);
        (_, screen.CoinsText) = BuildCurrency(
            page,
            "Coins",
            Place.At(118, 18, 252, 46),
            CurrencyUnit.CREDIT,
            RewardKind.Coins,
            "GUI_EARNCOIN"
        );
        (var gemCount, screen.GemsText) = BuildCurrency(page, "Gem count", GemsPlace, CurrencyUnit.GEM, RewardKind.Gems, "GUI_EARNGEM");
        // The button is a sibling over the chip, not part of it. The plus is its child and reaches
        // 24 + 28 = 52 down, so it hangs 6 over the chip's lower edge.
        var gems = page.TouchArea("Gems", GemsPlace).Object.Add<Button>().WithSound();
        gems.Clicked += screen.OnGemsPressed;
        gems.Role = FocusRole.Way;
        var more = gems.Rect.Decoration("More", Place.At(10, 24, 28, 28), More);
        more.Icon("Plus", Place.Fill(2), "plus", Color.White);
        screen.GemPlus = more.Object;
        screen.GemsButton = gems.Object;
        // Starts 2 below the gem chip, which ends at 64, and overlaps the left part of the
        // experience bar while it shows.
        screen.GemNews = page.BriefSign("Gem news", Place.At(392, 66, 230, 38));
        // Hangs on the chip and not on the button, which is why the gem chip is kept from
        // BuildCurrency while the coin chip is dropped.
        screen.FreeGemsTag = gemCount.Tag("Free", Place.TopRight(-10, -14, 76, 28), "PREMIUM_STORE.FREE", Palette.Coin).Ground.Object;

        var earnings = page.Panel("Earnings", Place.At(112, 69, 190, 30), Styles.Chip);
        earnings.Icon("Icon", Place.At(8, 4, 22, 22), "chevron-double-up", Palette.Good);
        screen.IncomeText = earnings.Label("Text", Place.Fill(34, 0, 10, 0), "", TextStyles.Price);
        // Begins 4 to the right of the earnings panel (112 + 190 = 302) and ends at 372, just
        // where the experience star starts.
        var boost = page.Panel("Boost", Place.At(306, 71, 66, 26), BoostTag);
        screen.BoostFx = boost.IdleBoost(boost.Label("Text", Place.Fill(4, 0, 4, 0), "", TextStyles.Badge, align: 0.5f));
        // From there the coins don't cross the number that they raise.
        var meanwhile = page.Element("Earned meanwhile", Place.At(200, 760, 0, 0)).Object.Add<EarnedMeanwhile>();
        meanwhile.Counters = screen;
        // Spans 106 to 418 across and 66 to 104 down, so it covers both the earnings and the boost
        // panel while it shows.
        meanwhile.Sign = page.BriefSign("Coin news", Place.At(106, 66, 312, 38));
    }

    /// <summary>
    /// Portrait and rank are children of the button and belong to its press area; the experience
    /// bar is a child of the page and doesn't open the profile.
    /// </summary>
    private static void BuildPilot(InterfaceRect page, ScreenLayerStatsPanel screen)
    {
        var pilot = page.TouchArea("Pilot", Place.At(12, 16, 86, 88)).Object.Add<Button>().WithSound();
        pilot.Clicked += screen.OnAvatarButton;
        pilot.Role = FocusRole.Way;
        screen.AvatarPicture = pilot
            .Rect.Panel("Card", Place.At(8, 0, 78, 78), Styles.Card(Palette.Player))
            .Image("Portrait", Place.Fill(2));
        // Ends at 62 + 26 = 88, the button's full height, and overlaps the lower 16 of the card,
        // which is 78 high.
        var rank = pilot.Rect.Panel("Rank", Place.At(0, 62, 84, 26), Styles.NumberTag(Palette.Ink3));
        screen.LevelText = rank.Label("Text", Place.Fill(6, 0, 6, 0), "", TextStyles.Price, align: 0.5f);
        var track = page.Panel("Experience", Place.At(392, 73, 306, 22), Styles.BarTrack.Leaning(Styles.Lean));
        // Keeps the fill 3 away from the track's edge on all sides, which leaves it 16 of the
        // track's 22 in height.
        var bar = track.Element("Room", Place.Fill(3));
        screen.XpProgressBar = bar.Panel("Fill", Place.Left(0), Styles.BarFill(Palette.Cyan, Palette.Player).Leaning(Styles.Lean));
        // With the pivot on the left edge, a change of the fill's width moves only its right end.
        screen.XpProgressBar.Pivot = new Vector2(0, 0.5f);
        // Spells out what the badge and all locks only call PR.
        screen.RankName = Name("Name", "UI.PROFILE.RANK");
        // Both names take the same room in the track, so only one of them can be shown at a time
        // without printing over the other.
        screen.TopRankName = Name("Top", "UI.PROFILE.TOP_RANK");
        // The star covers the first 20 of the track (392 to 412). The names start 24 into it,
        // which leaves them a gap of 4.
        Count(page.Image("Star", Place.At(372, 64, 40, 40), PropPictures.Experience), RewardKind.Xp, SoundGroups.GuiCollectXp);

        SceneObject Name(string name, string key) =>
            track.Text(name, Place.Fill(24, 0, 10, 0), key, TextStyles.Caption.Shadowed(), align: 0.5f).Object;
    }

    private static (InterfaceRect Chip, Label Amount) BuildCurrency(
        InterfaceRect page,
        string name,
        Place place,
        CurrencyUnit currency,
        RewardKind reward,
        string sound
    )
    {
        var chip = page.Panel(name, place, Styles.Chip);
        // The picture is larger than the chip: it stands out 17 to the left and 6 above and below.
        // It ends at 41 inside, so the amount, which starts at 50, stays clear of it.
        Count(chip.Image("Picture", Place.At(-17, -6, 58, 58), PropPictures.Of(currency)), reward, sound);
        return (chip, chip.Label("Amount", Place.Fill(50, 0, 14, 0), "", TextStyles.Button with { Size = 30 }));
    }

    /// <summary>Counts what the player gets. The icon jumps with everything that lands on it.</summary>
    private static void Count(Image icon, RewardKind reward, string sound)
    {
        var counter = icon.Object.Add<RewardCounter>();
        (counter.Kind, counter.Sound) = (reward, sound);
        counter.Pulse = icon.Object.Add<ClipPlayer>();
        counter.Pulse.Clips.Add(Pulse);
    }
}
