using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Meta.Career;

/// <summary>A notch of the road with the rewards on its two sides.</summary>
public sealed class ScreenCareerNotch : DrawnElement
{
    private const int MostIcons = 10;

    public int Index;

    /// <summary>The player has seen that the notch is reached.</summary>
    public bool IsReached { get; private set; }

    /// <summary>The notch was reached since the player last looked.</summary>
    public bool IsNew { get; private set; }

    public TrophyRoadNotch Notch => PilotCareer.Road!.Notches[Index];

    public void Show(bool isReached, bool isNew = false)
    {
        (IsReached, IsNew) = (isReached, isNew);
        Redraw();
    }

    /// <param name="tiles">One for each reward of that side, which flies from there to its counter.</param>
    public void Claim(TrophyRoadSide side, IReadOnlyList<InterfaceRect> tiles)
    {
        var won = PilotCareer.Road!.Claim(side, Index);
        if (won.Length == 0)
            return;
        Sounds.DipVolume(SoundSystem.Group.MusicMaster, 0, attack: 0.1f, hold: 1.5f, release: 0.5f);
        Sounds.Play(SoundGroups.GuiItemUnlocked);
        foreach (var (reward, tile) in won.Zip(tiles))
        {
            Rewards.Show(reward.Kind, Math.Min(reward.Amount, MostIcons), Elements.MiddleOf(tile), InitialImpulse.Small);
            if (WeaponRewards.WeaponOf(reward.Kind) is { } weapon)
                ScreenWeaponPopup.ShowInTurn(weapon);
        }
        // With the last place in the armoury taken, what waits at other notches changes, too.
        foreach (var notch in ScreenCareer.Instance!.Notches)
            if (notch.IsReached)
                notch.Show(isReached: true);
    }
}
