/*
 * Builds the page shown after a race and fills the fields through which ScreenRaceResults drives
 * it. Build places the two cards, stars, continue area, verdict and blackout once. The background,
 * stars and verdict are drawn elements whose Draw actions read the screen's state when they run,
 * so they follow IsDecided as it changes. Until then DrawVerdict draws nothing and both scores
 * look alike. CardPlace gives the cards their places and also the room reserved for the larger
 * winner's card.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Races.Results;

/// <summary>The result of a race, over the winner's ship: both racers below, the word of the moment above.</summary>
internal static class RaceResultsLayout
{
    private const float CardWidth = 318;
    private const float CardHeight = 388;

    /// <summary>How far the cards of a wide window move aside, to leave room for the winner's ship between them.</summary>
    private const float WideAside = 320;

    /// <summary>Size of the words in a wide window, which has room for larger ones above the cards.</summary>
    private const float WideWords = 1.4f;

    /// <summary>
    /// Lines below the lead. DrawVerdict passes no more than this to TellReasons, and the verdict's
    /// height in Build is reckoned from it: 130 + (1 + 4) * 40 = 330.
    /// </summary>
    private const int ReasonLines = 4;
    private const float LineHeight = 40;
    private const float WordHeight = 130;

    private static readonly TextStyle Reason = TextStyles.Label.Sized(33).Shadowed(4).Wrapping();

    public static void Build(InterfaceRect page, ScreenRaceResults screen)
    {
        screen.RaceWonLost = page.Element<DrawnElement>("Result", Place.Fill());
        // DrawResult colours the score texts of both racers, which are set only further down, so
        // it mustn't run before Build is through.
        screen.RaceWonLost.Draw = room => DrawResult(room, screen);
        var composition = page.Composition();
        KeepCardsFree(composition);
        screen.RacerInfoPlayer = Racer(composition, isPlayer: true);
        screen.RacerInfoOpponent = Racer(composition, isPlayer: false);
        screen.StarBar = composition.Element<DrawnElement>("Stars", Place.TopCentre(1092, 600, 88));
        screen.StarBar.Draw = room => room.StarBar(Place.Fill(), screen.Flown.Scoreboard.RoundResults);
        screen.TapToContinueText = composition.Element("Continue hint", Place.Fill()).Object;
        screen.TapToContinueText.Rect.TapToContinue(38);
        // Reaches beyond the page on all sides, so that a tap at the edge of a larger window
        // continues too.
        page.TouchArea("Continue", Place.Fill(-Kit.Beyond)).Object.Add<ThumbButton>().Pressed += screen.OnContinueButton;
        screen.Verdict = composition.Element<DrawnElement>(
            "Verdict",
            Place.TopCentre(60, 680, WordHeight + (1 + ReasonLines) * LineHeight)
        );
        var words = screen.Verdict.Rect.StaysInSight();
        // The pivot at the top centre keeps the upper edge in place when a wide window enlarges
        // the words; they grow down and sideways.
        words.Pivot = new(0.5f, 1);
        words.WhenWide(isWide => words.LocalScale = new(isWide ? WideWords : 1));
        screen.Verdict.Draw = room => DrawVerdict(room, screen);
        // Added last so that it covers the whole page, and hidden until it is switched on.
        screen.Blackout = page.Panel("Black", Place.Fill(-Kit.Beyond), ShapeStyle.Plain(Color.Black)).Object;
        screen.Blackout.SetActive(false);
    }

    /// <summary>The light tells who has won as soon as that is certain, and only the winner's points stay golden.</summary>
    private static void DrawResult(InterfaceRect room, ScreenRaceResults screen)
    {
        bool isWon = screen.Flown.Scoreboard.IsPlayerWinningOverall;
        // Before the decision both scores are golden, so the colours don't give the outcome away.
        // Afterwards the loser's turns to the body colour.
        screen.RacerInfoPlayer.ScoreText.Color = screen.IsDecided && !isWon ? Palette.Body : Palette.Coin;
        screen.RacerInfoOpponent.ScoreText.Color = screen.IsDecided && isWon ? Palette.Body : Palette.Coin;
        var color = screen.IsDecided ? KitRaces.ColorOf(isWon) : Palette.Ink3;
        room.TopShade(420, 0.7f);
        room.Decoration(
            "Background",
            Place.Bottom(860).AcrossWindow(),
            ShapeStyle.Gradient(color.Darker(0.8f).WithAlpha(0), color.Darker(0.8f).WithAlpha(0.96f), 0)
        );
        if (screen.IsDecided && isWon)
            room.SparkBurst("Sparks", Place.TopCentre(130, 10, 10), count: 60, seconds: 1.6f, speed: 900, size: 14).PlaysWhenEnabled = true;
    }

    /// <summary>Keeps the places free from the beginning that the cards will have grown to, so that nobody who speaks has to move.</summary>
    private static void KeepCardsFree(InterfaceRect composition)
    {
        // Either racer may win, so both sides reserve the winner's size, in the narrow and in the
        // wide arrangement.
        foreach (bool isPlayer in (bool[])[true, false])
            composition
                .Element("Room for card", CardPlace(isPlayer, RacerResult.WinnerScale))
                .WhenWide(CardPlace(isPlayer, RacerResult.WinnerScale, WideAside))
                .StaysInSight();
    }

    private static void DrawVerdict(InterfaceRect room, ScreenRaceResults screen)
    {
        if (!screen.IsDecided)
            return;
        bool isWon = screen.Flown.Scoreboard.IsPlayerWinningOverall;
        var word = room.Element("Word", Place.Top(WordHeight));
        word.BigWord("Text", Place.Fill(), isWon ? "TEXT_RACE_WON" : "TEXT_RACE_LOST", 108, KitRaces.ColorOf(isWon));
        word.Object.Add<UIAnimScale>().Curve = Motion.Slam;
        string reason = TellReason(screen.Flown);
        // One line's height per line of text: a lead with two reasons gets 3 * 40 = 120. An empty
        // reason still counts as one line.
        float height = reason.Split('\n').Length * LineHeight;
        room.Label("Reason", Place.Top(height, WordHeight), reason, Reason, align: 0.5f);
    }

    /// <summary>Tells why the race ended like this: who was first, or in which round most, and what has decided that.</summary>
    private static string TellReason(ChosenRace flown)
    {
        var (scoreboard, rival) = (flown.Scoreboard, flown.Opponent.Name);
        // Without a deciding round there is nothing to explain, and the verdict is left with its
        // big word.
        if (scoreboard.DecidingRound is not { } round)
            return "";
        // A deciding round must have a result; the code relies on that here.
        var result = scoreboard.RoundResults[round]!;
        string key = result.PlayerWon ? "UI.RACE.BEST_ROUND" : "UI.RACE.WORST_ROUND";
        // A race of one round tells who was ahead and by how much. With several, the text names
        // the round, counted from 1: index 1 with a margin of -0.984 gives the worst round, number
        // 2, and 0.98 seconds without the sign.
        string lead =
            flown.Race.Challenges.Length == 1
                ? result.TellLead(rival)
                : KitTexts.Filled(key, round + 1, $"{MathF.Abs(result.PlayerWinMarginSeconds):0.00}");
        // If no reason is told, the line break would remain at the end and DrawVerdict would count
        // an empty line; trimming removes it.
        return $"{lead}\n{result.TellReasons(ReasonLines)}".TrimEnd();
    }

    private static RacerResult Racer(InterfaceRect page, bool isPlayer)
    {
        var card = page.Panel(isPlayer ? "Player" : "Opponent", CardPlace(isPlayer), KitRaces.SideOf(isPlayer, 20, 0.1f))
            .WhenWide(CardPlace(isPlayer, aside: WideAside));
        // The pivot is the lower outer corner, left for the player and right for the rival. A card
        // that is scaled up therefore grows upwards and inwards, just as CardPlace reckons.
        card.Pivot = new(isPlayer ? 0 : 1, 0);
        card.Light(Place.Fill(40, 40, 40, 150), Color.White.WithAlpha(0.45f), 50);
        var racer = card.Object.Add<RacerResult>();
        racer.AvatarPicture = card.Image("Picture", Place.TopCentre(-26, 280, 280));
        if (isPlayer)
            card.Tag("You", Place.At(14, 14, 78, 34), "UI.RACE.YOU", Palette.PlayerTop);
        var plate = card.Decoration("Plate", Place.Bottom(134, 8, 8, 8), ShapeStyle.Plain(Palette.Ink.WithAlpha(0.82f), 14));
        // Name, points and unit start empty, to be filled through RacerResult. The name's width of
        // 318 - 132 = 186 ends it 10 before the rank tag on the plate.
        racer.NameText = plate.Label("Name", Place.At(16, 12, CardWidth - 132, 36), "", TextStyles.Title.Sized(34).InCapitals());
        racer.RankText = plate.RankTag(Place.TopRight(12, 12, 78, 32), 1, KitRaces.ColorOf(isPlayer)).Label;
        racer.ScoreText = plate.Label("Points", Place.Bottom(74, 4, 16, 16), "", TextStyles.Number.Sized(70));
        racer.UnitText = plate.Label("Unit", Place.BottomRight(16, 16, 84, 24), "", TextStyles.Label.Sized(18), align: 1);
        return racer;
    }

    /// <summary>The place of a card, which grows away from the edge of the page.</summary>
    private static Place CardPlace(bool isPlayer, float scale = 1, float aside = 0)
    {
        var (width, height) = (CardWidth * scale, CardHeight * scale);
        // The outer edge and the bottom at 1030 stay fixed for any scale. At scale 1 the player's
        // card spans 20 to 338 and the rival's 382 to 700, both from 642 down. An aside of 320
        // moves them to -300 and 702.
        return Place.At(isPlayer ? 20 - aside : 700 - width + aside, 1030 - height, width, height);
    }
}
