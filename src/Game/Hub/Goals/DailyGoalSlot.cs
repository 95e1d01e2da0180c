using System.Numerics;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Hub.Goals;

/// <summary>A goal in the drawer.</summary>
public sealed class DailyGoalSlot : DrawnElement
{
    private (int Count, bool IsClaimed, string Language) _shown;

    public AchievementProgress? Goal { get; private set; }

    /// <summary>The goal's reward, with the coins that it was worth when the hub came up.</summary>
    public RewardAmount Prize { get; private set; }

    /// <summary>The picture of the reward, from where it flies to its counter.</summary>
    public InterfaceRect? Reward { get; set; }

    /// <returns>False when the slot shows that goal already.</returns>
    public bool Show(AchievementProgress? goal)
    {
        bool isOther = goal != Goal;
        var state = (goal?.Count ?? 0, goal?.IsClaimed ?? false, LocalisedTexts.Instance.Language);
        if (!isOther && state == _shown)
            return false;
        (Goal, _shown) = (goal, state);
        if (isOther && goal is not null)
            Prize = goal.Reward;
        Object.SetActive(goal is not null);
        if (Goal is not null)
            Redraw();
        return isOther;
    }

    /// <summary>Works out what the reward is worth now, unless the player has taken it.</summary>
    public void Revalue()
    {
        if (Goal is null or { IsClaimed: true })
            return;
        Prize = Goal.Reward;
        _shown = default;
    }

    public void OnClaimButton()
    {
        if (DailyGoals.Claim(Goal!, Elements.MiddleOf(Reward!)))
            ScreenBase.PlayGuiSound(GuiSounds.GUI_COLLECTLOOT);
    }

    /// <summary>A goal that was just appearing is whole when the drawer opens again.</summary>
    protected override void OnDisabled() => Transform.LocalScale = Vector3.One;
}
