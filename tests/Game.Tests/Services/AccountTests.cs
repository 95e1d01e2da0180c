/*
 * Checks how the game remembers, restores and ends a player's sign-in, and what it takes from and
 * reports to the service behind it. Most tests connect a ScriptedGameService, sign in or out
 * through Account.Connected[0], and compare the game's state with what the service has recorded.
 * The service object lives outside of the host, so it survives Restart while the game starts anew,
 * and Account.Connect must then be called again. With IsSlow set, a sign-in stays open until the
 * test calls EndSignIn. Tests that expect problems in the log take them with TakeProblems, as
 * Dispose fails on any left over except for one known message.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Meta.Profile;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Services.Accounts;
using Quennarvolt.Game.Services.Downloads;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tests.Services;

public sealed class AccountTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.RegisterWithGalleries);
    private readonly ScriptedGameService _service = new();
    /// <summary>
    /// How many of the host's problems a test has already taken; Dispose skips that many from the
    /// start of the list.
    /// </summary>
    private int _expectedProblems;

    /// <summary>
    /// Runs after every test, so a problem that a test neither expects nor takes makes it fail. The
    /// message about a failed login is let through.
    /// </summary>
    public void Dispose()
    {
        Assert.DoesNotContain(_host.Problems.Skip(_expectedProblems), static problem => problem.Message != "[FacebookFacade] Login failed");
        _host.Dispose();
    }

    [Fact]
    public void Who_was_signed_in_is_so_again_without_a_question_until_signing_out()
    {
        Account.Connect(_service, ["email"]);
        // Connecting alone must not sign in a player who never did so before.
        Assert.Equal(("New Pilot", 0), (PlayersProfile.Name, _service.SignIns.Count));
        // Toggle signs in whoever is signed out and signs out whoever is signed in, so its meaning
        // depends on the calls before it.
        Account.Connected[0].Toggle();
        Assert.Equal(["email"], _service.Permissions);
        Assert.Equal("secret", Account.Connected[0].Social.AccessToken);
        Assert.Equal("bZoë/b", PlayersProfile.Name);

        _host.Restart();
        // The service forgets its session too, so the token below can only come from a new sign-in
        // made by Connect.
        _service.SignOut();
        Account.Connect(_service);
        // The first entry is from the Toggle, the second from connecting after the restart. The
        // false marks the one that asks the player nothing.
        Assert.Equal([true, false], _service.SignIns);
        Assert.Equal("secret", Account.Connected[0].Social.AccessToken);
        Account.Connected[0].Toggle();
        Assert.Equal("", Account.Connected[0].Social.AccessToken);
        _host.Restart();
        Account.Connect(_service);
        // The player signed out before this restart, so Connect adds no third sign-in.
        Assert.Equal(2, _service.SignIns.Count);
    }

    [Fact]
    public void Starts_without_a_network_sign_nobody_out()
    {
        Account.Connect(_service);
        Account.Connected[0].Toggle();
        _service.SignOut();
        // Two starts offline, then one online. The wish to be signed in has to outlast both
        // failures for the third start to succeed.
        foreach (bool isOffline in (bool[])[true, true, false])
        {
            _host.Restart();
            _service.IsOffline = isOffline;
            Account.Connect(_service);
            // Saving after each start would make it permanent if a failed sign-in had wiped what
            // the game remembers.
            SaveData.Save();
            Assert.Equal(!isOffline, _service.IsSignedIn);
        }
    }

    [Fact]
    public void The_game_starts_once_the_player_is_signed_in_again()
    {
        Account.Connect(_service);
        Account.Connected[0].SignIn();
        _host.Restart();
        _service.SignOut();
        // The sign-in after the restart now hangs until EndSignIn, which lets the test look at the
        // game while it waits.
        _service.IsSlow = true;
        Account.Connect(_service);
        DataConsent.GiveConsent();
        Scenes.Load(StartUpScenes.First);
        // Fifteen seconds of game time are not enough to get past the open sign-in: the start-up
        // must still stand at WaitingToStart.
        _host.Advance(15);
        var intoGame = World.FindFirst<HideSplashScreenAndLoadMergeScene>()!;
        Assert.Equal(InitialisationState.WaitingToStart, intoGame.InitialisationState);
        _service.EndSignIn!();
        // Once the sign-in has ended, loading goes on. PlayUntil waits in real time, for work that
        // doesn't follow the game's clock.
        Assert.True(_host.PlayUntil(() => intoGame.InitialisationState == InitialisationState.Finished));
    }

    [Fact]
    public void Whoever_is_signed_out_by_the_service_itself_is_not_signed_in_again()
    {
        Account.Connect(_service);
        Account.Connected[0].SignIn();
        // The handler is added after the sign-in, so the count of 1 below belongs to the sign-out
        // alone.
        int changes = 0;
        Account.Changed += () => changes++;
        // Here the service ends the session, not the player through Toggle; the account has to
        // notice and treat it as a wish to stay signed out.
        _service.SignOut();
        Assert.Equal((SignInState.SIGNED_OUT, 1), (Account.Connected[0].State, changes));

        SaveData.Save();
        _host.Restart();
        Account.Connect(_service);
        Assert.Equal([true], _service.SignIns);
    }

    [Fact]
    public void Users_that_are_made_up_have_friends_on_both_sides_also_in_the_next_run()
    {
        Account.Connect(new SampleAccount());
        // This name belongs to no sample user, so the login ends without one and the service stays
        // signed out.
        SampleAccount.SignsInAs = "nobody";
        ConnectedAccount.Login(static () => { }, wantsUserInfo: true, wantsFriends: true);
        Assert.Equal((false, "no user"), (Account.Connected[0].Service.IsSignedIn, Account.Connected[0].Social.UserName));

        // Upper and lower case don't matter in the lookup; the profile shows the name as the
        // sample user has it.
        SampleAccount.SignsInAs = "mAREN";
        ConnectedAccount.Login(static () => { }, wantsUserInfo: true, wantsFriends: true);
        Assert.Equal(("Maren", "1002,1003"), (Account.Connected[0].Social.UserName, Account.Connected[0].Social.FriendsCsv));

        _host.Restart();
        Account.Connect(new SampleAccount());
        // No Login has been called since the restart, so the friends come from the restored
        // sign-in.
        Assert.Equal(["1002", "1003"], Account.Connected[0].Social.Friends);
        ConnectedAccount.Logout();
        Assert.Null(Account.Connected[0].Social.Friends);
    }

    [Fact]
    public void Friends_that_a_slow_service_tells_after_signing_out_are_not_kept()
    {
        Account.Connect(_service);
        var account = Account.Connected[0];
        account.Toggle();
        // The request is left open, and the sign-out follows before its answer. The late answer
        // must then be dropped, or a signed-out account would have friends.
        account.Social.RefreshFriends();
        account.Toggle();
        _service.TellFriends!(["1002"], "");
        Assert.Null(account.Social.Friends);

        account.Toggle();
        account.Social.RefreshFriends();
        // After a new sign-in and a new request, an answer is kept again.
        _service.TellFriends(["1003"], "");
        Assert.Equal(["1003"], account.Social.Friends);
    }

    [Fact]
    public void The_pilots_page_waits_for_the_answer_of_the_service()
    {
        _service.IsSlow = true;
        Account.Connect(_service);
        OpenPilotsPage();
        _host.Tap(_service.Name);
        // Input stays blocked while the answer is open, so the player can't tap a second time in
        // between.
        Assert.True(ScreenPilotProfile.Instance!.IsInputBlocked);
        _service.EndSignIn!();
        Assert.False(ScreenPilotProfile.Instance.IsInputBlocked);
        // The same button now signs out. IsSlow is still set, yet signing out leaves no block
        // behind.
        _host.Tap(_service.Name);
        Assert.False(_service.IsSignedIn);
        Assert.False(ScreenPilotProfile.Instance.IsInputBlocked);
    }

    [Theory]
    [InlineData(AccountFeatures.None)]
    [InlineData(AccountFeatures.Achievements, "achievements")]
    [InlineData(AccountFeatures.Achievements | AccountFeatures.Leaderboards, "achievements", "scores")]
    public void The_pilots_page_leads_to_what_the_service_has(AccountFeatures features, params string[] pages)
    {
        _service.Features = features;
        Account.Connect(_service);
        Account.Connected[0].Toggle();
        OpenPilotsPage();
        foreach (string page in (string[])["achievements", "scores"])
            if (pages.Contains(page))
                _host.Tap($"{_service.Name} {page}");
            else
                Assert.Throws<InvalidOperationException>(() => _host.Tap($"{_service.Name} {page}"));
        // The pages must have been opened in the order of the taps, which is also the order of the
        // test data.
        Assert.Equal(pages, _service.Pages);
    }

    [Fact]
    public void The_players_face_comes_from_the_account_and_goes_with_it()
    {
        using var server = new WebServer();
        server.AddPicture("face.png", 3, 2);
        // Stands in for decoding, so the bytes sent by the server don't matter: 3 by 2 pixels at
        // four bytes each make 24.
        PictureFile.Decode = static (_, _) => new Texture("face", 3, 2, new byte[24]);
        // Set before the sign-in, which is when the game learns the address of the picture.
        _service.PictureAddress = server.Address + "face.png";
        Account.Connect(_service);
        (PlayersProfile.Name, PlayersProfile.AvatarId) = ("Maren", GameData.Instance.ProfileCustomisationData.Avatars[^1]);
        Account.Connected[0].Toggle();
        Assert.Equal("bZoë/b", PlayersProfile.Name);
        // The picture comes from a real web server, so the wait has to be in real time.
        Assert.True(_host.PlayUntil(static () => PlayersProfile.AvatarId == PlayersProfile.AvatarOfAccount));
        Assert.Equal(3, PlayersProfile.Card.Avatar!.Texture.Width);
        Account.Connected[0].Toggle();
        // Signing out must choose another avatar, as the account's picture is no longer the
        // player's to show.
        Assert.NotEqual(PlayersProfile.AvatarOfAccount, PlayersProfile.AvatarId);
    }

    [Fact]
    public void A_face_that_did_not_arrive_is_asked_for_again_when_the_service_has_told_something()
    {
        using var server = new WebServer();
        PictureFile.Decode = static (_, _) => new Texture("face", 3, 2, new byte[24]);
        _service.PictureAddress = server.Address + "face.png";
        Account.Connect(_service);
        Account.Connected[0].Toggle();
        // The server has no such picture yet, so the download ends with nothing. The short advance
        // after it lets the game take note of that.
        Assert.True(_host.PlayUntil(static () => GlobalDownloadQueue.Instance.IsAllDownloadsEnded()));
        _host.Advance(0.1);
        Assert.Null(AccountPicture.Face);

        server.AddPicture("face.png", 3, 2);
        // Fresh user information is what makes the game ask for the picture again; adding it to
        // the server does nothing by itself.
        Account.Connected[0].Social.RefreshUserInfo();
        Assert.True(_host.PlayUntil(static () => AccountPicture.Face is not null));
    }

    [Fact]
    public void A_game_service_hears_once_of_each_change_and_again_of_what_it_has_not_taken()
    {
        KnownShips.Unlock(ItemId.SHIP_05);
        Account.Connect(_service);
        // The first sign-in tries to report, but the service takes nothing. The game must remember
        // that these reports are still owed.
        _service.RefusesReports = true;
        Account.Connected[0].Toggle();
        _service.RefusesReports = false;
        Assert.Empty(_service.Reports);

        // Out and in again: the new sign-in brings the reports that were refused before.
        Account.Connected[0].Toggle();
        Account.Connected[0].Toggle();
        Assert.Contains("SHIPS_MERGED 0", _service.Reports);
        Assert.Contains("DISCOVER_12 0.1", _service.Reports);
        Assert.DoesNotContain(_service.Reports, static report => report.StartsWith("DISCOVER_5", StringComparison.Ordinal));

        _service.Reports.Clear();
        // The same round trip as before, but now everything has been taken, so nothing may be sent
        // twice.
        Account.Connected[0].Toggle();
        Account.Connected[0].Toggle();
        Assert.Empty(_service.Reports);
        // The upper bound is left out, so SHIP_06 to SHIP_09 are unlocked and SHIP_10 is not.
        for (var ship = ItemId.SHIP_06; ship < ItemId.SHIP_10; ship++)
            KnownShips.Unlock(ship);
        // This overload of Single looks for one value: DISCOVER_5 must appear exactly once,
        // whatever else was reported.
        Assert.Single(_service.Reports, "DISCOVER_5");
        Assert.Equal(
            (1, 0),
            (ConnectedGameService.GetAchievementState("DISCOVER_5")!.Value, ConnectedGameService.GetLeaderboardState("SHIPS_MERGED")!.Value)
        );
    }

    [Fact]
    public void The_first_game_service_answers_for_all_and_without_one_each_call_ends_with_a_line_in_the_log()
    {
        int answers = 0;
        // Nothing is connected yet. The callbacks of SignIn and Login must run all the same, or a
        // caller would wait for ever.
        ConnectedGameService.SignIn(() => answers++);
        ConnectedGameService.ShowAchievementsUI();
        ConnectedAccount.Login(() => answers++, wantsUserInfo: true, wantsFriends: false);
        Assert.Equal(
            [
                "[ProjectGameServices] SignIn: No game service",
                "[ProjectGameServices] ShowAchievementsUI: No game service",
                "[FacebookFacade] No backend",
            ],
            TakeProblems()
        );

        _service.IsSlow = true;
        Account.Connect(_service);
        ConnectedGameService.SignIn(() => answers++);
        // Still 2, from the calls without a service: the slow sign-in has not answered yet.
        Assert.Equal((2, true, false), (answers, ConnectedGameService.IsBusy, ConnectedGameService.CanSignIn));
        // A second sign-in while one is open is refused with a line in the log, but its callback
        // is still called. This gives 4 answers in all, counted below.
        ConnectedGameService.SignIn(() => answers++);
        Assert.Equal(["[ProjectGameServices] SignIn: Can't sign in"], TakeProblems());
        _service.EndSignIn!();
        ConnectedGameService.ShowLeaderboardsUI();
        Assert.Equal((4, true, "scores"), (answers, ConnectedGameService.IsSignedIn, Assert.Single(_service.Pages)));
        ConnectedGameService.SignOut();
        Assert.True(ConnectedGameService.CanSignIn);
    }

    private void OpenPilotsPage()
    {
        Scenes.Load(nameof(ScreenPilotProfile));
        // Waits until the page has stopped moving, so that taps meet the buttons where they are.
        Assert.True(_host.AdvanceUntil(static () => ScreenPilotProfile.Instance is { IsShowing: true, IsTweening: false }));
    }

    /// <summary>
    /// Returns only the problems since the last call and marks them as expected, so each message is
    /// checked once and Dispose passes over it.
    /// </summary>
    private string[] TakeProblems()
    {
        string[] problems = [.. _host.Problems.Skip(_expectedProblems).Select(static problem => problem.Message)];
        _expectedProblems += problems.Length;
        return problems;
    }
}
