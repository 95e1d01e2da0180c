using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Hub.Ways;

internal static class FeatureBadgeLayout
{
    /// <summary>Puts a badge on the icon, with the number of things that wait for the player in that feature.</summary>
    /// <param name="isCounted">False: the badge only says that something waits there.</param>
    public static void CountNews(this InterfaceRect icon, Feature feature, bool isCounted = true)
    {
        var badge = icon.Object.Add<FeatureBadge>();
        (badge.Feature, badge.IsCounted) = (feature, isCounted);
        badge.Pip = icon.Badge();
        badge.Pip.Object.SetActive(false);
    }
}
