using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Hub;

internal static class FeatureBadgeLayout
{
    /// <summary>Puts a badge on the icon, with the number of things that wait for the player in that feature.</summary>
    public static void CountNews(this InterfaceRect icon, Feature feature)
    {
        var badge = icon.Object.Add<FeatureBadge>();
        badge.Feature = feature;
        badge.Pip = icon.Badge();
        badge.Pip.Object.SetActive(false);
    }
}
