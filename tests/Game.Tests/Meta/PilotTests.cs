/*
 * Checks the player's name, avatar, race statistics and favourites, both through the screens and
 * directly on the saved values. EditName leads the host from the hub through the profile to the
 * name field, where tests type and confirm like a player. The host has to be advanced between
 * steps so that screens can open and close. Several tests restart it to prove that a value was
 * saved and not just kept in memory.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tests.Merge;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Storage;
using Quennarvolt.Platform.Text;
using Quennarvolt.Players;

namespace Quennarvolt.Game.Tests.Meta;

public sealed class PilotTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void The_player_chooses_a_name_and_a_face_that_others_see()
    {
        PlayersRank.SetFor(Feature.PROFILE);
        _host.StartOnHub();
        Features.Open(Feature.PROFILE);
        _host.Advance(1);
        Assert.Equal("New Pilot", RaceSession.Player.Name);

        _host.Tap("Edit name");
        // The second half of a double click doesn't end the typing.
        _host.TapAt(_host.MiddleOf("Edit name"));
        _host.Advance(1);
        _host.Type("Zoë");
        _host.Press(Key.Confirm);
        _host.Advance(1);
        _host.Tap("Avatar");
        _host.Tap("PILOT_03");

        _host.AssertNoErrors();
        _host.Restart();
        Assert.Equal("Zoë", RaceSession.Player.Name);
        Assert.Same(ProfileCustomisationData.GetAvatar("PILOT_03"), RaceSession.Player.Avatar);
    }

    [Theory]
    [InlineData("ことり速人")]
    [InlineData("Nguyễn Thị Ánh")]
    [InlineData("Ярослав Щукин")]
    public void Names_in_many_scripts_can_be_typed_and_come_back(string name)
    {
        EditName();
        _host.Type(name);
        _host.Press(Key.Confirm);
        _host.Advance(1);

        _host.AssertNoErrors();
        _host.Restart();
        Assert.Equal(name, RaceSession.Player.Name);
        // Compares each letter, and its capital, with the glyph of the question mark, so a letter
        // that falls back to it in one of the three fonts fails the test.
        foreach (var font in (Font[])[Font.Named("Display"), Font.Named("Bold"), Font.Named("Body")])
            Assert.All(name + name.ToUpperInvariant(), letter => Assert.NotEqual(font['?'], font[letter]));
    }

    [Fact]
    public void A_race_counts_for_the_statistics_and_the_career_also_when_the_game_is_killed_right_after()
    {
        SamplePlayer.Champion.Create();
        _host.StartOnHub();
        var cup = GameData.Instance.GetCup(CupId.VEXHOLT_1)!;
        // Cuts the race down to its first challenge, so one finished round ends it and the points
        // noted below are its whole yield.
        RaceSession.Choose(cup, cup.Races[0] with { Challenges = cup.Races[0].Challenges[..1] }, GameModes.GameMode.QuickRace);
        RaceSession.Begin([new Racer(ItemId.SHIP_11, 5, WeaponType.ROCKET, 3)]);
        int points = 0;
        var data = GameData.Instance.TrophyRoadData;
        RaceSession.RoundFinished += result => points = result.PlayerWon ? data.PointsForRaceWon : data.PointsForRaceLost;
        // Once the round has brought points, the first half of the condition is true and the
        // player no longer acts. The limit of 300 seconds keeps a race that never ends from
        // hanging the test.
        Assert.True(_host.AdvanceUntil(() => points > 0 || new RacingPlayer(_host).Act(), maxSeconds: 300));
        // A single frame is all the game gets to write its data, because it could be killed right
        // afterwards.
        _host.Frame();

        Assert.False(Preferences.HaveChanged, "It isn't on its way to the disk yet");
        Assert.Equal(
            (ItemId.SHIP_11, Team.VASKEN, WeaponType.ROCKET),
            (PlayerRecord.FavShip, PlayerRecord.FavTeam, PlayerRecord.FavWeapon)
        );
        Assert.InRange(PlayerRecord.KilometresRaced, 1, 20);
        Assert.InRange(PlayerRecord.TotalWeaponsFired, 1, 10);
        // Turns the position on the road back into points. With 100 points per notch, notch 1 and
        // 20 points in it would make 120.
        Assert.Equal(points, PilotCareer.Road!.NotchIndex * data.PointsPerNotch + PilotCareer.Road.PointsInNotch);
    }

    [Fact]
    public void Who_types_nothing_but_marks_is_still_asked_for_a_name()
    {
        EditName();
        TypeQuickly("<>");
        // Without its marks the name is empty, so the screen stays open and keeps what was typed.
        Assert.Equal((true, "<>"), (ScreenPilotName.Instance!.IsShowing, ScreenPilotName.Instance.InputField.Text));
        TypeQuickly("<Zoë>");
        Assert.Equal((false, "Zoë"), (ScreenPilotName.Instance.IsShowing, PlayersProfile.Name));

        // The last letter and the confirm key come in the same frame.
        void TypeQuickly(string name)
        {
            _host.Type(name[..^1]);
            _host.Hands.HeldKeys = [Key.Confirm];
            _host.Type(name[^1..]);
            _host.Hands.HeldKeys = [];
            _host.Advance(1);
        }
    }

    [Fact]
    public void One_press_too_many_does_not_confirm_the_old_name_unread()
    {
        // At 0.4 seconds the confirm key is still ignored, as it may belong to the press that
        // opened the screen. A second later the same key closes it.
        EditName(secondsToRead: 0.4);
        _host.Press(Key.Confirm);
        _host.Advance(1);
        Assert.True(ScreenPilotName.Instance!.IsShowing);
        _host.Press(Key.Confirm);
        _host.Advance(1);
        Assert.False(ScreenPilotName.Instance.IsShowing);
    }

    [Fact]
    public void An_arrow_leads_from_the_name_to_its_button_and_back_to_another_name()
    {
        EditName();
        _host.Type("Ann");
        _host.Press(Key.Down);
        Assert.Equal("OK", Focus.Current!.Name);
        _host.Press(Key.Up);
        // Coming back to the field starts a new entry: the result is "Zoë" and not "AnnZoë".
        _host.Type("Zoë");
        _host.Press(Key.Confirm);
        _host.Advance(1);
        Assert.Equal("Zoë", PlayersProfile.Name);
    }

    /// <summary>
    /// Angle brackets, control characters and outer spaces are dropped, and the rest is cut to 14
    /// characters. The last name has 13 before its emoji, whose two halves would straddle that
    /// limit, so it has to go whole. If nothing remains, the default name is shown.
    /// </summary>
    [Theory]
    [InlineData("  <b>Maren\n</b> ", "bMaren/b")]
    [InlineData("A name that goes on and on", "A name that go")]
    [InlineData("<>\t ", "New Pilot")]
    [InlineData("Zoë the first\U0001F600", "Zoë the first")]
    public void A_name_fits_into_any_text(string typed, string shown)
    {
        PlayersProfile.Name = typed;
        Assert.Equal(shown, PlayersProfile.Name);
        // Writes past the setter straight into the save, so reading must clean the name as well.
        SaveData.Set("CU_NAME", ValueKind.Text, typed);
        Assert.Equal(shown, PlayersProfile.Name);
    }

    [Theory]
    [InlineData("Řehoř Ňuďák")]
    [InlineData("Zażółć Gęślą")]
    [InlineData("Őrült Űző")]
    [InlineData("Ștefan Ķirsāns")]
    public void Names_from_all_of_Europe_can_be_written(string name) =>
        Assert.All(
            name,
            static letter =>
                Assert.All(["Display", "Bold", "Body"], font => Assert.True(Font.Named(font).CanDraw(letter), $"{font} has no {letter}"))
        );

    /// <summary>
    /// Position 0 in the list counts for SHIP_01. In the first case positions 4 and 5 tie with 5
    /// each and the earlier wins, giving SHIP_05. The unreadable "x" is passed over without
    /// shifting the 2 from position 2, and an empty list has no favourite.
    /// </summary>
    [Theory]
    [InlineData("0,0,3,0,5,5", ItemId.SHIP_05)]
    [InlineData("1,x,2", ItemId.SHIP_03)]
    [InlineData("", null)]
    public void The_favourite_is_what_was_chosen_most_often(string saved, ItemId? favourite)
    {
        SaveData.Set("FAV_SHIPS", ValueKind.Text, saved);
        Assert.Equal(favourite, PlayerRecord.FavShip);
    }

    [Fact]
    public void A_list_with_more_ships_than_there_are_has_no_favourite()
    {
        // All counts are equal, so a tie alone would pick the first ship. One entry too many makes
        // the whole list count for nothing.
        SaveData.Set("FAV_SHIPS", ValueKind.Text, string.Join(',', Enumerable.Repeat(7, (int)ItemId.NUM_ITEM_IDS + 1)));
        Assert.Null(PlayerRecord.FavShip);
    }

    /// <summary>
    /// The wait at the end matters, since the screen ignores the confirm key right after it opens.
    /// One second is enough for typing and confirming.
    /// </summary>
    private void EditName(double secondsToRead = 1)
    {
        PlayersRank.SetFor(Feature.PROFILE);
        _host.StartOnHub();
        Features.Open(Feature.PROFILE);
        _host.Advance(1);
        _host.Tap("Edit name");
        _host.Advance(secondsToRead);
    }
}
