/*
 * Checks the printer lesson: the key the trainer gives, the first box, and what becomes of keys
 * the player already owned. Tests set up the wallet or the first printer after BeginWith, play to
 * a certain phase, and compare keys or printer state afterwards. Kill and Start stand for the game
 * being cut off and opened again, and whatever must survive that is read after Start. Two tests
 * attach a SpeakerWatch to see whether the trainer jumps about while she speaks.
 */
using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Printers;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Input;
using Quennarvolt.Players;

namespace Quennarvolt.Game.Tests.Tutorials;

[Trait("Category", "Slow")]
public sealed class PrinterLessonTests : TaughtGame
{
    [Fact]
    public void The_first_box_holds_a_weapon_of_three_kinds()
    {
        BeginWith(LessonId.Printer);
        var weapons = new List<(WeaponType, int, int)>();
        OwnedWeapons.WeaponsAdded += (type, level, count) => weapons.Add((type, level, count));
        Learn(LessonId.Printer);
        Assert.Equal([(WeaponType.CANNON, 1, 1), (WeaponType.MINES, 1, 1), (WeaponType.MISSILE, 1, 1)], weapons);
    }

    /// <summary>
    /// The last value tells whether the own key is already in the printer when the lesson comes, or
    /// still in the wallet.
    /// </summary>
    [Theory]
    [InlineData(Rarity.COMMON, 1, false)]
    [InlineData(Rarity.RARE, 12, false)]
    [InlineData(Rarity.UNCOMMON, 1, true)]
    [InlineData(Rarity.EPIC, 1, true)]
    public void The_lesson_takes_no_key_of_the_players_own(Rarity key, int count, bool isPrinting)
    {
        BeginWith(LessonId.Printer);
        Wallet.PrinterKeyAdd(key, count);
        // The key leaves the wallet here, so the final count holds only if the lesson gives it
        // back.
        if (isPrinting)
            PlayersPrinters.Printers[0].InsertKey(key);
        PlayUntil(static () => ScreenPrinterRoom.Instance!.IsShowing && ScreenCharacterPopup.Instance is { IsSpeaking: true });
        Host.Advance(1);
        // Offers the own key in place of the trainer's; the lesson must not use it up.
        if (!isPrinting)
            Host.Drag($"{key}", "Drop place");
        Learn(LessonId.Printer);
        Assert.Equal(count, Wallet.GetNumPrinterKeys(key));
    }

    [Fact]
    public void Who_is_cut_off_as_the_box_opens_has_the_own_key_back()
    {
        BeginWith(LessonId.Printer);
        Wallet.PrinterKeyAdd(Rarity.EPIC, 1);
        PlayersPrinters.Printers[0].InsertKey(Rarity.EPIC);
        PlayUntil(static () => ScreenPrinterRoom.Instance!.Present is not null);
        // Claims and is cut off at once, before the box has finished opening, which is when the
        // own key could get lost.
        ScreenPrinterRoom.Instance!.OnClaimButton();
        Kill();
        Start();
        Assert.Equal(1, Wallet.GetNumPrinterKeys(Rarity.EPIC));
    }

