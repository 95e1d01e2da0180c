/*
 * Checks PreferenceValues, where a ValueKind passed with each call decides how a value is stored
 * and which type name goes into the JSON record under ppkd. Single values go through the Recorded
 * instance, while export, import and deleting everything are static and work on the same
 * preferences. Some tests change Preferences directly, to set up a value or record that doesn't
 * fit the other. A second host stands for another device and takes over the static storage as soon
 * as it is created.
 */
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Tests.Data;

public sealed class PreferenceValuesTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    /// <summary>
    /// Asks for Recorded at every use and keeps no instance, so the tests read the same way after a
    /// second host has started.
    /// </summary>
    private static PreferenceValues Values => PreferenceValues.Recorded;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Every_key_is_recorded_with_its_type()
    {
        Values.Set("a", ValueKind.Int, 3);
        Assert.Equal("""{"a":"INT","ppkd":"STRING"}""", Preferences.GetString("ppkd"));

        Values.Set("a", ValueKind.Text, "x");
        Values.Set("u", ValueKind.ULong, 5UL);
        // ValueKind.ULong shares the type name LONG with signed numbers. The entry for a keeps its
        // place when its kind changes.
        Assert.Equal("""{"a":"STRING","ppkd":"STRING","u":"LONG"}""", Preferences.GetString("ppkd"));

        PreferenceValues.DeleteAll();
        Assert.Equal("""{"ppkd":"STRING"}""", Preferences.GetString("ppkd"));
        // The record survives as the one key, since it is written anew with itself as its content.
        Assert.Equal(["ppkd"], Preferences.Keys);
    }

    [Fact]
    public void An_export_brings_everything_to_another_device()
    {
        var moment = new DateTime(2026, 3, 4, 5, 6, 7, DateTimeKind.Utc);
        Values.Set("text", ValueKind.Text, "\"é\"");
        Values.Set("float", ValueKind.Float, 0.1f);
        Values.Set("long", ValueKind.Long, long.MaxValue);
        // 18446744073709551614 is far above long.MaxValue, so it shows that the shared name LONG
        // doesn't cost the upper half of the range.
        Values.Set("ulong", ValueKind.ULong, ulong.MaxValue - 1);
        Values.Set("double", ValueKind.Double, 2);
        Values.Set("endless", ValueKind.Double, double.PositiveInfinity);
        Values.Set("nothing", ValueKind.Float, float.NaN);
        Values.Set("bool", ValueKind.Bool, true);
        Values.Set("moment", ValueKind.Moment, moment);
        string export = PreferenceValues.Export(isPretty: true);

        // Export comes first: once this host exists, the values written above are out of reach and
        // the import starts from nothing.
        using var other = new HeadlessHost(() => { });
        PreferenceValues.Import(export);

        // The fallbacks differ from the values expected here, so a value that the import has lost
        // can't pass for one that was read.
        Assert.Equal("\"é\"", Values.Get("text", ValueKind.Text, ""));
        Assert.Equal(0.1f, Values.Get("float", ValueKind.Float, 0));
        Assert.Equal(long.MaxValue, Values.Get("long", ValueKind.Long, 0));
        Assert.Equal(ulong.MaxValue - 1, Values.Get("ulong", ValueKind.ULong, 0UL));
        Assert.Equal(2, Values.Get("double", ValueKind.Double, 0));
        Assert.Equal(
            (double.PositiveInfinity, float.NaN),
            (Values.Get("endless", ValueKind.Double, 0), Values.Get("nothing", ValueKind.Float, 0))
        );
        Assert.True(Values.Get("bool", ValueKind.Bool, false));
        Assert.Equal(moment, Values.Get("moment", ValueKind.Moment, default));
        // Exporting again must give the same text, which also covers the order of the keys and
        // their recorded types.
        Assert.Equal(export, PreferenceValues.Export(isPretty: true));
        Assert.Empty(other.Problems);
    }

    [Fact]
    public void A_recorded_text_that_others_have_deleted_travels_as_an_empty_one()
    {
        Values.Set("text", ValueKind.Text, "x");
        // The record still says STRING for text, so the export has to write something for it and
        // takes an empty text.
        Preferences.Delete("text");
        string export = PreferenceValues.Export();
        Assert.StartsWith("""{"text":"",""", export);

        PreferenceValues.Import(export);
        Assert.True(Values.HasKey("text"));
        Assert.Empty(_host.Problems);
    }

    [Theory]
    [InlineData("{")]
    [InlineData("{\"a\":1}")]
    public void A_foreign_document_changes_nothing(string document)
    {
        // The value differs from the 1 in the second document, so an import that went halfway
        // would show.
        Values.Set("a", ValueKind.Int, 3);

        PreferenceValues.Import(document);

        Assert.Equal(3, Values.Get("a", ValueKind.Int, 0));
        Assert.NotEmpty(_host.Errors);
    }

    [Fact]
    public void A_damaged_record_costs_no_value()
    {
        // Neither line goes through Recorded: a is stored without an entry, and the record can't
        // be parsed.
        Preferences.SetInt("a", 3);
        Preferences.SetString("ppkd", "{\"a\":");

        Values.Set("b", ValueKind.Int, 4);

        Assert.Equal((3, 4), (Values.Get("a", ValueKind.Int, 0), Values.Get("b", ValueKind.Int, 0)));
        // The broken record is replaced by one that knows b and itself, and a keeps its 3 outside
        // of it.
        Assert.Equal("""{"b":"INT","ppkd":"STRING"}""", Preferences.GetString("ppkd"));
    }
}
