using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Lists;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub.Printers;

/// <summary>What can be done with the printer that the camera looks at, and the player's keys.</summary>
public sealed class ScreenPrinterRoom : ScreenMenu<ScreenPrinterRoom>
{
    public Button LeftButton = null!;
    public Button RightButton = null!;

    /// <summary>Says that a box is ready further to the left.</summary>
    public SceneObject BadgeLeft = null!;
    public SceneObject BadgeRight = null!;

    public SceneObject Status = null!;
    public Label StatusText = null!;
    public Button BuyPrinterButton = null!;
    public Label BuyPrinterCostText = null!;
    public Button SpeedUpButton = null!;
    public Label SpeedUpCostText = null!;
    public Label SpeedUpText = null!;
    public Button FinishButton = null!;
    public Label FinishCostText = null!;
    public Button ClaimButton = null!;
    public SceneObject WeaponLabButton = null!;

    /// <summary>The player's keys, the rarest first.</summary>
    public Shelf KeyCarousel = null!;
    public DropTarget DragSpot = null!;

    /// <summary>Invites the player to drag a key here.</summary>
    public SceneObject DragInvitation = null!;
    public SceneObject MissingKey = null!;

    /// <summary>Shown in place of the keys when the player has none, unless somebody speaks, who would cover half of it.</summary>
    public SceneObject NoKeys = null!;

    private Rarity[] _keys = [];

    /// <summary>The printer and the state that the prices on the buttons belong to.</summary>
    private (int Printer, PrinterPhase? Phase, bool IsSpeedUpFree)? _priced;

    /// <summary>As a present, prints can be sped up without paying.</summary>
    public bool IsSpeedUpFree { get; set; }

    /// <summary>If set, no other key can be taken.</summary>
    public Rarity? OnlyKey
    {
        get;
        set
        {
            field = value;
            ShowKeys();
        }
    }

    /// <summary>If set, the next box holds this in place of what the printer makes.</summary>
    public IReadOnlyList<PremiumStoreItem>? Present { get; set; }

    /// <summary>While the game is at the printers, all ways lead back here.</summary>
    public override bool IsTopLevelMenu => GameModes.Current == GameModes.GameMode.PrinterRoom;

    protected override ScreenLayerCommon.Theme Theme => ScreenLayerCommon.Theme.Dark;

    /// <summary>A lesson, or a box that opens, keeps the player at the printer.</summary>
    private bool MayGoOn => IsReadyToExitTransition && !IsSpeedUpFree && ScreenLayerSpotlight.Instance is not { IsShowing: true };

    private static PrinterData Printer => PrinterRoom.FocusedPrinter;

    private static bool IsPrinterWaiting => !PrinterRoom.IsGliding && Printer.Phase == PrinterPhase.AwaitingKey;

    public Rarity KeyAt(int place) => _keys[place];

    public bool IsWanted(int place) => OnlyKey is null || OnlyKey == _keys[place];

    /// <summary>Below zero if the player has no such key.</summary>
    internal int FirstPlaceOf(Rarity key) => Array.IndexOf(_keys, key);

    public void OnLeftButton() => OnSwiped(-1);

    public void OnRightButton() => OnSwiped(1);

    public void OnSwiped(int way)
    {
        if (MayGoOn)
            PrinterRoom.Focused += way;
    }

    public void OnBuyPrinterButton()
    {
        if (Printer.Unlock())
            PlayGuiSound(GuiSounds.GUI_CONFIRM);
    }

    public void OnSpeedUpButton()
    {
        if (IsSpeedUpFree)
            Printer.ReduceTimeRemaining(Printer.TimeToReduceBySpendingGems);
        else
            Printer.ReduceTimeBySpendingGems();
    }

    public void OnFinishButton() => Printer.Finish();

    public void OnClaimButton()
    {
        if (IsInputBlocked || Printer is not { Phase: PrinterPhase.PrintComplete, Key: { } rarity })
            return;
        BlockInput();
        // The box opens in its own scene. Until the player is back nothing can be done here.
        IsReadyToExitTransition = false;
        PrinterRoom.Instance?.GoToBox();
        Travel.ToBox(Printer.Claim(Present), rarity);
    }

    public void OnWeaponResearchButton() => Features.Open(Feature.WEAPON_RESEARCH_LAB);

