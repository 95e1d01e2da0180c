using System.Collections;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Lists;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;
using Quennarvolt.Platform.Timing;
using StatTier = Quennarvolt.Game.Races.Championship.ControllerRaceStatBoost.StatTier;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>
/// Between the choice of a race and the race itself: the player drags a ship and a weapon onto each round, may add a boost,
/// and goes.
/// </summary>
public sealed partial class ScreenSelectShips : ScreenMenu<ScreenSelectShips>
{
    private const float FirstBannerDelay = 1;
    private const float WidthOfPeep = 44;
    private const float SecondsToType = 0.2f;

    /// <summary>By phase. The last one leads to the race.</summary>
    private static readonly (string Banner, string Title, string Confirm)[] Texts =
    [
        ("TEXT_SHIP_SELECTION", "TEXT_YOUR_SHIPS", "BTN_CONFIRM_SHIPS"),
        ("TEXT_WEAPON_SELECTION", "TEXT_YOUR_WEAPONS", "BTN_CONFIRM_WEAPONS"),
        ("TEXT_BOOST_SELECTION", "TEXT_YOUR_STAT_BOOSTS", ""),
    ];

    private static readonly (string Banner, string Title, string Confirm)[] TextsOfOneRound =
    [
        ("TEXT_ONE_SHIP_SELECTION", "TEXT_YOUR_SHIPS", "BTN_CONFIRM_SHIP"),
        ("TEXT_ONE_WEAPON_SELECTION", "TEXT_YOUR_WEAPONS", "BTN_CONFIRM_WEAPON"),
        Texts[(int)SelectionPhase.Boosts],
    ];

    /// <summary>Both racers, face to face.</summary>
    public DrawnElement Racers = null!;

    /// <summary>For a race of several rounds.</summary>
    public ScreenSelectShipsSlot[] ChallengeSlots = null!;

    /// <summary>It has all the room when there is only one round.</summary>
    public ScreenSelectShipsSlot OnlySlot = null!;

    public Label TxtTokensTitle = null!;
    public HorizontalScrollingPooledList Tokens = null!;
    public ScreenSelectShipsBoostButton[] StatBoostButtons = null!;
    public Button BtnReset = null!;

    /// <summary>Leaves to the game what the player hasn't chosen, and begins the race.</summary>
    public Button BtnQuickStart = null!;
    public Button BtnConfirm = null!;
    public Label TxtConfirm = null!;

    /// <summary>Runs while the player can go on.</summary>
    public UIAnimScale ConfirmPulse = null!;
    public PhaseBanner SelectionPhaseBanner = null!;
    public ScreenSelectShipsDraggingToken DraggingToken = null!;

    /// <summary>All that the player drags from and to.</summary>
    public InterfaceRect FullHighlight = null!;

    /// <summary>Where something hits its place.</summary>
    public ParticleSystem SlamSparks = null!;

    private Routine? _prompt;

    public Loadout Loadout { get; private set; } = new(0, [], []);

    public bool IsTaught { get; set; }

    /// <summary>Somebody speaks first: until then the banner waits, and the player isn't asked for anything.</summary>
    public bool HoldsBanner { get; set; }

    /// <summary>The player has just chosen it.</summary>
    public bool IsBoostNew { get; private set; }

    /// <summary>Otherwise the back button does nothing here.</summary>
    public bool CanGoBack { get; set; } = true;

    /// <summary>Otherwise the race begins without them.</summary>
    public bool OffersBoosts { get; set; } = true;

    /// <summary>The round that the player is asked about.</summary>
    public int? PromptedRound { get; private set; }

    /// <summary>What counts most in the round that the player is asked about.</summary>
    public ShipStat CountingStat => ControllerRace.Race!.Challenges[PromptedRound ?? Loadout.NextRound ?? Loadout.Rounds - 1].Stat;

    protected override bool HasTabs => false;

    private bool IsLastPhase => Loadout.Phase == SelectionPhase.Boosts || (!OffersBoosts && Loadout.NextPhase == SelectionPhase.Boosts);

    private (string Banner, string Title, string Confirm) PhaseTexts => (Loadout.Rounds == 1 ? TextsOfOneRound : Texts)[(int)Loadout.Phase];

    /// <summary>One for each round.</summary>
    public ScreenSelectShipsSlot[] Slots => Loadout.Rounds == 1 ? [OnlySlot] : ChallengeSlots;

