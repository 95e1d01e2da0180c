/*
 * Plays the lesson about upgrading ships, around the celebration that ScreenShipLevelUp shows. One
 * test kills the game during it and continues from the copied data, to see that the gift of shards
 * is not repeated. The others tap while the trainer, the spotlight and the celebration compete for
 * the same press.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Guide;

namespace Quennarvolt.Game.Tests.Tutorials;

[Trait("Category", "Slow")]
public sealed class ShipUpgradesLessonTests : TaughtGame
{
    [Fact]
    public void The_trainer_promises_shards_once_and_gives_them()
    {
        BeginWith(LessonId.ShipUpgrades);
        // Stops as soon as the celebration shows, before the lesson is completed, so that the game
        // is killed between the gift and the end.
        var (isPromised, shards) = Upgrade(static () => ScreenShipLevelUp.Instance!.IsShowing);
        Assert.True(isPromised && shards > 0);
        Kill();
        Start();
        // The second run plays the lesson to its end, and must see neither the promise nor any
        // shards again.
        Assert.Equal((false, 0), Upgrade(static () => Lessons.HasCompleted(LessonId.ShipUpgrades)));
    }

    [Fact]
    public void One_press_answers_the_trainer_and_closes_the_celebration()
    {
        BeginWith(LessonId.ShipUpgrades);
        var celebration = ScreenShipLevelUp.Instance!;
        PlayUntil(() => celebration.IsShowing);
        Assert.True(Host.AdvanceUntil(() => ScreenCharacterPopup.IsAnybodyThere || celebration.TapToContinue.IsActive, 10));
        Host.Advance(3);
        // While the trainer is still to be answered, the celebration must not ask for a press of
        // its own.
        Assert.False(celebration.TapToContinue.IsActive);
        Host.TapAt(new(360, 640));
        Assert.True(Host.AdvanceUntil(() => !celebration.IsShowing, 2));
        Assert.False(celebration.TapToContinue.IsActive);
        // Shown again after the press, the celebration has to offer its own prompt, so the lesson
        // must not have suppressed it for good.
        celebration.Show(GameData.Instance.GetShipData(ItemId.SHIP_01)!, static () => { });
        Assert.True(Host.AdvanceUntil(() => celebration.TapToContinue.IsActive, 10));
    }

    [Fact]
    public void Who_closes_the_celebration_while_its_gains_are_lit_hears_the_trainer_without_that_light()
    {
        BeginWith(LessonId.ShipUpgrades);
        PlayUntil(static () => ScreenShipLevelUp.Instance!.IsShowing);
        Host.Advance(5);
        Assert.True(ScreenLayerSpotlight.IsOn);
        Host.TapAt(new(360, 640));
        Host.Advance(0.5);
        Assert.True(ScreenCharacterPopup.Instance!.IsSpeaking);
        Assert.False(ScreenLayerSpotlight.Instance!.IsShowing);
    }

    /// <summary>Plays the lesson, and returns whether the trainer promised shards and how many she gave.</summary>
    private (bool IsPromised, double Shards) Upgrade(Func<bool> isDone)
    {
        bool isPromised = false;
        double shards = 0;
        // Each call adds to its own local sum, which therefore starts at zero; other currencies
        // count as 0.
        Wallet.Gained += (amount, currency, _) => shards += currency == CurrencyUnit.SHARD ? amount : 0;
        PlayUntil(() =>
        {
            // The line is on show for only part of the run, so a promise once seen is kept through
            // all later polls.
            isPromised |=
                ScreenCharacterPopup.Instance is { IsShowing: true, CurrentPanel.SpeechBubbleText.Text: var text }
                && text == LocalisedTexts.Instance.GetString("FTUE_MSG_UPGRADES_2");
            return isDone();
        });
        return (isPromised, shards);
    }
}
