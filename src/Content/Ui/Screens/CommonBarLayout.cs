using Quennarvolt.Game.Races;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui.Screens;

/// <summary>The settings stand beside the player's gems, the way back and the title below the player's coins.</summary>
internal static class CommonBarLayout
{
    private const float Top = 120;
    private const float TitleLeft = 98;

    public static void Build(InterfaceRect page, ScreenLayerCommon screen)
    {
        screen.IsLayer = true;
        screen.LightButtonBackground = ButtonLook.Primary.Shape;
        screen.DarkButtonBackground = ButtonLook.Secondary.Shape;
        screen.BtnBack = page.IconButton("Back", Place.At(18, Top, 64, 54), ButtonLook.Primary, "arrow-left", screen.OnBtnBack).LeadsBack();
        screen.BtnSettings = page.IconButton("Settings", Place.TopRight(20, 16, 74, 50), ButtonLook.Secondary, "cog", screen.OnBtnSettings);
        screen.TxtTitle = page.Label("Title", Place.At(TitleLeft, Top + 6, 520, 44), "", TextStyles.Title.Shadowed(3));
        screen.GameObjectCurrentRace = RaceInfo(page.Element("Race", Place.At(TitleLeft, Top - 2, 520, 60))).Object;
    }

    private static CurrentRaceWidget RaceInfo(InterfaceRect place)
    {
        var race = place.Object.Add<CurrentRaceWidget>();
        var frame = place.Panel("Frame", Place.At(0, 0, 60, 60), Styles.Card(Pal.Player, 10));
        race.ImgTrackIcon = frame.Image("Track", Place.Fill(3));
        race.TxtCup = place.Label("Cup", Place.At(74, 2, 446, 32), "", (TextStyles.Title with { Size = 30 }).Shadowed(3));
        race.TxtRace = place.Label("Race", Place.At(74, 34, 446, 24), "", TextStyles.Label.Shadowed());
        race.Object.SetActive(false);
        return race;
    }
}
