/*
 * Fills the menu bars with fixed values so that a layout can be looked at without its screen. Each
 * part creates a plain layer object, lets the matching layout build its widgets into that layer,
 * and only then sets texts and pictures. AddMenuBars puts the stats, the common bar and the tabs
 * on a page; the stats and the tabs can also be added on their own.
 */
using Quennarvolt.Content.Hub.Bars;
using Quennarvolt.Content.Ui;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Galleries;

/// <summary>The bars of all menus with the values of a made-up player, for pages that show a layout without its screen.</summary>
internal static class BarParts
{
    /// <summary>
    /// Neighbours are 118 apart, but the gap from 184 to 536 is far wider: that is where the home
    /// button goes, which is 208 wide.
    /// </summary>
    private static readonly (string Name, string Icon, float Centre)[] Tabs =
    [
        ("PILOT", "racing-helmet", 66),
        ("GARAGE", "garage-variant", 184),
        ("RACE", "flag-checkered", 536),
        ("SHOP", "cart", 654),
    ];

    /// <param name="title">Empty for a bar with the way back alone.</param>
    public static void AddMenuBars(
        this InterfaceRect page,
        string title,
        string activeTab = "",
        ScreenLayerCommon.Theme theme = ScreenLayerCommon.Theme.Light
    )
    {
        // Setup is called on the common bar after its layout has been built, since it works on the
        // widgets made there.
        page.AddStatsBar();
        AddCommonBar(page).Setup(showBack: true, showSettings: true, title, theme: theme);
        page.AddTabs(activeTab);
    }

    public static void AddStatsBar(this InterfaceRect page)
    {
        // The layout fills this object's fields, so the lines that set them must come after Build.
        var layer = new ScreenLayerStatsPanel();
        StatsPanelLayout.Build(page.Element("Stats", Place.Fill()), layer);
        layer.AvatarPicture.Sprite = ProfileCustomisationData.GetAvatar("PILOT_14", isSmall: true);
        layer.LevelText.Text = "PR 11";
        layer.CoinsText.Text = $"12.35{NumberTexts.CoinTag}M";
        layer.GemsText.Text = "1,240";
        // The closing tag ends the coin's colour, so that the unit after it has the label's own.
        layer.IncomeText.Text = $"18.4{NumberTexts.CoinTag}K</color> /sec";
        layer.BoostFx.Object.SetActive(false);
        // Sets the filled width directly, as there is no player whose progress could give it.
        layer.XpProgressBar.Width = 190;
    }

    /// <summary>
    /// Adds the tabs and then the home button, which is not in the list because it has its own size
    /// and look. With an empty name no tab is marked.
    /// </summary>
    public static void AddTabs(this InterfaceRect page, string active)
    {
        var bar = page.NavigationBar();
        bar.AddTabButtons(active);
        bar.Text("Home", Place.BottomCentre(6, 120, 24), "UI.NAV.HOME", TextStyles.Label.Sized(17), align: 0.5f).Color = Palette.Ink;
        bar.IconButton("Home button", Place.TopCentre(-18, 208, 118), ButtonLook.Secondary, "home");
    }

    /// <summary>
    /// Serves bars that bring their own middle. The name is both the mark and the end of the text
    /// key: "GARAGE" marks the second tab and reads "UI.NAV.GARAGE". The comparison heeds upper and
    /// lower case.
    /// </summary>
    public static void AddTabButtons(this InterfaceRect bar, string active)
    {
        foreach (var (name, icon, centre) in Tabs)
            bar.NavigationTab(name, centre, icon, $"UI.NAV.{name}", name == active);
    }

    /// <summary>
    /// Returns the layer without setting it up, so the caller chooses title and theme.
    /// </summary>
    private static ScreenLayerCommon AddCommonBar(InterfaceRect page)
    {
        var layer = new ScreenLayerCommon();
        CommonBarLayout.Build(page.Element("Common", Place.Fill()), layer);
        return layer;
    }
}
