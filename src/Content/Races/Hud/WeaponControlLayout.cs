/*
 * Builds the round weapon button and draws its face, ring and sign. AddWeaponControl creates the
 * fixed parts once and gives the control a Draw delegate, which reads phase, advice and target
 * each time it runs and passes them to WeaponFace and the sign methods. WordOf, KeyOf and ColorOf
 * turn that state into text keys and colours. Measures are shares of the button's width, so the
 * same code serves any size, as long as the place is square.
 */
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Races.Hud;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Races.Hud;

/// <summary>
/// The round button of the weapon. All ten share one body: the outer ring fills until a shot can hit, the face turns from ink to
/// gold in that moment, and a sign above says where the target is while none can. After a shot that was wasted, it says why.
/// </summary>
internal static class WeaponControlLayout
{
    /// <summary>Lets the button jump when the weapon is ready, wherever it is.</summary>
    private static readonly AnimationClip Ready = new AnimationClip("Ready", 0.25f)
        .With("", ObjectExtensions.SetAlpha, 1, 1)
        .With("", Animated.Y, 0, 0)
        .With("", Animated.Scale, Motion.Jump(1.1f, 0.25f));

    /// <summary>
    /// Plays on a sign of advice as it appears, and not on the other signs.
    /// </summary>
    private static readonly AnimationClip Advice = new AnimationClip("Advice", 0.25f).With("", Animated.Scale, Motion.Jump(1.25f, 0.25f));

    /// <param name="rise">How far below its place the button comes from.</param>
    public static T AddWeaponControl<T>(this InterfaceRect page, Place square, float rise)
        where T : WeaponControl, new()
    {
        var place = page.Element("Weapon", square);
        // Taken from the width alone and used for heights too.
        float size = place.Width;
        var control = place.Object.Add<T>();
        // Fades the outer element, while the clips below set the opacity of the button inside it,
        // so neither overwrites the other.
        control.Group = place.Object.Add<FadeGroup>();
        var button = place.TouchArea("Fire", Place.Fill()).Rect;
        control.FireButton = button.Object.Add<ThumbButton>();
        control.Movement = button.Object.Add<ClipPlayer>();
        // Both clips write opacity, height and scale. So if Ready cuts In short, the button still
        // ends opaque and in its place, and In clears a scale that Ready has left behind.
        control.Movement.Clips = [In(rise), Ready];
        control.Face = button.Element<DrawnElement>("Look", Place.Fill());
        control.Progress = button.Ring(1);
        // The negative inset puts this arc outside the button: at a width of 232 it starts 8 units
        // beyond the edge and is about 6 thick, so it doesn't touch the ring.
        control.HeldMark = button.Arc("Held", size * -0.035f, 0, 1, size * 0.025f, Color.White).Object;
        control.HeldMark.SetActive(false);
        (control.ColorUnCharged, control.ColorCharged) = (Palette.Cyan, Palette.Coin);
        control.Face.Draw = room =>
        {
            // Uses the real phase, while the face below may be shown as ready.
            control.Progress.Color = ColorOf(control.Phase);
            // While the weapon is being charged, the face keeps the look of Ready, whatever the
            // phase says.
            var phase = control.IsBeingCharged ? WeaponPhase.Ready : control.Phase;
            string readyWord =
                control.IsHeldToFire ? "WEAPON.HOLD"
                : control.Advice == WeaponAdvice.LetGo ? "WEAPON.LET_GO"
                : "BTN_FIRE";
            room.WeaponFace(control.Type, control.Level, phase, control.TargetPlace, readyWord);
            // At most one sign appears, and advice goes before the rest. Without advice, a weapon
            // in earnest that searches or rests tells where the target is, and one that is ready
            // but not in earnest says it is only for fun.
            if (control.Advice != WeaponAdvice.None)
                room.Sign(KeyOf(control.Advice, control.IsHeldToFire), "timer", Palette.Amber).Object.PlaysWhenShown(Advice);
            else if (control is { Phase: WeaponPhase.Searching or WeaponPhase.Resting, IsInEarnest: true })
                room.TargetSign(control.TargetPlace);
            else if (control is { Phase: WeaponPhase.Ready, IsInEarnest: false })
                room.Sign("WEAPON.FOR_FUN", "emoticon-happy", Palette.Cyan);
        };
        var dots = TextStyles.Title.Sized(size * 0.13f);
        control.DotsText = button.Label("Dots", Place.BottomCentre(size * 0.17f, size * 0.43f, size * 0.12f), "", dots, align: 0.5f);
        var note = button.Panel("Shots", Place.At(size * -0.1f, size * -0.02f, size * 0.4f, size * 0.28f), Styles.NumberTag(Palette.Amber));
        // The whole tag and not just its text, so that hiding it takes the number along.
        control.Magazine = note.Object;
        button.SpaceKey(Place.BottomRight(size * -0.08f, size * -0.04f, size * 0.58f, size * 0.17f));
        control.ShotsText = note.Label("Text", Place.Fill(4, 0, 4, 0), "", TextStyles.Number.Sized(size * 0.26f), align: 0.5f);
        return control;
    }

