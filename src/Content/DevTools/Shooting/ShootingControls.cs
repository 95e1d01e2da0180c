/*
 * Lays out the controls of the shooting range on one page and wires them to the range, its rules,
 * the camera and the world's speed. Buttons, switches and sliders push changes out through
 * delegates. In the other direction, a small component on the page calls one refresh delegate at
 * each update and writes the range's state into the labels. AddFireControl adds the weapon's own
 * fire control to the same page and returns its upper panel, where Build puts the weapon's values.
 */
using Quennarvolt.Content.DevTools.Menu;
using Quennarvolt.Content.DevTools.Overlays;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.DevTools.Logs;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.DevTools.Shooting;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.DevTools.Shooting;

/// <summary>Chooses the weapon and its targets, fires it, and tells what it does.</summary>
internal static class ShootingControls
{
    /// <summary>
    /// Top of the first slider within the panel. The switches are placed from it as well, so moving
    /// it shifts both columns.
    /// </summary>
    private const float SliderY = 116;

    /// <summary>
    /// Expects the range to have its road and start already. The slow stretch is only switched on
    /// and off here; its maker places it.
    /// </summary>
    public static void Build(
        InterfaceRect page,
        ShootingRange range,
        RangeRules rules,
        RangeCamera camera,
        SceneObject slowStretch,
        LogData lines
    )
    {
        var panel = page.Panel("Weapon", Place.Bottom(358, 12, 12, 12), DeveloperOverlays.Glass);
        var name = panel.Label("Name", Place.TopCentre(16, 400, 40), "", TextStyles.Title.Sized(28), align: 0.5f);
        var hits = panel.Label("Hits", Place.TopCentre(66, 640, 30), "", TextStyles.Label, align: 0.5f);
        Arrow("Previous weapon", 20, "chevron-left", () => range.ChangeType(-1));
        Arrow("Next weapon", 612, "chevron-right", () => range.ChangeType(1));
        Arrow("Lower level", 100, "minus", () => range.ChangeLevel(-1));
        Arrow("Higher level", 532, "plus", () => range.ChangeLevel(1));

        // Set before the slider is made, which takes its first value from here, so a speed left
        // over from elsewhere does not carry into the range.
        WorldSpeed.Chosen = 1;
        // The returned delegate is kept for this slider alone, because its value can also change
        // from outside. The ships' slider below runs from 0.1 to 1 and is doubled, which gives
        // speeds from 0.2 to 2, and 1 at its starting value of 0.5.
        var showWorldSpeed = Slide(0, "World", 0.1f, 2, WorldSpeed.Chosen, static speed => WorldSpeed.Chosen = speed);
        // In the middle the ships have their own speed.
        Slide(1, "Ships", 0.1f, 1, 0.5f, speed => rules.ShipSpeed = 2 * speed);
        Slide(2, "Target", -150, 250, range.TargetAhead, ahead => range.TargetAhead = ahead);

        Switch(0, "By itself", isOn => range.FiresByItself = isOn);
        Switch(1, "Shoots back", isOn => range.TargetsShootBack = isOn);
        Switch(2, "Dummy", isOn => range.HasDummy = isOn);
        Switch(3, "Plain pilot", isOn => range.HasPlainPilot = isOn);
        // Kept in a variable so that its button can be disabled when this scene runs alone.
        var leave = Sign("Leave", 0, "home", static () => Travel.ToTrack());
        // A scene alone has no hub to go to.
        leave.Get<Button>()!.IsInteractable = !MenuInScene.IsSceneAlone;
        Sign("Camera", 1, "camera", camera.CycleMode);
        // Kept because the refresh below shows or hides it.
        var equip = Sign("Equip", 2, "refresh", range.Equip);
        Sign("More targets", 3, "target", range.SpawnEnemy);
        Sign("Slow stretch", 4, "clock-outline", () => slowStretch.SetActive(!slowStretch.IsActive));
        // The bottom margin of 370 is the weapon panel's height of 358 plus its margin of 12, so
        // the log ends where the panel begins. In a wide window it moves one page width to the
        // side and covers nothing of the column.
        var log = page.Element("Log", Place.Fill(0, 0, 0, 370)).WhenWide(Place.Fill(Canvas.DesignSize.X, 0, -Canvas.DesignSize.X, 0));
        LogLayout.Build(log, lines);
        // Hidden once it is built; ShowLog switches it on.
        log.Object.SetActive(false);
        Sign("Show log", 5, "text-box", ShowLog);
        Sign("Time laps from here", 6, "timer", range.TimeLaps);
        var about = AddFireControl(page);
        var values = about.Label("Values", Place.Bottom(50, 8, 16, 16), "", TextStyles.Body.Sized(16));

        // Runs at each update, so nothing that changes the range has to tell the labels.
        page.Object.Add<Refreshing>().Refresh = () =>
        {
            // The pattern fails for a missing shooter as well, so the button shows only for a
            // shooter whose weapon is no longer valid.
            equip.SetActive(range.Shooter is { HasWeaponValid: false });
            // Keys and the developers' menu change it, too.
            showWorldSpeed(WorldSpeed.Chosen);
            name.Text = $"{WeaponBase.GetName(range.Type, range.Level)} ({range.Type} {range.Level})";
            // A missing shooter, a missing weapon or one that is not a WeaponBase reads as
            // "spent".
            string left = range.Shooter.OrNone()?.Weapon is WeaponBase weapon ? $"{weapon.ShotsLeft} left" : "spent";
            values.Text = Describe(WeaponBase.GetWeaponBlueprint(range.Type, range.Level));
            hits.Text =
                $"{left}, hits {range.HitCount}, last {ShootingRange.DamageOf(range.LastHit)}, shot down {range.ShotDownCount}, lap {range.LapTime:0.0} s";
        };

        // The log tells of the hits as well.
        void ShowLog()
        {
            // Happens on hiding as well as on showing, since the same button does both.
            range.Hits.DumpToLog("Hit ", clears: true);
            log.Object.SetActive(!log.Object.IsActive);
        }

        // The arrows share one row and one size, so only the distance from the left differs.
        void Arrow(string title, float x, string icon, Action press) =>
            panel.IconButton(title, Place.At(x, 14, 64, 54), ButtonLook.Secondary, icon, press);

        // Buttons are 60 wide in steps of 64. The last index, 6, starts at 404 and ends at 464,
        // just short of the switches at 470.
        SceneObject Sign(string title, int index, string icon, Action press) =>
            panel.IconButton(title, Place.At(20 + index * 64, 290, 60, 54), ButtonLook.Light, icon, press).Object;

        // Rows are 30 apart from 100 downwards, so index 3 lies at 190 and ends at 218.
        void Switch(int index, string title, Action<bool> set)
        {
            // The button to fire lies below the last one.
            float y = SliderY - 16 + index * 30;
            panel.Label(title, Place.At(470, y, 118, 28), title, TextStyles.Label.Sized(19));
            panel.Toggle($"{title} switch", Place.At(600, y, 60, 28)).Changed += set;
        }

        // Returns a delegate that shows a value on the slider, for callers whose value changes
        // elsewhere.
        Action<float> Slide(int index, string title, float min, float max, float value, Action<float> set)
        {
            // Index 2 lies at 232 and ends at 280, which leaves 10 above the row of buttons at
            // 290.
            float y = SliderY + index * 58;
            return panel.NumberSlider(title, Place.At(20, y, 436, 48), nameWidth: 90, min, max, value, set);
        }
    }

