/*
 * Lays out the shop panel with its shelf of offers and a message for when nothing is left. Build
 * creates both, stores them on the screen and gives the shelf a draw callback. Each time that
 * callback runs, it reads the missing gems, sets the popup's height, draws the tiles and adds the
 * note if gems are missing.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Store.Page;

/// <summary>Up to three tiles of the shop side by side. While all are too dear, it says below them how many gems are missing.</summary>
internal static class StorePanelLayout
{
    /// <summary>
    /// Three tiles take 3 * 206 + 2 * 12 = 642, which leaves 17 on each side.
    /// </summary>
    private const float Width = 676;
    private const float TileWidth = 206;
    private const float Gap = 12;
    private const float Top = 46;
    private const float Height = Top + StoreTiles.Height + 54;

    /// <summary>By how much the panel is higher with the line about missing gems.</summary>
    private const float NoteHeight = 60;

    private const float FadeSeconds = 0.25f;

    public static void Build(InterfaceRect page, ScreenStorePanel screen)
    {
        var popup = page.Popup("PREMIUM_STORE.TITLE", Width, Height, screen.OnBackButton);
        var nothing = popup.Element("Nothing left", Place.Centre(Width - 80, 150));
        nothing.Medal("Done", Place.TopCentre(0, 88, 88), "check-bold", Palette.Good);
        nothing.Text("Text", Place.Bottom(50), "PREMIUM_STORE.PURCHASE", KitPopups.Reading.Sized(36).InCapitals(), align: 0.5f);
        screen.NothingLeft = nothing.Object;
        screen.Shelf = popup.Element<StoreShelf>("Shelf", Place.Top(StoreTiles.Height, Top));
        screen.Shelf.Draw = room =>
        {
            double missingGems = screen.Shelf.MissingGems;
            // Set in both cases, so the popup also shrinks back when a later draw finds no gems
            // missing.
            popup.Height = missingGems > 0 ? Height + NoteHeight : Height;
            Draw(room, screen.Shelf);
            // The negative offset puts the note below the shelf, starting 22 under its lower edge,
            // in the space that the added height opens.
            if (missingGems > 0)
                AddNote(room.Element("Too dear", Place.Bottom(NoteHeight, -NoteHeight - 22, 30, 30)), missingGems);
        };
        ScreenMotion.AddFade(screen, FadeSeconds);
    }

    private static void Draw(InterfaceRect room, StoreShelf shelf)
    {
        for (int i = 0; i < shelf.Offers.Count; i++)
        {
            // Position relative to the middle: two offers get -0.5 and 0.5, so their centres stand
            // 109 to either side. Without offers the loop draws nothing.
            float side = i - (shelf.Offers.Count - 1) / 2f;
            room.StoreTile(Place.Centre(TileWidth, StoreTiles.Height, side * (TileWidth + Gap)), shelf.Offers[i]);
        }
    }

    private static void AddNote(InterfaceRect room, double missingGems)
    {
        room.Label(
            "Missing",
            Place.Top(32),
            KitTexts.Filled("UI.SHOP.GEMS_MISSING", $"{missingGems:N0}"),
            TextStyles.Title.Sized(26),
            align: 0.5f
        ).Color = Palette.Hot;
        room.Text("Sources", Place.Bottom(28), "UI.SHOP.GEM_SOURCES", KitPopups.Reading, align: 0.5f);
    }
}
