/*
 * Builds the result of a round and the clip that brings it in. AddRoundResult creates the
 * elements, wires them to a RoundResultPanel and returns it. The winner, word, rule and stars are
 * drawn by delegates that read the panel when they run, so its result has to be set before they
 * draw. DrawRule and DrawWinner share IsReasonDue, which keeps the text below the points and the
 * lead beside the winner in step. Both also need a running RaceSession. The Entry clip finds its
 * parts by element name, so a renamed part loses its movement.
 */
using Quennarvolt.Content.Races.Results;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Hud;
using Quennarvolt.Game.Races.Review;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Races.Hud;

/// <summary>
/// The result of a round, over the lower half of the last shot: the word of the moment, the winner with the points, and the stars so far.
/// </summary>
internal static class RoundResultLayout
{
    /// <summary>
    /// Shared by the word and its ripple, so that the ripple grows out of exactly the same letters.
    /// </summary>
    private static readonly Place WordPlace = Place.TopCentre(565, 700, 130);

    /// <summary>
    /// Height given to one line of the rule. The room for the rule is four of these, and DrawRule
    /// shares them out.
    /// </summary>
    private const float LineHeight = 35;

    private static readonly TextStyle Rule = TextStyles.Label.Sized(27).Shadowed(3).Wrapping();

    /// <summary>Seconds until the word begins to come, until it is there, and until its ripple has gone and the points count.</summary>
    private const float WordStart = RoundResultPanel.SecondsBeforeWord;
    /// <summary>
    /// The word takes 0.35 seconds to land, shrinking from five times its size to its own.
    /// </summary>
    private const float WordEnd = WordStart + 0.35f;
    /// <summary>
    /// Has to lie after WordEnd, so RoundResultPanel.WordSeconds must be longer than 0.35;
    /// otherwise the ripple has no time left to spread.
    /// </summary>
    private const float RippleEnd = WordStart + RoundResultPanel.WordSeconds;

    /// <summary>
    /// The parts follow each other. Winner and stars fade in first, then the word lands. At that
    /// moment the ripple jumps to an opacity of 0.3, within a hundredth of a second so that it
    /// can't be seen earlier, and fades while it grows to double size. At RippleEnd the points
    /// spring up to 1.15 and settle at 1, which takes 0.35 seconds and sets the clip's length. Unit
    /// and rule appear in the last 0.1 of them.
    /// </summary>
    private static readonly AnimationClip Entry = new AnimationClip("Entry", RippleEnd + 0.35f)
        .With("Winner", ObjectExtensions.SetAlpha, 0, 1, end: 0.5f)
        .With("Stars", ObjectExtensions.SetAlpha, 0, 1, end: 0.5f)
        .With("Word", ObjectExtensions.SetAlpha, 0, 1, start: WordStart, end: WordEnd)
        .With("Word", Animated.Scale, Easing.CurveOf(Easing.EaseType.EaseIn, 5, 1, WordEnd - WordStart, WordStart))
        .With(
            "Ripple",
            ObjectExtensions.SetAlpha,
            new Curve(
                new(WordEnd - 0.01f, 0),
                new(WordEnd, 0.3f, SlopeOut: Motion.SlopeToRest(-0.3f, RippleEnd - WordEnd)),
                new(RippleEnd, 0)
            )
        )
        .With("Ripple", Animated.Scale, Easing.CurveOf(Easing.EaseType.EaseOutCircle, 1, 2, RippleEnd - WordEnd, WordEnd))
        .With("Points", Animated.Scale, new Curve(new(RippleEnd, 0), new(RippleEnd + 0.25f, 1.15f), new(RippleEnd + 0.35f, 1)))
        .With("Unit", ObjectExtensions.SetAlpha, 0, 1, start: RippleEnd + 0.25f, end: RippleEnd + 0.35f)
        .With("Rule", ObjectExtensions.SetAlpha, 0, 1, start: RippleEnd + 0.25f, end: RippleEnd + 0.35f);

    /// <summary>
    /// The screen must already hold both racers' infos, since they are read once, here.
    /// </summary>
    public static RoundResultPanel AddRoundResult(this InterfaceRect page, ScreenRace screen)
    {
        var room = page.Element("Round result", Place.Fill())
            .WhenWide(Place.Centre(Canvas.DesignSize.X, Canvas.DesignSize.Y))
            .NeedsHeight(static () => Canvas.DesignSize.Y);
        var panel = room.Object.Add<RoundResultPanel>();
        (panel.Player, panel.Opponent) = (screen.RacerInfoPlayer, screen.RacerInfoOpponent);
        panel.Left += screen.OnResultSeen;
        panel.Movement = room.Object.Add<ClipPlayer>();
        panel.Movement.Clips = [Entry];
        // Result is looked up inside the delegates at drawing time; it isn't needed yet when the
        // parts are built.
        panel.InWinnersColor =
        [
            Part("Winner", Place.Fill(), drawn => DrawWinner(drawn, panel.Result)),
            Part("Ripple", WordPlace, drawn => DrawWord(drawn, panel.Result.PlayerWon)),
            Part("Word", WordPlace, drawn => DrawWord(drawn, panel.Result.PlayerWon)),
            Part("Rule", Place.TopCentre(927, 680, 4 * LineHeight), drawn => DrawRule(drawn, panel.Result)),
        ];
        // Starts empty, as the points are known only when a round has ended; the panel gets the
        // label to fill it.
        panel.PointsText = room.Label("Points", Place.TopCentre(813, 340, 92, 102), "", TextStyles.Number.Sized(92).Shadowed(5));
        panel.PointsText.Color = Palette.Coin;
        room.Text("Unit", Place.TopCentre(859, 150, 32, 225), "UI.RACE.POINTS", TextStyles.Title.Sized(26).Shadowed(3), align: 1);
        panel.StarBar = room.Element<DrawnElement>("Stars", Place.TopCentre(1074, 600, 92));
        panel.StarBar.Draw = stars => stars.StarBar(Place.Fill(), panel.Results, panel.IsStarRising);
        panel.TapToContinueText = room.Element("Continue hint", Place.Fill()).Object;
        panel.TapToContinueText.Rect.TapToContinue();
        // Lies across the whole window and reacts to the press, so a tap anywhere reaches the
        // panel.
        room.TouchArea("Continue", Place.Fill().AcrossWindow()).Object.Add<ThumbButton>().Pressed += panel.OnTapped;
        return panel;

        DrawnElement Part(string name, Place place, Action<InterfaceRect> draw)
        {
            var part = room.Element<DrawnElement>(name, place);
            part.Draw = draw;
            return part;
        }
    }

