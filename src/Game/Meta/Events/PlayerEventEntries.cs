using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Meta.Events;

/// <summary>
/// The events that the player has entered, kept as one text. Tickets are saved with the time that they still need, and so the moment
/// is kept, too.
/// </summary>
internal static class PlayerEventEntries
{
    private const string LogTag = "[ControllerEvents] ";

    private static readonly SimpleDataSerializer Entries = new();
    private static readonly Saved<string> _text = Saved.Text("CE_PEE");
    private static readonly Saved<DateTime> _savedAt = Saved.Moment("CE_PEE_T");

    private static string _textRead = "";
    private static List<PlayerEventEntry> _all = [];

    static PlayerEventEntries() => StaticState.OnReset(static () => (_textRead, _all) = ("", []));

    public static DateTime SavedAt => _savedAt.Value;

    private static List<PlayerEventEntry> All
    {
        get
        {
            if (_text.Value != _textRead)
                (_textRead, _all) = (_text.Value, Read(_text.Value));
            return _all;
        }
    }

    /// <summary>Null for an event that the player hasn't entered.</summary>
    public static PlayerEventEntry? Find(string eventId)
    {
        foreach (var entry in All)
            if (entry.EventId == eventId)
                return entry;
        return null;
    }

    public static PlayerEventEntry Add(EventInfo info)
    {
        var entry = new PlayerEventEntry
        {
            EventId = info.Id,
            Tickets = [.. Enumerable.Range(0, info.Tickets).Select(static _ => new PlayerEventEntry.Ticket())],
        };
        All.Add(entry);
        Save();
        return entry;
    }

    /// <summary>Puts another entry in place of the player's.</summary>
    /// <param name="text">The entry alone, as <see cref="Write"/> returns it.</param>
    /// <exception cref="FormatException">The text is no entry. The player's stays.</exception>
    public static void Replace(string eventId, string text)
    {
        var entry = Entries.Deserialize<PlayerEventEntry>(text);
        entry.EventId = eventId;
        All.RemoveAll(other => other.EventId == eventId);
        All.Add(entry);
        Save();
    }

    /// <summary>Empty for an event that the player hasn't entered.</summary>
    public static string Write(string eventId) => Find(eventId) is { } entry ? Entries.Serialize(entry) : "";

    public static void Remove(string eventId)
    {
        if (All.RemoveAll(entry => entry.EventId == eventId) > 0)
            Save();
    }

    /// <summary>Has to be called after every change of an entry.</summary>
    public static void Save()
    {
        _savedAt.Value = InternetTime.FallbackNow;
        _text.Value = _textRead = Entries.SerializeList(_all);
    }

    private static List<PlayerEventEntry> Read(string text)
    {
        try
        {
            var entries = Entries.DeserializeList<PlayerEventEntry>(text);
            foreach (var entry in entries)
                if (RaceEvents.Infos.Any(info => info.Id == entry.EventId))
                    Log.Info($"{LogTag}Loaded player event entry from save data: {entry.EventId}");
                else
                    Log.Error(
                        $"{LogTag}Loaded player event entry from save data that did not match any currently registered events: event id = {entry.EventId}"
                    );
            return [.. entries];
        }
        catch (FormatException)
        {
            Log.Error($"{LogTag}The player's entries can't be read: {text}");
            return [];
        }
    }
}
