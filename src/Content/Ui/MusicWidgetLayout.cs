/*
 * Builds the plate that shows the music being played. An outer element holds the MusicWidget and
 * its place, and a button inside carries icon and texts. Title and artist begin empty and are
 * handed to the widget, which also gets the taps.
 */
using System.Numerics;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui;

internal static class MusicWidgetLayout
{
    private const float Width = 330;
    private const float Height = 74;

    /// <summary>Adds a plate at the left edge of the window that tells what plays.</summary>
    /// <param name="wideY">Its place in a wide window, if that is another one.</param>
    public static MusicWidget MusicWidget(this InterfaceRect screen, float y, float? wideY = null)
    {
        // Without wideY both places are the same.
        var place = screen.Element("Music", PlaceAt(y)).WhenWide(PlaceAt(wideY ?? y));
        var widget = place.Object.Add<MusicWidget>();
        var corner = widget.Rect;
        corner.Pivot = new Vector2(0, 1);
        // The plate begins 14 units beyond the edge, so 316 of its 330 are seen and the icon at 28
        // stands 14 from the edge.
        var button = corner.Button("Plate", Place.At(-14, 0, Width, Height), Styles.Plate, widget.OnTapped).WithSound().LeadsBack();
        button.Role = FocusRole.Way;
        var plate = button.Rect;
        // The content is the plate, not the object that carries the widget.
        widget.Content = plate.Object;
        widget.IconPicture = plate.Icon("Icon", Place.At(28, 18, 38, 38), "music", Palette.Cyan);
        widget.NowPlayingText = plate.Text("Now playing", Place.At(80, 6, 240, 20), "UI.HUB.NOW_PLAYING", TextStyles.Caption);
        widget.NowPlayingText.Color = Palette.Cyan;
        widget.TitleText = plate.Label("Title", Place.At(80, 24, 240, 26), "", TextStyles.Label);
        widget.ArtistText = plate.Label("Artist", Place.At(80, 48, 240, 20), "", TextStyles.Caption);
        return widget;

        static Place PlaceAt(float y) => Place.At(0, y, Width, Height);
    }
}