    [Fact]
    public void Whoever_asks_for_the_lesson_again_before_the_first_race_finds_the_way_to_the_printers()
    {
        BeginWith(LessonId.FirstRace);
        // Raises the player to the rank the lesson asks for although the first race is still to
        // come, so that asking for it again can lead there.
        Promote(RankOf(new PrinterLesson()));
        Lessons.TeachAgain(LessonId.Printer);
        Learn(LessonId.Printer);
    }

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1280, 720)]
    public void The_key_can_be_dragged_from_the_trainers_first_line_on(int width, int height)
    {
        Host.Resize(width, height);
        BeginWith(LessonId.Printer);
        // Sits on the parent of the popup and must be attached before she speaks, so that no jump
        // is missed.
        var watch = ScreenCharacterPopup.Instance!.Transform.Parent!.Object.Add<SpeakerWatch>();
        PlayUntil(static () => ScreenPrinterRoom.Instance!.IsShowing && ScreenCharacterPopup.Instance is { IsSpeaking: true });
        Host.Advance(1);
        Host.Drag($"{Rarity.UNCOMMON}", "Drop place");
        Assert.Equal(Rarity.UNCOMMON, PlayersPrinters.Printers[0].Key);
        Learn(LessonId.Printer);
        Assert.Empty(watch.Jumps);
    }

    [Theory]
    [InlineData(Key.Confirm)]
    [InlineData(Key.Space)]
    public void Whoever_answers_the_trainers_first_line_by_keys_takes_nothing_up(Key key)
    {
        BeginWith(LessonId.Printer);
        PlayUntil(static () => ScreenPrinterRoom.Instance!.IsShowing && ScreenCharacterPopup.Instance is { IsSpeaking: true });
        // Waits long enough for the press to count as an answer to her.
        Host.Advance(1.5);
        Host.Press(key);
        Host.Advance(0.5);
        // The key moves her on to further words, but must neither pick up a printer key nor insert
        // one.
        Assert.True(ScreenCharacterPopup.Instance!.IsSpeaking);
        Assert.Null(ScreenPrinterRoom.Instance!.KeyCarousel.Held);
        Assert.Null(PlayersPrinters.Printers[0].Key);
    }

    [Fact]
    public void The_trainer_stays_where_she_speaks_however_slowly_the_player_reads()
    {
        BeginWith(LessonId.Printer);
        var watch = ScreenCharacterPopup.Instance!.Transform.Parent!.Object.Add<SpeakerWatch>();
        PlayUntil(
            static () => Lessons.HasCompleted(LessonId.Printer) && Lessons.Current is null,
            new ObedientPlayer(Host) { LettersPerSecond = 15 }
        );
        Assert.Empty(watch.Jumps);
    }

    [Fact]
    public void The_printer_that_the_hand_shows_cannot_be_swiped_away()
    {
        BeginWith(LessonId.Printer);
        PlayUntil(static () => ScreenPrinterRoom.Instance!.IsShowing && ScreenLayerTutorialHand.Instance is { IsShowing: true });
        Host.Advance(1);
        var light = ScreenLayerSpotlight.Instance!.Hole.GetScreenArea();
        float between = ScreenPrinterRoom.Instance!.DragSpot.Rect.GetScreenArea().Min.Y - 12;
        // Runs below the drag spot from the right of the light to its left, so it would turn to
        // the next printer if swiping were allowed.
        Host.DragFromTo(new Vector2(light.Max.X - 4, between), new Vector2(light.Min.X, between));
        Assert.Equal(0, PrinterRoom.Focused);
        Learn(LessonId.Printer);
    }

    [Fact]
    public void The_player_gets_the_notes_that_the_trainer_has_promised_at_the_printers()
    {
        BeginWith(LessonId.Printer);
        Learn(LessonId.Printer);
        Host.PutAway(TimeSpan.FromDays(2));
        Assert.NotEmpty(Host.ShownNotices);
    }

    [Fact]
    public void Who_leaves_with_the_key_and_opens_the_box_alone_gets_no_other_key()
    {
        BeginWith(LessonId.Printer);
        // Stops at the moment the trainer's key has arrived but hasn't been used.
        PlayUntil(static () => Wallet.GetNumPrinterKeys() > 0);
        Kill();
        var printer = PlayersPrinters.Printers[0];
        printer.InsertKey(Rarity.UNCOMMON);
        // Takes off exactly the time that remains, so the print is finished and can be claimed at
        // once.
        printer.ReduceTimeRemaining(printer.TimeRemaining);
        printer.Claim();
        // Counted after the box is claimed, so a second key handed out by the resumed lesson would
        // show as a difference.
        int keys = Wallet.GetNumPrinterKeys();
        Start();
        Learn(LessonId.Printer);
        Assert.Equal(keys, Wallet.GetNumPrinterKeys());
    }

    [Fact]
    public void Who_leaves_before_the_first_box_is_opened_has_learnt_it()
    {
        BeginWith(LessonId.Printer);
        // The finished print is what counts as learnt; the box itself may still be closed.
        PlayUntil(static () => PlayersPrinters.Printers[0].Phase == PrinterPhase.PrintComplete);
        Host.Advance(0.1);
        Assert.True(Lessons.HasCompleted(LessonId.Printer));
    }

    [Fact]
    public void Who_knows_the_printers_can_go_anywhere_from_there()
    {
        BeginWith(LessonId.Printer);
        // The first printer must be empty again as well, so the box is already dealt with when the
        // player leaves by another tab.
        PlayUntil(static () =>
            PlayersPrinters.Printers[0].Phase == PrinterPhase.AwaitingKey
            && Lessons.HasCompleted(LessonId.Printer)
            && IsShownWayBack(ScreenPrinterRoom.Instance!)
        );
        Host.Tap("Tab RACE_AREA");
        Assert.True(Host.AdvanceUntil(static () => ScreenRaceMenu.Instance!.IsShowing));
        Assert.Null(Lessons.Current);
    }
}
