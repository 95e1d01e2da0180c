/*
 * Builds the layer that stays around the menus: the title bar, the back button and the settings
 * button. Title and race details share one place in the bar, and the race starts hidden. The
 * finished parts are handed to the screen, which changes them as menus come and go.
 */
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui.Screens;

/// <summary>
/// The settings stand beside the player's gems. Below the player's money runs the white bar with the way back and the title.
/// </summary>
internal static class CommonBarLayout
{
    private const float LineHeight = 4;
    /// <summary>
    /// What the header leaves below the title's top once the line has its share: TitleTop,
    /// BarHeight and LineHeight add up to HeaderHeight.
    /// </summary>
    private const float BarHeight = KitMenus.HeaderHeight - KitMenus.TitleTop - LineHeight;
    private const float TitleLeft = 100;
    private const float TitleWidth = 600;

    public static void Build(InterfaceRect page, ScreenLayerCommon screen)
    {
        // ScreenMotion reads this and gives layers the rise and fade of a bar instead of a menu's
        // wipe.
        screen.IsLayer = true;
        screen.LightButtonBackground = ButtonLook.Primary.Shape;
        screen.DarkButtonBackground = ButtonLook.Secondary.Shape;
        var bar = page.WhiteBar("Title bar", Place.Top(BarHeight, KitMenus.TitleTop), Place.Bottom(LineHeight, -LineHeight));
        screen.TitleBar = bar.Object;
        screen.TitleText = bar.Label("Title", Place.At(TitleLeft, 0, TitleWidth, BarHeight), "", TextStyles.Title);
        screen.TitleText.Color = Palette.Ink;
        // Same place as the title, so only one of the two should be visible at a time.
        screen.CurrentRace = RaceInfo(bar.Element("Race", Place.At(TitleLeft, 0, TitleWidth, BarHeight))).Object;
        screen.BackButton = page.IconButton(
                "Back",
                Place.At(18, KitMenus.TitleTop + 5, 64, 54),
                ButtonLook.Primary,
                "arrow-left",
                screen.OnBackButton
            )
            .LeadsBack();
        screen.SettingsButton = page.IconButton(
            "Settings",
            Place.TopRight(20, 16, 74, 50),
            ButtonLook.Secondary,
            "cog",
            screen.OnSettingsButton
        );
        screen.BackButton.Role = screen.SettingsButton.Role = FocusRole.Way;
    }

    /// <summary>
    /// Fills the place with track picture, cup, mode and race name. The right-hand texts end at 300
    /// + 300 and 70 + 530, both 600, which is TitleWidth; changing that width means changing these
    /// too.
    /// </summary>
    private static CurrentRaceWidget RaceInfo(InterfaceRect place)
    {
        var race = place.Object.Add<CurrentRaceWidget>();
        var frame = place.Panel("Frame", Place.At(0, 4, 56, 56), Styles.Card(Palette.Player, 10));
        race.TrackIconPicture = frame.Image("Track", Place.Fill(3));
        // The race stands out, because events are flown on any cup's track.
        race.CupText = place.Label("Cup", Place.At(70, 5, 300, 22), "", TextStyles.Label);
        race.CupText.Color = Palette.Hot;
        race.ModeText = place.Label("Mode", Place.At(300, 5, 300, 22), "", TextStyles.Label, align: 1);
        race.ModeText.Color = Palette.Player;
        race.RaceText = place.Label("Race", Place.At(70, 26, 530, 34), "", TextStyles.Title.Sized(29));
        race.RaceText.Color = Palette.Ink;
        // Hidden last, once all parts are set, so that the title stands alone until a race is
        // shown.
        race.Object.SetActive(false);
        return race;
    }
}
