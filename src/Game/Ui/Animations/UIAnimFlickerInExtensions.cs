using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui;

public static class UIAnim_FlickerInExtensions
{
    /// <summary>Switches the object on and blinks it in after the delay.</summary>
    public static void FlickerIn(this SceneObject targ, float delay = 0)
    {
        targ.SetActive(true);
        if (!targ.TryGet<UIAnim_FlickerIn>(out var anim))
        {
            anim = targ.Add<UIAnim_FlickerIn>();
            anim._pPlayOnEnabled = false;
            anim._pDestroyOnDisable = true;
        }
        anim.Play(delay);
    }

    public static void FlickerIn(this Component targ, float delay = 0) => targ.Object.FlickerIn(delay);

    public static void CancelFlickerIn(this SceneObject targ) => targ.Get<UIAnim_FlickerIn>()?.Cancel();

    public static void CancelFlickerIn(this Component targ) => targ.Object.CancelFlickerIn();
}
