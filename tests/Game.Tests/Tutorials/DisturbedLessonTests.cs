using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Tutorials;

/// <summary>
/// Plays all lessons with somebody who does what is shown, but is disturbed whenever the hand or the trainer has come. What they hold on to
/// may then be scrolled away, drawn anew or gone.
/// </summary>
[Trait("Category", "Slow")]
public sealed class DisturbedLessonTests : TaughtGame
{
    private const double SecondsToNotice = 0.2;
    private const int NumShips = 11;
    private const int TimesToBeginAnew = 4;

    private static readonly Key[] _arrows = [Key.Right, Key.Right, Key.Down, Key.Right, Key.Up, Key.Left];

    private int _count;

    private static ScreenLayerTutorialHand Hand => ScreenLayerTutorialHand.Instance!;

    [Fact]
    public void By_the_mouse_wheel() =>
        LearnAll(() =>
        {
            foreach (var list in World.FindAll<ScrollView>())
            {
                Host.Hands.MoveTo(Elements.MiddleOf(list.Rect));
                Host.Scroll(_count % 3 == 2 ? 4 : -4);
            }
        });

    [Fact]
    public void By_another_window_size() => LearnAll(() => Host.Resize(_count % 2 == 0 ? 1920 : 720, _count % 2 == 0 ? 1080 : 1280));

    [Fact]
    public void By_another_language() =>
        LearnAll(static () =>
        {
            var texts = LocalisedTexts.Instance;
            texts.Language = texts.AvailableLanguages[
                (Array.IndexOf(texts.AvailableLanguages, texts.Language) + 1) % texts.AvailableLanguages.Length
            ];
        });

    [Fact]
    public void By_arrow_keys() => LearnAll(() => Array.ForEach(_arrows, arrow => Host.Press(arrow)));

    /// <summary>What is lit takes touches while the trainer speaks, and may open something that nobody expects there.</summary>
    [Fact]
    public void By_a_touch_in_the_light() =>
        LearnAll(() =>
        {
            if (ScreenLayerSpotlight.BrightArea is not null)
                Host.TapAt(Elements.MiddleOf(ScreenLayerSpotlight.Instance!.Hole));
        });

    [Fact]
    public void By_the_way_back() => LearnAll(() => Host.Press(Key.Back), times: TimesToBeginAnew);

    [Fact]
    public void By_a_restart() =>
        LearnAll(
            () =>
            {
                Host.Restart();
                Start();
            },
            times: TimesToBeginAnew
        );

    /// <param name="times">How often the player is disturbed in each lesson.</param>
    private void LearnAll(Action disturb, int times = 9)
    {
        Begin();
        // So many ships don't fit into a row.
        for (var ship = ItemId.SHIP_01; (int)ship < NumShips; ship++)
            KnownShips.Unlock(ship);
        foreach (var (rank, lessons) in Ranks)
        {
            Promote(rank);
            while (!Array.TrueForAll(lessons, Lessons.HasCompleted))
                LearnNext(disturb, times);
            PlayUntil(static () => Lessons.Current is null);
        }
        Assert.Equal(AllLessons.Order(), Learnt.Order());
    }

    /// <summary>Disturbs a lesson one step later each time, so that one which begins anew comes to its end, too.</summary>
    private void LearnNext(Action disturb, int times)
    {
        int learnt = Learnt.Count;
        var (step, disturbed, last) = (0, 0, "");
        PlayUntil(() =>
        {
            string shown = Lessons.Current is null ? "" : DescribeStep();
            if (shown == "" && Lessons.Current is null)
                step = 0;
            if (shown != "" && shown != last && ++step > disturbed && disturbed < times)
            {
                disturbed++;
                disturb();
                Host.Advance(SecondsToNotice);
                _count++;
            }
            last = shown;
            return Learnt.Count > learnt;
        });
    }

    private static string DescribeStep() =>
        Hand.IsShowing ? $"{ScreenLayerSpotlight.Instance!.Hole.GetScreenArea()}"
        : ScreenCharacterPopup.Instance is { IsSpeaking: true } trainer ? trainer.CurrentPanel.SpeechBubbleText.Text
        : "";
}
