/*
 * Checks which notices reach a player who is away from the game. The constructor adds the
 * Reminders component to a scene without the hub and runs a frame so that it can start. Tests then
 * let time pass with PutAway, or take the focus away and skip the device's clock, and read the
 * titles in ShownNotices, where coming back after a notice adds an empty one.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class RemindersTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public RemindersTests()
    {
        new SceneObject("reminders").Add<Reminders>();
        _host.Frame();
    }

    public void Dispose()
    {
        Assert.Empty(_host.Problems);
        _host.Dispose();
    }

    [Fact]
    public void From_the_first_print_on_the_player_hears_what_has_come_to_its_end_until_coming_back()
    {
        // Before the first print even two days away bring no notice.
        _host.PutAway(TimeSpan.FromDays(2));
        Assert.Empty(_host.ShownNotices);

        Wallet.PrinterKeyAdd(Rarity.COMMON, 1);
        var printer = PlayersPrinters.Printers[0];
        Assert.True(printer.InsertKey(Rarity.COMMON));
        _host.PutAway(printer.TimeRemaining / 2);
        Assert.Empty(_host.ShownNotices);
        // The remaining time is read again after the first half has passed, so this ends one
        // minute after the print.
        _host.PutAway(printer.TimeRemaining + TimeSpan.FromMinutes(1));
        Assert.Equal(["Your box is printed", ""], _host.ShownNotices);

        _host.PutAway(TimeSpan.FromDays(2));
        // The two entries from before, one reminder of the earnings and the empty title for coming
        // back. The reminder may carry any of three titles.
        Assert.Equal(4, _host.ShownNotices.Count);
        Assert.True(_host.ShownNotices[2] is "The track is quiet" or "Your coins are piling up" or "Ysolt made tea");
    }

    [Fact]
    public void Whoever_works_in_another_window_hears_of_a_print_and_not_of_earnings()
    {
        Wallet.PrinterKeyAdd(Rarity.COMMON, 1);
        var printer = PlayersPrinters.Printers[0];
        printer.InsertKey(Rarity.COMMON);
        _host.SetFocus(false);
        _host.Advance(2);
        // The window keeps running without focus, so the clock is skipped and the host advanced
        // for the component to notice. The three hours that follow must add nothing.
        DeviceClock.Skip(printer.TimeRemaining);
        _host.Advance(2);
        DeviceClock.Skip(TimeSpan.FromHours(3));
        _host.Advance(2);
        Assert.Equal(["Your box is printed"], _host.ShownNotices);
        _host.SetFocus(true);
        Assert.Equal(["Your box is printed", ""], _host.ShownNotices);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void Other_reminders_keep_to_the_players_switch_too(bool areOn, int shown)
    {
        Reminders.AreOn = areOn;
        Reminders.Send(TimeSpan.FromSeconds(1), new Reminder("PRINT_TITLE", "PRINT_BODY_1"));
        _host.PutAway(TimeSpan.FromHours(24));
        Assert.Equal(shown, _host.ShownNotices.Count(static title => title == "Your box is printed"));
    }

    [Theory]
    [InlineData(2, 0)]
    [InlineData(13, 2)]
    public void All_that_ends_at_night_is_told_in_the_morning(double hours, int reminders)
    {
        // Tomorrow at 20:54, which lies ahead whatever the time is now. Two hours after the key
        // goes in it is 22:54 and nothing has been told; after thirteen it is 9:54 and both
        // reminders have come.
        var evening = InternetTime.FallbackToday.AddDays(1).AddHours(20.9);
        _host.PutAway(evening - InternetTime.FallbackNow);
        Wallet.PrinterKeyAdd(Rarity.COMMON, 1);
        PlayersPrinters.Printers[0].InsertKey(Rarity.COMMON);
        _host.PutAway(TimeSpan.FromHours(hours));
        // Leaves out the empty titles, which only mark the return.
        Assert.Equal(reminders, _host.ShownNotices.Count(static title => title.Length > 0));
        Assert.Equal(reminders > 0, _host.ShownNotices.Contains("Your box is printed"));
    }
}
