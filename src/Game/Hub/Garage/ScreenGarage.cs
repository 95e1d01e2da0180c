using System.Globalization;
using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Game.Ui.Lists;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub.Garage;

/// <summary>The list of all ships, to buy, upgrade and look at them.</summary>
public sealed class ScreenGarage : ScreenMenu<ScreenGarage>, ScrollingPooledListBase.IOwner
{
    private const float RowStagger = 0.08f;
    private const float HopSeconds = 0.45f;
    private const float HopHeight = 130;

    /// <summary>Its elements are <see cref="GarageSlot"/>s.</summary>
    public VerticalScrollingPooledList ListOfShips = null!;
    public Label ShardsText = null!;

    /// <summary>The crate that hops to the place of the ship that was bought.</summary>
    public Image CratePicture = null!;

    private readonly Tweening.CancellationToken _crateFlight = new();

    /// <summary>
    /// Whether the list opens at the best ship that the track sells. False lets it open at the top, but only the next time.
    /// </summary>
    public bool OpensAtBestShip { get; set; } = true;

    /// <summary>The ship that costs the player nothing; null if there is none.</summary>
    public ItemId? Present { get; set; }

    public int ElementCount => GameData.Instance.ShipData.Ships.Length;

    protected override string Title => Localise("BTN_GARAGE");

    private static Ship? BestOfTrack =>
        KnownShips.GetBestShip(MergeBoard.Instance is { IsAGridLoaded: true } board ? board.ShipClassForCurrentGrid : null);

    public void InitialiseElementUI(SceneObject elementUI, int elementIdx) =>
        elementUI.Get<GarageSlot>()!.Initialise(GameData.Instance.ShipData.Ships[elementIdx]);

    public void UninitialiseElementUI(SceneObject elementUI, int elementIdx) => elementUI.Get<GarageSlot>()!.ResetAnimation();

    protected override void GoBack() => GoToTopLevelMenu();

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        GarageSlot.ShipBought += static _ => PlayerDeeds.Count<AchievementBuyShipsFromGarage>();
        GarageSlot.ShipUpgraded += static _ => PlayerDeeds.Count<AchievementUpgradeShipsInGarage>();
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        if (OpensAtBestShip)
        {
            if (BestOfTrack is { } best)
                ScrollTo(best);
        }
        else
            ListOfShips.ScrollView.VerticalPosition = 1;
        OpensAtBestShip = true;
        ListOfShips.OnElementCountChanged();
        AnimateRows();
        CratePicture.Object.SetActive(false);
        GarageSlot.ShipBought += SendCrate;
        Wallet.ShardsChanged += ShowShards;
    }

    protected override void Draw()
    {
        ListOfShips.ForEachActiveElement(static (row, _) => row.Get<GarageSlot>()!.Refresh());
        ShowShards();
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        GarageSlot.ShipBought -= SendCrate;
        Wallet.ShardsChanged -= ShowShards;
    }

    private void SendCrate(GarageSlot slot)
    {
        var page = CratePicture.Rect.ParentRect!;
        if (
            ScreenLayerNavigationPanel.Instance?.HomeButton.Transform is not InterfaceRect home
            || !page.ScreenToLocal(Elements.MiddleOf(slot.BuyButton.Rect), out var from)
            || !page.ScreenToLocal(Elements.MiddleOf(home), out var to)
        )
            return;
        _crateFlight.Cancel();
        CratePicture.Object.SetActive(true);
        Tweening.Tween(
            0,
            1,
            HopSeconds,
            way =>
                CratePicture.Rect.AnchoredPosition =
                    Vector2.Lerp(from, to, way) + Easing.Wave(Easing.EaseType.EaseOutSine, way, 1, Vector2.Zero, new Vector2(0, HopHeight)),
            new()
            {
                OnComplete = () => CratePicture.Object.SetActive(false),
                Owner = Object,
                Cancellation = _crateFlight,
            }
        );
    }

    /// <summary>Rows come in one after the other, from the first ship on.</summary>
    private void AnimateRows()
    {
        var rows = new List<GarageSlot>();
        ListOfShips.ForEachActiveElement((row, _) => rows.Add(row.Get<GarageSlot>()!));
        float delay = 0;
        foreach (var row in rows.OrderBy(static row => row.Ship.Number))
        {
            row.AnimateIn(delay);
            delay += RowStagger;
        }
    }

    /// <summary>
    /// Brings the ship to the middle, as far as the list can be scrolled. For a ship that is seen from the top the list stays as the
    /// player has left it.
    /// </summary>
    private void ScrollTo(Ship ship)
    {
        var content = ListOfShips.Content!;
        if (ListOfShips.GetScrollToCentre(Array.IndexOf(GameData.Instance.ShipData.Ships, ship)) is > 0 and var place)
            content.AnchoredPosition = content.AnchoredPosition with { Y = place };
    }

    private void ShowShards() => ShardsText.Text = Wallet.Shards.ToString("N0", CultureInfo.CurrentCulture);
}
