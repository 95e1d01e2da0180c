/*
 * Plays the hub in a headless host to check that an item lifted from a shelf by keys stays wholly
 * visible over the place it hovers. The theory runs for two features in a 1280 by 720 window: it
 * gives the player something to hold, opens the feature, carries "Thing 1" with key presses and
 * then compares rectangles on the screen. xUnit builds a new instance for each case, so no host is
 * shared, and Dispose ends it.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tests.Merge;
using Quennarvolt.Game.Ui.Lists;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class ShelfTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(Feature.WEAPON_RESEARCH_LAB)]
    [InlineData(Feature.PRINTER_ROOM)]
    public void What_the_player_holds_over_its_place_beside_the_column_is_seen_whole(Feature feature)
    {
        _host.Resize(1280, 720);
        PlayersRank.Set(40);
        OwnedWeapons.AddOwnedWeapons(WeaponType.MISSILE, 1, 3);
        Wallet.PrinterKeyAdd(Rarity.COMMON, 1);
        _host.StartOnHub();
        Assert.True(Features.Open(feature));
        Assert.True(_host.AdvanceUntil(static () => Elements.Find("Thing 1") is { } thing && Elements.CanReach(thing)));
        _host.Advance(2);
        Focus.Current = Elements.Find("Thing 1")!.Get<Control>();
        foreach (var key in new[] { Key.Left, Key.Confirm, Key.Left })
            _host.Press(key);
        _host.Advance(1);

        // Single throws unless exactly one shelf holds something, so this line also proves that
        // the keys above did lift the item.
        var shelf = World.FindAll<Shelf>().Single(static shelf => shelf.Held is not null);
        var place = Assert.Single(shelf.DropTargets, static place => place.IsHovered);
        var held = shelf.InHand.Rect.GetScreenArea();
        Assert.True(place.Rect.GetScreenArea().Contains(held.Centre));
        // A mask on any ancestor could clip the item, so the walk goes up to the root. Two
        // opposite corners inside the window's rectangle mean that the whole item is inside.
        for (Transform? around = shelf.InHand.Transform; around is not null; around = around.Parent)
            if (around.Get<Mask>() is { IsEnabled: true, Rect: var window })
                Assert.True(
                    window.GetScreenArea().Contains(held.Min) && window.GetScreenArea().Contains(held.Max),
                    $"{window.Object.Name} cuts it off."
                );
    }
}
