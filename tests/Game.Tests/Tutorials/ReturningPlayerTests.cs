/*
 * Starts a headless game from saved values and checks which features and lessons the player then
 * has. Two tests write those values before StartOnHub, because their assertions look at what that
 * start makes of them. The third begins with nothing saved, raises the rank and restarts. xUnit
 * creates the class anew for each case, so no two cases share a host.
 */
using System.Text.Json.Nodes;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tutorials.Modules;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Tutorials;

/// <summary>Players who began with a version in which ranks opened other features.</summary>
public sealed class ReturningPlayerTests : IDisposable
{
    /// <summary>
    /// Each row holds only what its rank added, so a player has the union of the rows up to his
    /// own: rank 5 gives PROFILE, RACE_AREA, QUICK_RACE and GARAGE.
    /// </summary>
    private static readonly (int Rank, Feature[] Features)[] Former =
    [
        (3, [Feature.PROFILE]),
        (4, [Feature.RACE_AREA, Feature.QUICK_RACE]),
        (5, [Feature.GARAGE]),
        (8, [Feature.PREMIUM_STORE]),
        (9, [Feature.TRACK_SELECT, Feature.UPGRADES]),
        (10, [Feature.ACHIEVEMENTS]),
        (11, [Feature.CARD_COLLECTION]),
        (12, [Feature.PRINTER_ROOM]),
        (13, [Feature.CAREER, Feature.SEASONS]),
        (14, [Feature.CHAMPIONSHIP]),
        (15, [Feature.EVENTS]),
        (18, [Feature.WEAPON_RESEARCH_LAB]),
    ];

    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(8)]
    [InlineData(12)]
    [InlineData(18)]
    public void Nobody_loses_a_feature(int rank)
    {
        Guidance.Begin();
        GameData.Instance.Configure(JsonNode.Parse("""{"GameData": [{"Key": "HASFTUE", "Value": true}]}"""));
        Saved.Int("CP_PL").Value = rank;
        _host.StartOnHub();
        foreach (var feature in Former.Where(former => former.Rank <= rank).SelectMany(static former => former.Features))
        {
            Assert.True(Features.IsUnlocked.Call(feature), $"{feature} is closed at rank {rank}");
            // A feature without a button passes; only a button that exists and is inactive fails.
            Assert.True(ScreenMainUI.Instance!.GetFeatureButton(feature)?.Object.IsActive ?? true, $"Nothing leads to {feature} at rank {rank}");
        }
    }

    [Fact]
    public void Who_begins_now_gets_races_with_their_rank()
    {
        _host.StartOnHub();
        // Rank 5 lies above the 4 at which Former opens RACE_AREA, so races would be open after
        // the restart if this player were taken for a returning one.
        ControllerProgression.SetPlayerLevel(5);
        _host.Restart();
        _host.StartOnHub();
        Assert.False(ControllerProgression.IsFeatureUnlocked(Feature.RACE_AREA));
    }

    [Fact]
    public void The_first_weapon_is_not_explained_twice()
    {
        // MODFTUE_23 is not in this list, so the start itself has to count it as completed.
        Saved.Text("FINISHED_FTUES").Value = "MODFTUE_01,MODFTUE_06";
        _host.StartOnHub();
        Assert.True(ControllerModularFTUE.HasCompletedFtue(ModularFtueIds.MODFTUE_23));
    }
}
