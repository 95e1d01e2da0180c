using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Animations;

public static class UIAnimFlickerInExtensions
{
    /// <summary>Switches the object on and blinks it in after the delay.</summary>
    public static void FlickerIn(this SceneObject targ, float delay = 0)
    {
        targ.SetActive(true);
        if (!targ.TryGet<UIAnimFlickerIn>(out var anim))
        {
            anim = targ.Add<UIAnimFlickerIn>();
            anim.PlayOnEnable = false;
            anim.DestroyOnDisable = true;
        }
        anim.Play(delay);
    }

    public static void FlickerIn(this Component targ, float delay = 0) => targ.Object.FlickerIn(delay);

    /// <summary>Shows the object at once.</summary>
    public static void CancelFlickerIn(this Component targ) => targ.Object.Get<UIAnimFlickerIn>()?.Cancel();
}
