using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Meta.Achievements;

/// <summary>A line of the achievements' list.</summary>
public sealed class ScreenAchievementsRow : DrawnElement
{
    public ScreenAchievements Screen = null!;

    public AchievementProgress? Achievement { get; private set; }

    /// <summary>The picture of the reward, from where it flies to its counter.</summary>
    public InterfaceRect? Reward { get; set; }

    public void Show(AchievementProgress achievement)
    {
        Achievement = achievement;
        Redraw();
    }

    public void OnClaimButton() => Screen.Claim(this);
}
