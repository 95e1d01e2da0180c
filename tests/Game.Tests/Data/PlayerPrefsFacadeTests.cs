/*
 * Checks PlayerPrefsFacade, which stores typed values in Preferences and keeps a JSON record of
 * their types under the key ppkd. The tests write through the facade and look at the raw record,
 * or go behind its back through Preferences to see how it copes with a missing value or a broken
 * record. Export and import are tried between two hosts. Preferences is static and serves the host
 * started last, so the order in which hosts start matters.
 */
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Tests.Data;

public sealed class PlayerPrefsFacadeTests : IDisposable
{
    /// <summary>
    /// The empty action registers no game content; the tests need just the storage and the list of
    /// problems that come with a host.
    /// </summary>
    private readonly HeadlessHost _host = new(() => { });

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Every_key_is_recorded_with_its_type()
    {
        PlayerPrefsFacade.SetInt("a", 3);
        // The record also names itself, so one value gives two entries.
        Assert.Equal("""{"a":"INT","ppkd":"STRING"}""", Preferences.GetString("ppkd"));

        PlayerPrefsFacade.SetString("a", "x");
        PlayerPrefsFacade.SetULong("u", 5);
        // A new type replaces the old one in its place, so a goes from INT to STRING and stays
        // first. An unsigned long is recorded as LONG.
        Assert.Equal("""{"a":"STRING","ppkd":"STRING","u":"LONG"}""", Preferences.GetString("ppkd"));

        PlayerPrefsFacade.DeleteAll();
        // After deleting, the record is written again at once and is the one key left.
        Assert.Equal("""{"ppkd":"STRING"}""", Preferences.GetString("ppkd"));
        Assert.Equal(["ppkd"], Preferences.Keys);
    }

    [Fact]
    public void An_export_brings_everything_to_another_device()
    {
        var moment = new DateTime(2026, 3, 4, 5, 6, 7, DateTimeKind.Utc);
        PlayerPrefsFacade.SetString("text", "\"é\"");
        PlayerPrefsFacade.SetFloat("float", 0.1f);
        PlayerPrefsFacade.SetLong("long", long.MaxValue);
        PlayerPrefsFacade.SetDouble("double", 2);
        // JSON has no number for infinity or NaN, so these two show that such values survive the
        // text form too.
        PlayerPrefsFacade.SetDouble("endless", double.PositiveInfinity);
        PlayerPrefsFacade.SetFloat("nothing", float.NaN);
        PlayerPrefsFacade.SetBool("bool", true);
        PlayerPrefsFacade.SetDateTime("moment", moment);
        string export = PlayerPrefsFacade.SerializePlayerPrefs(pretty: true);

        // From here on the facade works on the empty preferences of the second host, so what is
        // read below can come from the import alone.
        using var other = new HeadlessHost(() => { });
        PlayerPrefsFacade.DeserializePlayerPrefs(export);

        Assert.Equal("\"é\"", PlayerPrefsFacade.GetString("text"));
        Assert.Equal(0.1f, PlayerPrefsFacade.GetFloat("float"));
        Assert.Equal(long.MaxValue, PlayerPrefsFacade.GetLong("long"));
        Assert.Equal(2, PlayerPrefsFacade.GetDouble("double"));
        // Tuples are compared with Equals, for which NaN equals NaN; the operator == would say
        // they differ.
        Assert.Equal((double.PositiveInfinity, float.NaN), (PlayerPrefsFacade.GetDouble("endless"), PlayerPrefsFacade.GetFloat("nothing")));
        Assert.True(PlayerPrefsFacade.GetBool("bool"));
        Assert.Equal(moment, PlayerPrefsFacade.GetDateTime("moment"));
        // An equal second export shows that types and order have survived as well as the values.
        Assert.Equal(export, PlayerPrefsFacade.SerializePlayerPrefs(pretty: true));
        Assert.Empty(other.Problems);
    }

    [Fact]
    public void A_recorded_text_that_others_have_deleted_travels_as_an_empty_one()
    {
        PlayerPrefsFacade.SetString("text", "x");
        // Deleting past the facade leaves text in the record with its type but without a value.
        Preferences.Delete("text");
        string export = PlayerPrefsFacade.SerializePlayerPrefs();
        Assert.StartsWith("""{"text":"",""", export);

        PlayerPrefsFacade.DeserializePlayerPrefs(export);
        // The import stores the empty text, so the key exists again.
        Assert.True(PlayerPrefsFacade.HasKey("text"));
        Assert.Empty(_host.Problems);
    }

    /// <summary>
    /// The first document breaks off; the second is valid JSON but has no ppkd record. Both must be
    /// reported, and a must stay 3 and not become 1.
    /// </summary>
    [Theory]
    [InlineData("{")]
    [InlineData("{\"a\":1}")]
    public void A_foreign_document_changes_nothing(string document)
    {
        PlayerPrefsFacade.SetInt("a", 3);

        PlayerPrefsFacade.DeserializePlayerPrefs(document);

        Assert.Equal(3, PlayerPrefsFacade.GetInt("a"));
        Assert.NotEmpty(_host.Errors);
    }

    [Fact]
    public void A_damaged_record_costs_no_value()
    {
        // Written past the facade, so a has a value but no entry, and the record is JSON that
        // breaks off.
        Preferences.SetInt("a", 3);
        Preferences.SetString("ppkd", "{\"a\":");

        PlayerPrefsFacade.SetInt("b", 4);

        Assert.Equal((3, 4), (PlayerPrefsFacade.GetInt("a"), PlayerPrefsFacade.GetInt("b")));
        // The next write starts a new record with b alone. The value of a can still be read,
        // though the record doesn't name it.
        Assert.Equal("""{"b":"INT","ppkd":"STRING"}""", Preferences.GetString("ppkd"));
    }
}
