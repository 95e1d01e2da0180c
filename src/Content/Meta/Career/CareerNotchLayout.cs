/*
 * Draws one row of the trophy road: the stop in the middle, free prizes to its left and those of
 * the pass to its right. Draw calls Side for each of the two, and Side asks StateOf whether the
 * prizes are locked, claimed, ready or still to come. That state decides the look of the tiles and
 * whether there is a claim button. The row supplies the notch and takes the claim, while
 * PilotCareer knows what is unlocked and claimed.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Meta.Career;

/// <summary>A row of the trophy road.</summary>
internal static class CareerNotchLayout
{
    public const float RowHeight = 158;

    /// <summary>Distance of the road's middle from the left edge.</summary>
    public const float RoadX = 292;

    private const float TileSize = 136;
    private const float TileSpacing = 16;
    /// <summary>
    /// The centres of both sides are fixed, and the tiles spread evenly around them, whether there
    /// are one or two.
    /// </summary>
    private const float FreeCentre = 120;
    private const float PassCentre = 508;

    /// <summary>Scale of a stop that the player has just reached.</summary>
    private static readonly Curve Jump = new(new(0, 0.3f), new(0.16f, 1.3f), new(0.34f, 1));

    public static void Draw(InterfaceRect room, ScreenCareerNotch row)
    {
        Side(room, row, TrophyRoadSide.Free, FreeCentre);
        Side(room, row, TrophyRoadSide.Vip, PassCentre);
        // Half the size, 36, is taken off both ways to centre the stop on the road and in the row.
        // Indices start at 0, the numbers shown at 1.
        var stop = room.Notch(Place.At(RoadX - 36, RowHeight / 2 - 36, 72, 72), $"{row.Index + 1}", row.IsReached);
        if (row.IsNew)
            stop.Mark.Object.Add<UIAnimScale>().Curve = Jump;
    }

    /// <summary>A stop of the road.</summary>
    public static (IconMark Mark, Label Number) Notch(this InterfaceRect parent, Place place, string number, bool isReached)
    {
        // Two hexagons make a stop: the outer one shows as a rim 6 wide around the inner one.
        var notch = parent.Icon("Notch", place, "hexagon", isReached ? Palette.Amber : Palette.PanelLine, shadow: 4);
        notch.Rect.Icon("Inside", Place.Fill(6), "hexagon", isReached ? Color.Hex(0xFFF07A) : Palette.Ink2);
        var label = notch.Rect.Label("Number", Place.Fill(), number, TextStyles.Number.Sized(30), align: 0.5f);
        label.Color = isReached ? Color.Hex(0x5A2E10) : Color.White;
        return (notch, label);
    }

    /// <summary>One or two prizes, which are claimed together.</summary>
    private static void Side(InterfaceRect room, ScreenCareerNotch row, TrophyRoadSide side, float centre)
    {
        var state = StateOf(row, side);
        bool isReady = state == PrizeState.Ready;
        var promised = row.Notch.GetPromised(side);
        // Rewards that are ready may differ from the promised ones. Both lists are compared by
        // index below, so they must match in length and order.
        var rewards = isReady ? row.Notch.GetRewards(side) : promised;
        if (rewards.Length == 0)
            return;
        // The last tile has no gap after it: two tiles take 2 * 152 - 16 = 288.
        float width = rewards.Length * (TileSize + TileSpacing) - TileSpacing;
        var tiles = room.Element($"{side}", Place.At(centre - width / 2, (RowHeight - TileSize) / 2, width, TileSize));
        InterfaceRect[] prizes = [.. rewards.Select((reward, i) => Tile(tiles, i, reward, state, isJumping: row.IsNew && isReady))];
        if (!isReady)
            return;
        // A reward of another kind than promised is marked as a replacement for want of room.
        for (int i = 0; i < rewards.Length; i++)
            if (rewards[i].Kind != promised[i].Kind)
                prizes[i].Tag("No room", Place.TopCentre(-8, TileSize, 26), "UI.CAREER.NO_ROOM", Palette.Amber);
        // One button claims the whole side, and passes on its tiles along with the side.
        var claim = tiles.TextButton(
            "Claim",
            Place.BottomCentre(-9, width + 12, 46),
            ButtonLook.Buy,
            "BTN_CLAIM",
            () => row.Claim(side, prizes)
        );
        claim.Role = FocusRole.Goal;
        // Only the row at the road's current notch pulses; earlier rows with unclaimed prizes keep
        // a still button.
        if (row.Index != PilotCareer.Road!.NotchIndex)
            return;
        // The buttons of both sides take turns in pulsing.
        claim.Pulsing(delay: side == TrophyRoadSide.Vip ? Motion.Pulse.EndTime / 2 : 0);
    }

    private static InterfaceRect Tile(InterfaceRect tiles, int index, RewardAmount reward, PrizeState state, bool isJumping)
    {
        var place = Place.At(index * (TileSize + TileSpacing), 0, TileSize, TileSize);
        var prize = PrizeLooks.Of(reward);
        // Coins are worth more by now than when the player took them.
        if (state == PrizeState.Claimed && reward.Kind == RewardKind.Coins)
            prize = prize with { Amount = "" };
        // A ready tile keeps 30 free at its foot, where the claim button lies over it.
        var tile = tiles.PrizeTile($"Prize {index + 1}", place, prize, state, foot: state == PrizeState.Ready ? 30 : 0);
        if (isJumping)
            tile.Object.Add<UIAnimScale>().Curve = Jump;
        return tile;
    }

    /// <summary>
    /// The first match wins. Without the pass its side is locked even on reached rows, so it gets
    /// no claim button, and a claimed prize doesn't become ready again although its row stays
    /// reached.
    /// </summary>
    private static PrizeState StateOf(ScreenCareerNotch row, TrophyRoadSide side) =>
        side == TrophyRoadSide.Vip && !PilotCareer.IsVipUnlocked ? PrizeState.Locked
        : PilotCareer.Road!.IsClaimed(side, row.Index) ? PrizeState.Claimed
        : row.IsReached ? PrizeState.Ready
        : PrizeState.Coming;
}
