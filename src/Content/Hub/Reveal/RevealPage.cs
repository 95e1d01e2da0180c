/*
 * Sets the whole page anew in each late update from the RevealMoment of the current ShipReveal.
 * Visibility, alpha and scale follow from that moment alone, and the only value kept between
 * frames is the resting height of the panel.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Hub.Reveal;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Hub.Reveal;

/// <summary>Moves the parts of the page as the moment of the reveal wants it.</summary>
internal sealed class RevealPage : Component
{
    private const float PulseSize = 0.05f;
    private const float PulsesPerSecond = 1 / 0.9f;

    public InterfaceRect Ribbon = null!;
    public InterfaceRect Sparkles = null!;
    public InterfaceRect Header = null!;
    public InterfaceRect Title = null!;
    public InterfaceRect Panel = null!;
    public InterfaceRect Button = null!;
    public SceneObject ToLaunch = null!;
    public SceneObject Launched = null!;
    public Shape Flash = null!;

    private float _panelHeight;

    /// <summary>
    /// Panel has to be assigned before this runs, because its resting height is read here, before
    /// OnLateUpdate shifts it.
    /// </summary>
    protected override void OnCreated() => _panelHeight = Panel.AnchoredPosition.Y;

    protected override void OnLateUpdate()
    {
        var reveal = ShipReveal.Instance;
        var moment = RevealMoment.Of(reveal);
        bool isNamed = moment.Name > 0;
        // A progress of 0 switches the ribbon off as soon as the name begins to show.
        Appear(Ribbon, isNamed ? 0 : moment.Ribbon, from: 1.8f);
        foreach (var part in (InterfaceRect[])[Sparkles, Header])
        {
            part.Object.SetActive(isNamed);
            // The name goes with the values, and leaves the view to the ship.
            part.Object.SetAlpha(moment.IsLaunched ? moment.Panel : 1);
        }
        Appear(Title, moment.Name, from: 1.6f);
        Panel.Object.SetActive(moment.Panel > 0);
        Panel.Object.SetAlpha(moment.Panel);
        // The offset shrinks from the full Rise at progress 0 to nothing at 1, where the panel
        // rests at its first height.
        Panel.AnchoredPosition = Panel.AnchoredPosition with { Y = _panelHeight - Motion.Rise * (1 - Motion.OutCubic(moment.Panel)) };
        Appear(Button, moment.Button, from: 0.7f);
        // Pulsing waits until the button has fully appeared, since it overwrites the scale that
        // Appear has just set. The scale swings between 1 and 1.05, once in 0.9 seconds.
        if (moment.Button >= 1 && !moment.IsLaunched)
            Button.LocalScale = new(1 + PulseSize * (0.5f - 0.5f * MathF.Cos(reveal.Seconds * PulsesPerSecond * MathF.Tau)));
        ToLaunch.SetActive(!moment.IsLaunched);
        Launched.SetActive(moment.IsLaunched);
        Flash.Object.SetActive(moment.Flash > 0);
        Flash.Alpha = moment.Flash;
    }

    /// <summary>Grows or shrinks to its size while it fades in.</summary>
    private static void Appear(InterfaceRect element, float progress, float from)
    {
        element.Object.SetActive(progress > 0);
        // Alpha is full at half the progress: 0.25 gives 0.5, and from 0.5 on it stays 1 while the
        // scale still moves.
        element.Object.GetOrAdd<FadeGroup>().Alpha = Scalars.Clamp01(progress * 2);
        element.LocalScale = new(from + (1 - from) * Motion.OutBack(progress));
    }
}
