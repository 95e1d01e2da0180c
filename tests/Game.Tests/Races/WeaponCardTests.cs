/*
 * Builds a weapon token on a bare canvas and reads the weapon tables directly, both under a
 * headless host that is disposed after each test. The first test changes level and weapon and
 * compares pictures and events; the second walks through weapon types and levels.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Tests.Races;

public sealed class WeaponCardTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void What_shows_a_weapon_follows_its_kind_and_level_and_without_one_keeps_only_its_ground()
    {
        var info = Building.NewCanvas("Page").Rect.WeaponToken("Token", Place.Sized(100, 100), WeaponType.MISSILE, 1);
        var told = new List<string>();
        info.WeaponChanged += info => told.Add($"{info.Weapon}");
        info.LevelChanged += info => told.Add(info.WeaponLevelText!.Text);
        // Kept as the reference for the level changes below. Both assignments of level 5 together
        // may raise LevelChanged just once, as the single "Lv 5" in the final list shows.
        var ground = info.BackgroundPicture.Style;
        (info.Level, info.Level) = (5, 5);
        // The left argument is read before the assignment in the right one, so this compares old
        // with new and leaves the level 5 style in ground for the check at level 7.
        Assert.NotEqual(ground, ground = info.BackgroundPicture.Style);
        info.Level = 7;
        Assert.Equal(ground, info.BackgroundPicture.Style);
        info.Weapon = WeaponType.NONE;
        Assert.False(info.IsWeaponValid);
        Assert.DoesNotContain(
            info.GetAllInChildren<Graphic>(),
            graphic => graphic != info.BackgroundPicture && graphic.Object.IsActiveInHierarchy
        );
        Assert.Equal(["Lv 5", "Lv 7", "NONE"], told);
        _host.AssertNoErrors();
    }

    [Fact]
    public void Cards_of_all_weapons_have_a_name_and_two_figures_that_change_with_each_level()
    {
        var figures = new HashSet<(WeaponType, string, string)>();
        for (var type = WeaponType.MISSILE; type < WeaponType.NUM_WEAPONS; type++)
        for (int level = 1; level <= 5; level++)
        {
            var ((name1, value1), (name2, value2)) = WeaponBase.GetFigures(type, level);
            _host.AssertNoErrors();
            Assert.All(
                [WeaponBase.GetName(type, level), WeaponBase.GetDescription(type, level), name1, value1, name2, value2],
                text => Assert.True(text.Length > 0 && !text.Contains("{0}"), $"{type} {level}: {text}")
            );
            // Add returns false when the same type already had this pair of values at a lower
            // level. One differing value is enough, and equal figures of two weapons don't clash.
            Assert.True(figures.Add((type, value1, value2)), $"{type} {level} looks no better than a lower one: {value1}, {value2}");
        }
        _host.AssertNoErrors();
    }
}