    /// <summary>
    /// Starts 0.015 of the width inside the edge and is 0.06 thick. On the ground of 0.09 that
    /// WeaponFace draws, this leaves an equal rim of 0.015 on both sides.
    /// </summary>
    public static Ring Ring(this InterfaceRect button, float fill) =>
        button.Arc("Ring", button.Width * 0.015f, 0, fill, button.Width * 0.06f, Palette.Cyan);

    /// <summary>Draws everything but the ring and the sign.</summary>
    public static void WeaponFace(
        this InterfaceRect control,
        WeaponType weapon,
        int level,
        WeaponPhase phase,
        TargetPlace target = TargetPlace.InReach,
        string readyWord = "BTN_FIRE"
    )
    {
        float size = control.Width;
        // Drawn before the ground and the face, and only when a shot is possible.
        if (phase == WeaponPhase.Ready)
            control.Halo(size * 0.12f, Palette.Coin.WithAlpha(0.7f));
        control.Arc("Ring ground", 0, 0, 1, size * 0.09f, Palette.Ink.WithAlpha(0.72f));
        // Worked out early because its being empty decides the size and place of the picture.
        string word = WordOf(weapon, phase, target, readyWord);
        var look = phase switch
        {
            WeaponPhase.Ready => RoundButtonLook.Now,
            WeaponPhase.Firing or WeaponPhase.Resting => RoundButtonLook.Active,
            _ => RoundButtonLook.Waiting,
        };
        var face = control.RoundFace(size * 0.115f, look);
        // A word needs room below the picture. At a width of 232 the picture is then 121 units
        // wide and 21 above the centre; without a word it is 144 and centred.
        float side = size * (word.Length > 0 ? 0.52f : 0.62f);
        var picture = face.Weapon(Place.Centre(side, side, 0, word.Length > 0 ? -size * 0.09f : 0), weapon).Picture;
        picture.Color = Color.White.WithAlpha(phase is WeaponPhase.Searching or WeaponPhase.Idle ? 0.55f : 1);
        // Rounded to whole sizes: at a width of 232 the word has size 34 when the weapon is ready
        // and 24 otherwise.
        var text = TextStyles.Title.Sized(MathF.Round(size * (look == RoundButtonLook.Now ? 0.145f : 0.105f))).InCapitals();
        face.Text("Word", Place.Bottom(size * 0.16f, size * 0.1f, size * 0.1f, size * 0.1f), word, text.Shadowed(3), align: 0.5f);
        control.WeaponLevel(Place.TopRight(-size * 0.02f, size * 0.02f, size * 0.24f, size * 0.15f), level);
    }

