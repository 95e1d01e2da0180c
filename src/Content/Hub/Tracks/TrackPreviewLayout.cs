/*
 * Lays out the preview in a side column and gives the screen three blank labels, for the name, the
 * description and the condition, which show nothing until their texts are set.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Hub.Tracks;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Hub.Tracks;

/// <summary>A track that has the window for itself, with its name above, and at the foot what opens it.</summary>
internal static class TrackPreviewLayout
{
    public static void Build(InterfaceRect page, ScreenMergeTrackPreview screen)
    {
        screen.StandsAside = true;
        // From here on page means the column, so all parts below are placed within it and not
        // across the window.
        page = page.SideColumn();
        page.TopShade(620, 0.95f);
        screen.TrackNameText = page.Label("Name", Place.Top(90, 120, 30, 30), "", TextStyles.Title.Sized(84).Shadowed(6), align: 0.5f);
        screen.DescriptionText = page.Label(
            "Description",
            Place.Top(70, 228, 70, 70),
            "",
            TextStyles.Body.Sized(26).Shadowed().Wrapping(),
            align: 0.5f
        );
        var condition = page.Decoration("Condition", Place.BottomCentre(70, 640, 110), Styles.Glass);
        condition.Icon("Padlock", Place.At(28, 27, 56, 56), "lock", Palette.Amber, shadow: 2);
        // The text begins at 104, clear of the padlock, which ends at 84.
        screen.DefeatText = condition.Label("Text", Place.Fill(104, 8, 28, 8), "", TextStyles.Body.Sized(28));
    }
}
