using System.Collections;
using System.Globalization;
using System.Numerics;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Lists;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub.Lab;

/// <summary>The player drags weapons of one kind into the slots, and they run together into a better one.</summary>
public sealed class ScreenWeaponLab : ScreenMenu<ScreenWeaponLab>
{
    private const float FadeSeconds = 0.2f;

    /// <summary>Other sounds are silent for so long during a fuse, and take as long to come back.</summary>
    private const float SecondsOfSilence = 2;

    private const float SecondsBeforeBanner = 1;
    private const float SecondsToType = 0.2f;
    private const float FlashSeconds = 0.3f;
    private const float SecondsToMiddle = 0.35f;

    public Label WeaponInventoryTitleText = null!;
    public Label NoWeaponsText = null!;
    public Shelf WeaponTokens = null!;

    /// <summary>Gives the weapons as much room as their number needs.</summary>
    public Action ArrangeWeapons = null!;

    /// <summary>The places where weapons are dropped, as many as a fuse takes.</summary>
    public FuseSlot[] FuseSlots = [];

    /// <summary>The light between the slots, where the new weapon appears.</summary>
    public DrawnElement Core = null!;
    public SceneObject Banner = null!;
    public Label BannerText = null!;
    public SceneObject FuseButtons = null!;
    public Button FuseCreditsButton = null!;
    public Button FuseGemsButton = null!;
    public Label FuseCostCreditsText = null!;
    public Label FuseCostGemsText = null!;
    public SceneObject RemoveAllButton = null!;

    /// <summary>Darkens everything but the weapons that run together.</summary>
    public SceneObject FusedPopupShade = null!;

    /// <summary>Shows the new weapon over everything else.</summary>
    public SceneObject FusedPopup = null!;

    /// <summary>The new weapon and the flash before it, which come from the bench into the middle.</summary>
    public InterfaceRect FusedPicture = null!;
    public DrawnElement FusedWeapon = null!;
    public Graphic WhiteFlash = null!;

    private readonly Hush _hush = new();
    private Routine? _hushToEnd;
    private Routine? _bannerToCome;
    private bool _hasWeaponsReadyToFuse;

    public FuseBench Bench { get; private set; } = new(0);

    /// <summary>The weapon that was made here last.</summary>
    public OwnedWeapon Fused { get; private set; } = new(WeaponType.MISSILE, 1);

    /// <summary>As a present, weapons can be fused without paying.</summary>
    public bool IsFuseFree
    {
        get;
        set
        {
            field = value;
            if (CanFuse && !IsInputBlocked)
                ShowPrices();
        }
    }

    protected override string Title => Localise("SCREEN_WEAPON_LAB.TITLE");

    private bool CanFuse => Bench is { IsFull: true, Kind.Level: < WeaponKind.HighestLevel };

    private string Instruction =>
        Bench.IsFull ? "UNABLE_TO_FUSE"
        : Bench.Filled > 0 || _hasWeaponsReadyToFuse ? "INSTRUCTION"
        : "NOT_ENOUGH_DUPLICATES";

    public void OnFuseCreditsButton() => Fuse(CurrencyUnit.CREDIT);

    public void OnFuseGemsButton() => Fuse(CurrencyUnit.GEM);

    /// <summary>Puts as many weapons of that kind onto the bench as a fuse takes.</summary>
    public void Fill(OwnedWeapon kind)
    {
        if (IsInputBlocked)
            return;
        Bench.Fill(kind);
        Sounds.Play(SoundGroups.GuiShipSelectTokenPlace);
        Refresh();
    }

    public void OnRemoveAllButton()
    {
        if (IsInputBlocked)
            return;
        Clear();
        Draw();
    }

    public void OnTakeFusedButton()
    {
        HideFused();
        Clear();
        Draw();
    }

