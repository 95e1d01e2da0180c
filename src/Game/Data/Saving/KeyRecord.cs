namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// The kinds of all values in a store, by their keys and in the order in which these came. Players have this record beside the values,
/// as one more text of the store, which is put together once for each save. A kind is null if other code has written the value.
/// </summary>
/// <param name="ownKey">The key of that text.</param>
/// <param name="unknownKind">Stands there for a missing kind.</param>
/// <param name="write">Makes the text from the keys and the names of their kinds.</param>
internal sealed class KeyRecord(
    IStoredValues store,
    string ownKey,
    string unknownKind,
    Func<IEnumerable<KeyValuePair<string, string?>>, string> write
) : OrderedDictionary<string, ValueKind?>
{
    /// <returns>False if the record says so already.</returns>
    public bool Put(string key, ValueKind? kind)
    {
        if (TryGetValue(key, out var known) && (kind is null || known?.Name == kind.Name))
            return false;
        this[key] = kind?.Recorded;
        return true;
    }

    /// <summary>To be called after changes. An empty record isn't written.</summary>
    public void Write()
    {
        // Setting the text also records its own key. The very first text is put together before that, and may lack it.
        if (ContainsKey(ownKey))
            store.Set(ownKey, ValueKind.LateText, ToString);
        else if (Count > 0)
            store.Set(ownKey, ValueKind.Text, ToString());
    }

    public override string ToString() =>
        write(this.Select(entry => KeyValuePair.Create(entry.Key, (string?)(entry.Value?.Name ?? unknownKind))));
}