    /// <summary>What the weapon does is told at the top; the button has its place in the panel below.</summary>
    private static InterfaceRect AddFireControl(InterfaceRect page)
    {
        // The component finds nothing by itself here: the lines below hand it each label, bar and
        // button that it works with.
        var control = page.Object.Add<WeaponFireControl>();
        var root = page.Element("Fire control", Place.Fill());
        // The root holds both the upper panel and the fire button, so the control can treat them
        // as one object.
        control.Buttons = root.Object;
        var about = root.Panel("About", Place.Top(290, 12, 12, 12), DeveloperOverlays.Glass);
        control.TypeText = about.Label("Type", Place.At(16, 10, 150, 34), "", TextStyles.Title.Sized(24));
        control.NameText = about.Label("Name", Place.At(170, 10, 400, 34), "", TextStyles.Title.Sized(24));
        control.LevelText = about.Label("Level", Place.TopRight(16, 10, 100, 34), "", TextStyles.Title.Sized(24), align: 1);
        control.InfoText = about.Label("Info", Place.Fill(16, 50, 16, 8), "", TextStyles.Body.Sized(19));
        control.InfoText.AlignY = 0;
        (control.Charge, control.BarCharge, control.ChargeText) = Meter("Charge", 50, Palette.Coin);
        (control.Lock, control.BarLock, control.LockOnText) = Meter("Lock-on", 84, Palette.Cyan);

        // Its top is 26 + 112 = 138 above the bottom of the page. That is 232 below the top of the
        // weapon panel, clear of the last switch, which ends at 218.
        var fire = root.Panel("Fire", Place.BottomRight(34, 26, 204, 112), ButtonLook.Primary.Shape);
        control.FireText = fire.Label("Text", Place.Fill(), "FIRE", TextStyles.Label, align: 0.5f).Object;
        control.ButtonGroup = fire.Object.Add<FadeGroup>();
        control.FireButton = fire.Object.Add<ThumbButton>();
        // Lets the space bar fire as the button does.
        control.FireButton.Triggers = [Key.Space];
        return about;

        (SceneObject, ProgressBar, Label) Meter(string name, float y, Color color)
        {
            // A row is 350 wide; the name and number leave 350 - 94 - 66 = 190 for the bar. The
            // parts are returned in the order in which the callers assign them.
            var row = about.Element(name, Place.TopRight(16, y, 350, 32));
            row.Label("Name", Place.Left(90), name, TextStyles.Label.Sized(19));
            var number = row.Label("Number", Place.Right(60), "", TextStyles.Label.Sized(19), align: 1);
            return (row.Object, row.Bar("Bar", Place.Fill(94, 4, 66, 4), color.Lighter(0.25f), color), number);
        }
    }

    /// <summary>
    /// Puts the properties in one line, each with its name as words. Textures are left out, and a
    /// missing blueprint gives an empty text.
    /// </summary>
    private static string Describe(DataBlueprint? weapon) =>
        string.Join(
            "   ",
            (weapon?.GetAllProperties() ?? [])
                .Where(static value => value.Kind != DataBlueprintProperty.PropertyKind.Texture)
                .Select(static value => $"{MemberNames.ToWords(value.Name)} {value}")
        );

    /// <summary>
    /// Ties a delegate to the life of the page's object, as the static class has no update of its
    /// own.
    /// </summary>
    private sealed class Refreshing : Component
    {
        /// <summary>
        /// Must be set right after the component is added, because OnUpdate calls it without a
        /// check.
        /// </summary>
        public Action Refresh = null!;

        protected override void OnUpdate() => Refresh();
    }
}