    protected override void GoBack()
    {
        BlockInput();
        Travel.ToTrack();
    }

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        Features.RegisterNews(Feature.PRINTER_ROOM, PlayersPrinters.CountNews);
        KeyCarousel.CanTake = key => IsPrinterWaiting && IsWanted(key);
        KeyCarousel.Dropped += (key, _) => Insert(key);
        KeyCarousel.Tapped += Insert;
    }

    protected override void OnShowScreen()
    {
        IsReadyToExitTransition = true;
        base.OnShowScreen();
        WeaponLabButton.SetActive(Features.IsOpen(Feature.WEAPON_RESEARCH_LAB));
        KeyCarousel.List.ScrollView.HorizontalPosition = 0;
        Wallet.GemsChanged += ShowPrices;
    }

    protected override void Draw()
    {
        ShowKeys();
        _priced = null;
        ShowPrinter();
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        Wallet.GemsChanged -= ShowPrices;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        ShowPrinter();
    }

    private void Insert(int place)
    {
        // The player may have gone on to another printer with the key in hand.
        if (KeyCarousel.CanTake(place))
            Printer.InsertKey(_keys[place]);
        ShowKeys();
    }

    internal void ShowKeys()
    {
        _keys =
        [
            .. Enum.GetValues<Rarity>().Reverse().SelectMany(static rarity => Enumerable.Repeat(rarity, Wallet.GetNumPrinterKeys(rarity))),
        ];
        KeyCarousel.Show(_keys.Length);
        bool hasKeys = _keys.Length > 0;
        DragInvitation.SetActive(hasKeys);
        MissingKey.SetActive(!hasKeys);
    }

    /// <summary>While the camera moves, the player can only go on to another printer.</summary>
    private void ShowPrinter()
    {
        NoKeys.SetActive(_keys.Length == 0 && ScreenCharacterPopup.Instance is not { IsShowing: true });
        PrinterPhase? phase = PrinterRoom.IsGliding || !IsReadyToExitTransition ? null : Printer.Phase;
        BuyPrinterButton.Object.SetActive(phase == PrinterPhase.Locked);
        SpeedUpButton.Object.SetActive(phase == PrinterPhase.Printing);
        FinishButton.Object.SetActive(phase == PrinterPhase.Printing && !IsSpeedUpFree);
        ClaimButton.Object.SetActive(phase == PrinterPhase.PrintComplete);
        DragSpot.Object.SetActive(phase == PrinterPhase.AwaitingKey);
        Status.SetActive(phase is PrinterPhase.Printing or PrinterPhase.PrintComplete);
        var toPrice = (PrinterRoom.Focused, phase, IsSpeedUpFree);
        if (_priced != toPrice)
        {
            _priced = toPrice;
            ShowPrices();
        }
        SpeedUpText.Text = string.Format(Localise("TEXT_SPEED_UP"), Printer.TimeToReduceBySpendingGems.ToStringDHMS());
        StatusText.Text =
            phase == PrinterPhase.Printing
                ? string.Format(Localise("TEXT_COMPLETES_IN"), Printer.TimeRemaining.ToStringDHMS(includeZeros: true))
                : Localise("TEXT_COMPLETE");
        LeftButton.Object.SetActive(MayGoOn);
        RightButton.Object.SetActive(MayGoOn);
        LeftButton.IsInteractable = PrinterRoom.Focused > 0;
        RightButton.IsInteractable = PrinterRoom.Focused < PlayersPrinters.Printers.Count - 1;
        BadgeLeft.SetActive(IsAnyReady(0, PrinterRoom.Focused));
        BadgeRight.SetActive(IsAnyReady(PrinterRoom.Focused + 1, PlayersPrinters.Printers.Count));
    }

    private void ShowPrices()
    {
        var printerPrice = PlayersPrinters.PriceToUnlockNextPrinter;
        BuyPrinterCostText.Text = NumberTexts.Short(printerPrice.Amount);
        BuyPrinterButton.IsInteractable = printerPrice.IsAffordable;
        var timePrice = Printer.PriceToReduceTime;
        SpeedUpCostText.Text = NumberTexts.Short(IsSpeedUpFree ? 0 : timePrice.Amount);
        SpeedUpButton.IsInteractable = IsSpeedUpFree || timePrice.IsAffordable;
        var finishPrice = Printer.PriceToFinish;
        FinishCostText.Text = NumberTexts.Short(finishPrice.Amount);
        FinishButton.IsInteractable = finishPrice.IsAffordable;
    }

    private static bool IsAnyReady(int from, int to) =>
        PlayersPrinters.Printers.Take(to).Skip(from).Any(static printer => printer.Phase == PrinterPhase.PrintComplete);
}
