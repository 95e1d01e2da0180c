using System.Collections;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Lists;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>Shown before a race: the player drags a ship and a weapon onto each round, may add a boost, and begins.</summary>
public sealed partial class ScreenSelectShips : ScreenMenu<ScreenSelectShips>
{
    private const float FirstBannerDelay = 1;
    private const float SecondsToType = 0.2f;

    private static readonly PhaseTexts[] TextsByPhase =
    [
        new("TEXT_SHIP_SELECTION", "TEXT_YOUR_SHIPS", "BTN_CONFIRM_SHIPS"),
        new("TEXT_WEAPON_SELECTION", "TEXT_YOUR_WEAPONS", "BTN_CONFIRM_WEAPONS"),
        new("TEXT_BOOST_SELECTION", "TEXT_YOUR_STAT_BOOSTS", "BTN_RACE"),
    ];

    private static readonly PhaseTexts[] TextsOfOneRound =
    [
        new("TEXT_ONE_SHIP_SELECTION", "TEXT_YOUR_SHIPS", "BTN_CONFIRM_SHIP"),
        new("TEXT_ONE_WEAPON_SELECTION", "TEXT_YOUR_WEAPONS", "BTN_CONFIRM_WEAPON"),
        TextsByPhase[(int)SelectionPhase.Boosts],
    ];

    /// <summary>Shows both racers face to face.</summary>
    public DrawnElement Racers = null!;

    /// <summary>The places for a race of several rounds.</summary>
    public ScreenSelectShipsSlot[] RoundSlots = null!;

    /// <summary>The place for a race of one round, which has all the room.</summary>
    public ScreenSelectShipsSlot OnlySlot = null!;

    public Label TokensTitleText = null!;

    /// <summary>Tells beside the title which ships the race doesn't admit, if the player has such, or that there is no weapon to take.</summary>
    public DrawnElement Rule = null!;
    public HorizontalScrollingPooledList Tokens = null!;
    public ScreenSelectShipsBoostButton[] StatBoostButtons = null!;
    public Button ResetButton = null!;

    /// <summary>Begins the race, and lets the game choose what the player hasn't.</summary>
    public Button QuickStartButton = null!;
    public Button ConfirmButton = null!;
    public Label ConfirmText = null!;

    /// <summary>Pulses while the player can go on.</summary>
    public UIAnimScale ConfirmPulse = null!;
    public PhaseBanner SelectionPhaseBanner = null!;
    public ScreenSelectShipsDraggingToken DraggingToken = null!;

    /// <summary>The area with all that the player drags and the places for it. Lessons light it up.</summary>
    public InterfaceRect FullHighlight = null!;

    /// <summary>Sparks where something hits its place.</summary>
    public ParticleSystem SlamSparks = null!;

    private Routine? _prompt;

    /// <summary>Keys of the texts that name a phase: on its banner, over the tokens and on the button that ends it.</summary>
    private sealed record PhaseTexts(string Banner, string Title, string Confirm);

    public Loadout Loadout { get; private set; } = new(0, [], []);

    /// <summary>Whether a lesson leads through the selection. The screen then gives no hints of its own.</summary>
    public bool IsTaught
    {
        get;
        set
        {
            field = value;
            ShowQuickStart();
        }
    }

    /// <summary>Whether the first banner waits, because somebody speaks to the player before it. Until then the player can't choose.</summary>
    public bool HoldsBanner
    {
        get;
        set
        {
            field = value;
            if (value)
                BlockInput();
            else
                UnblockInput();
        }
    }

    /// <summary>Whether the player has just chosen the boost.</summary>
    public bool IsBoostNew { get; private set; }

    /// <summary>Whether the back button works. Lessons turn it off.</summary>
    public bool CanGoBack { get; set; } = true;

    /// <summary>Whether the last phase offers boosts. If not, the race begins without that phase.</summary>
    public bool OffersBoosts { get; set; } = true;

    /// <summary>The round that needs something, even if the player has nothing left for it; null while nobody asks.</summary>
    public int? PromptedRound { get; private set; }

    /// <summary>The stat that counts most in the round for which the player is asked to choose; null while nobody asks.</summary>
    public ShipStat? CountingStat => PromptedRound is { } round ? RaceSession.Current!.Race.Challenges[round].Stat : null;