    public void OnBtnConfirm()
    {
        if (IsInputBlocked || IsHolding || !Loadout.CanConfirm)
            return;
        if (Loadout.BoostToBuy is { } boost)
        {
            StoreWay.OfferOnPanel.Call([ControllerRaceStatBoost.ItemOf(boost)], Refresh);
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

    public void OnBtnQuickStart()
    {
        if (IsInputBlocked || IsHolding || !Loadout.CanBeFilled)
            return;
        Loadout.Fill(ControllerRace.Race!);
        Refresh();
        StartRace();
    }

    public void OnBtnUndo()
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

    protected override void OnDeviceBackButtonPressed(ref bool isHandled)
    {
        isHandled |= !CanGoBack;
        base.OnDeviceBackButtonPressed(ref isHandled);
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        ShowRacers();
        _held = null;
        Loadout = Loadout.For(ControllerRace.Race!, ControllerRace.Criterion);
        int rounds = Loadout.Rounds;
        OnlySlot.Object.SetActive(rounds == 1);
        foreach (var slot in ChallengeSlots)
            slot.Object.SetActive(rounds > 1);
        DraggingToken.Hide();
        ShowPhase(isFirst: true);
    }

    /// <summary>With all that the player has chosen.</summary>
    protected override void ShowAnew()
    {
        ShowRacers();
        ShowPhase();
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

    /// <summary>The next race may have other rounds: the row is filled anew when they are known.</summary>
    protected override void OnScreenExitComplete()
    {
        Tokens.Object.SetActive(false);
        // Who has turned back on the way out is here again after this.
        base.OnScreenExitComplete();
    }

    private void ShowRacers()
    {
        ScreenLayerCommon.Instance.OrNone()?.SetupWithRaceInfoAsTitle(showBack: true, showSettings: true, GoBack);
        Racers.Redraw();
    }

    /// <summary>The banner tells it; only then the player is asked about the first round.</summary>
    private void ShowPhase(bool isFirst = false)
    {
        PromptedRound = null;
        IsIntroSequenceRunning = true;
        var (banner, title, _) = PhaseTexts;
        TxtTokensTitle.Text = Localise(title);
        bool isBoosts = Loadout.Phase == SelectionPhase.Boosts;
        Tokens.Object.SetActive(false);
        Tokens.Object.SetActive(!isBoosts);
        Tokens.FullReset();
        ShowFirstTokens();
        foreach (var button in StatBoostButtons)
            button.Object.SetActive(isBoosts);
        Refresh();
        SelectionPhaseBanner.Object.SetActive(false);
        PromptAfter(Introduce());

        IEnumerator Introduce()
        {
            if (isFirst)
            {
                double bannerTime = Clock.UnscaledTime + FirstBannerDelay;
                if (!IsTaught)
                    yield return ScreenCharacterPopup.Tell(ControllerRace.Race!, ComicCharacterPopupTrigger.PRERACE);
                yield return Wait.For(() => Clock.UnscaledTime >= bannerTime && !HoldsBanner);
            }
            yield return SelectionPhaseBanner.Sweep(Localise(banner));
            // A press that hurried it on isn't over yet.
            yield return Wait.While(static () => Pointer.IsHeld);
            OfferFirstChoice();
        }
    }

    /// <summary>What the race doesn't admit only peeps in where three rounds need the room and there is a single row.</summary>
    private void ShowFirstTokens()
    {
        Tokens.ScrollRect.HorizontalPosition = 0;
        if (Loadout.Rounds == 1 || BarredShip is null || Tokens.Lanes > 1)
            return;
        var row = Tokens.ScrollRect.Content!;
        float away = Tokens.GetElementPosition(TokensBefore) - Tokens.GetElementPosition(0) - WidthOfPeep;
        row.AnchoredPosition = row.AnchoredPosition with { X = row.AnchoredPosition.X - away };
    }

    /// <summary>For keys, which would otherwise begin at a round: it is larger, but there is nothing to take from it yet.</summary>
    private void OfferFirstChoice()
    {
        if (FindFreeToken().OrNone() is { } token)
            Focus.Offer(token.Get<FocusSpot>()!);
    }

    private void PromptAfter(IEnumerator steps)
    {
        _prompt?.Stop();
        _prompt = StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return steps;
            Prompt();
        }
    }

    private void Prompt()
    {
        _prompt?.Stop();
        PromptedRound = Loadout.NextRound;
        IsIntroSequenceRunning = false;
        Refresh();
        if (PromptedRound is null)
            Focus.Offer(BtnConfirm);
    }

    private void Refresh()
    {
        foreach (var slot in Slots)
            slot.Redraw();
        RefreshChoice();
    }

    /// <summary>What the player can choose from, and where that leads.</summary>
    private void RefreshChoice()
    {
        if (Loadout.Phase == SelectionPhase.Boosts)
            Array.ForEach(StatBoostButtons, static button => button.Redraw());
        else
            Tokens.ForEachActiveElement(static (view, _) => view.Get<ScreenSelectShipsToken>()!.Redraw());
        string confirm = Localise(
            Loadout.BoostToBuy is not null ? "BTN_BUY_BOOST"
            : IsLastPhase ? "BTN_RACE"
            : PhaseTexts.Confirm
        );
        if (TxtConfirm.Text != confirm)
        {
            TxtConfirm.Text = confirm;
            if (Loadout.Phase == SelectionPhase.Boosts)
                TxtConfirm.TickerText(delay: 0, SecondsToType);
        }
        ConfirmPulse.IsEnabled = Loadout.CanConfirm;
        BtnConfirm.IsInteractable = Loadout.CanConfirm;
        BtnQuickStart.Object.SetActive(!IsTaught && Loadout.Phase != SelectionPhase.Boosts);
        BtnQuickStart.IsInteractable = Loadout.CanBeFilled;
        BtnReset.IsInteractable = Loadout.CanUndo;
    }

    private void StartRace()
    {
        BlockInput();
        Sounds.FadeMusicOut(0);
        Sounds.Play(GlobalDefines.AudioGroupGuiStartRace);
        ScreenLayerFadeTransition.Instance!.DoTransition(
            ScreenLayerFadeTransition.Type.White,
            fadeInDuration: 0.5f,
            holdDuration: 0.5f,
            fadeOutDuration: 0.25f,
            onMidway: () => ControllerRace.Begin(Loadout.Racers, Loadout.Boost),
            onComplete: UnblockIfStillHere
        );
    }

    /// <summary>The track couldn't be loaded.</summary>
    private void UnblockIfStillHere()
    {
        if (IsShowing && !IsLeaving)
            UnblockInput();
    }
}
