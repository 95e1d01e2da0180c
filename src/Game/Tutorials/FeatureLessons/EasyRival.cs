using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Weapons;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>
/// Makes quick races easy until it is disposed. Each is then the first round of the first cup, against a beginner with the first
/// ship and a small missile, while the player gets the best one.
/// </summary>
internal sealed class EasyRival : IDisposable
{
    private readonly ScreenRaceMenu _menu = ScreenRaceMenu.Instance!;
    private readonly int _missileLevel;

    public EasyRival(int missileLevel)
    {
        _missileLevel = missileLevel;
        _menu.LeadsToFirstRace = true;
        RaceSession.RaceChanged.AddNext(Choose);
    }

    public void Dispose()
    {
        _menu.LeadsToFirstRace = false;
        RaceSession.RaceChanged.RemoveNext(Choose);
    }

    private void Choose(Race? race)
    {
        if (race is null)
        {
            RaceSession.RaceChanged.AddNext(Choose);
            return;
        }
        Dispose();
        RaceSession.ChangeRace(race with { LentMissileLevel = WeaponKind.HighestLevel });
        RaceSession.Current!.ChangeRival(0, new RivalChange(ItemId.SHIP_01, 1, WeaponType.MISSILE, _missileLevel));
    }
}