    /// <summary>Shows over the button where the target is; nothing when it is in reach.</summary>
    public static void TargetSign(this InterfaceRect control, TargetPlace target)
    {
        // Ahead and TooFar share an icon, as both targets lie in front. A target in reach falls to
        // the last arm, whose empty key means no sign.
        var (key, icon) = target switch
        {
            TargetPlace.Behind => ("WEAPON.TARGET_BEHIND", "chevron-double-down"),
            TargetPlace.Ahead => ("WEAPON.TARGET_AHEAD", "chevron-double-up"),
            TargetPlace.TooFar => ("WEAPON.TARGET_FAR", "chevron-double-up"),
            TargetPlace.Unknown => ("WEAPON.NO_TARGET", "crosshairs-gps"),
            _ => ("", ""),
        };
        if (key.Length > 0)
            control.Sign(key, icon, Palette.Cyan);
    }

    private static InterfaceRect Sign(this InterfaceRect control, string key, string icon, Color color)
    {
        float size = control.Width;
        // Hangs above the button: its top is 0.2 of the width over the edge and it is 0.17 high,
        // which leaves a gap of 0.03. RaceHudLayout keeps a room free with these measures worked
        // out for 232, so change both together.
        var sign = control.Panel("Sign", Place.TopCentre(size * -0.2f, size * 0.92f, size * 0.17f), Styles.NumberTag(color));
        sign.Icon("Icon", Place.Left(size * 0.13f, size * 0.04f), icon);
        sign.Text(
            "Text",
            Place.Fill(size * 0.18f, 0, size * 0.05f, 0),
            key,
            TextStyles.Title.Sized(MathF.Round(size * 0.11f)).InCapitals(),
            align: 0.5f
        );
        // Returned so that the caller can add a movement to it.
        return sign;
    }

    /// <summary>
    /// LockingOn has no arm of its own and gets the cyan of the last one.
    /// </summary>
    public static Color ColorOf(WeaponPhase phase) =>
        phase switch
        {
            WeaponPhase.Ready => Palette.Coin,
            WeaponPhase.Firing or WeaponPhase.Resting => Palette.PlayerTop,
            WeaponPhase.Searching or WeaponPhase.Idle => Color.White.WithAlpha(0.35f),
            _ => Palette.Cyan,
        };

    /// <summary>
    /// Ask only when there is advice, because None would end in the last arm and read as too soon.
    /// LetGo depends on the weapon: if it is held to fire, the sign says to let go while a ready
    /// face still says hold; otherwise the sign asks for one tap and the face says to let go.
    /// </summary>
    private static string KeyOf(WeaponAdvice advice, bool isHeldToFire) =>
        advice switch
        {
            WeaponAdvice.HoldLonger => "WEAPON.HOLD_LONGER",
            WeaponAdvice.LetGo => isHeldToFire ? "WEAPON.LET_GO" : "WEAPON.ONE_TAP",
            WeaponAdvice.LetGoAfterShot => "WEAPON.SHOT_IS_GONE",
            WeaponAdvice.WaitForTarget => "WEAPON.OUT_OF_REACH",
            _ => "WEAPON.TOO_SOON",
        };

    /// <summary>
    /// The height starts at minus rise, which is below the resting place, and ends at zero. The
    /// scale stays at 1 throughout.
    /// </summary>
    private static AnimationClip In(float rise) =>
        new AnimationClip("In", Motion.Panel)
            .With("", ObjectExtensions.SetAlpha, 0, 1)
            .With("", Animated.Scale, 1, 1)
            .With("", Animated.Y, Curve.EaseOut(-rise, 0, Motion.Panel));

    /// <summary>
    /// The arm for a target too far away has to stand before the general one for searching, which
    /// would match it as well. The ready word counts only in the phase Ready, and Idle has no word,
    /// which gives the picture its larger size.
    /// </summary>
    private static string WordOf(WeaponType weapon, WeaponPhase phase, TargetPlace target, string readyWord) =>
        phase switch
        {
            WeaponPhase.Searching when target == TargetPlace.TooFar => WeaponLook.Of(weapon).TooFar,
            WeaponPhase.Searching => WeaponLook.Of(weapon).Searching,
            WeaponPhase.Firing => WeaponLook.Of(weapon).Firing,
            WeaponPhase.Resting => "WEAPON.WAIT",
            WeaponPhase.LockingOn => WeaponLook.Of(weapon).LockingOn,
            WeaponPhase.Ready => readyWord,
            _ => "",
        };
}
