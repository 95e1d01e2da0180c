using Quennarvolt.Game.Races;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui.Shell;

/// <summary>The settings stand beside the player's gems, the way back and the title below the player's coins.</summary>
internal static class CommonBarLayout
{
    private const float Top = 120;
    private const float TitleLeft = 98;

    public static void Build(InterfaceRect page, ScreenLayerCommon screen)
    {
        screen._isLayer = true;
        screen._lightButtonBackground = ButtonLook.Primary.Shape;
        screen._darkButtonBackground = ButtonLook.Secondary.Shape;
        screen._btnBack = page.IconButton("Back", Place.At(18, Top, 64, 54), ButtonLook.Primary, "arrow-left", screen.OnBtnBack).LeadsBack();
        screen._btnSettings = page.IconButton("Settings", Place.TopRight(20, 16, 74, 50), ButtonLook.Secondary, "cog", screen.OnBtnSettings);
        screen._txtTitle = page.Label("Title", Place.At(TitleLeft, Top + 6, 520, 44), "", TextStyles.Title.Shadowed(3));
        screen._currentRaceWidget = RaceInfo(page.Element("Race", Place.At(TitleLeft, Top - 2, 520, 60)));
    }

    private static CurrentRaceWidget RaceInfo(InterfaceRect place)
    {
        var race = place.Object.Add<CurrentRaceWidget>();
        var frame = place.Panel("Frame", Place.At(0, 0, 60, 60), Styles.Card(Pal.Player, 10));
        race._imgTrackIcon = frame.Image("Track", Place.Fill(3));
        race._txtCup = place.Label("Cup", Place.At(74, 2, 446, 32), "", (TextStyles.Title with { Size = 30 }).Shadowed(3));
        race._txtRace = place.Label("Race", Place.At(74, 34, 446, 24), "", TextStyles.Label.Shadowed());
        race.Object.SetActive(false);
        return race;
    }
}