    /// <summary>Whether the player chooses a ship for a race with weapons, but has none.</summary>
    public bool IsUnarmed =>
        Loadout.Phase == SelectionPhase.Ship
        && RaceSession.Current is { Criterion.AllowsWeapons: true, Race.LentMissileLevel: 0 }
        && !OwnedWeapon.All().Any();

    protected override bool HasTabs => false;

    private bool IsLastPhase => Loadout.Phase == SelectionPhase.Boosts || (!OffersBoosts && Loadout.NextPhase == SelectionPhase.Boosts);

    private PhaseTexts Texts => (Loadout.Rounds == 1 ? TextsOfOneRound : TextsByPhase)[(int)Loadout.Phase];

    /// <summary>The places, one for each round.</summary>
    public ScreenSelectShipsSlot[] Slots => Loadout.Rounds == 1 ? [OnlySlot] : RoundSlots;

    public void OnConfirmButton()
    {
        if (IsInputBlocked || IsHolding || !Loadout.CanConfirm)
            return;
        if (Loadout.BoostToBuy is { } boost)
        {
            StoreWay.OfferOnPanel.Call([RaceBoosts.ItemOf(boost)], Prompt);
        }
        else if (IsLastPhase)
        {
            StartRace();
        }
        else
        {
            Loadout.Confirm();
            ShowPhase();
        }
    }

    public void OnQuickStartButton()
    {
        if (IsInputBlocked || IsHolding || !Loadout.CanBeFilled)
            return;
        Loadout.Fill(RaceSession.Current!.Race);
        Refresh();
        StartRace();
    }

    public void OnUndoButton()
    {
        if (IsInputBlocked || IsHolding || !Loadout.CanUndo)
            return;
        if (Loadout.Undo())
            ShowPhase();
        else
            Prompt();
    }

    public void OnStatBoostButton(StatTier tier)
    {
        if (IsInputBlocked)
            return;
        Loadout.Toggle(tier);
        IsBoostNew = true;
        Refresh();
        IsBoostNew = false;
    }

    protected override void GoBack()
    {
        if (CanGoBack)
            base.GoBack();
    }

    protected override void OnShowScreen()
    {
        _held = null;
        var chosen = RaceSession.Current!;
        Loadout = Loadout.For(chosen.Race, chosen.Criterion);
        int rounds = Loadout.Rounds;
        OnlySlot.Object.SetActive(rounds == 1);
        foreach (var slot in RoundSlots)
            slot.Object.SetActive(rounds > 1);
        DraggingToken.Hide();
        base.OnShowScreen();
    }

    protected override void ShowBar() =>
        ScreenLayerCommon.Instance?.SetupWithRaceInfoAsTitle(showBack: true, showSettings: true, OnBackButton);

    protected override void Draw()
    {
        Racers.Redraw();
        ShowPhase(isFirst: !IsShowing);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        UpdateHint();
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        ScreenLayerTutorialHand.Withdraw(this);
    }

    /// <summary>Forgets the round that was asked about, and hides the row until the next race has filled it: both fit only this race.</summary>
    protected override void OnScreenExitComplete()
    {
        PromptedRound = null;
        Tokens.Object.SetActive(false);
        // If the player has turned back already, this shows the screen again.
        base.OnScreenExitComplete();
    }

