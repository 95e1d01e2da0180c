using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Merge;

/// <summary>
/// Plays like a child: a finger goes anywhere on the grid and around it, at any speed, while popups open, the window changes,
/// scenes come and go, the clock is changed and the game is put away, closed or killed. All of it may happen in the middle of a
/// drag or a merge.
/// </summary>
public sealed class MergeGridPlayTests : IDisposable
{
    private const int Steps = 10_000;
    private const int StepsBetweenInterruptions = 60;

    private static readonly string[] Answers = ["Buttons/OK", "Collect", "Free", "Upgrade", "Launch/Button"];

    private readonly List<string> _folders = [];
    private HeadlessHost _host = new(GameContent.Register);
    private RandomSource _random = new(1);
    private Bookkeeper _books = null!;
    private Vector2 _finger;
    private bool _isDown;

    public void Dispose()
    {
        _host.Dispose();
        _folders.ForEach(folder => Directory.Delete(folder, recursive: true));
    }

    [Theory]
    [InlineData(2)]
    [InlineData(4)]
    [InlineData(5)]
    [Trait("Category", "Slow")]
    public void Ships_coins_and_slots_add_up_whatever_the_player_does(int seed)
    {
        _random = new RandomSource(seed);
        Play(Page.Now(default, []));
        for (int step = 1; step <= Steps; step++)
        {
            if (step % StepsBetweenInterruptions == 0)
                Interrupt();
            else if (!ScreenStack.IsHubUncovered && _random.Value < 0.2f)
                Answer();
            else
                MoveFinger();
            _host.AssertNoErrors($"Step {step}");
        }
        var totals = _books.Last.Totals;
        Assert.InRange(totals.Merges, 10, 1e6);
        double away = totals.EarnedAway * GameData.Instance.OfflineEarningsBonusMultiplierRewardVid;
        Assert.InRange(totals.Income, totals.Earned * 0.9, (totals.Earned + away) * 1.1);
    }

    private void MoveFinger()
    {
        if (_random.Value < 0.4f)
            _isDown = !_isDown;
        var from = _finger;
        var to = _random.Value < 0.3f ? _finger : Somewhere();
        int frames = _random.Range(1, 9);
        for (int i = 1; i <= frames; i++)
        {
            _finger = Vector2.Lerp(from, to, i / (float)frames);
            _host.Frame();
        }
    }

    /// <summary>A place that is mostly on the grid, sometimes on the track above it or on the button below.</summary>
    private Vector2 Somewhere()
    {
        string place = _random.Value switch
        {
            < 0.06f => "Quick buy place",
            < 0.1f => "Track view",
            _ => "Merge grid",
        };
        if (Elements.Find(place)?.GetScreenArea() is not { } area)
            return _finger;
        return area.Min + area.Size * new Vector2(_random.Range(0.1f, 0.9f), _random.Range(0f, 1f));
    }

    private void Answer()
    {
        string answer = Answers[_random.Range(0, Answers.Length)];
        if (Elements.Find(answer) is not { } button || !Elements.CanReach(button))
            return;
        _isDown = false;
        _host.Frame();
        _finger = Elements.MiddleOf(button);
        _isDown = true;
        _host.Advance(0.1);
        _isDown = false;
        _host.Frame();
    }

    private void Interrupt()
    {
        var away = TimeSpan.FromHours(_random.Range(-50f, 50));
        switch (_random.Range(0, 8))
        {
            case 0:
                _books.Last = _books.Last.After(away);
                _host.PutAway(away);
                break;
            case 1:
                var last = _books.Last.After(away);
                _host.Restart(away);
                Play(Page.Now(last.Totals, last.Purchases));
                break;
            case 2:
                Kill();
                break;
            case 3:
                _host.Resize(_random.Range(300, 2000), _random.Range(300, 2000));
                break;
            case 4 when ScreenStack.IsHubUncovered:
                Travel.ToTrack();
                break;
            case 5:
                ScreenMessagePopup.ShowPopup("Hello");
                break;
            case 6:
                PilotProgress.SetPlayerLevel(Math.Min(PilotProgress.PlayerLevel + 1, 15));
                break;
            case 7:
                _host.Advance(20);
                break;
        }
    }

    /// <summary>
    /// Kills the game. The disk is a little behind it, and the next run has to begin with everything as it was at one moment.
    /// </summary>
    private void Kill()
    {
        string folder = KilledGame.CopyDataOf(_host);
        _folders.Add(folder);
        _host.Advance(_random.Range(0, 0.2f));
        var time = DeviceClock.UtcNow;
        _host.Dispose();
        _host = new HeadlessHost(GameContent.Register, folder);
        var kept = Page.Now(default, []);
        var moment = _books.FindMoment(kept);
        Assert.True(moment is not null, $"There never was a moment with {kept}");
        Play(moment.After(DeviceClock.UtcNow - time));
    }

    private void Play(Page page)
    {
        _isDown = false;
        InterfaceEvents.TouchSource = () => (_finger, _isDown);
        _books = Bookkeeper.Begin(page);
        _host.StartOnHub();
    }
}
