using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Ui.Screens;

/// <summary>How screens come and go: a wipe leads from one menu to the next, bars rise from below, popups fade.</summary>
internal static class ScreenMotion
{
    private static readonly AnimationClip BarIn = new AnimationClip("Bar_In", Motion.Panel)
        .With("", ObjectExtensions.SetAlpha, 0, 1)
        .With("", Lift, Curve.EaseOut(-Motion.Rise, 0, Motion.Panel));

    private static readonly AnimationClip BarOut = new AnimationClip("Bar_Out", Motion.PanelOut)
        .With("", ObjectExtensions.SetAlpha, 1, 0)
        .With("", Lift, Curve.EaseIn(0, -Motion.Rise, Motion.PanelOut));

    private static readonly AnimationClip PopupIn = new AnimationClip("PopUp_In", Motion.Dim).With("", ObjectExtensions.SetAlpha, 0, 1);

    /// <summary>The ground darkens gradually. The window is solid at once, so that its growing is seen.</summary>
    private static readonly AnimationClip PopupOverDim = new AnimationClip("PopUp_Over_Dim", Motion.Dim)
        .With("", ObjectExtensions.SetAlpha, 1, 1)
        .With("Dim", ObjectExtensions.SetAlpha, 0, 1);

    private static readonly AnimationClip PopupOut = new AnimationClip("PopUp_Out", Motion.PopupOut).With(
        "",
        ObjectExtensions.SetAlpha,
        1,
        0
    );

    /// <summary>Adds the usual movement, unless the screen's layout has chosen one of its own.</summary>
    public static void AddTo(ScreenBase screen)
    {
        if (screen.Get<ScreenAnimations>())
            return;
        if (screen.IsLayer)
            AddClips(screen, BarIn, BarOut);
        else if (ScreenDepth.IsPopup(screen.Depth))
            AddFade(screen);
        else
            ScreenWipe.AddTo(screen);
    }

    /// <summary>Lets a popup fade in and out. Its window grows with its <see cref="Entrance"/>.</summary>
    public static void AddFade(ScreenBase popup) => AddClips(popup, popup.Transform.Find("Dim") ? PopupOverDim : PopupIn, PopupOut);

    /// <summary>Lets a popup fade that takes its own time.</summary>
    /// <param name="rest">Seconds for which the popup, out of sight, still keeps presses that were meant for it from what lies below.</param>
    public static void AddFade(ScreenBase popup, float seconds, float? secondsOut = null, float rest = 0)
    {
        float fade = secondsOut ?? seconds;
        AddClips(
            popup,
            new AnimationClip("Fade_In", seconds).With("", ObjectExtensions.SetAlpha, 0, 1),
            new AnimationClip("Fade_Out", fade + rest).With("", ObjectExtensions.SetAlpha, 1, 0, end: fade)
        );
    }

    private static void AddClips(ScreenBase screen, AnimationClip show, AnimationClip exit)
    {
        var player = screen.Object.Add<ClipPlayer>();
        player.Clips = [show, exit];
        var moves = screen.Object.Add<ScreenAnimations>();
        (moves.ShowScreenAnimId, moves.ExitScreenAnimId) = (show.Name, exit.Name);
    }

    private static void Lift(SceneObject bar, float height)
    {
        var page = bar.Rect;
        page.AnchoredPosition = page.AnchoredPosition with { Y = height };
    }
}
