/*
 * Draws one print at any moment of a time warp. Show takes the print, resets what an earlier
 * showing left behind and draws the state before the warp. ShowAfter then redraws it for a given
 * elapsed time, and ScreenTimeWarp calls it with rising times. When a call finds the print newly
 * finished, Celebrate plays a sound, drops in the check mark and shakes the crate.
 */
using System.Numerics;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Store.Offers;

/// <summary>A printer whose print a time warp has shortened.</summary>
public sealed class ScreenTimeWarpCrate : DrawnElement
{
    private const float AlphaOfOldPrint = 0.3f;
    private const float CheckSeconds = 0.25f;
    private const float CheckScale = 3;
    private const float ShakeSeconds = 0.5f;
    private const float ShakeAngle = 15;
    private const float ShakesPerSecond = 10;

    /// <summary>Hides what isn't printed yet: the print grows from below.</summary>
    public InterfaceRect Cover = null!;
    public ProgressBar Progress = null!;
    public Label TimeRemainingText = null!;
    public SceneObject Complete = null!;

    public WarpedPrint Print { get; private set; }

    internal void Show(WarpedPrint print)
    {
        Print = print;
        Redraw();
        // A printer without a key shows neither cover nor progress, and ShowAfter leaves it alone.
        Cover.Object.SetActive(print.Key is not null);
        Progress.Object.SetActive(print.Key is not null);
        // Must be off before ShowAfter runs, which takes an active mark as a sign that completion
        // was already shown.
        Complete.SetActive(false);
        // The popup may have been closed while the crate shook.
        Transform.LocalRotation = Quaternion.Identity;
        // A print that was finished before the warp gained nothing from it, so it is drawn
        // faintly. Others get full alpha again, because the crate is used for one warp after
        // another.
        bool wasReady = print.Key is not null && print.Left == TimeSpan.Zero;
        Transform.Parent!.Object.SetAlpha(wasReady ? AlphaOfOldPrint : 1);
        ShowAfter(TimeSpan.Zero);
    }

    internal void ShowAfter(TimeSpan elapsed)
    {
        if (Print.Key is null)
            return;
        var left = Print.GetLeftAfter(elapsed);
        bool isComplete = left == TimeSpan.Zero;
        Progress.Value = Print.GetProgressAfter(elapsed);
        // The lower edge of the cover rises with the progress: at 0.75 it stands three quarters
        // up, and what lies below is uncovered.
        Cover.AnchorMin = Cover.AnchorMin with { Y = Progress.Value };
        TimeRemainingText.Text = isComplete
            ? LocalisedTexts.Of("TEXT_COMPLETE")
            : left.ToStringDHMS(includeZeros: true, useLeadingZerosForSeconds: true, useLeadingZerosForMinutes: true);
        // Has to be worked out before the mark is switched on in the next line. An elapsed time of
        // zero is left out, so a print that was ready from the start shows its mark without a
        // celebration.
        bool isNew = isComplete && !Complete.IsActive && elapsed > TimeSpan.Zero;
        Complete.SetActive(isComplete);
        if (isNew)
            Celebrate();
    }

    private void Celebrate()
    {
        Sounds.Play(SoundGroups.GuiShipSelectTokenPlace);
        Tweening.TweenLocalScale(
            Complete,
            Vector3.One,
            CheckSeconds,
            from: new Vector3(CheckScale),
            how: new() { Ease = Easing.EaseType.EaseOutCircle }
        );
        Tweening.Tween(0, 1, ShakeSeconds, Shake, new() { Owner = Object });

        void Shake(float time)
        {
            // Makes 0.5 * 10 = 5 swings that fade out. At time 0.05 the sine is 1 and the angle 15
            // * 0.95 = 14.25 degrees; at time 1 the factor is zero, so the crate ends upright.
            float angle = ShakeAngle * (1 - time) * MathF.Sin(time * ShakeSeconds * ShakesPerSecond * MathF.Tau);
            Transform.LocalRotation = Rotations.Euler(0, 0, angle);
        }
    }
}
