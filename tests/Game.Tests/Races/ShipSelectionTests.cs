/*
 * Plays the screen on which the player gives ships, weapons and a boost to the rounds of a race,
 * by drags, taps and keys in a window that isn't shown. The constructor loads the gallery scene
 * with three rounds, and tests that need a single round or a real player load something else on
 * top. What was chosen is read from Screen.Loadout, whose phase goes from Ship over Weapon to
 * Boosts, and a blocked input is the sign that the race begins. Elements are found by name and
 * counted from 1, whereas options and rounds in the loadout count from 0, so Token 3 in Round 1 is
 * option 2 of round 0.
 */
using System.Globalization;
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Players;

namespace Quennarvolt.Game.Tests.Races;

public sealed class ShipSelectionTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.RegisterWithGalleries);

    public ShipSelectionTests()
    {
        // The scenes with this screen are found by name. Five seconds later it has come in, and
        // the tests start from there.
        Scenes.Load($"{nameof(ScreenSelectShips)} three rounds");
        _host.Advance(5);
    }

    /// <summary>
    /// Asks for the current instance on each use, so it gives the new screen after another scene
    /// has been loaded.
    /// </summary>
    private static ScreenSelectShips Screen => ScreenSelectShips.Instance!;

    private static RoundChoice Ships => Screen.Loadout.Ships;

    public void Dispose()
    {
        // An error logged during a test fails it even if its own checks passed. It has to be asked
        // before the host is gone.
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Fact]
    public void Only_the_ships_in_the_row_are_drawn()
    {
        var tokens = Screen.Tokens.GetAllInChildren<ScreenSelectShipsToken>(includeInactive: true);
        // Without this check the next one would also pass if the whole row were inactive and
        // empty.
        Assert.Contains(tokens, static token => token.Object.IsActive);
        Assert.All(tokens, static token => Assert.Equal(token.Object.IsActive, token.Rect.ChildCount > 0));
    }

    [Fact]
    public void A_ship_pulled_up_comes_along_and_pulled_sideways_the_row_moves()
    {
        var token = _host.MiddleOf("Token 3");
        // Pulled 300 to the left and only 20 down, the finger scrolls the row and no ship is
        // taken.
        _host.DragFromTo(token, token - new Vector2(300, 20));
        Assert.True(Screen.Tokens.ScrollView.HorizontalPosition > 0);
        Assert.True(Ships.IsEmpty);

        // Token 9 lies beyond the edge at first, so the row is moved to its end before the ship
        // can be gripped.
        Screen.Tokens.ScrollView.HorizontalPosition = 1;
        _host.Advance(0.1);
        _host.Drag("Token 9", onto: "Round 2");
        Assert.Equal(8, Ships.OptionOf(1));
    }

    /// <summary>
    /// Steepness or height decides. 26 up and 20 aside is steep enough, 26 up and 34 aside is not,
    /// and 24 straight up is too short. A flat pull of 300 aside gets out at a height of 170 but
    /// not at 100, and downwards it doesn't count.
    /// </summary>
    [Theory]
    [InlineData(0, 24, false)]
    [InlineData(20, 26, true)]
    [InlineData(34, 26, false)]
    [InlineData(300, 100, false)]
    [InlineData(300, 170, true)]
    [InlineData(300, -170, false)]
    public void A_ship_leaves_the_row_when_it_is_pulled_up_steeply_or_beyond_the_row(float aside, float up, bool isOut)
    {
        var token = _host.MiddleOf("Token 1");
        _host.DragFromTo(token, token + new Vector2(aside, up));
        Assert.Equal(isOut, Screen.DraggingToken.Object.IsActive);
    }

    [Fact]
    public void A_ship_from_the_other_side_reaches_the_round_just_above_the_row_which_stays_where_it_was()
    {
        var ship = _host.MiddleOf("Token 3");
        var round = Elements.Find("Round 3/Player's half")!.GetScreenArea();
        // The ship is let go just inside the edge of the round, after a long way aside. The row
        // must not take that for scrolling.
        _host.DragFromTo(ship, new Vector2(round.X + 10, round.Y + 20));
        Assert.Equal(2, Ships.OptionOf(2));
        Assert.Equal(0, Screen.Tokens.ScrollView.HorizontalPosition);
    }

    [Fact]
    public void The_portrait_leads_to_the_faces_from_here_too()
    {
        _host.Tap("ScreenLayerStatsPanel/Pilot");
        _host.Advance(1);
        Assert.True(ScreenPilotProfile.Instance is { IsShowing: true, IsSelectingAvatar: true });
    }

    [Fact]
    public void A_ship_slams_into_its_round()
    {
        _host.Drag("Token 1", onto: "Round 1");
        // Looked at right after the drop, while the ship is still more than one and a half times
        // its size.
        Assert.Contains(Screen.RoundSlots[0].GetAllInChildren<UIAnimScale>(), static slam => slam.Transform.LocalScale.X > 1.5f);
    }

    [Fact]
    public void A_ship_can_be_taken_out_of_a_round_moved_to_another_and_put_back()
    {
        _host.Drag("Token 1", onto: "Round 1");
        // A ship may be dropped on the opponent's half too: the whole round takes it. The round
        // that it came from is empty afterwards.
        _host.DragFromTo(SideOf("Round 1", isPlayer: true), SideOf("Round 3", isPlayer: false));
        Assert.Equal((null, 0), (Ships.OptionOf(0), Ships.OptionOf(2)));
        // Let go over the Confirm button, outside all rounds, the ship is taken out.
        _host.DragFromTo(SideOf("Round 3", isPlayer: true), _host.MiddleOf("Confirm"));
        Assert.True(Ships.IsEmpty);
        _host.Drag("Token 1", onto: "Round 2");
        Assert.Equal(0, Ships.OptionOf(1));
    }

    [Fact]
    public void A_tap_lifts_a_ship_and_lets_it_fall_back_but_not_by_the_opponents()
    {
        _host.Drag("Token 1", onto: "Round 1");
        _host.Advance(1);
        // The first pass touches the player's half and the second the opponent's. With just one
        // ship chosen, an empty choice means that it is lifted, and after the release it has to be
        // back.
        foreach (bool isLifted in (bool[])[true, false])
        {
            var place = SideOf("Round 1", isPlayer: isLifted);
            InterfaceEvents.TouchSource = () => (place, true);
            _host.Advance(0.1);
            Assert.Equal(isLifted, Ships.IsEmpty);
            InterfaceEvents.TouchSource = () => (place, false);
            _host.Advance(0.1);
            Assert.Equal(0, Ships.OptionOf(0));
        }
    }

    [Theory]
    [InlineData(0.7, false)]
    [InlineData(1.2, true)]
    public void Who_chooses_at_once_sends_the_banner_away(double seconds, bool hasCome)
    {
        Scenes.Load($"{nameof(ScreenSelectShips)} one round");
        var former = Screen;
        // The old screen may still be there after loading, so the wait lasts until another one is
        // showing. The seconds below then count from its appearance.
        Assert.True(_host.AdvanceUntil(() => Screen is { IsShowing: true } screen && screen != former));
        _host.Advance(seconds);
        Assert.Equal(hasCome, Screen.SelectionPhaseBanner.Object.IsActive);
        // In the first case the drag ends 1.5 seconds after the screen appeared, when the banner
        // would be up if nobody had touched anything. The drag has to keep it away as well as send
        // it off.
        _host.Drag("Token 1", onto: "Round", seconds: 0.8);
        Assert.False(Screen.SelectionPhaseBanner.Object.IsActive);
        _host.Advance(1);
        _host.Tap("Confirm");
        Assert.Equal(SelectionPhase.Weapon, Screen.Loadout.Phase);
    }

    [Fact]
    public void Who_goes_back_while_the_banner_passes_is_told_where_that_leads()
    {
        ChooseShipForOnlyRound();
        _host.Tap("Confirm");
        // Half a second later the banner for the weapons is passing. Undo has to bring the one for
        // the ships instead of leaving none.
        _host.Advance(0.5);
        _host.Tap("Undo");
        Assert.Equal(SelectionPhase.Ship, Screen.Loadout.Phase);
        _host.Advance(0.5);
        Assert.True(Screen.SelectionPhaseBanner.Object.IsActive);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_hurries_the_banner_on_still_chooses_a_weapon(bool hasKeys)
    {
        ChooseShipForOnlyRound();
        GoOn();
        _host.Advance(0.6);
        Assert.True(Screen.SelectionPhaseBanner.Object.IsActive);
        // The second go-on only sends the banner away. It must not confirm the weapons, none of
        // which is chosen yet, nor begin the race.
        GoOn();
        Assert.Equal((SelectionPhase.Weapon, true, false), (Screen.Loadout.Phase, Screen.Loadout.Weapons.IsEmpty, Screen.IsInputBlocked));

        void GoOn()
        {
            if (hasKeys)
                _host.Press(Key.Confirm);
            else
                _host.Tap("Confirm");
        }
    }

    [Fact]
    public void A_ship_that_keys_take_goes_to_the_round_that_needs_one_and_the_focus_comes_back_for_the_next()
    {
        Focus.Current = Elements.Find("Token 2")!.Get<Control>();
        // After Up, a ship needs two presses of Confirm, so four presses place two ships.
        foreach (var key in new[] { Key.Up, Key.Confirm, Key.Confirm, Key.Confirm, Key.Confirm })
            _host.Press(key);
        Assert.Equal(1, Ships.OptionOf(0));
        // The focus returns near the ship that was taken, so the second one is a neighbour of
        // option 1.
        Assert.True(Ships.OptionOf(1) is 0 or 2);
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(0.25)]
    public void Quick_presses_of_the_confirm_key_leave_the_ship_that_was_chosen(double pause)
    {
        Scenes.Load($"{nameof(ScreenSelectShips)} one round");
        _host.Advance(5);
        Focus.Current = Elements.Find("Token 2")!.Get<Control>();
        _host.Press(Key.Up);
        // The first two presses place the ship. The other three must neither lift it again nor
        // confirm it, though the focus is on the Confirm button by then.
        for (int press = 0; press < 5; press++)
        {
            _host.Press(Key.Confirm);
            _host.Advance(pause);
        }
        Assert.Equal((1, false, SelectionPhase.Ship), (Ships.OptionOf(0), Focus.IsCarrying, Screen.Loadout.Phase));
        Assert.Equal(Screen.ConfirmButton, Focus.Current);
        // After a second's pause a press counts as meant and goes on to the weapons.
        _host.Advance(1);
        _host.Press(Key.Confirm);
        Assert.Equal(SelectionPhase.Weapon, Screen.Loadout.Phase);
    }

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1920, 1080)]
    public void From_each_boost_the_arrow_down_leads_on(int width, int height)
    {
        _host.Resize(width, height);
        // Equip chooses ships and weapons, so that the boosts can be chosen.
        new PlayerBetweenRaces(_host).Equip();
        foreach (var boost in Screen.StatBoostButtons)
        {
            Focus.Current = boost.Button;
            _host.Press(Key.Confirm);
            _host.Press(Key.Down);
            Assert.Equal(Screen.ConfirmButton, Focus.Current);
        }
    }

    [Fact]
    public void Keys_carry_a_weapon_to_a_round_beside_the_row()
    {
        _host.Resize(1280, 720);
        ChooseShipForOnlyRound();
        _host.Tap("Confirm");
        _host.Advance(3);
        // In this wide window the round lies beside the row, so Left leads to it where Up does in
        // a tall one.
        Focus.Current = Elements.Find("Token 1")!.Get<Control>();
        foreach (var key in new[] { Key.Left, Key.Confirm, Key.Confirm })
            _host.Press(key);
        Assert.Equal(0, Screen.Loadout.Weapons.OptionOf(0));
    }

    [Fact]
    public void Who_uses_keys_reads_about_a_ship_and_goes_on_from_it()
    {
        Focus.Current = Elements.Find("Token 2")!.Get<Control>();
        _host.Press(Key.Up);
        _host.Press(Key.Space);
        _host.Advance(1);
        Assert.True(ScreenShipPopup.Instance!.IsShowing);
        // Closing the page has to give the focus back to the ship, or the two presses below would
        // not place it.
        ScreenShipPopup.Instance.OnBackButton();
        _host.Advance(1);
        Assert.False(ScreenShipPopup.Instance.IsShowing);
        _host.Press(Key.Confirm);
        _host.Press(Key.Confirm);
        Assert.Equal(1, Ships.OptionOf(0));
    }

    [Fact]
    public void Ships_and_weapons_can_be_taken_from_their_own_pages()
    {
        for (int round = 0; round < 3; round++)
        {
            // Take fills the next empty round. Round 0 gets Token 3, which is option 2, then come
            // options 1 and 0.
            TakeFromPage($"Token {3 - round}");
            Assert.Equal(2 - round, Ships.OptionOf(round));
        }
        _host.Tap("Token 1");
        _host.Advance(1);
        // All rounds are full, so the page of a ship has nothing to offer but reading.
        Assert.False(ScreenShipPopup.Instance!.TakeButton.Object.IsActive);
        _host.Tap("Close");
        _host.Advance(1);
        _host.Tap("Confirm");
        _host.Advance(3);
        TakeFromPage("Token 2");
        Assert.Equal(1, Screen.Loadout.Weapons.OptionOf(0));

        void TakeFromPage(string token)
        {
            _host.Tap(token);
            _host.Advance(1);
            _host.Tap("Take");
            _host.Advance(2);
        }
    }

    [Fact]
    public void Another_language_leaves_what_the_player_has_chosen()
    {
        for (int round = 1; round <= 3; round++)
            _host.Drag($"Token {4 - round}", onto: $"Round {round}");
        _host.Advance(1);
        _host.Tap("Confirm");
        _host.Advance(2);
        _host.Drag("Token 2", onto: "Round 1");
        LocalisedTexts.Instance.ForceLanguage("DE");
        _host.Advance(3);
        // An empty round becomes -1, which matches no option.
        Assert.Equal([2, 1, 0], Enumerable.Range(0, 3).Select(round => Ships.OptionOf(round) ?? -1));
        Assert.Equal((SelectionPhase.Weapon, 1), (Screen.Loadout.Phase, Screen.Loadout.Weapons.OptionOf(0)));
        // The screen also has to go on working in the new language, not just show the old choice.
        _host.Drag("Token 1", onto: "Round 2");
        Assert.Equal(0, Screen.Loadout.Weapons.OptionOf(1));
    }

    [Fact]
    public void Quick_taps_that_confirm_the_ships_or_weapons_lead_no_farther()
    {
        // The first pass confirms the ships, the second the weapons. Five taps within three
        // quarters of a second may lead only one phase on.
        foreach (var phase in (SelectionPhase[])[SelectionPhase.Weapon, SelectionPhase.Boosts])
        {
            FillRounds();
            for (int tap = 0; tap < 5; tap++)
            {
                _host.TapAt(_host.MiddleOf("Confirm"));
                _host.Advance(0.15);
            }
            Assert.Equal(phase, Screen.Loadout.Phase);
            _host.Advance(2);
        }
        // The taps on the weapons must not run on through the boosts and begin the race.
        Assert.False(Screen.IsInputBlocked);
    }

    [Fact]
    public void The_race_begins_also_while_the_banner_still_passes()
    {
        FillRounds();
        _host.Tap("Confirm");
        _host.Advance(2);
        FillRounds();
        _host.Tap("Confirm");
        _host.Advance(0.6);
        // Makes sure that the banner for the boosts is really there when the last tap comes.
        Assert.True(Screen.SelectionPhaseBanner.Object.IsActive);
        _host.Tap("Confirm");
        Assert.True(Screen.IsInputBlocked);
    }

    [Fact]
    public void The_values_of_a_ship_count_up_to_those_of_the_chosen_boost()
    {
        new PlayerBetweenRaces(_host).Equip();
        int before = Speed();
        _host.Tap("Boost 3");
        int meanwhile = Speed();
        _host.Advance(0.5);
        // Right after the tap the number may still be the old one, but it has to be at least 1
        // below the final value. A jump straight to the end would fail.
        Assert.InRange(meanwhile, before, Speed() - 1);

        static int Speed() =>
            int.Parse(Elements.Find("Round 1/Content/Values/SPEED/Ours")!.Get<Label>()!.Text, CultureInfo.InvariantCulture);
    }

    [Fact]
    public void A_boost_that_is_missing_is_sold_on_a_panel_over_all_that_was_chosen()
    {
        new PlayerBetweenRaces(_host).Equip();
        double gems = Wallet.Gems;
        _host.Tap("Boost 3");
        _host.Tap("Confirm");
        _host.Advance(1);
        _host.Tap("STAT_BOOST_3/Price");
        // The boost costs 30 gems and is in stock, though not used up yet.
        Assert.Equal((1, gems - 30), (RaceBoosts.GetNumBoosts(StatTier.Tier3), Wallet.Gems));
        _host.Advance(2);
        _host.Tap("ScreenStorePostPurchasePopup/Continue");
        _host.Advance(2);
        // Buying only closes the panel and keeps the chosen boost. The race has to wait for
        // another Confirm.
        Assert.Equal((StatTier.Tier3, false), (Screen.Loadout.Boost, Screen.IsInputBlocked));
        _host.Tap("Confirm");
        Assert.True(Screen.IsInputBlocked);
    }

    [Theory]
    [InlineData(30, null)]
    [InlineData(29, "Gems missing: 1")]
    [InlineData(0, "Gems missing: 30")]
    public void Whoever_cant_pay_a_boost_reads_how_many_gems_are_missing(int gems, string? text)
    {
        new PlayerBetweenRaces(_host).Equip();
        // Takes away all but the wanted number of gems, so the boost's price of 30 is met exactly
        // in the first case.
        Wallet.GemsRemove(Wallet.Gems - gems, Wallet.CurrencySpendReason.DEBUG);
        _host.Tap("Boost 3");
        _host.Tap("Confirm");
        _host.Advance(1);
        // A missing element gives null, which is what the player with enough gems has to see: no
        // message.
        Assert.Equal(text, Elements.Find("Too dear/Missing").OrNone()?.Get<Label>()!.Text);
    }

    [Fact]
    public void A_wide_window_shows_eight_ships_at_once_also_if_it_becomes_wide_before_the_players_eyes()
    {
        _host.StartAnew();
        (SamplePlayer.Racer with { BestShip = ItemId.SHIP_08 }).Create();
        var player = new PlayerBetweenRaces(_host);
        player.GoToRaces();
        player.Tap("Quick race");
        // The window grows only after the screen has been opened, so the row has to be laid out
        // anew while it is showing.
        _host.Resize(1920, 1080);
        _host.Advance(0.5);
        Assert.Equal(8, Screen.Loadout.Ships.Count);
        for (int ship = 1; ship <= 8; ship++)
        {
            var card = Elements.Find($"Token {ship}/Content/Scaled/Ship")!.GetScreenArea();
            // Even the right edge of the last card has to lie inside the window's width.
            Assert.InRange(card.Max.X, 0, 1920);
        }
    }

    [Fact]
    public void A_quick_start_chooses_everything_anew()
    {
        Screen.Tokens.ScrollView.HorizontalPosition = 1;
        _host.Advance(0.1);
        _host.Drag("Token 9", onto: "Round 2");
        _host.Tap("Confirm");
        // With one of three rounds filled, Confirm has no effect.
        Assert.False(Ships.IsFull);
        _host.Tap("Quick start");
        // Option 8 was the player's own choice and has to be gone, so the quick start doesn't just
        // fill the gaps.
        Assert.True(Ships.IsFull && !Ships.IsTaken(8));
        Assert.True(Screen.Loadout.Weapons.IsComplete && Screen.IsInputBlocked);
    }

    [Fact]
    public void Ships_and_weapons_tell_about_themselves_also_the_opponents()
    {
        _host.Tap("Token 2");
        _host.Advance(1);
        // A tap opens the page and, unlike a drag, takes nothing.
        Assert.True(Ships.IsEmpty && ScreenShipPopup.Instance!.IsShowing);
        _host.Tap("Close");
        _host.Advance(1);
        FillRounds();
        _host.Tap("Confirm");
        _host.Advance(2);
        foreach (string weapon in (string[])["Token 2", "Opponent/Weapon"])
        {
            _host.Tap(weapon);
            _host.Advance(1);
            Assert.True(ScreenWeaponPopup.Instance!.IsShowing);
            _host.Tap("Card/Close");
            _host.Advance(1);
        }
        Assert.True(Screen.Loadout.Weapons.IsEmpty);
    }

    [Fact]
    public void A_hand_shows_how_to_choose_until_the_player_has_done_it_once()
    {
        Assert.True(_host.AdvanceUntil(IsShown, 3));
        _host.Drag("Token 1", onto: "Round 1");
        // The full six seconds have to pass without the hand, twice as long as it had to appear at
        // first.
        Assert.False(_host.AdvanceUntil(IsShown, 6));

        // A hand that is already fading out doesn't count as shown.
        static bool IsShown() => ScreenLayerTutorialHand.Instance is { IsShowing: true, IsLeaving: false };
    }

    private void ChooseShipForOnlyRound()
    {
        // The target in this scene is called Round, without a number.
        Scenes.Load($"{nameof(ScreenSelectShips)} one round");
        _host.Advance(5);
        _host.Drag("Token 1", onto: "Round");
        _host.Advance(1);
    }

    /// <summary>Gives each round one of the first three things in the row, and waits until the player can go on.</summary>
    private void FillRounds()
    {
        for (int round = 1; round <= 3; round++)
            _host.Drag($"Token {round}", onto: $"Round {round}");
        // Confirm is still locked right after the last drop and opens within the second that
        // follows. A tap before that would be lost.
        Assert.False(Elements.Find("Confirm")!.Get<Button>()!.IsInteractable);
        _host.Advance(1);
    }

    /// <summary>
    /// Gives a point 150 to the left of the round's middle for the player's half, or as far to the
    /// right for the opponent's.
    /// </summary>
    private Vector2 SideOf(string round, bool isPlayer) => _host.MiddleOf(round) + new Vector2(isPlayer ? -150 : 150, 0);
}
