using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Meta.Events;

/// <summary>
/// The tickets of an event. Each race costs one, and it comes back some time after it was used, also while the game is closed.
/// </summary>
public sealed class EventTickets
{
    private readonly SavedWait[] _tickets;
    private readonly VideoOffer _gift;
    private readonly TimeSpan _renewTime;

    internal EventTickets(EventInfo info)
    {
        _tickets = [.. Enumerable.Range(0, info.Tickets).Select(ticket => new SavedWait($"EVENT_{info.Id}_TICKET_{ticket}"))];
        _gift = new(ProjectAdFacade.AdPlacementId.RV_EVENT_TICKET, $"EVENT_{info.Id}_GIFT");
        _renewTime = TimeSpan.FromMinutes(info.MinutesPerTicket);
    }

    public static Price Price => new(GameData.Instance.GemCostToPurchaseTicket, CurrencyUnit.GEM, ControllerCurrency.CurrencySpendReason.EVENT_TICKET);

    public int Count => _tickets.Length;

    public int Left => _tickets.Count(IsAvailable);

    /// <summary>Zero when all tickets are there.</summary>
    public TimeSpan TimeUntilNext => Next?.GetTimeLeft(_renewTime) ?? TimeSpan.Zero;

    public bool CanHaveGift => Left < Count && _gift.IsOpen;

    private SavedWait? Next => _tickets.Where(ticket => !IsAvailable(ticket)).MinBy(ticket => ticket.GetTimeLeft(_renewTime));

    /// <summary>False when all tickets are there, or the player can't pay.</summary>
    public bool Buy() => Price.Pay(Add);

    public void TakeGift()
    {
        if (CanHaveGift)
            _gift.Take(() =>
            {
                for (int i = 0; i < GameData.Instance.NumTicketsToAwardForWatchingAd; i++)
                    Add();
            });
    }

    /// <summary>False when no ticket is left.</summary>
    public bool TryUse()
    {
        if (Array.FindLast(_tickets, IsAvailable) is not { } ticket)
            return false;
        ticket.Begin(_renewTime);
        return true;
    }

    /// <summary>Brings back the ticket that was used last, for a race that couldn't begin.</summary>
    public void GiveBack() => _tickets.MaxBy(ticket => ticket.GetTimeLeft(_renewTime))!.End();

    public void Refill() => Array.ForEach(_tickets, static ticket => ticket.End());

    /// <summary>Brings back the ticket that would be the next to come back.</summary>
    internal bool Add()
    {
        if (Next is not { } ticket)
            return false;
        ticket.End();
        return true;
    }

    private bool IsAvailable(SavedWait ticket) => ticket.GetTimeLeft(_renewTime) == TimeSpan.Zero;
}
