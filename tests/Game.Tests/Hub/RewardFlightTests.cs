/*
 * Checks that rewards flying to their counters as icons are paid in full and only once.
 * Rewards.Give pays as the icons land, while Rewards.GiveAtOnce pays first and lets the icons fly
 * for show. The constructor records each gain of the EVENT source in _gains, so the tests can
 * compare what has arrived before, during and after a flight. Errors are not checked on disposal,
 * because one test provokes them on purpose.
 */
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Flights;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class RewardFlightTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);
    private readonly List<double> _gains = [];

    public RewardFlightTests()
    {
        _host.StartOnHub();
        // Other sources are left out, so that income of the running hub does not disturb the
        // counts.
        Wallet.Gained += (amount, _, source) =>
        {
            if (source == Wallet.CurrencySource.EVENT)
                _gains.Add(amount);
        };
    }

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData("COIN", 1.5, 3, 3)]
    [InlineData("COIN", 1200, null, 50)]
    [InlineData("GEM", 7, 5, 5)]
    [InlineData("SHARD", 130, null, 50)]
    public void The_whole_amount_arrives_icon_by_icon(string kind, double amount, int? icons, int parts)
    {
        // With no icon count given, 1200 coins and 130 shards both come in 50 parts. Coins may be
        // split into fractions, but 7 gems on 5 icons must arrive as whole numbers, so those
        // shares cannot be equal.
        Fly(ScreenLayerReward.Instance!.Looks.Single(look => look.Kind.Name == kind).Kind, amount, icons);
        Assert.Empty(_gains);
        _host.Advance(0.8);
        Assert.Equal(parts, _gains.Count);
        Assert.Equal(amount, _gains.Sum(), 1e-9);
        if (kind != "COIN")
            Assert.All(_gains, gain => Assert.Equal(Math.Round(gain), gain));
    }

    [Fact]
    public void An_icon_that_has_to_fly_again_before_it_has_landed_brings_both_its_shares()
    {
        // Four flights of 50 gems make 200. Half of it is paid before any time passes, because the
        // later flights take over icons that are still in the air and their old shares are
        // credited on the spot.
        for (int i = 0; i < 4; i++)
            Fly(RewardKind.Gems, 50);
        Assert.Equal(100, _gains.Sum());
        _host.Advance(0.8);
        Assert.Equal(200, _gains.Sum());
    }

    [Fact]
    public void What_is_given_at_once_is_only_shown_by_its_icons()
    {
        double before = Wallet.Gems;
        Rewards.GiveAtOnce(new(RewardKind.Gems, 120), RewardSource.EVENT, new Vector2(300, 400));
        // The 120 gems come as one gain before any frame has run. The 50 icons that follow must
        // add nothing when they land.
        Assert.Equal([120], _gains);
        Assert.Equal(50, ScreenLayerReward.Instance!.Flights.Instances.Count());
        _host.Advance(0.8);
        Assert.Empty(ScreenLayerReward.Instance.Flights.Instances);
        Assert.Equal(before + 120, Wallet.Gems);
    }

    [Fact]
    public void A_currency_is_only_paid_for_a_reason_that_its_books_know()
    {
        double before = Wallet.Gems;
        Rewards.Give(RewardKind.Gems, 2, RewardSource.MERGE, new Vector2(300, 400));
        _host.Advance(0.8);
        Rewards.GiveAtOnce(new(RewardKind.Gems, 2), RewardSource.MERGE);
        Assert.Equal(before, Wallet.Gems);
        // Two gems fly as two icons, and each landing reports the unknown source. GiveAtOnce has
        // no place to fly from here and reports it once, in the claim itself.
        string landing = "[ScreenLayerReward] RewardGemMovementEnd: Unexpected reward source: MERGE";
        Assert.Equal([landing, landing, "Reward_Gems.Claim(): Unexpected reward source: MERGE"], _host.Errors);
    }

    [Fact]
    public void All_that_flies_has_a_picture_and_a_counter_that_the_player_sees() =>
        Assert.All(
            ScreenLayerReward.Instance!.Looks,
            look =>
            {
                Assert.NotNull(look.Picture);
                Assert.NotNull(RewardCounter.Of(look.Kind));
            }
        );

    /// <summary>The sounds of all icons at once would be one loud crack.</summary>
    [Fact]
    public void Nothing_is_lost_or_heard_when_the_hub_is_left_during_a_flight()
    {
        Fly(RewardKind.Gems, 4);
        // Removing the layer pays what is still in the air at once, with no time advanced in
        // between.
        ScreenMainUI.Instance!.RemoveLayer(ScreenLayerReward.Instance);
        Assert.Equal(4, _gains.Sum());
        Assert.DoesNotContain(SoundSystem.Instance!.PlayingSFX, static sound => sound.Effect?.SoundGroupName == "GUI_EARNGEM");
        _host.Advance(2);
        // With the layer gone there is nothing to fly on, so these gems too are credited without
        // an Advance.
        Fly(RewardKind.Gems, 4);
        Assert.Equal(8, _gains.Sum());
    }

    /// <summary>The first icons land after half a second, the last ones after three quarters.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.6)]
    [InlineData(0.8)]
    public void A_game_that_is_killed_during_a_flight_has_given_everything_once(double seconds)
    {
        double before = Wallet.Gems;
        Fly(RewardKind.Gems, 40);
        Rewards.GiveAtOnce(new(RewardKind.Gems, 30), RewardSource.EVENT, new Vector2(300, 400));
        _host.Advance(seconds);
        _host.Frame();
        // The data is copied while the first game still runs, so the next one knows only what had
        // been written by then, not what an orderly end might add.
        string folder = KilledGame.CopyDataOf(_host);
        _host.Dispose();
        using (var next = new HeadlessHost(GameContent.Register, folder))
        {
            next.StartOnHub();
            Assert.Equal(before + 70, Wallet.Gems);
            // A second look after a second catches a flight that is resumed and paid again: 40 and
            // 30 gems must stay 70.
            next.Advance(1);
            Assert.Equal(before + 70, Wallet.Gems);
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// EVENT is the source that the constructor listens for, so whatever is sent from here shows up
    /// in _gains.
    /// </summary>
    private static void Fly(RewardKind kind, double amount, int? icons = null) =>
        Rewards.Give(kind, amount, RewardSource.EVENT, new Vector2(300, 400), icons: icons);
}