    protected override void GoBack()
    {
        if (FusedPopup.IsActive)
            OnTakeFusedButton();
        else
            GoToTopLevelMenu();
    }

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        OwnedWeapons.WeaponsChanged += CountFuses;
        CountFuses();
        Features.RegisterNews(Feature.WEAPON_RESEARCH_LAB, () => _hasWeaponsReadyToFuse ? 1 : 0);
        Bench = new FuseBench(FuseSlots.Length);
        WeaponTokens.CanTake = weapon => !IsInputBlocked && !Bench.IsInSlot(weapon);
        WeaponTokens.FindPlace = weapon => Bench.FindSlotFor(weapon) is { } slot ? WeaponTokens.DropTargets[slot] : null;
        WeaponTokens.Dropped += (weapon, place) => Put(weapon, Array.FindIndex(FuseSlots, slot => slot.Object == place.Object));
        WeaponTokens.Tapped += ShowWeapon;
    }

    protected override void OnShowScreen()
    {
        HideFused();
        Clear();
        base.OnShowScreen();
        WeaponTokens.List.ScrollView.HorizontalPosition = 0;
        Wallet.GemsChanged += ShowWhatGemsCanBuy;
    }

    protected override void Draw()
    {
        ShowInventory();
        Refresh();
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        Wallet.GemsChanged -= ShowWhatGemsCanBuy;
        _hush.End();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (CanFuse && !IsInputBlocked)
            ShowWhatCoinsCanBuy();
    }

    private void HideFused()
    {
        FusedPopup.SetActive(false);
        FusedPopupShade.SetActive(false);
    }

    private void Clear()
    {
        HideBanner();
        Bench.Clear();
        foreach (var slot in FuseSlots)
            slot.Reset();
    }

    private void ShowInventory()
    {
        WeaponInventoryTitleText.Text = string.Format(
            Localise("SCREEN_WEAPON_LAB.WEAPON_INVENTORY"),
            Bench.Weapons.Length,
            GameData.Instance.MaxAllowedWeaponsInInventory
        );
        NoWeaponsText.Object.SetActive(Bench.Weapons.Length == 0);
        if (WeaponTokens.ElementCount == Bench.Weapons.Length)
            return;
        // An empty shelf makes room without drawing weapons that are gone, or any twice.
        WeaponTokens.Show(0);
        ArrangeWeapons();
    }

    private void Put(int weapon, int slot)
    {
        if (!Bench.Put(weapon, slot))
            return;
        Sounds.Play(SoundGroups.GuiShipSelectTokenPlace);
        Refresh();
    }

    private void ShowWeapon(int weapon)
    {
        if (!IsInputBlocked)
            ScreenWeaponPopup.Show(Bench.Weapons[weapon], FindUse(weapon));
    }

    /// <summary>What can be done with a weapon here: it begins a fuse, or comes to others of its kind. Null if there is no slot for it.</summary>
    private Action? FindUse(int weapon)
    {
        var kind = Bench.Weapons[weapon];
        if (Bench.Kind != kind && FuseBench.CanFuse(kind))
            return () => Fill(kind);
        return Bench.FindSlotFor(weapon) is { } slot ? () => Put(weapon, slot) : null;
    }

    private void Refresh()
    {
        WeaponTokens.Show(Bench.Weapons.Length);
        foreach (var slot in FuseSlots)
        {
            slot.Chevron.SetActive(Bench.Kind is null);
            slot.Redraw();
        }
        Core.Redraw();
        RemoveAllButton.SetActive(Bench.Filled > 0);
        FuseButtons.SetActive(CanFuse);
        if (CanFuse)
        {
            HideBanner();
            Tweening.ResetFade(FuseButtons);
            ShowPrices();
        }
        else
        {
            ShowBanner(Localise($"SCREEN_WEAPON_LAB.{Instruction}"));
        }
    }

    private void HideBanner()
    {
        this.StopRoutine(ref _bannerToCome);
        Banner.SetActive(false);
    }

    /// <summary>Types the words, over others if there are any. A player who comes in sees the lab for a moment before them.</summary>
    private void ShowBanner(string text)
    {
        if (Banner.IsActive && BannerText.Text == text)
            return;
        this.StopRoutine(ref _bannerToCome);
        BannerText.Text = text;
        if (Banner.IsActive)
            BannerText.TickerText(0, SecondsToType);
        else if (!IsShowing)
            _bannerToCome = this.DoWithDelay(() => Banner.SetActive(true), SecondsBeforeBanner);
        else
            Banner.SetActive(true);
    }

    /// <summary>Called when the weapons change, because the hub asks for the result in each frame.</summary>
    private void CountFuses() => _hasWeaponsReadyToFuse = OwnedWeapons.HasWeaponsReadyToFuse();

    private void ShowPrices()
    {
        FuseCostCreditsText.Text = NumberTexts.Short(PriceIn(CurrencyUnit.CREDIT).Amount);
        FuseCostGemsText.Text = PriceIn(CurrencyUnit.GEM).Amount.ToString(CultureInfo.InvariantCulture);
        ShowWhatCoinsCanBuy();
        ShowWhatGemsCanBuy();
    }

    /// <summary>Called in each frame, because coins come in all the time.</summary>
    private void ShowWhatCoinsCanBuy() =>
        FuseCreditsButton.IsInteractable = IsFuseFree || PriceIn(CurrencyUnit.CREDIT) is { Amount: > 0, IsAffordable: true };

    private void ShowWhatGemsCanBuy()
    {
        if (CanFuse)
            FuseGemsButton.IsInteractable = PriceIn(CurrencyUnit.GEM).IsAffordable;
    }

    private Price PriceIn(CurrencyUnit currency) => OwnedWeapons.GetFusePrice(Bench.Kind!.Level, currency, IsFuseFree);

    private void Fuse(CurrencyUnit currency)
    {
        if (
            IsInputBlocked
            || !Bench.IsFull
            || Bench.Kind is not { } kind
            || !OwnedWeapons.FuseWeapons(kind.Type, kind.Level, currency, IsFuseFree)
        )
            return;
        Fused = kind with { Level = kind.Level + 1 };
        BlockInput();
        StartRoutine(Smash());
    }

    private IEnumerator Smash()
    {
        Sounds.Play(SoundGroups.GuiWeaponMerge);
        _hush.Begin();
        this.StopRoutine(ref _hushToEnd);
        _hushToEnd = this.InvokeTimeScaleIndependent(() => _hush.End(crossfade: SecondsOfSilence), SecondsOfSilence);
        FuseCreditsButton.IsInteractable = FuseGemsButton.IsInteractable = false;
        Tweening.Fade(FuseButtons, InOrOut.Out, FadeSeconds);
        Tweening.Fade(FusedPopupShade, InOrOut.In, FadeSeconds);
        var middle = Core.Rect.LocalPosition;
        foreach (var slot in FuseSlots.Skip(1))
            StartRoutine(slot.Smash(middle));
        yield return FuseSlots[0].Smash(middle);
        FusedPopup.SetActive(true);
        FusedWeapon.Redraw();
        Tweening.TweenAlpha(WhiteFlash, 1, 0, FlashSeconds);
        FusedPicture.Position += Core.Rect.Position - WhiteFlash.Rect.Position;
        Tweening.TweenPosition(FusedPicture.Object, Vector3.Zero, SecondsToMiddle, how: new() { Ease = Easing.EaseType.EaseOutCircle });
        UnblockInput();
    }
}
