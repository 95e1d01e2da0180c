using Quennarvolt.Content.Ui;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Store.Page;

/// <summary>Up to three tiles of the shop side by side.</summary>
internal static class StorePanelLayout
{
    private const float Width = 676;
    private const float TileWidth = 206;
    private const float Gap = 12;
    private const float FadeSeconds = 0.25f;

    public static void Build(InterfaceRect page, ScreenStorePanel screen)
    {
        var popup = page.Popup("PREMIUM_STORE.TITLE", Width, StoreTiles.Height + 100, screen.OnBtnBack);
        var nothing = popup.Element("Nothing left", Place.Centre(Width - 80, 150));
        nothing.Medal("Done", Place.TopCentre(0, 88, 88), "check-bold", Palette.Good);
        nothing.Text("Text", Place.Bottom(50), "PREMIUM_STORE.PURCHASE", KitPopups.Reading.Sized(36).InCapitals(), align: 0.5f);
        screen.NothingLeft = nothing.Object;
        screen.Shelf = popup.Element<StoreShelf>("Shelf", Place.Centre(Width, StoreTiles.Height, 0, 4));
        screen.Shelf.Draw = room => Draw(room, screen.Shelf);
        ScreenMotion.AddFade(screen, FadeSeconds);
    }

    private static void Draw(InterfaceRect room, StoreShelf shelf)
    {
        for (int i = 0; i < shelf.Offers.Count; i++)
        {
            float side = i - (shelf.Offers.Count - 1) / 2f;
            room.StoreTile(Place.Centre(TileWidth, StoreTiles.Height, side * (TileWidth + Gap)), shelf.Offers[i]);
        }
    }
}
