using System.Collections;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>
/// Shown before a round, until its track is there. Before the first round both racers appear with all their ships, then the two who
/// fly the next round. A touch skips either.
/// </summary>
public sealed class ScreenLoadingRace : ScreenBase<ScreenLoadingRace>
{
    /// <summary>Name of the clip in which everything leaves the page.</summary>
    public const string ClipLeave = "Leave";

    private const double LineUpSeconds = 5;
    private const double RoundSeconds = 4;

    public DrawnElement LineUps = null!;
    public DrawnElement Round = null!;

    /// <summary>Hidden while the track loads, when a tap changes nothing any more.</summary>
    public SceneObject TapToContinueText = null!;

    /// <summary>Text keys of the greetings that the player has heard in this run.</summary>
    private readonly HashSet<string> _heard = [];

    /// <summary>Text keys of the remarks that the player hasn't made yet. After the last one all may come again.</summary>
    private readonly List<string> _unsaid = [];

    private bool _isTouched;
    private Action? _onSeen;

    public override bool IsPassage => true;

    /// <summary>A remark of the player to the rival.</summary>
    public string Taunt { get; private set; } = "";

    /// <summary>What the rival says. After the first time it isn't the same again.</summary>
    public string RivalsTaunt { get; private set; } = "";

    public void OnTouched() => _isTouched = true;

    /// <summary>Shows the racers, and calls back when the player has seen them; never if the player is led elsewhere meanwhile.</summary>
    public void Introduce(Action onSeen)
    {
        _onSeen = onSeen;
        ScreenStack.Instance.ShowScreen<ScreenLoadingRace>();
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        var sayings = GameData.Instance.ProfileCustomisationData;
        if (_unsaid.Count == 0)
            _unsaid.AddRange(sayings.TauntNodes);
        Taunt = sayings.GetTaunt(_unsaid.TakeRandom() ?? sayings.TauntIdDefault);
        if (RaceSession.Current!.RoundIndex == 0)
            RivalsTaunt = Greet(RaceSession.Current.Race.Opponent, sayings.NodesForOldRivals);
        TapToContinueText.SetActive(true);
        Show(RaceSession.Current!.RoundIndex == 0 ? LineUps : Round);
        if (_onSeen is { } onSeen)
            StartRoutine(Introduction(onSeen));
        _onSeen = null;
    }

    private string Greet(Opponent rival, string[] nodesForOldRivals) =>
        !_heard.Add(rival.TauntNode) && nodesForOldRivals.GetRandom() is { } node ? Localise(node) : rival.Taunt;

    private IEnumerator Introduction(Action onSeen)
    {
        if (RaceSession.Current!.RoundIndex == 0)
        {
            yield return Look(LineUpSeconds);
            StartRoutine(GoOnToRound());
        }
        yield return Look(RoundSeconds);
        TapToContinueText.SetActive(false);
        onSeen();
    }

    private IEnumerator GoOnToRound()
    {
        var clips = Get<ClipPlayer>()!;
        clips.Play(ClipLeave);
        yield return Wait.While(() => clips.IsPlaying);
        Show(Round);
    }

    private void Show(DrawnElement page)
    {
        LineUps.Object.SetActive(page == LineUps);
        Round.Object.SetActive(page == Round);
        page.Redraw();
        ComicClock.Begin(ComicMotionStage.In);
        // Only the first round is introduced. The later ones are there at once.
        if (RaceSession.Current!.RoundIndex > 0)
            ComicClock.Time = float.MaxValue;
    }

    private IEnumerator Look(double seconds)
    {
        _isTouched = false;
        double end = Clock.UnscaledTime + seconds;
        while (!_isTouched && Clock.UnscaledTime < end)
            yield return null;
    }
}
