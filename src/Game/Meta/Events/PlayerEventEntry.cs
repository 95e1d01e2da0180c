using System.Globalization;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Saving;
using SerializableProperty = Quennarvolt.Game.Data.Saving.SimpleDataSerializer.SerializableProperty;

namespace Quennarvolt.Game.Meta.Events;

/// <summary>How the player does in an event. It begins with the first ticket that is used.</summary>
public sealed class PlayerEventEntry : SimpleDataSerializer.ISerializable
{
    private static readonly SimpleDataSerializer TicketList = new('%', '~', listSeparator: '@');

    public string EventId { get; internal set; } = "";

    public int Wins { get; internal set; }

    public int Losses { get; internal set; }

    public Ticket[] Tickets { get; internal set; } = [];

    public bool HasPlayerSeenResult { get; internal set; }

    IReadOnlyList<SerializableProperty> SimpleDataSerializer.ISerializable.SerializableProperties =>
        [
            new("event_id", () => EventId, value => EventId = value!),
            new("wins", () => Wins.ToString(CultureInfo.InvariantCulture), value => Wins = int.Parse(value!, CultureInfo.InvariantCulture)),
            new(
                "losses",
                () => Losses.ToString(CultureInfo.InvariantCulture),
                value => Losses = int.Parse(value!, CultureInfo.InvariantCulture)
            ),
            new("tickets", () => TicketList.SerializeList(Tickets), value => Tickets = TicketList.DeserializeList<Ticket>(value)),
            new("seen_result", () => $"{HasPlayerSeenResult}", value => HasPlayerSeenResult = bool.Parse(value!)),
        ];

    /// <summary>Allows one race, and comes back some time after that, also while the game is closed.</summary>
    public sealed class Ticket : SimpleDataSerializer.ISerializable
    {
        /// <summary>When the ticket comes back. The default moment while the player has it.</summary>
        private DateTime _return;

        IReadOnlyList<SerializableProperty> SimpleDataSerializer.ISerializable.SerializableProperties =>
            [new("time_until_available", () => WriteWait(), value => ReadWait(long.Parse(value!, CultureInfo.InvariantCulture)))];

        /// <param name="renewTime">The longest wait. If the ticket has more time left, the clock was wrong, and the wait begins anew.</param>
        public TimeSpan GetTimeLeft(TimeSpan renewTime)
        {
            var left = _return - InternetTime.FallbackNow;
            if (left > renewTime)
            {
                Use(left = renewTime);
                PlayerEventEntries.Save();
            }
            return left > TimeSpan.Zero ? left : TimeSpan.Zero;
        }

        internal void Use(TimeSpan renewTime) => _return = InternetTime.FallbackNow + renewTime;

        internal void SetAvailable() => _return = default;

        private string WriteWait() => Math.Max(0, (_return - PlayerEventEntries.SavedAt).Ticks).ToString(CultureInfo.InvariantCulture);

        private void ReadWait(long ticks) => _return = ticks > 0 ? PlayerEventEntries.SavedAt + TimeSpan.FromTicks(ticks) : default;
    }
}
