/*
 * Adds the small map of the encounter to a page, with one place for the normal and one for the
 * wide view. The fade group sits on the glass, so the glass and the road in it fade together.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Actors.Words;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Hub.Encounters;

internal static class MiniMapLayout
{
    public static void AddTo(InterfaceRect page, Place place, Place widePlace)
    {
        var glass = page.Decoration("Map", place, Styles.Chip.Leaning(0)).WhenWide(widePlace).KeepsWordsOff();
        var map = glass.Element<MiniMap>("Road", Place.Fill(10));
        map.Object.Add<UIAnimRandomFlickers>();
        map.Group = glass.Object.Add<FadeGroup>();
        map.TrafficColor = Color.Hex(0x9AA8C8);
        map.GoldenColor = Palette.Coin;
    }
}
