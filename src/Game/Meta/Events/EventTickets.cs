using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Meta.Events;

/// <summary>
/// The tickets of an event. Each race costs one, and it comes back some time after it was used, also while the game is closed.
/// </summary>
public sealed class EventTickets
{
    private readonly EventInfo _info;
    private readonly VideoOffer _gift;

    internal EventTickets(EventInfo info)
    {
        _info = info;
        _gift = new(AdMoments.AdPlacementId.RV_EVENT_TICKET, $"EVENT_{info.Id}_GIFT");
        RenewTime = TimeSpan.FromMinutes(info.MinutesPerTicket);
    }

    public static Price Price => new(GameData.Instance.GemCostToPurchaseTicket, CurrencyUnit.GEM, Wallet.CurrencySpendReason.EVENT_TICKET);

    public int Count => _info.Tickets;

    /// <summary>After what time a ticket comes back.</summary>
    public TimeSpan RenewTime { get; }

    /// <summary>A player who hasn't entered yet has all of them.</summary>
    public int Left => Used is { } tickets ? tickets.Count(IsAvailable) : Count;

    /// <summary>Zero when all tickets are there.</summary>
    public TimeSpan TimeUntilNext => Next?.GetTimeLeft(RenewTime) ?? TimeSpan.Zero;

    public bool CanHaveGift => Left < Count && _gift.IsOpen;

    /// <summary>Null for a player who hasn't entered yet.</summary>
    private PlayerEventEntry.Ticket[]? Used => PlayerEventEntries.Find(_info.Id)?.Tickets;

    /// <summary>The ticket that comes back first: the last one of several that do so at the same time.</summary>
    private PlayerEventEntry.Ticket? Next =>
        Used?.Where(ticket => !IsAvailable(ticket)).Reverse().MinBy(ticket => ticket.GetTimeLeft(RenewTime));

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

    /// <summary>Gives a player who has no ticket left what a video would bring, where there are no ads. Each day has one such gift.</summary>
    public bool TryGive()
    {
        if (!AdMoments.AreRewardsGiven || Left > 0 || !CanHaveGift)
            return false;
        TakeGift();
        return true;
    }

    /// <summary>Enters the player, if need be, and uses a ticket. False when none is left.</summary>
    public bool TryUse()
    {
        var entry = PlayerEventEntries.Find(_info.Id) ?? PlayerEventEntries.Add(_info);
        if (Array.FindLast(entry.Tickets, IsAvailable) is not { } ticket)
            return false;
        ticket.Use(RenewTime);
        PlayerEventEntries.Save();
        return true;
    }

    /// <summary>Brings back the ticket that was used last, for a race that couldn't begin.</summary>
    public void GiveBack() => Return(Used?.MaxBy(ticket => ticket.GetTimeLeft(RenewTime)));

    public void Refill()
    {
        while (Add()) { }
    }

    /// <summary>Brings back the ticket that would be the next to come back.</summary>
    internal bool Add() => Return(Next);

    private static bool Return(PlayerEventEntry.Ticket? ticket)
    {
        if (ticket is null)
            return false;
        ticket.SetAvailable();
        PlayerEventEntries.Save();
        return true;
    }

    private bool IsAvailable(PlayerEventEntry.Ticket ticket) => ticket.GetTimeLeft(RenewTime) == TimeSpan.Zero;
}