    /// <summary>
    /// One flag picks both the text and the colour, seen from the player: a lost round shows
    /// TEXT_LOSE in the opponent's colour.
    /// </summary>
    private static void DrawWord(InterfaceRect room, bool isWon) =>
        room.BigWord("Result", Place.Fill(), isWon ? "TEXT_WIN" : "TEXT_LOSE", 118, KitRaces.ColorOf(isWon));

    /// <summary>Tells what has decided the round, or where its points come from, and what they are for.</summary>
    private static void DrawRule(InterfaceRect room, RoundResult result)
    {
        // Reached only in a race; without a current session the drawing fails here.
        var chosen = RaceSession.Current!;
        // In the final round the reasons may fill all four lines of the room. Before that they get
        // three, because the decision below needs the fourth.
        string text = IsReasonDue(result) ? result.TellReasons(lines: chosen.IsFinalRound ? 4 : 3) : TellPoints(result);
        // Counted by line breaks: three lines give 105, and the decision then runs from 105 to
        // 140, the end of the room. Even an empty text counts as one line.
        float height = text.Split('\n').Length * LineHeight;
        room.Label("From", Place.Top(height), text, Rule, align: 0.5f);
        if (chosen.IsFinalRound)
            return;
        var scoreboard = chosen.Scoreboard;
        string decision = KitTexts.Filled(
            "UI.RACE.POINTS_DECIDE",
            chosen.Race.Challenges.Length,
            scoreboard.TotalPointsPlayer,
            scoreboard.TotalPointsOpponent
        );
        // Starts right under the text above, however many lines that has.
        room.Label("Decision", Place.Top(LineHeight, height), decision, Rule, align: 0.5f).Color = Palette.Coin;
    }

    /// <summary>Whether to tell what has decided the round. Where there is only one, the result of the race does that.</summary>
    private static bool IsReasonDue(RoundResult result) => RaceSession.Current!.Race.Challenges.Length > 1 && result.ReasonsOfWinner.Any();

    /// <summary>
    /// Splits the winner's points into those for the win and the rest, which is put down to the
    /// lead. If a win brought 10 and the winner got 13, the text would name 10, 3 and the seconds;
    /// with exactly 10 it names only the win.
    /// </summary>
    private static string TellPoints(RoundResult result)
    {
        int forWin = GameData.Instance.RacePointsForWin;
        int forLead = result.PointsWinner - forWin;
        return forLead == 0
            ? KitTexts.Filled("UI.RACE.POINTS_FOR_WIN", forWin)
            : KitTexts.Filled("UI.RACE.POINTS_FROM", forWin, forLead, $"{MathF.Abs(result.PlayerWinMarginSeconds):0.00}");
    }

    /// <summary>
    /// The player and the opponent share this drawing; who has won decides the pilot, the colour
    /// and the side of the panel and portrait.
    /// </summary>
    private static void DrawWinner(InterfaceRect room, RoundResult result)
    {
        bool isWon = result.PlayerWon;
        var color = KitRaces.ColorOf(isWon);
        var pilot = isWon ? RaceSession.Player : RaceSession.Current!.Opponent;
        room.Decoration(
            "Background",
            Place.Bottom(900).AcrossWindow(),
            ShapeStyle.Gradient(color.Darker(0.8f).WithAlpha(0), color.Darker(0.8f).WithAlpha(0.97f), 0)
        );
        var panel = room.Panel("Racer", Place.TopCentre(735, 640, 190), KitRaces.SideOf(isWon, 22, 0.15f));
        // Begins 34 units above the panel and, being 206 high, ends 18 above its lower edge. It
        // reaches 224 to the right, so the name starts clear of it at 252.
        panel.Portrait(Place.At(18, -34, 206, 206), pilot.Avatar, isWon);
        panel.Label("Name", Place.At(252, 22, 340, 44), pilot.Name, TextStyles.Title.Sized(42).Shadowed(3));
        // The margin carries a sign, and the text only wants its size.
        float lead = MathF.Abs(result.PlayerWinMarginSeconds);
        // Shown only beside reasons, because TellPoints names the seconds itself when the lead
        // brought points. Leads below Reasons.ANose are left out.
        if (IsReasonDue(result) && lead >= Reasons.ANose)
            panel.Label(
                "Lead",
                Place.BottomRight(20, 103, 340, 24),
                KitTexts.Filled("UI.RACE.LEAD", $"{lead:0.00}"),
                TextStyles.Label.Sized(21).Shadowed(3),
                align: 1
            );
    }
}
