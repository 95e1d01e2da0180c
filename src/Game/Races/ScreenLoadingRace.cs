using System.Collections;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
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

    /// <summary>Text keys of what the player says to rivals, and of what rivals say who have met the player before.</summary>
    private Deck<string>? _taunts;
    private Deck<string>? _greetingsOfOldRivals;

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
        _taunts ??= new(sayings.TauntNodes);
        Taunt = sayings.GetTaunt(_taunts.Deal() ?? sayings.TauntIdDefault);
        if (RaceSession.Current!.RoundIndex == 0)
        {
            _greetingsOfOldRivals ??= new(sayings.NodesForOldRivals);
            RivalsTaunt = Greet(RaceSession.Current, _greetingsOfOldRivals);
        }
        TapToContinueText.SetActive(true);
        Show(RaceSession.Current!.RoundIndex == 0 ? LineUps : Round);
        if (_onSeen is { } onSeen)
            StartRoutine(Introduction(onSeen));
        _onSeen = null;
    }

    /// <summary>A rival greets only once in its own words: who was heard or beaten before says something else.</summary>
    private string Greet(ChosenRace race, Deck<string> greetingsOfOldRivals)
    {
        var rival = race.Race.Opponent;
        bool isNew = _heard.Add(rival.TauntNode) && !CupProgress.GetRaceWon(race.Cup.Id, race.Race.IndexInCup);
        return !isNew && greetingsOfOldRivals.Deal() is { } greeting ? Localise(greeting) : rival.Taunt;
    }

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

    private Wait Look(double seconds)
    {
        _isTouched = false;
        return Wait.UnscaledSeconds(seconds).Or(() => _isTouched);
    }
}
