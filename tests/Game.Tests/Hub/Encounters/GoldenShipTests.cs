/*
 * Plays the golden ship encounter in a headless game: the flight, the shot, the popup with the
 * prize, and what remains after the player leaves. The constructor connects test ads, creates a
 * sample player and starts on the hub, and Dispose fails the test if the host has met errors. A
 * test either drops a prize directly through GoldenShipPrize or calls a ship through ScreenMainUI,
 * then steps the game with AdvanceUntil to the state it needs. A restart drops the ad connection,
 * so tests that need ads afterwards connect them again.
 */
using System.Text.Json.Nodes;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Hub.Encounters;

public sealed class GoldenShipTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    /// <summary>
    /// xUnit builds a new instance for each test case, so each row of a theory gets its own host.
    /// </summary>
    public GoldenShipTests()
    {
        AdSystems.Connect(new AdNetwork(new TestAds()));
        SamplePlayer.Racer.Create();
        _host.StartOnHub();
    }

    /// <summary>
    /// The order counts: Who_leaves_keeps_a_prize_but_not_a_ship compares with &gt;=, so that Wreck
    /// and Claim are the moments with a prize.
    /// </summary>
    public enum Moment
    {
        Flight,
        Aim,
        Wreck,
        Claim,
    }

    private static GoldenShip Golden => GoldenShip.Instance!;

    /// <summary>
    /// The popup counts as open only when its tween is over, so that taps which follow this wait
    /// don't aim at moving buttons.
    /// </summary>
    private static bool IsClaimOpen => ScreenGoldenShipClaim.Instance is { IsShowing: true, IsTweening: false };

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    /// <summary>
    /// The rows give the button, the coins gained and the gems spent. The video costs no gems,
    /// "Gems" takes 6 for the same 1000 coins, and "Leave" gives up the prize.
    /// </summary>
    [Theory]
    [InlineData("Watch", 1000, 0)]
    [InlineData("Gems", 1000, 6)]
    [InlineData("Leave", 0, 0)]
    public void The_prize_can_be_had_for_a_video_or_for_gems_and_only_once(string button, int coins, int gems)
    {
        GoldenShipPrize.Drop(new(RewardKind.Coins, 1000));
        double gained = 0;
        // Only coins from SPY_SHIP are added up, because other income during these seconds would
        // blur the exact 1000.
        Wallet.Gained += (amount, _, source) => gained += source == Wallet.CurrencySource.SPY_SHIP ? amount : 0;
        double gemsBefore = Wallet.Gems;
        Assert.True(_host.AdvanceUntil(() => IsClaimOpen));

        _host.Advance(0.5);
        // The place is looked up once, before the popup can close, so that the second tap lands
        // where the first did. If that tap counted too, "Gems" would show 12 gems spent or 2000
        // coins gained.
        var place = _host.MiddleOf(button);
        _host.TapAt(place);
        if (button != "Watch")
            _host.TapAt(place);
        _host.Advance(7);
        // Only "Watch" leads to the fake ad, which has to be closed before the prize can arrive.
        if (ScreenFakeAd.Instance!.IsShowing)
            _host.Tap("ScreenFakeAd/Close");
        _host.Advance(3);

        Assert.False(GoldenShipPrize.IsAnyWaiting);
        Assert.Equal(coins, gained, 0.001);
        Assert.Equal(gems, gemsBefore - Wallet.Gems);
        Assert.True(ScreenStack.IsHubUncovered);
    }

    [Fact]
    public void Who_quits_right_after_the_video_isnt_asked_for_another_one()
    {
        GoldenShipPrize.Drop(new(RewardKind.Gems, 5));
        Assert.True(_host.AdvanceUntil(() => IsClaimOpen));
        _host.Tap("Watch");
        Assert.True(_host.AdvanceUntil(static () => ScreenFakeAd.Instance is { TimeText.Text: "rewardVideo" }));
        _host.Tap("ScreenFakeAd/Close");
        _host.Advance(0.5);
        // The restart has to fall between the video and the handing over of the prize. If the
        // prize were already gone here, the rest would prove nothing.
        Assert.NotNull(GoldenShipPrize.Waiting);

        _host.Restart();
        // With ads connected again, the "Free" button can only come from the remembered payment
        // and not from a lack of ads.
        AdSystems.Connect(new AdNetwork(new TestAds()));
        _host.StartOnHub();
        Assert.True(_host.AdvanceUntil(() => IsClaimOpen));
        _host.Tap("Free");
        Assert.False(GoldenShipPrize.IsAnyWaiting);
    }

    /// <summary>After an update that has changed the kinds of prizes or weapons.</summary>
    [Theory]
    [InlineData(99999, 0)]
    [InlineData((int)RewardType.WEAPON, 99999)]
    public void Who_has_paid_for_a_prize_that_the_game_doesnt_know_gets_another_one(int type, int weapon)
    {
        // The values go straight into the save data, past GoldenShipPrize.Drop, and the restart
        // makes the game read them. One row has an unknown kind, the other a known kind with an
        // unknown weapon.
        GoldenShipPrize.IsPaid = true;
        SaveData.Set("GOLDEN_SHIP_PRIZE", ValueKind.Int, type);
        SaveData.Set("GOLDEN_SHIP_PRIZE_AMOUNT", ValueKind.Double, 1);
        SaveData.Set("GOLDEN_SHIP_PRIZE_WEAPON", ValueKind.Int, weapon);
        _host.Restart();
        AdSystems.Connect(new AdNetwork(new TestAds()));
        _host.StartOnHub();
        Assert.True(_host.AdvanceUntil(() => IsClaimOpen));
        // A prize is waiting although the saved one can't be read, and the "Free" button below
        // shows that the payment still holds for it.
        Assert.NotNull(GoldenShipPrize.Waiting);
        _host.Tap("Free");
        Assert.False(GoldenShipPrize.IsAnyWaiting);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_has_no_room_for_a_weapon_gets_another_prize(bool isFirst)
    {
        // Tops the inventory up to exactly its limit, counting the weapons that the player already
        // owns.
        OwnedWeapons.AddOwnedWeapons(
            WeaponType.MISSILE,
            level: 1,
            count: GameData.Instance.MaxAllowedWeaponsInInventory - OwnedWeapons.GetNumOwnedWeapons()
        );
        // The first way leaves the choice of prize to the game, which must not pick a weapon. The
        // second drops a weapon outright, which has to be swapped before the popup is open.
        if (isFirst)
        {
            GoldenShipPrize.DropUnseen();
            GoldenShipPrize.MakePresent();
        }
        else
        {
            GoldenShipPrize.Drop(new(WeaponRewards.KindOf(WeaponType.QUAKE, level: 1), 1));
        }
        Assert.True(_host.AdvanceUntil(() => IsClaimOpen));
        Assert.Null(WeaponRewards.WeaponOf(GoldenShipPrize.Waiting!.Value.Kind));
    }

    /// <summary>
    /// Back takes the prize if it is paid for already or if there are no ads to watch. Only the
    /// last row, unpaid and with ads, loses the 1000 coins.
    /// </summary>
    [Theory]
    [InlineData(true, true, 1000)]
    [InlineData(false, false, 1000)]
    [InlineData(false, true, 0)]
    public void Who_sends_the_popup_away_gets_what_costs_nothing(bool isPresent, bool hasAds, int coins)
    {
        // Single throws unless exactly one ad system is connected, which is the one from the
        // constructor.
        if (!hasAds)
            AdSystems.Disconnect(AdSystems.Systems.Single());
        GoldenShipPrize.Drop(new(RewardKind.Coins, 1000));
        GoldenShipPrize.IsPaid = isPresent;
        double gained = 0;
        Wallet.Gained += (amount, _, source) => gained += source == Wallet.CurrencySource.SPY_SHIP ? amount : 0;
        Assert.True(_host.AdvanceUntil(() => IsClaimOpen));
        _host.Press(Key.Back);
        _host.Advance(3);
        Assert.False(GoldenShipPrize.IsAnyWaiting);
        Assert.Equal(coins, gained, 0.001);
    }

    [Fact]
    public void The_button_shows_the_way_that_is_left_and_is_full_once_it_has_fired()
    {
        ScreenMainUI.Instance!.CallGoldenShip();
        // The bar shows what is left of the way, so a progress just over 0.1 gives about 0.9. The
        // tolerance covers the frame in which the limit is passed. The ship must be in the open,
        // as a roof would refuse the shot.
        Assert.True(_host.AdvanceUntil(static () => Golden is { Progress: > 0.1f, IsUnderCover: false }, 60));
        var button = World.FindFirst<OrbitalLaserFireButton>()!;
        Assert.Equal(0.9f, button.Bar.Value, 0.02f);
        _host.Press(Key.Space);
        _host.Advance(0.5);
        Assert.Equal(1, button.Bar.Value);
    }

    [Fact]
    public void After_one_lap_it_escapes_and_a_roof_protects_it()
    {
        ScreenMainUI.Instance!.CallGoldenShip();
        Assert.True(_host.AdvanceUntil(() => Golden.Progress > 0, 30));
        Assert.True(_host.AdvanceUntil(() => Golden.IsUnderCover, 60));
        // Under a roof the shot is refused, and the ship flies on until it escapes.
        Assert.False(Golden.Shoot());
        Assert.True(_host.AdvanceUntil(() => !Golden.IsInPlay, 60));
        _host.Advance(5);
        Assert.False(GoldenShipPrize.IsAnyWaiting);
        Assert.True(ScreenStack.IsHubUncovered);
        var place = Elements.MiddleOf(World.FindFirst<OrbitalLaserFireButton>()!.FireButton.Rect);
        // Once the ship has gone, a tap at the button's place must reach something else or nothing
        // at all.
        Assert.NotEqual("Fire", HitTest.Foremost(place)?.Name);
    }

    [Fact]
    public void The_button_announces_each_ship_also_after_one_that_escaped()
    {
        var ready = World.FindFirst<OrbitalLaserFireButton>()!.FireFace;
        // The second round matters most: it shows that an escape leaves nothing behind that would
        // keep the button from playing its clip again.
        for (int ship = 0; ship < 2; ship++)
        {
            ScreenMainUI.Instance!.CallGoldenShip(withWarning: false);
            Assert.True(_host.AdvanceUntil(() => ready.Get<ClipPlayer>()!.IsPlaying, 30), $"Ship {ship}");
            Assert.True(_host.AdvanceUntil(static () => !Golden.IsInPlay, 90));
            _host.Advance(1);
        }
    }

    [Fact]
    public void Who_fires_too_late_gets_nothing()
    {
        ScreenMainUI.Instance!.CallGoldenShip();
        // So close to the end the shot is still accepted, but the ship is out of play within a
        // second and no prize follows.
        Assert.True(_host.AdvanceUntil(static () => Golden.Progress > 0.988, 90));
        Assert.True(Golden.Shoot());
        Assert.True(_host.AdvanceUntil(static () => !Golden.IsInPlay, 1));
        _host.Advance(4);
        Assert.False(GoldenShipPrize.IsAnyWaiting);
        // A shot without a hit must also bring time back to normal speed and put out the beam.
        Assert.Equal(1, Clock.TimeScale);
        Assert.False(Golden.Laser.IsFiring);
    }

    [Theory]
    [InlineData("rolls off the road")]
    [InlineData("is taken off the track")]
    public void A_golden_ship_that_goes_without_a_shot_makes_room_for_the_next(string how)
    {
        ScreenMainUI.Instance!.CallGoldenShip(withWarning: false);
        Assert.True(_host.AdvanceUntil(static () => Golden.Progress > 0, 30));
        // The golden ship is picked out as the living ship with neutral allegiance.
        var ship = ActorRegister.Ships.First(static ship => ship is { IsActorAlive: true, Allegiance: Allegiance.Neutral });
        if (how == "rolls off the road")
            ship.Play<MoveShipRollOut>(interrupts: true, waits: false);
        else
            ship.ReturnActor();
        // Neither way goes through Shoot, so the encounter has to notice by itself that its ship
        // has gone. Otherwise it would stay in play and block the next one.
        Assert.True(_host.AdvanceUntil(static () => !Golden.IsInPlay, 1));
        Assert.False(GoldenShipPrize.IsAnyWaiting);
    }

    [Fact]
    public void The_golden_ship_waits_for_the_end_of_a_duel()
    {
        _host.Advance(15);
        ScreenMainUI.Instance!.CallGoldenShip();
        // Waits for a duel or for a pair that could fight one, and in the second case starts the
        // duel by hand.
        Assert.True(_host.AdvanceUntil(static () => Duel.Instance!.IsActive || DuelPair.Find() is not null));
        if (!Duel.Instance!.IsActive)
            Duel.Instance.Begin(DuelPair.Find()!.Value, WeaponType.MISSILE);
        // Running out of time is the wanted result here. A duel that ended by itself within the
        // eight seconds would fail the test too, since the ship would then have nothing to wait
        // for.
        Assert.False(_host.AdvanceUntil(static () => Golden.IsInPlay || !Duel.Instance!.IsActive, 8));
        Duel.Instance.Cancel();
        Assert.True(_host.AdvanceUntil(static () => Golden.IsInPlay, 6));
    }

    [Fact]
    public void No_duel_comes_between_the_warning_and_the_golden_ship()
    {
        GameData.Instance.Configure(JsonNode.Parse("""{"GameData": [{"Key": "QTE_ST", "Value": 1}]}"""));
        // This first duel proves that duels do come with the setting above. Without it the test
        // could pass just because none was due.
        Assert.True(_host.AdvanceUntil(static () => Duel.Instance!.IsActive, 60));
        Duel.Instance!.Cancel();
        ScreenMainUI.Instance!.CallGoldenShip();
        // A duel that began after the warning would hold the ship up for longer than these six
        // seconds.
        Assert.True(_host.AdvanceUntil(static () => Golden.IsInPlay, 6));
    }

    [Theory]
    [InlineData(Moment.Flight, true)]
    [InlineData(Moment.Flight, false)]
    [InlineData(Moment.Aim, true)]
    [InlineData(Moment.Wreck, true)]
    [InlineData(Moment.Wreck, false)]
    [InlineData(Moment.Claim, true)]
    public void Who_leaves_keeps_a_prize_but_not_a_ship(Moment moment, bool isQuit)
    {
        ScreenMainUI.Instance!.CallGoldenShip();
        if (moment == Moment.Claim)
            ShootAndWait();
        else
            Assert.True(_host.AdvanceUntil(() => Golden.Progress > 0.05, 40));
        if (moment is Moment.Aim or Moment.Wreck)
            _host.Tap("Laser/Moving/Fire");
        // 1.5 seconds after the tap the ship is already wrecked, while after 0.3 the shot is still
        // under way.
        _host.Advance(moment == Moment.Wreck ? 1.5 : 0.3);
        var prize = GoldenShipPrize.Waiting;
        // After the wreck a prize is already owed, but Waiting stays null until it can be shown.
        // So Flight and Aim give (false, false), Wreck gives (true, false) and Claim gives (true,
        // true).
        Assert.Equal((moment >= Moment.Wreck, moment == Moment.Claim), (GoldenShipPrize.IsAnyWaiting, prize is not null));

        Leave(isQuit);

        Assert.Equal(prize, GoldenShipPrize.Waiting);
        Assert.Equal(1, Clock.TimeScale);
        if (GoldenShipPrize.IsAnyWaiting)
        {
            Assert.True(_host.AdvanceUntil(() => IsClaimOpen, 5));
            // Only the first run of the game has ads.
            _host.Tap(isQuit ? "Free" : "Leave");
        }
        // For a minute neither a ship nor a second prize may turn up. An open popup alone is no
        // failure, because the one just answered may still be closing.
        Assert.False(_host.AdvanceUntil(() => Golden.IsInPlay || IsClaimOpen && GoldenShipPrize.IsAnyWaiting, 60));
    }

    /// <summary>
    /// Leaves by a restart or by a trip to another track. The restart connects no ads, which
    /// decides the button that the caller taps afterwards.
    /// </summary>
    private void Leave(bool isQuit)
    {
        if (isQuit)
        {
            _host.Restart();
            _host.StartOnHub();
            return;
        }
        Travel.ToTrack(TrackId.QUORMANT);
        _host.Advance(1);
        Assert.True(_host.AdvanceUntil(() => ScreenStack.IsHubUncovered));
    }

    private void ShootAndWait()
    {
        // The tap on the fire button would do nothing under a roof, so this waits for open track.
        Assert.True(_host.AdvanceUntil(() => Golden.Progress > 0.02 && !Golden.IsUnderCover, 40));
        _host.Advance(0.5);
        _host.Tap("Laser/Moving/Fire");
        // The daily goals open by themselves, and nothing comes over them.
        if (ScreenMainUI.Instance!.DailyGoalsDrawer.IsExpanded)
            _host.Tap("Slider/Tab");
        Assert.True(_host.AdvanceUntil(() => IsClaimOpen, 12));
    }
}
