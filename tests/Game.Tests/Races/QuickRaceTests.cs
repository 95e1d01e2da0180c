using Quennarvolt.Content;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Races;

public sealed class QuickRaceTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(0, 3)]
    [InlineData(10, 5)]
    public void A_newcomer_meets_somebody_else_somewhere_else_each_time_and_nobody_out_of_reach(int wins, int strongestShip)
    {
        ControllerProgression.UnlockShip(4);
        ControllerProgression.NumQuickRaceWins = wins;
        var cup = GameData.Instance.GetCup(CupId.VEXHOLT_1)!;
        var last = QuickRaces.Draw(cup);
        for (int i = 0; i < 50; i++)
        {
            var race = QuickRaces.Draw(cup);
            Assert.NotEqual(last.Opponent.Name, race.Opponent.Name);
            Assert.NotEqual(last.Challenges.Single().Icon, race.Challenges.Single().Icon);
            Assert.InRange(GameData.Instance.GetShipData(race.Opponent.ShipIdsForChallenges[0])!.ItemLevel, 2, strongestShip);
            Assert.Equal(WeaponType.NONE, race.Opponent.WeaponsForChallenges[0]);
            Assert.InRange(race.Opponent.Level, 1, ControllerProgression.PlayerLevel + 1);
            last = race;
        }
    }

    /// <summary>With the same face or ship the two could hardly be told apart.</summary>
    [Fact]
    public void No_rival_looks_like_the_player()
    {
        ControllerProgression.UnlockShip(6);
        ControllerUser.AvatarId = "NPC_02";
        var cup = GameData.Instance.GetCup(CupId.VEXHOLT_1)!;
        for (int i = 0; i < 50; i++)
        {
            var race = QuickRaces.Draw(cup);
            var loadout = Loadout.For(race, RaceCriterion.Open);
            loadout.Fill(race);
            Assert.NotEqual(ControllerUser.Card.Avatar, race.Opponent.Avatar);
            Assert.NotEqual(loadout.Ships[0]!.ItemId, race.Opponent.ShipIdsForChallenges[0]);
        }
    }
}
