using Quennarvolt.Game.Ui;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui;

internal static class MusicWidgetLayout
{
    private const float Width = 330;
    private const float Height = 74;

    /// <summary>A plate at the left edge of the screen.</summary>
    public static MusicWidget MusicWidget(this InterfaceRect screen, float y)
    {
        var widget = screen.Element("Music", Place.At(0, y, Width, Height)).Object.Add<MusicWidget>();
        var plate = ((InterfaceRect)widget.Transform).Button("Plate", Place.At(-14, 0, Width, Height), Styles.Plate, widget.OnTapped).Rect;
        plate.Icon("Icon", Place.At(28, 18, 38, 38), "music", Pal.Cyan);
        plate.Text("Now playing", Place.At(80, 6, 240, 20), "UI.HUB.NOW_PLAYING", TextStyles.Caption).Color = Pal.Cyan;
        widget._content = plate;
        widget._txtTitle = plate.Label("Title", Place.At(80, 24, 240, 26), "", TextStyles.Label);
        widget._txtArtist = plate.Label("Artist", Place.At(80, 48, 240, 20), "", TextStyles.Caption);
        widget._tickers = [Typed(widget._txtTitle), Typed(widget._txtArtist)];
        return widget;
    }

    private static TextTicker Typed(Label label)
    {
        var ticker = label.Object.Add<TextTicker>();
        ticker._pPlayOnEnabled = false;
        return ticker;
    }
}
