using Quennarvolt.Content.DevTools.Overlays;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.DevTools.Shooting;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.DevTools.Shooting;

internal static class ShootingControls
{
    private const float SliderY = 116;

    public static void Build(InterfaceRect page, ShootingRange range, RangeCamera camera, SceneObject slowStretch)
    {
        var panel = page.Panel("Weapon", Place.Bottom(358, 12, 12, 12), DeveloperOverlays.Glass);
        var name = panel.Label("Name", Place.TopCentre(16, 400, 40), "", TextStyles.Title.Sized(28), align: 0.5f);
        var level = panel.Label("Level", Place.TopCentre(66, 640, 30), "", TextStyles.Label, align: 0.5f);
        Arrow("Previous weapon", 20, 14, "chevron-left", () => range.ChangeType(-1));
        Arrow("Next weapon", 612, 14, "chevron-right", () => range.ChangeType(1));
        Arrow("Lower level", 100, 14, "minus", () => range.ChangeLevel(-1));
        Arrow("Higher level", 532, 14, "plus", () => range.ChangeLevel(1));

        var about = page.Panel("About", Place.Top(150, 12, 12, 12), DeveloperOverlays.Glass);
        var description = about.Label("Description", Place.Top(30, 8, 16, 16), "", TextStyles.Label.Sized(20));
        var values = about.Label("Values", Place.Fill(16, 40, 16, 8), "", TextStyles.Body.Sized(18));

        Slide(0, "World", 0.1f, 2, WorldSpeed.Chosen, static speed => WorldSpeed.Chosen = speed);
        Slide(1, "Ships", 0.2f, 2, 1, static speed => ActorDataShip.PlayerShipSpeedOverride = speed);
        Slide(2, "Target", -150, 250, range.TargetAhead, ahead => range.TargetAhead = ahead);

        Switch(0, "By itself", isOn => range.FiresByItself = isOn);
        Switch(1, "Shoots back", isOn => range.TargetsShootBack = isOn);
        Sign("Leave", 0, "home", static () => SceneLoaderHelper.LoadTrackSceneMergeMode());
        Sign("Camera", 1, "camera", camera.ChangeSide);
        Sign("New weapon", 2, "refresh", range.Equip);
        Sign("More targets", 3, "target", range.ChangeTargetCount);
        Sign("Slow stretch", 4, "clock", () => slowStretch.SetActive(!slowStretch.IsActive));
        var fire = panel.Panel("Fire", Place.At(470, 232, 204, 112), ButtonLook.Primary.Shape);
        fire.Label("Text", Place.Fill(), "FIRE", TextStyles.Label, align: 0.5f);
        range.BtnFire = fire.Object.Add<ThumbButton>();
        range.BtnFire.Triggers = [Key.Space];

        page.Object.Add<Refreshing>().Refresh = () =>
        {
            var weapon = range.Shooter.OrNone()?.Weapon as WeaponBase;
            name.Text = $"{WeaponBase.GetName(range.Type, range.Level)} ({range.Type} {range.Level})";
            string state = weapon is null ? "spent" : $"{weapon.Status.Phase} {weapon.Status.Progress:P0}, {weapon.ShotsLeft} left";
            description.Text = WeaponBase.GetDescription(range.Type, range.Level);
            values.Text = Describe(WeaponBase.GetWeaponBlueprint(range.Type, range.Level));
            level.Text = $"{state}   hits {range.HitCount}, last {range.LastHit:0}, shot down {range.ShotDownCount}";
        };

        void Arrow(string title, float x, float y, string icon, Action press) =>
            panel.IconButton(title, Place.At(x, y, 64, 54), ButtonLook.Secondary, icon, press);

        void Sign(string title, int index, string icon, Action press) =>
            panel.IconButton(title, Place.At(20 + index * 68, 290, 64, 54), ButtonLook.Light, icon, press);

        void Switch(int index, string title, Action<bool> set)
        {
            float y = SliderY + index * 58;
            panel.Label(title, Place.At(470, y, 118, 48), title, TextStyles.Label.Sized(19));
            panel.Toggle($"{title} switch", Place.At(590, y, 80, 48)).Changed += set;
        }

        void Slide(int index, string title, float min, float max, float value, Action<float> set)
        {
            float y = SliderY + index * 58;
            panel.NumberSlider(title, Place.At(20, y, 436, 48), nameWidth: 90, min, max, value, set);
        }
    }

    private static string Describe(DataBlueprint? weapon) =>
        string.Join("   ", (weapon?.Values ?? []).Select(static value => $"{MemberNames.ToWords(value.Name)} {value.Value}"));

    private sealed class Refreshing : Component
    {
        public Action Refresh = null!;

        protected override void OnUpdate() => Refresh();
    }
}
