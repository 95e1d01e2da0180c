/*
 * Builds one garage row that serves as the template for the others, and fills a GarageSlot with
 * references to the parts that change from ship to ship. Build makes the row and its slot, then
 * passes both to Values, Stage and Offers, each of which adds its widgets and stores them in the
 * slot. Texts that depend on a ship start empty, and no ship data is read here. Clicks go straight
 * to the slot's own handlers.
 */
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Hub.Garage;

/// <summary>A ship on its stage, what it earns and can do, and the buttons to buy and to upgrade it.</summary>
internal static class GarageRow
{
    /// <summary>
    /// Stage also uses this: its button is 192 - 20 = 172 high, which leaves 10 above and 10 below.
    /// </summary>
    private const float Height = 192;
    private const float StageWidth = 262;
    private const float ButtonWidth = 164;
    /// <summary>
    /// Left edge shared by the name, the hint and the values. The stage covers 10 to 262, so texts
    /// begin 18 to the right of it, at 280.
    /// </summary>
    private const float TextLeft = StageWidth + 18;

    /// <summary>
    /// The box itself is clear, so only the glow shows around a button. The upgrade's glow is given
    /// its own colour in Offers.
    /// </summary>
    private static readonly ShapeStyle PriceGlow = ShapeStyle
        .Plain(Color.Clear, 11)
        .WithGlow(Color.White.WithAlpha(0.55f), 14)
        .Leaning(Styles.Lean);

    private static readonly ButtonLook Upgrade = LookOf(Palette.Shard);
    private static readonly ButtonLook ForCoins = LookOf(GameColors.Coins);
    /// <summary>
    /// Only the shape of this look is used: the slot keeps it as GemFace beside CoinFace, while the
    /// button is built in the look for coins.
    /// </summary>
    private static readonly ButtonLook ForGems = LookOf(GameColors.Gems);

    /// <summary>Builds the template of all rows.</summary>
    public static SceneObject Build(InterfaceRect page)
    {
        var place = page.Element("Row", Place.Top(Height, 0, KitMenus.Margin, KitMenus.Margin));
        place.Object.Add<RowSpot>();
        var slot = place.Object.Add<GarageSlot>();
        slot.ColorSilhouette = Color.Hex(0x120F26);
        var row = slot.Row = place.Panel("Ship", Place.Fill(), Styles.Panel);
        slot.NameText = row.Label("Name", Place.At(TextLeft, 14, 214, 34), "", TextStyles.Title.Sized(27));
        // The hint lies over the same area as the values (from y 96 and y 102, both at TextLeft),
        // so the two can't be read at once.
        slot.WayToFindText = row.Label("Way to find", Place.At(TextLeft, 96, 224, 80), "", TextStyles.Row.Sized(21).Wrapping());
        (slot.WayToFindText.Color, slot.WayToFindText.AlignY) = (Palette.Body, 0);
        slot.Values = Values(row, slot);
        Stage(row, slot);
        Offers(row, slot);
        // Switched off once all parts are attached, as the template must not appear as a row
        // itself.
        place.Object.SetActive(false);
        return place.Object;
    }

    /// <summary>A dark button with a line in the colour of what it takes.</summary>
    private static ButtonLook LookOf(Color currency)
    {
        // The nested "with" expressions copy each level, so ButtonLook.Secondary keeps its own
        // line and border.
        var face = ButtonLook.Secondary.Shape;
        return ButtonLook.Secondary with { Shape = face with { Box = face.Box with { Line = currency, Border = 2.5f } } };
    }

    private static void Stage(InterfaceRect row, GarageSlot slot)
    {
        slot.ShipPopupButton = row.Button(
                "Stage",
                Place.At(10, 10, StageWidth - 10, Height - 20),
                Styles.Card(Palette.Player, 12),
                slot.OnShipPopupButton
            )
            .WithSound()
            .GivesWay();
        // The stage is itself the button, and everything below becomes a child of its rectangle,
        // so the button has to be made first.
        var stage = slot.ShipPopupButton.Rect;
        slot.Stage = stage.Get<Shape>()!;
        stage.Light(Place.Fill(50, 40, 50, 50), Color.White.WithAlpha(0.5f), 34);
        slot.Shine = stage.Shine();
        slot.Shine.IsShining = false;
        (_, slot.ShipPicture, slot.ShipShadowPicture) = stage.Standing("Ship", Place.Centre(244, 244), null);
        (slot.NumberPicture, slot.NumberText) = stage.NumberTag(Place.At(8, 8, 56, 36), Palette.Mute, "");
        // The first tag ends at 8 + 56 = 64, so this one follows after a gap of 6. Only its label
        // is kept, because its colour is fixed here.
        slot.ClassText = stage.NumberTag(Place.At(70, 8, 56, 36), Palette.Cyan, "").Label;
        slot.Info = stage.Icon("Info", Place.BottomRight(8, 8, 32, 32), "information", shadow: 2).Object;
    }

