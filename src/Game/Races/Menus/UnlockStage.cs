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
        Canvas[] order = [];
        try
        {
            yield return first;
            // The shade covers all of a wide window, of which the page may have only one side.
            var page = Object.GetInParents<Canvas>()!;
            order = [Raise(Dark, page, 1), Raise(opened.Object, page, 2)];
            yield return Tweening.Fade(Dark, InOrOut.In, FadeSeconds);
            yield return Wait.UnscaledSeconds(BeforeSeconds);
            open();
            Sounds.Play(SoundGroups.GuiItemUnlocked);
            yield return Wait.UnscaledSeconds(AfterSeconds);
            hush.End(crossfade: 1);
            yield return Tweening.Fade(Dark, InOrOut.Out, FadeSeconds);
        }
        finally
        {
            hush.End(crossfade: 1);
            Dark.SetActive(false);
            foreach (var canvas in order)
                canvas.OrNone()?.Destroy();
            UIInputBlocker.RequestInputBlocked(false, this);
        }
    }

    /// <summary>Draws an element over the page instead of among its other elements.</summary>
    private static Canvas Raise(SceneObject element, Canvas page, int steps)
    {
        var canvas = element.Add<Canvas>();
        (canvas.OverridesSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, page.SortingLayer, page.SortingOrder + steps);
        return canvas;
    }
}
