using System.Numerics;
using OrvikEngine;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Ui.Screens;

/// <summary>How screens come and go: a wipe leads from one menu to the next, bars rise from below, popups fade.</summary>
internal static class ScreenMotion
{
    private const string Show = "Show";
    private const string Exit = "Exit";

    private static readonly AnimationClip[] Bar =
    [
        new AnimationClip(Show, Motion.Panel).With("", Extensions.SetAlpha, 0, 1).With("", Lift, Curve.EaseOut(-Motion.Rise, 0, Motion.Panel)),
        new AnimationClip(Exit, Motion.PanelOut).With("", Extensions.SetAlpha, 1, 0).With("", Lift, Curve.EaseIn(0, -Motion.Rise, Motion.PanelOut)),
    ];

    public static void AddTo(ScreenBase screen)
    {
        if (screen._isLayer)
            AddTweener(screen).Clips = [.. Bar];
        else if (screen._pDepth is >= ScreenDepth.Popup and < ScreenDepth.Loading)
            AddTweener(screen).Clips = KitPopups.Fades(Show, Exit);
        else
            ScreenWipe.AddTo(screen);
    }

    private static ClipPlayer AddTweener(ScreenBase screen)
    {
        var moves = screen.Object.Add<ScreenAnimations>();
        (moves._showScreenAnimID, moves._exitScreenAnimID) = (Show, Exit);
        return screen.Object.Add<ClipPlayer>();
    }

    private static void Lift(SceneObject bar, float height) => ((InterfaceRect)bar.Transform).AnchoredPosition = new Vector2(0, height);
}