    private static SceneObject Values(InterfaceRect row, GarageSlot slot)
    {
        // Coin and earnings hang on the row and not on the "Values" element, so hiding the
        // returned object leaves them visible.
        row.Image("Coin", Place.At(TextLeft - 4, 52, 36, 36), PropPictures.Of(CurrencyUnit.CREDIT));
        slot.IncomeText = row.Label("Earnings", Place.At(TextLeft + 38, 54, 180, 32), "", TextStyles.Number.Sized(29));
        slot.IncomeText.Color = Palette.Coin;
        var values = row.Element("Values", Place.At(TextLeft, 102, 230, 80));
        // Indexed by the number of the stat, with NUM_STATS as the length, so NUM_STATS must stay
        // behind the last real stat.
        slot.StatsText = new Label[(int)ShipStat.NUM_STATS];
        for (var stat = ShipStat.SPEED; stat < ShipStat.NUM_STATS; stat++)
        {
            // Two columns, filled row by row. Stat 3 gets x = 3 % 2 * 92 = 92 and y = 3 / 2 * 36 =
            // 36; the division is between integers and drops the rest. Two rows end at 36 + 28 =
            // 64, within the 80 of the element, but a third would end at 100.
            float x = (int)stat % 2 * 92;
            float y = (int)stat / 2 * 36;
            values.Icon($"{stat} icon", Place.At(x, y, 28, 28), KitShips.IconOf(stat), Palette.Cyan);
            slot.StatsText[(int)stat] = values.Label($"{stat}", Place.At(x + 34, y, 56, 28), "", TextStyles.Price.Sized(22));
        }
        return values.Object;
    }

    private static void Offers(InterfaceRect row, GarageSlot slot)
    {
        var offers = row.Element("Offers", Place.Right(ButtonWidth, 14));
        slot.Offers = offers.Object;
        // The upper place spans 14 to 88 and the lower one 102 to 176, which leaves 14 between the
        // two buttons.
        var upper = Place.Top(74, 14);
        slot.BuyGlow = offers.Decoration("Buy glow", upper, PriceGlow).Get<Shape>()!;
        slot.BuyButton = offers.PriceButton("Buy", upper, CurrencyUnit.CREDIT, "", slot.OnPurchaseButton, ForCoins).Captioned("BTN_BUY");
        (slot.CoinFace, slot.GemFace) = (ForCoins.Shape, ForGems.Shape);
        // Finds the label by its object's name, so this works only after Captioned has run and
        // while it calls that child "Caption".
        slot.BuyText = slot.BuyButton.Transform.Find("Caption")!.Get<Label>()!;
        slot.CostText = slot.BuyButton.Price;
        (slot.CoinPicture, slot.GemPicture) = (PropPictures.Of(CurrencyUnit.CREDIT), PropPictures.Of(CurrencyUnit.GEM));
        // The lock and the "Newest" element below lie over the buy button's place, as alternatives
        // to it.
        slot.Locked = offers.Icon("Locked", Place.TopCentre(20, 58, 58), "lock", Palette.PanelLine).Object;
        var newest = offers.Element("Newest", Place.Top(84, 8));
        slot.NotYetForSale = newest.Object;
        newest.Icon("Icon", Place.TopCentre(0, 34, 34), "lock", Palette.PanelLine);
        slot.WhenForSaleText = newest.Label("When", Place.Bottom(46), "", TextStyles.Body.Sized(17).Wrapping(), align: 0.5f);

        var lower = Place.Top(74, 102);
        var upgradeGlow = offers.Decoration("Upgrade glow", lower, PriceGlow);
        upgradeGlow.Get<Shape>()!.Color = Palette.Shard;
        slot.UpgradeGlow = upgradeGlow.Object;
        slot.ShipUpgradeButton = offers
            .PriceButton("Upgrade", lower, CurrencyUnit.SHARD, "", slot.OnUpgradeButton, Upgrade)
            .Captioned("UI.GARAGE.UPGRADE");
        slot.UpgradeCostText = slot.ShipUpgradeButton.Price;
        slot.ShardPicture = PropPictures.Of(CurrencyUnit.SHARD);
        // Both marks share one place on the upgrade button, and the helper reads
        // slot.ShipUpgradeButton, which must therefore be set before.
        slot.NoUpgradeYet = InPlaceOfPrice("lock");
        slot.AllUpgradesDone = InPlaceOfPrice("check-bold");
        var locked = offers.TextButton("Upgrades locked", lower, ButtonLook.Secondary, "", icon: "lock");
        locked.IsInteractable = false;
        slot.UpgradeLocked = locked.Rect.LocksUntil(locked.Label);

        // A child of the row rather than of "Offers", though in the same column, so it can show
        // while the offers are hidden.
        slot.TechLimitText = row.Label("Limit", Place.Right(ButtonWidth, 14, 12, 12), "", TextStyles.Body.Sized(18), align: 0.5f);

        SceneObject InPlaceOfPrice(string icon) =>
            slot.ShipUpgradeButton.Rect.Icon(icon, Place.BottomCentre(9, 34, 34), icon, Color.White.WithAlpha(0.5f)).Object;
    }
}