    /// <summary>Shows the phase. A banner names it, and only then the player is asked about the first round.</summary>
    private void ShowPhase(bool isFirst = false)
    {
        PromptedRound = null;
        IsIntroSequenceRunning = true;
        var texts = Texts;
        TokensTitleText.Text = Localise(texts.Title);
        Rule.Redraw();
        bool isBoosts = Loadout.Phase == SelectionPhase.Boosts;
        foreach (var button in StatBoostButtons)
            button.Object.SetActive(isBoosts);
        // The row comes last, so that each of its tokens is drawn only once.
        Tokens.Object.SetActive(false);
        Tokens.DestroyAllActiveElementUIs();
        Refresh();
        FillTokens();
        Tokens.Object.SetActive(!isBoosts);
        ShowFirstTokens();
        SelectionPhaseBanner.Object.SetActive(false);
        PromptAfter(Introduce());

        IEnumerator Introduce()
        {
            bool isHurrying = false;
            if (isFirst)
            {
                double bannerTime = Clock.UnscaledTime + FirstBannerDelay;
                if (!IsTaught)
                {
                    var (cup, race) = (RaceSession.Current!.Cup, RaceSession.Current.Race);
                    bool isWon = CupProgress.GetRaceWon(cup.Id, race.IndexInCup);
                    yield return ScreenCharacterPopup.Tell(race, ComicCharacterPopupTrigger.PRERACE, isAgain: isWon);
                }
                yield return Wait.For(() =>
                    !HoldsBanner && (Clock.UnscaledTime >= bannerTime || (isHurrying = !IsInputBlocked && LastInput.IsNew))
                );
            }
            // Nobody who already drags something needs to be told what to choose.
            if (!isHurrying && !InterfaceEvents.IsDragging)
                yield return SelectionPhaseBanner.Sweep(Localise(texts.Banner));
            OfferWhenFree(() => Loadout.NextRound is null ? ConfirmButton : FindFreeToken().OrNone()?.Get<FocusSpot>());
        }
    }

    /// <summary>Moves the keys' focus to what the player needs next, as soon as nothing is pressed or in hand and no popup is open.</summary>
    internal void OfferWhenFree(Func<Control?> find)
    {
        StartRoutine(Offer());

        IEnumerator Offer()
        {
            while (Pointer.IsHeld || IsHolding || !ScreenStack.Instance.IsInFront(this))
                yield return null;
            if (find().OrNone() is { } next)
                Focus.Offer(next);
        }
    }

    private void PromptAfter(IEnumerator steps)
    {
        _prompt?.Stop();
        _prompt = StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return steps;
            AskNext();
        }
    }

    private void Prompt()
    {
        AskNext();
        if (Loadout.NextRound is null)
            OfferWhenFree(() => ConfirmButton);
    }

    private void AskNext()
    {
        _prompt?.Stop();
        PromptedRound = Loadout.Choice?.NextRound;
        IsIntroSequenceRunning = false;
        Refresh();
    }

    private void Refresh()
    {
        foreach (var slot in Slots)
            slot.Redraw();
        RefreshChoice();
        ConfirmPulse.IsEnabled = Loadout.CanConfirm;
        ConfirmButton.IsInteractable = Loadout.CanConfirm;
        ResetButton.IsInteractable = Loadout.CanUndo;
    }

    /// <summary>
    /// Updates what changes at once with the choice. The ways on and back follow when the player is asked about the next round.
    /// </summary>
    private void RefreshChoice()
    {
        if (Loadout.Phase == SelectionPhase.Boosts)
            Array.ForEach(StatBoostButtons, static button => button.Redraw());
        else
            Tokens.ForEachActiveElement(static (view, _) => view.Get<ScreenSelectShipsToken>()!.Redraw());
        string confirm = Localise(Loadout.BoostToBuy is null ? Texts.Confirm : "BTN_BUY_BOOST");
        if (ConfirmText.Text != confirm)
        {
            ConfirmText.Text = confirm;
            ConfirmButton.ChangeMeaning();
            if (Loadout.Phase == SelectionPhase.Boosts)
                ConfirmText.TickerText(delay: 0, SecondsToType);
        }
        ShowQuickStart();
        QuickStartButton.IsInteractable = Loadout.CanBeFilled;
    }

    private void ShowQuickStart() => QuickStartButton.Object.SetActive(!IsTaught && Loadout.Phase != SelectionPhase.Boosts);

    private void StartRace()
    {
        BlockInput();
        Sounds.FadeMusicOut(0);
        Sounds.Play(SoundGroups.GuiStartRace);
        ScreenLayerFadeTransition.Instance!.DoTransition(
            ScreenLayerFadeTransition.Type.White,
            fadeInDuration: 0.5f,
            holdDuration: 0.5f,
            fadeOutDuration: 0.25f,
            onMidway: () => RaceSession.Begin(Loadout.Racers, Loadout.Boost),
            onComplete: UnblockIfStillHere
        );
    }

    /// <summary>Lets the player go on here if the track couldn't be loaded.</summary>
    private void UnblockIfStillHere()
    {
        if (IsShowing && !IsLeaving)
            UnblockInput();
    }
}
