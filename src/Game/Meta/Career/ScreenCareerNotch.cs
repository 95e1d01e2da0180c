using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Meta.Career;

/// <summary>A notch of the road with the rewards on its two sides.</summary>
public sealed class ScreenCareerNotch : DrawnElement
{
    public int Index;

    /// <summary>The player has seen that the notch is reached.</summary>
    public bool IsReached { get; private set; }

    /// <summary>The notch was reached since the player last looked.</summary>
    public bool IsNew { get; private set; }

    public TrophyRoadNotch Notch => ControllerCareer.Road!.Notches[Index];

    public void Show(bool isReached, bool isNew = false)
    {
        (IsReached, IsNew) = (isReached, isNew);
        Redraw();
    }

    public void Claim(TrophyRoadSide side, InterfaceRect rewards)
    {
        var won = ControllerCareer.Road!.Claim(side, Index, Elements.MiddleOf(rewards));
        if (won.Length == 0)
            return;
        Sounds.DipVolume(SoundFacade.Group.MusicMaster, 0, attack: 0.1f, hold: 1.5f, release: 0.5f);
        Sounds.Play(GlobalDefines.AudioGroupGuiItemUnlocked);
        Show(IsReached);
        foreach (var reward in won)
            if (WeaponRewards.WeaponOf(reward.Kind) is { } weapon)
                ScreenWeaponPopup.ShowInTurn(weapon);
    }
}
