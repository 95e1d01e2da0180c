using System.Collections;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>Makes everything else dark and quiet while something new opens.</summary>
public sealed class UnlockStage : Component
{
    private const float FadeSeconds = 0.5f;
    private const float BeforeSeconds = 0.5f;
    private const float AfterSeconds = 2;

    /// <summary>The shade over the page.</summary>
    public SceneObject Dark = null!;

    /// <param name="open">Shows the thing as open.</param>
    /// <param name="hushSeconds">Seconds in which all other sound fades.</param>
    /// <param name="first">What ends before the page grows dark.</param>
    public IEnumerator Play(DrawnElement opened, Action open, float hushSeconds, object first)
    {
        UIInputBlocker.RequestInputBlocked(true, this);
        var hush = new Hush();
        hush.Begin(hushSeconds);
        Canvas? order = null;
        try
        {
            yield return first;
            order = opened.Object.Add<Canvas>();
            var page = Dark.GetInParents<Canvas>()!;
            (order.OverridesSorting, order.SortingLayer, order.SortingOrder) = (true, page.SortingLayer, page.SortingOrder + 1);
            yield return AnimationHelper.Fade(Dark, InOrOut.In, FadeSeconds);
            yield return Wait.RealSeconds(BeforeSeconds);
            open();
            Sounds.Play(GlobalDefines.AudioGroupGuiItemUnlocked);
            yield return Wait.RealSeconds(AfterSeconds);
            hush.End(crossfade: 1);
            yield return AnimationHelper.Fade(Dark, InOrOut.Out, FadeSeconds);
        }
        finally
        {
            hush.End(crossfade: 1);
            Dark.SetActive(false);
            order.OrNone()?.Destroy();
            UIInputBlocker.RequestInputBlocked(false, this);
        }
    }
}
