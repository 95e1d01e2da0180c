using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Hub.Encounters;

internal static class MiniMapLayout
{
    public static void AddTo(InterfaceRect page, Place place, OrbitalLaserFireButton fireButton)
    {
        var glass = page.Decoration("Map", place, Styles.Chip.Leaning(0));
        var map = glass.Element<MiniMap>("Road", Place.Fill(10));
        map.Group = glass.Object.Add<FadeGroup>();
        map.FireButton = fireButton;
        map.TrafficColour = Color.Hex(0x9AA8C8);
        map.GoldenColour = Pal.Coin;
    }
}
